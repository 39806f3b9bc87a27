namespace WindingKeep.Rewards;

/// <summary>Some cards of one tower, and what the player had of it before.</summary>
sealed record ChestContent(TowerConfigInfo Tower, long Count, (int Level, long Cards) Before)
{
    static readonly string[] qualityStrings = [Tint.Common, Tint.Rare, Tint.Epic, Tint.Legendary];

    /// <summary>The best come last; among equals the order of the chest holds.</summary>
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
