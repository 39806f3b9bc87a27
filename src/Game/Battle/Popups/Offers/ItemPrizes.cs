namespace WindingKeep.Battle;

/// <summary>Shows items on tiles. The colour of a tile shows the item's level.</summary>
static class ItemPrizes
{
    const float Step = 0.08f;

    static readonly string[] colours = [Tint.Common, Tint.Rare, Tint.Epic, Tint.Legendary];

    public static Prize Of(ItemType item) => ConfigManager.itemConfigs.GetItemInfor(item) is { } design
        ? new Prize(ConfigManager.GetIconSprite(design.sprite) ?? "", Localization.Get(design.itemType + "_Name"), colours[Math.Clamp(design.level, 1, colours.Length) - 1])
        : default;

    /// <summary>Lets all items on tiles in this object fly to the hand, because the player has taken them.</summary>
    public static void FlyItemsToHand(this SceneObject page)
    {
        var tiles = page.GetAllInChildren<KitTile>();
        for (var i = 0; i < tiles.Count; i++) tiles[i].Picture.FlyToHand(i * Step);
    }
}
