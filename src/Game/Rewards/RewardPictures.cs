namespace WindingKeep.Rewards;

/// <summary>What a reward code looks like: its picture and the colour of its quality.</summary>
public static class RewardPictures
{
    const string Mastery = "icons/MasteryExp", AnyChest = "Chest_Common";

    /// <summary>By how a code begins; the first that fits.</summary>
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

    /// <summary>An empty name for codes that nobody has drawn.</summary>
    public static string PictureOf(string code)
    {
        foreach (var (start, picture) in kinds)
            if (code.StartsWith(start, StringComparison.Ordinal)) return picture(code) ?? "";
        return "";
    }

    /// <summary>Codes without a tier are shown as the best. A skin has the tier of its tower.</summary>
    public static string ColourOf(string code)
    {
        if (code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) && ConfigManager.heroSkinConfigs.TryGetValue(code, out var skin))
            code = RewardChung.CardPrefix + skin.Hero;
        return ConfigManager.itemTier?.itemTier.GetValueOrDefault(code) ?? Tint.Legendary;
    }

    static string After(string code, string start) => code[start.Length..];

    static string? Quality(string name) => ConfigManager.GetIconSprite(RewardChung.QualityPrefix + name);

    /// <summary>One that no table knows looks like the plainest.</summary>
    static string? Chest(string code) => ConfigManager.GetShopSprite(ConfigManager.shopConfig.FindChest(code)?.icon) ?? ConfigManager.GetShopSprite(AnyChest);
}
