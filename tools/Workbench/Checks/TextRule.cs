namespace WindingKeep.Workbench.Checks;

/// <summary>Every text that the tables name exists in every language.</summary>
sealed class TextRule : ContentRule
{
    static readonly string[] cards = [nameof(OfferType.ServerEventOffer), nameof(OfferType.DapTrungEventOffer), nameof(OfferType.ManualOffer), nameof(OfferType.BattlePassOffer)];

    /// <summary>Features that can't be seen before they open, so no text has to say what opens them.</summary>
    static readonly EventModeType[] funds = [EventModeType.GrowthFund_1, EventModeType.GrowthFund_2];

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var wanted = Wanted(tables).DistinctBy(text => text.Key).ToList();
        foreach (var language in tables.SupportLangues)
        {
            var keys = Keys(resources, "Localization", language).Concat(Keys(resources, "Localizations/Localization_" + language, language)).ToHashSet();
            foreach (var (where, key) in wanted)
                if (!keys.Contains(key)) yield return $"{where}: no text {key} in {language}";
        }
    }

    static IEnumerable<(string Where, string Key)> Wanted(ConfigTables tables) =>
    [
        .. tables.Towers!.towerConfigInfos.SelectMany(t => Of("TowerConfig " + t.codeName, t.towerName, t.description, t.codeName + "_TowerName")),
        .. tables.Towers.qualityInfos.SelectMany(q => Of("TowerConfig " + q.cardQuality, "Rarity_" + q.cardQuality)),
        .. tables.Attributes!.attributeInfos.Where(a => a.isShow).SelectMany(a => Of("AttributeConfig " + a.attributeType, a.attributeName)),
        .. Masteries(tables).SelectMany(a => Of("AttributeConfig " + a.attributeType, a.attributeMasteryDes)),
        .. tables.Skins!.SelectMany(s => Of("HeroSkins " + s.Key, s.Key.Replace(s.Value.Hero, ""))),
        .. tables.Bots!.botConfigs.SelectMany(b => Of("BotConfigs " + b.codeName, b.codeName + "_NAME", b.codeName + "_DES")),
        .. tables.Items!.items.SelectMany(i => Of($"ItemConfig {i.itemType.CodeName()}", i.itemName)),
        .. tables.Items.listAdditional.SelectMany(s => Of("ItemConfig " + s.type, s.type + "_desc")),
        .. tables.Events!.events.SelectMany(e => Of("EventConfig " + e.type, e.codeName, e.description)),
        .. tables.Chapters._allChapterInfors.SelectMany((c, i) => Of($"Chapters/Chapter_{i}_Config", c!.codeName)),
        .. tables.UnlockFeatures!.requires.Where(r => !funds.Contains(r.mode))
            .SelectMany(r => Of("RequireUnlockEventMode", r.mode == EventModeType.Event ? "EventIsLocked" : r.mode + "Locked")),
        .. tables.Talents!.talents.SelectMany(t => Of("TalentConfig " + t.codeName, t.talentName)),
        .. tables.Shop!.chestInfos.SelectMany(c => Of("ShopConfig " + c.codeName, c.name, c.codeName + "_name")),
        .. tables.Shop.chestInfos.Concat(tables.Shop.dailyChestInfos).Where(c => c.cardsInChest.Exists(line => line.rate < 1))
            .SelectMany(c => Of("ShopConfig " + c.codeName, "RateCard" + c.codeName)),
        .. tables.Shop.goldInfos.SelectMany(g => Of("ShopConfig goldInfos", g.name)),
        .. tables.Shop.dailyMaterialInfos.SelectMany(m => Of("ShopConfig dailyMaterialInfos", m.name)),
        .. tables.Quests!.nhiemVu.SelectMany(q => Of("NhiemVuConfig " + q.codename, q.localize)),
        .. tables.Trophy!.listRankName.SelectMany(name => Of("TrophyConfig", name)),
        .. tables.EndSeason!.listEndSeasonRewards.SelectMany(band => Of("RewardEndSeasonConfig", band.name)),
        .. Offers(tables),
    ];

    static IEnumerable<(string, string)> Of(string where, params string[] keys) => keys.Where(key => key.Length > 0).Select(key => (where, key));

    /// <summary>Returns the attributes that a step of a mastery branch describes.</summary>
    static IEnumerable<AttributeInfo> Masteries(ConfigTables tables)
    {
        var used = tables.Towers!.towerConfigInfos.SelectMany(t => t.masteryAttributesLeft.Concat(t.masteryAttributesRight))
            .Select(step => step.towerAtb.attributeType).ToHashSet();
        return tables.Attributes!.attributeInfos.Where(a => used.Contains(a.attributeType));
    }

    /// <summary>
    /// Returns the texts for offers whose records hold no names. Those of events and of the battle pass have names of another form.
    /// </summary>
    static IEnumerable<(string, string)> Offers(ConfigTables tables) =>
        from section in tables.CashShop!.Value.EnumerateObject()
        where section.Value.ValueKind == JsonValueKind.Object
        from offer in section.Value.EnumerateObject()
        where !offer.Value.TryGetProperty("Names", out _)
        select ("cashShop " + offer.Name, cards.Contains(section.Name) ? offer.Name + "_NAME" : $"Offer_{offer.Name}_name");

    static IEnumerable<string> Keys(Resources resources, string path, string language)
    {
        if (resources.Find<TextAsset>(path) is not { } file) yield break;
        var reader = new ByteReader(file.Bytes);
        var column = reader.ReadCSV()?.IndexOf(language) ?? -1;
        while (column > 0 && reader.ReadCSV() is { } row)
            if (row.size > column && row[column].Length > 0) yield return row[0];
    }
}
