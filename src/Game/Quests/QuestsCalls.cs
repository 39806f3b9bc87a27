namespace WindingKeep.Quests;

public static class QuestsCalls
{
    extension(GameClient client)
    {
        /// <summary>Claims a quest's reward. A refusal also brings the current quests, because a new day may have begun.</summary>
        public void TakeRewardNhiemVu(NhiemVuData nhiemVuData, NhiemVuItem nhiemVuItem) =>
            client.Ask(QuestRequests.Claim, new NhiemVuRequest { nhiemvuData = nhiemVuData }, answer =>
        {
            PopupNhanThuongChung.Create(answer.UInfo, answer.reward ?? new GeneralReward(), "daily_quest");
            nhiemVuItem.ShowAsIn(answer.UInfo);
        }, refusal =>
        {
            client.UpdateUserInfo(refusal?.UInfo);
            nhiemVuItem.ShowAsIn(client.UInfo);
        }, showLoading: true);

        /// <summary>Reports a watched video, or with premium claims without one. The reward appears at the pressed button.</summary>
        public void RequestNhiemVuWatchAds(NhiemVuData nhiemVuData, Rect pressed, Action<UserInfo?> onAnswered) =>
            client.Ask(QuestRequests.WatchVideo, new NhiemVuRequest { nhiemvuData = nhiemVuData }, answer =>
        {
            if (answer.reward is { } reward) PopupNhanThuongChung.Create(answer.UInfo, reward, "watch_ads", pressed != null ? pressed.MiddleOnCanvas : null);
            else client.UpdateUserInfo(answer.UInfo);
            onAnswered(answer.UInfo);
        }, refusal =>
        {
            client.UpdateUserInfo(refusal?.UInfo);
            onAnswered(client.UInfo);
        }, showLoading: true);

        /// <summary>
        /// Reports a quest's progress. The game doesn't need this, because the server counts by itself. The answer brings the quest's
        /// real state.
        /// </summary>
        public void RequestUpdateTienDoNhiemVu(NhiemVuData nhiemVuData, NhiemVuItem nhiemVuItem) =>
            client.Ask(QuestRequests.ReportProgress, new NhiemVuRequest { nhiemvuData = nhiemVuData }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            nhiemVuItem.ShowAsIn(client.UInfo);
        }, ignoreError: true);

        /// <summary>Claims a prize on the bar of stars.</summary>
        public void RequestNhanThuongLoginAchievement(int requireWave) =>
            client.Ask(QuestRequests.ClaimMilestone, new LoginRewardRequest { requireWave = requireWave }, static answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "login_quest"),
            refusal => client.UpdateUserInfo(refusal?.UInfo), showLoading: true);

        /// <summary>Claims the reward for playing today.</summary>
        public void RequestTakeLoginReward() => client.Ask(QuestRequests.ClaimLoginReward, new LoginRewardRequest(), answer =>
        {
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "login");
            client.World.Settings.Set(PlayePrefKey.GetLoginRewardKey(client.UInfo), 1);
        }, showLoading: true);
    }
}
