namespace WindingKeep.Rewards;

/// <summary>Finds the picture and the quality colour for a reward's code.</summary>
public static class RewardPictures
{
    const string Mastery = "icons/MasteryExp", AnyChest = "Chest_Common";

    /// <summary>The pictures by the start of the code. The first match counts.</summary>
    static readonly (string Start, Func<string, string?> Picture)[] kinds =
    [
        (RewardChung.SkinPrefix, ConfigManager.GetTowerSkinSkeleton),
        (RewardChung.ItemPrefix, ConfigManager.GetVPSprite),
        (RewardChung.GOLD, static _ => "icons/Gold"),
        (RewardChung.GEM, static _ => "icons/Gem"),
        (RewardChung.SHARD, static _ => "icons/Shard"),
        (RewardChung.RUNE, static _ => "icons/Rune"),
        (RewardChung.ChestPrefix, Chest),
        (RewardChung.Tenfold, Chest),
        (RewardChung.CardPrefix, static code => ConfigManager.GetTowerSprite(ConfigManager.towerConfig.GetTowerConfigInfor(After(code, RewardChung.CardPrefix))?.towerImage)),
        (RewardChung.QualityPrefix, static code => Quality(After(code, RewardChung.QualityPrefix))),
        ("Offer_", ConfigManager.GetShopSprite),
        (RewardChung.STAR, static _ => "icons/Star"),
        (RewardChung.THELUC, static _ => "icons/TheLuc"),
        (RewardChung.RandomMasteryPrefix, static code => Quality(After(code, RewardChung.RandomMasteryPrefix))),
        ("MasteryExp", static _ => Mastery),
    ];

    /// <summary>Returns the picture of a reward. Empty when there is none.</summary>
    public static string PictureOf(string code)
    {
        foreach (var (start, picture) in kinds)
            if (code.StartsWith(start, StringComparison.Ordinal)) return picture(code) ?? "";
        return "";
    }

    /// <summary>Returns the quality colour of a reward. A skin has that of its tower; codes without a quality are shown as legendary.</summary>
    public static string ColourOf(string code)
    {
        if (code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) && ConfigManager.heroSkinConfigs.TryGetValue(code, out var skin))
            code = RewardChung.CardPrefix + skin.Hero;
        return ConfigManager.itemTier?.itemTier.GetValueOrDefault(code) ?? Tint.Legendary;
    }

    static string After(string code, string start) => code[start.Length..];

    static string? Quality(string name) => ConfigManager.GetIconSprite(RewardChung.QualityPrefix + name);

    /// <summary>The picture of a chest. Unknown chests look like the common one.</summary>
    static string? Chest(string code) => ConfigManager.GetShopSprite(ConfigManager.shopConfig.FindChest(code)?.icon) ?? ConfigManager.GetShopSprite(AnyChest);
}
