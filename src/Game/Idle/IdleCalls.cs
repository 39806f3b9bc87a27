/*
 * Sends the idle reward requests through the game client and opens a popup from each answer.
 * Looking refreshes the user info and shows PopupAfkReward; both claims pass on the stored
 * afkRewardData and show the granted reward, or an empty GeneralReward when the answer holds none.
 */
namespace WindingKeep.Idle;

public static class IdleCalls
{
    extension(GameClient client)
    {
        public void RequestGetAFKReward() => client.Ask(IdleRequests.Look, new GIDRequest(), answer =>
        {
            // Comes before Create, whose Init reads the account at once.
            client.UpdateUserInfo(answer.UInfo);
            PopupAfkReward.Create();
        }, showLoading: true);

        // Closing the reward popup also closes PopupAfkReward, if one is open.
        public void RequestClaimAFKReward() => client.Ask(IdleRequests.Claim, new ClaimAFKRewardResquest { afkRewardData = client.UInfo.afkRewardData }, static answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "afk").onPopupClosed += static () => PopupAfkReward.Instance?.OnCloseBtnClick(false),
            showLoading: true);

        /// <summary>Claims the extra reward. The prefix "Gem-" pays with gems; an empty one uses a video.</summary>
        public void RequestClaimAFKRewardExtra(string prefix) =>
            client.Ask(IdleRequests.ClaimExtra,
                new ClaimAFKRewardResquest { afkRewardData = client.UInfo.afkRewardData, prefix = prefix, adsId = prefix + Guid.NewGuid() }, static answer =>
                PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "afk_extra"), showLoading: true);
    }
}
