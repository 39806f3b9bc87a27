namespace WindingKeep.SideModes;

/// <summary>Calculates the rewards of the side modes, for the server as well as for the battle's display.</summary>
public static class SideModePrize
{
    /// <summary>The chapter for which the table's reward of a rush is meant. It grows with the player's highest chapter.</summary>
    const int GoldChapter = 2;

    public static string CodeOf(BattleMode mode) => mode == BattleMode.RockBuilder ? RewardChung.GEM : RewardChung.GOLD;

    public static double MostOf(BattleMode mode, int highestChapter) => mode == BattleMode.RockBuilder
        ? ConfigManager.modPhuConfig.rockMods.maxGems
        : (double)ConfigManager.modPhuConfig.towerMods.maxGolds * ConfigManager.GetBaseGold(highestChapter) / ConfigManager.GetBaseGold(GoldChapter);

    public static long Share(double most, double share) => (long)Math.Round(most * share);
}
