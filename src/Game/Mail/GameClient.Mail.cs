/*
 * Sends the mailbox's two requests through Ask: closing refreshes the account data from the
 * answer, claiming opens the reward popup.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>Everything that was shown has been read.</summary>
    public void RequestCloseMailBox() => Ask(MailRequests.CloseBox, new CloseMailBoxRequest { listMails = UInfo.ListMails }, answer => UpdateUserInfo(answer.UInfo));

    /// <summary>
    /// A missing reward is shown as an empty one. The mailbox reloads when the reward popup closes.
    /// </summary>
    public void RequestClaimMailReward(MailData mail) => Ask(MailRequests.Claim, new ClaimMailRewardRequest { claimMailData = mail }, static answer =>
        PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "mail").onPopupClosed += static () => PopupMail.Instance?.LoadAfterClaimMail(), showLoading: true);
}
