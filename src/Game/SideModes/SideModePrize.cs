namespace WindingKeep.SideModes;

/// <summary>What a side mode pays for all of its work, as the server reckons it and the battle shows it.</summary>
public static class SideModePrize
{
    /// <summary>The prize of a rush is written for this chapter, and grows with the player's highest.</summary>
    const int GoldChapter = 2;

    public static string CodeOf(BattleMode mode) => mode == BattleMode.RockBuilder ? RewardChung.GEM : RewardChung.GOLD;

    public static double MostOf(BattleMode mode, int highestChapter) => mode == BattleMode.RockBuilder
        ? ConfigManager.modPhuConfig.rockMods.maxGems
        : (double)ConfigManager.modPhuConfig.towerMods.maxGolds * ConfigManager.GetBaseGold(highestChapter) / ConfigManager.GetBaseGold(GoldChapter);

    public static long Share(double most, double share) => (long)Math.Round(most * share);
}
