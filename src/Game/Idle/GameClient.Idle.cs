/*
 * Asks the server for the idle reward and shows its answers: the look opens PopupAfkReward, and
 * both claims send the account's afkRewardData and show what was granted.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestGetAFKReward() => Ask(IdleRequests.Look, new GIDRequest(), answer =>
    {
        UpdateUserInfo(answer.UInfo);
        PopupAfkReward.Create();
    }, showLoading: true);

    /// <summary>
    /// Closing the prize popup also closes PopupAfkReward if it is still there. An answer without a
    /// reward shows an empty one.
    /// </summary>
    public void RequestClaimAFKReward() => Ask(IdleRequests.Claim, new ClaimAFKRewardResquest { afkRewardData = UInfo.afkRewardData }, static answer =>
        PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "afk").onPopupClosed += static () => PopupAfkReward.Instance?.OnCloseBtnClick(false), showLoading: true);

    /// <summary>For gems with the prefix "Gem-", else for nothing.</summary>
    public void RequestClaimAFKRewardExtra(string prefix) =>
        Ask(IdleRequests.ClaimExtra, new ClaimAFKRewardResquest { afkRewardData = UInfo.afkRewardData, prefix = prefix, adsId = prefix + Guid.NewGuid() }, static answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "afk_extra"), showLoading: true);
}
