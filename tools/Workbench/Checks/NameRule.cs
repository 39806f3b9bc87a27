namespace WindingKeep.Workbench.Checks;

/// <summary>Every tower, enemy and item that a table names exists.</summary>
sealed class NameRule : ContentRule
{
    public override IEnumerable<string> Find(ConfigTables tables, Resources resources) =>
    [
        .. Towers(tables).Where(n => tables.Towers!.GetTowerConfigInfor(n.Name) is null).Select(n => $"{n.Where}: no tower {n.Name}"),
        .. Enemies(tables).Where(n => tables.Bots!.FindBotConfig(n.Name) is null).Select(n => $"{n.Where}: no enemy {n.Name}"),
        .. Items(tables).Where(n => tables.Items!.GetItemInfor(n.Item) is null).Select(n => $"{n.Where}: no item {n.Item.type.CodeName()} of level {n.Item.level}"),
    ];

    static IEnumerable<(string Where, string Name)> Towers(ConfigTables tables) =>
    [
        .. tables.DeckDefault.Select(name => ("otherConfig DeckDefault", name)),
        .. tables.Skins!.Select(skin => ("HeroSkins " + skin.Key, skin.Value.Hero)),
        .. tables.Shop!.dailyCardInfos.Select(card => ("ShopConfig dailyCardInfos", card.name)),
        .. RockBuilders(tables).SelectMany(m => m.Layout.towers.Select(t => (m.Where, t.towerName))),
        .. TowerRushes(tables).SelectMany(m => m.Layout.towerPacks.SelectMany(p => p.towerNames).Select(name => (m.Where, name))),
    ];

    static IEnumerable<(string Where, string Name)> Enemies(ConfigTables tables) =>
    [
        .. tables.ShowBots.Select(name => ("otherConfig showBots", name)),
        .. tables.LeoThap!.mapRandom.SelectMany((map, i) => map.listBossRandom.Select(name => ($"LeoThapConfig map {i}", name))),
        .. tables.PvP!.bosses!.Select(boss => ("PvPConfig bosses", boss.name)),
        .. tables.Events!.requires.SelectMany(r => r.stats.SelectMany(tier => tier.options).Select(option => ("EventConfig " + r.type, option.codename))),
        .. Groups(tables).Where(g => g.Group.codeName != WaveController.BossRandom).Select(g => (g.Where, g.Group.codeName ?? "")),
    ];

    static IEnumerable<(string Where, ItemType Item)> Items(ConfigTables tables) =>
    [
        .. tables.Events!.events.SelectMany(e => Offered(e).Select(item => ("EventConfig " + e.codeName, item))),
        .. tables.Events.adsItem.itemGroups.SelectMany(g => g.itemTypes).Select(item => ("EventConfig adsItem", item)),
        .. tables.SideModes!.towerMods.events.SelectMany(e => Offered(e).Select(item => ("ModPhu " + e.codeName, item))),
        .. RockBuilders(tables).SelectMany(m => m.Layout.towers.SelectMany(t => t.items).Select(item => (m.Where, item))),
    ];

    static IEnumerable<ItemType> Offered(EventInfo info) => info.eventRewards.SelectMany(tier => tier.itemGroups).SelectMany(g => g.itemTypes);
}
