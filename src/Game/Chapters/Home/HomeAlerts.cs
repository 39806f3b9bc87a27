namespace WindingKeep.Menu;

/// <summary>When the buttons at home have a red dot. What the player has never opened on this device has one anyway, but a small one unless there is something to take.</summary>
public static class HomeAlerts
{
    static readonly TimeSpan idleUntilAlert = TimeSpan.FromHours(3), readDelay = TimeSpan.FromSeconds(0.5);

    public static bool CheckNhiemVuHangNgayAlert(UserInfo account) =>
        IsNew(PlayePrefKey.GetNhiemVuKey(account)) || HasQuestPrize(account);

    public static bool HasQuestPrize(UserInfo account) => HasFinished(account, NhiemVuType.NhiemVuHangNgay, int.MaxValue);

    public static bool CheckLoginAchievementAlert(UserInfo account) =>
        account.gamer?.loginAchievementData is { } days && days.GetTimeEnd() >= ServerClock.Now && (IsNew(PlayePrefKey.GetLoginAchievementKey(account)) || HasDayPrize(account, days));

    /// <summary>A star bar's prize, or a task of a day that has begun.</summary>
    public static bool HasDayPrize(UserInfo account, LoginAchievementData days) =>
        ConfigManager.loginAchievementConfig.rewardInAchievement.Exists(prize => days.missionProgress >= prize.requireWave && account.loginAchievementRewards?.Exists(taken => taken.requireWave == prize.requireWave) != true)
        || HasFinished(account, NhiemVuType.NhiemVuLoginAchievement, days.dayLogin);

    static bool HasFinished(UserInfo account, NhiemVuType type, int day) => ConfigManager.nhiemVuConfig.nhiemVu.Exists(quest => quest.type == type && quest.dayMission <= day
        && account.listNhiemVu?.Find(own => own.Codename == quest.codename) is { GetReward: false } own && own.Luot >= quest.luot);

    public static bool CheckAfkRewardAlert(UserInfo account, DateTime serverTime) =>
        IsNew(PlayePrefKey.GetAFKReward(account)) || HasIdlePrize(account, serverTime);

    public static bool HasIdlePrize(UserInfo account, DateTime serverTime) => account.afkRewardData is { } idle && serverTime - idle.lastClaimTime >= idleUntilAlert;

    public static bool CheckBattlePassAlert(UserInfo account, GameClient client) =>
        account.BattlePass is { } pass && (!client.IsOpenedBattlePass(pass.ID) || HasPassPrize(pass));

    public static bool HasPassPrize(GamerBattlePassData pass) => pass.HaveRewardCanClaim() || pass.HaveTaskCanClaim();

    /// <summary>An offer that the player hasn't looked at today.</summary>
    public static bool CheckOfferAlert(UserInfo account) => account.ListOffers?.Exists(offer => offer.Type == OfferType.BoosterOffer
        && World.Current.Settings.GetString(SeenKey(offer, account)) != TimeUtils.DayOfYear) == true;

    public static void MarkAsSeen(OfferStoreData offer, UserInfo account) => World.Current.Settings.Set(SeenKey(offer, account), TimeUtils.DayOfYear);

    static string SeenKey(OfferStoreData offer, UserInfo account) => PlayePrefKey.Of(offer.PackageName, account) + "_AlertCount";

    /// <summary>A gift that the player may still take, or a message that he hasn't read.</summary>
    public static bool CheckClanNoti(UserInfo account, IReadOnlyList<ClanChatData> chat, DateTime lastRead, DateTime joined) =>
        chat.Any(message => message.CreatTime - lastRead >= readDelay
            || message.RewardData is { Attempt: > 0 } gift && message.GID != account.GID && !gift.IsClaimed(account.GID) && message.CreatTime >= joined);

    static bool IsNew(string key) => !World.Current.Settings.Has(key);

    /// <summary>From now on the button has its red dot only for what waits behind it.</summary>
    public static void MarkAsOpened(string key)
    {
        if (IsNew(key)) World.Current.Settings.Set(key, 0);
    }
}
