namespace WindingKeep.Quests;

/// <summary>Tells when the home screen's buttons for quests have a red dot.</summary>
public static class QuestAlerts
{
    public static bool CheckNhiemVuHangNgayAlert(UserInfo account) =>
        HomeButton.IsNew(PlayePrefKey.GetNhiemVuKey(account)) || HasQuestPrize(account);

    public static bool HasQuestPrize(UserInfo account) => HasFinished(account, NhiemVuType.NhiemVuHangNgay, int.MaxValue);

    public static bool CheckLoginAchievementAlert(UserInfo account) =>
        account.gamer?.loginAchievementData is { } days && days.GetTimeEnd() >= ServerClock.Now
            && (HomeButton.IsNew(PlayePrefKey.GetLoginAchievementKey(account)) || HasDayPrize(account, days));

    /// <summary>True when a prize on the bar of stars or a finished quest of a past or current day can be claimed.</summary>
    public static bool HasDayPrize(UserInfo account, LoginAchievementData days) =>
        ConfigManager.loginAchievementConfig.rewardInAchievement.Exists(prize =>
            days.missionProgress >= prize.requireWave && account.loginAchievementRewards?.Exists(taken => taken.requireWave == prize.requireWave) != true)
        || HasFinished(account, NhiemVuType.NhiemVuLoginAchievement, days.dayLogin);

    static bool HasFinished(UserInfo account, NhiemVuType type, int day) => ConfigManager.nhiemVuConfig.nhiemVu.Exists(quest => quest.type == type && quest.dayMission <= day
        && account.listNhiemVu?.Find(own => own.Codename == quest.codename) is { GetReward: false } own && own.Luot >= quest.luot);
}
