namespace WindingKeep.Menu;

/// <summary>From a card or a skin that is seen somewhere to its own page.</summary>
public static class CardPages
{
    /// <summary>A newer server may grant what this game doesn't know yet.</summary>
    public static void ShowCard(string tower) => Say(ConfigManager.towerConfig.GetTowerConfigInfor(tower)?.towerName, "NotValidHero");

    /// <summary>Skins of the same kind share a name, whoever wears them.</summary>
    public static void ShowSkin(string skin) =>
        Say(ConfigManager.heroSkinConfigs.TryGetValue(skin, out var design) ? skin.Replace(RewardChung.SkinPrefix + design.Hero, RewardChung.SkinPrefix, StringComparison.Ordinal) : null, "NotValidSkin");

    static void Say(string? name, string unknown) =>
        PopupMessage.Create(name is null ? MessagePopupType.ERROR : MessagePopupType.TEXT, Localization.Get(name ?? unknown));
}
