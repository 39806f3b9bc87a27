namespace WindingKeep.Rewards;

/// <summary>The cards of one tower in a chest, and the player's level and cards before.</summary>
sealed record ChestContent(TowerConfigInfo Tower, long Count, (int Level, long Cards) Before)
{
    static readonly string[] qualityStrings = [Tint.Common, Tint.Rare, Tint.Epic, Tint.Legendary];

    /// <summary>Lists a chest's cards from common to legendary. Cards of the same rarity keep the chest's order.</summary>
    public static List<ChestContent> Of(ChestReward chest, Grant grant)
    {
        var contents = new List<ChestContent>();
        foreach (var (code, count) in chest)
        {
            if (count <= 0 || !code.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal)) continue;
            if (ConfigManager.towerConfig.GetTowerConfigInfor(code[RewardChung.CardPrefix.Length..]) is { } tower)
                contents.Add(new ChestContent(tower, count, grant.Take(tower.codeName, count)));
        }
        return [.. contents.OrderBy(static c => Array.IndexOf(qualityStrings, c.Tower.cardQuality))];
    }
}
