namespace WindingKeep.Account;

/// <summary>Every battle of a chapter takes some stamina. It comes back with time, to premium players twice as fast.</summary>
public static class Stamina
{
    public static int SecondsPerPoint(UserInfo account) => ConfigManager.GetGamerTheLucRegenSeconds() / (account.IsHavePremium() ? 2 : 1);

    /// <summary>What the player has by now, or none where no account is known.</summary>
    public static GTTG? Of(UserInfo account)
    {
        var stamina = account.gamer?.TheLuc;
        stamina?.UpdateByTime(TimeUtils.Now, SecondsPerPoint(account));
        return stamina;
    }

    public static bool IsEnoughForBattle(UserInfo account) => Of(account)?.Val >= ConfigManager.GetTheLucPlayCost();

    public static void PayBattle(UserInfo account)
    {
        if (Of(account) is { } stamina) stamina.Val -= ConfigManager.GetTheLucPlayCost();
    }
}
