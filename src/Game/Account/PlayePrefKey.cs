namespace WindingKeep.Account;

/// <summary>Names of the settings that this device keeps for each player. They contain the player's id.</summary>
public static class PlayePrefKey
{
    /// <summary>Where games without a server kept the account and the requests still to be sent. These two are per device, not per player.</summary>
    public const string userInforDataKey = "UserInforData", requestDataKey = "RequestData";

    public static string GetGrowthFundKey(UserInfo user) => Of("GrowthFundAlert" + user.growthInfor?.nameGrowthFund, user);
    public static string GetLoginRewardKey(UserInfo user) => Of("LoginRewardAlert", user);
    public static string GetNhiemVuKey(UserInfo user) => Of("NhiemVuAlert", user);
    public static string GetLastLoginDay(UserInfo user) => Of("LastLoginDay", user);
    public static string GetLoginAchievementKey(UserInfo user) => Of("LoginAchievement", user);
    public static string GetAFKReward(UserInfo user) => Of("AFKReward", user);
    public static string GetPutItemHintKey(UserInfo user) => Of("PutItem", user);
    public static string GetMergeItemHint(UserInfo user) => Of("MergeItem", user);
    /// <summary>The flag that says whether the tower of a package has been in a battle.</summary>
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
