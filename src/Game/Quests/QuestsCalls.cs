namespace WindingKeep.Quests;

public static class QuestsCalls
{
    extension(GameClient client)
    {
        /// <summary>A refusal also brings how the quests stand: a new day may have begun.</summary>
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

        /// <summary>After a video, or at once with premium. The prize jumps out of what was pressed for it.</summary>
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

        /// <summary>Says how far a quest is. The server counts by itself, so nobody does; its answer shows how the quest really stands.</summary>
        public void RequestUpdateTienDoNhiemVu(NhiemVuData nhiemVuData, NhiemVuItem nhiemVuItem) =>
            client.Ask(QuestRequests.ReportProgress, new NhiemVuRequest { nhiemvuData = nhiemVuData }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            nhiemVuItem.ShowAsIn(client.UInfo);
        }, ignoreError: true);

        /// <summary>A prize on the bar of stars.</summary>
        public void RequestNhanThuongLoginAchievement(int requireWave) =>
            client.Ask(QuestRequests.ClaimMilestone, new LoginRewardRequest { requireWave = requireWave }, static answer =>
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "login_quest"),
            refusal => client.UpdateUserInfo(refusal?.UInfo), showLoading: true);

        /// <summary>Something for coming today.</summary>
        public void RequestTakeLoginReward() => client.Ask(QuestRequests.ClaimLoginReward, new LoginRewardRequest(), answer =>
        {
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "login");
            client.World.Settings.Set(PlayePrefKey.GetLoginRewardKey(client.UInfo), 1);
        }, showLoading: true);
    }
}
