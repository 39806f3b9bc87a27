namespace WindingKeep.Workbench.Checks;

/// <summary>Every picture that the tables name exists.</summary>
sealed class PictureRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources) =>
        Wanted(tables).DistinctBy(picture => picture.Name).Where(picture => !resources.Pictures.Has(picture.Name)).Select(picture => $"{picture.Where}: no picture {picture.Name}");

    static IEnumerable<(string Where, string Name)> Wanted(ConfigTables tables) =>
    [
        .. tables.Towers!.towerConfigInfos.SelectMany(t => Of("TowerConfig " + t.codeName, "towers/" + t.towerImage, "towers/" + t.codeName, "shots/" + t.codeName)),
        .. tables.Skins!.Keys.SelectMany(skin => Of("HeroSkins " + skin, "towers/" + skin)),
        .. tables.Bots!.botConfigs.SelectMany(b => Of("BotConfigs " + b.codeName, "enemies/" + b.codeName)),
        .. tables.Items!.items.SelectMany(i => Of($"ItemConfig {i.itemType.CodeName()} {i.level}", "icons/" + i.sprite, "icons/" + i.sprite_small, "icons/" + i.statsSprite)),
        .. tables.Attributes!.attributeInfos.Where(a => a.isShow).SelectMany(a => Of("AttributeConfig " + a.attributeType, "icons/" + a.attributeIcon)),
        .. tables.Chapters._allChapterInfors.SelectMany((c, i) => Of($"Chapters/Chapter_{i}_Config", "chapters/" + c!.sprite)),
        .. tables.Events!.events.SelectMany(e => Of("EventConfig " + e.type, "icons/" + e.codeName)),
        .. Flags.All.SelectMany(region => Of("Flag " + region, "flags/" + region)),
        .. tables.LeoThap!.buffsPassive.SelectMany(b => Of("LeoThapConfig " + b.Type, "icons/BuffPassive_" + b.Type)),
        .. tables.Shop!.chestInfos.SelectMany(c => Of("ShopConfig " + c.codeName, "icons/" + c.icon, "icons/" + c.iconOpened)),
        .. tables.Shop.goldInfos.SelectMany(g => Of("ShopConfig goldInfos", "icons/" + g.icon)),
        .. tables.Shop.dailyMaterialInfos.SelectMany(m => Of("ShopConfig dailyMaterialInfos", "icons/" + m.icon)),
    ];

    static IEnumerable<(string, string)> Of(string where, params string[] names) => names.Where(name => !name.EndsWith('/')).Select(name => (where, name));
}
