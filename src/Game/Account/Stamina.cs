namespace WindingKeep.Account;

/// <summary>The stamina that each battle of a chapter costs. The server refills it with time, for premium players twice as fast.</summary>
public static class Stamina
{
    public static int SecondsPerPoint(bool isPremium) => ConfigManager.GetGamerTheLucRegenSeconds() / (isPremium ? 2 : 1);

    public static bool IsEnoughForBattle(UserInfo account) => account.gamer?.TheLuc?.Val >= ConfigManager.GetTheLucPlayCost();

    public static void PayBattle(UserInfo account)
    {
        if (account.gamer?.TheLuc is { } stamina) stamina.Val -= ConfigManager.GetTheLucPlayCost();
    }
}
