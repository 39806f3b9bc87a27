namespace WindingKeep.Account;

/// <summary>Names of the flags that a player has on this device; each ends with the player's number.</summary>
public static class PlayePrefKey
{
    /// <summary>Where games without a server kept the account and what they still had to say; these two are of the device.</summary>
    public const string userInforDataKey = "UserInforData", requestDataKey = "RequestData";

    public static string GetGrowthFundKey(UserInfo user) => Of("GrowthFundAlert" + user.growthInfor?.nameGrowthFund, user);
    public static string GetLoginRewardKey(UserInfo user) => Of("LoginRewardAlert", user);
    public static string GetNhiemVuKey(UserInfo user) => Of("NhiemVuAlert", user);
    public static string GetLastLoginDay(UserInfo user) => Of("LastLoginDay", user);
    public static string GetLoginAchievementKey(UserInfo user) => Of("LoginAchievement", user);
    public static string GetAFKReward(UserInfo user) => Of("AFKReward", user);
    public static string GetPutItemHintKey(UserInfo user) => Of("PutItem", user);
    public static string GetMergeItemHint(UserInfo user) => Of("MergeItem", user);
    /// <summary>Has the tower that this package is for been in a battle?</summary>
    public static string GetPlayedKey(string package, UserInfo user) => Of(package, user) + "_WasPlayed";

    public static string? GetModePhuKey(BattleMode mode, UserInfo user)
    {
        if (mode == BattleMode.RockBuilder) return Of("RockBuilderFirstTime", user);
        if (mode == BattleMode.TowerRush) return Of("TowerRushFirstTime", user);
        World.Current.Log.Error("Check mod phu get key");
        return null;
    }

    public static string Of(string name, UserInfo user) => name + user.GID.ToString();
}
