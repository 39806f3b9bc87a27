/*
 * Offers the mailbox's two requests as extension methods on GameClient, each passing a request
 * body and a handler for the answer to Ask.
 */
namespace WindingKeep.Mail;

public static class MailCalls
{
    extension(GameClient client)
    {
        /// <summary>Reports that all mail has been shown, so that it counts as read.</summary>
        public void RequestCloseMailBox() =>
            client.Ask(MailRequests.CloseBox, new CloseMailBoxRequest { listMails = client.UInfo.ListMails }, answer => client.UpdateUserInfo(answer.UInfo));

        // The mailbox reloads only if PopupMail still has an instance when the reward popup
        // closes.
        public void RequestClaimMailReward(MailData mail) => client.Ask(MailRequests.Claim, new ClaimMailRewardRequest { claimMailData = mail }, static answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "mail").onPopupClosed += static () => PopupMail.Instance?.LoadAfterClaimMail(),
            showLoading: true);
    }
}
