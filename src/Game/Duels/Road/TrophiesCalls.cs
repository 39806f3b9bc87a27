namespace WindingKeep.Duels;

public static class TrophiesCalls
{
    extension(GameClient client)
    {
        public void RequestNhanRewardTrophy(int trophyIndex) =>
            client.Ask(TrophyRequests.ClaimStep, new NhanRewardTrophyRequest { index = trophyIndex }, answer => client.Show(answer, "RewardTrophy"), showLoading: true);

        public void RequestNhanRewardSeason(string dataID) => client.Ask(TrophyRequests.ClaimSeason, new ClaimEndSeasonRewardRequest { seasonID = dataID }, answer =>
        {
            client.Show(answer, "SeasonReward");
            PopupNhanThuongLastSeason.Instance?.OnCloseBtnClick(false);
        }, static refusal =>
        {
            // A reward that can't be claimed any more must not block the road.
            if (refusal is not null) PopupNhanThuongLastSeason.Instance?.OnCloseBtnClick(false);
        }, showLoading: true);

        /// <summary>Marks the reward as claimed at once. The reward itself is taken over when the player has seen it.</summary>
        void Show(NhanRewardTrophyRespone answer, string source)
        {
            if (answer.generalReward is not { } reward)
            {
                client.UpdateUserInfo(answer.UInfo);
                return;
            }
            client.UpdateUserInfo(new UserInfo { rewardTrophy = answer.UInfo?.rewardTrophy, lastSeasonPVP = answer.UInfo?.lastSeasonPVP });
            PopupNhanThuongChung.Create(answer.UInfo, reward, source);
        }
    }
}
