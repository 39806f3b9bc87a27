namespace WindingKeep.TableMaker;

/// <summary>Chests, deals, packages, the idle reward and the growth fund.</summary>
static class Shop
{
    const int TwoDays = 2 * 24 * 60;

    public static readonly int[] BaseGold = [100, 140, 190, 250, 320, 400, 490, 590, 700, 820];

    public static ShopConfig Table
    {
        get
        {
            CardInfo[] cards = [.. Towers.Codes.Select(t => Card(t.Code, t.Quality))];
            return new ShopConfig
            {
                chestInfos =
                [
                    Chest("Common", "Gold", -3, 8, 60, ("Common", 10, 100), ("Rare", 2, 100)),
                    Chest("Rare", "Gem", 120, 0, 0, ("Common", 14, 100), ("Rare", 6, 100), ("Epic", 1, 40)),
                    Chest("Epic", "Gem", 300, 24, 0, ("Common", 20, 100), ("Rare", 8, 100), ("Epic", 2, 100), ("Legendary", 3, 5)),
                    Chest("Legendary", "Gem", 900, 0, 0, ("Rare", 10, 100), ("Epic", 4, 100), ("Legendary", 3, 100)),
                    TenChests(),
                ],
                goldInfos = [Gold(1, -2, 60), Gold(2, -7, 200), Gold(3, -20, 500)],
                dailyCardInfos = [.. cards],
                dailyChestInfos = [Deal(Chest("Common", "Gold", -2, 0, 60, ("Common", 10, 100), ("Rare", 2, 100)), "-33%"),
                    Deal(Chest("Rare", "Gem", 96, 0, 0, ("Common", 14, 100), ("Rare", 6, 100), ("Epic", 1, 40)), "-20%")],
                dailyMaterialInfos =
                [
                    new MaterialInfo { name = "Rune", icon = "Rune", codeName = "Rune", count = 20, currency = "Gold", price = -3, rarity = ERarity.Rare },
                    new MaterialInfo { name = "Shard", icon = "Shard", codeName = "Shard", count = 5, currency = "Gem", price = 60, rarity = ERarity.Epic },
                ],
                dailyDealInfos =
                [
                    .. cards.Select((_, i) => new DailyDealInfo { dealType = "Card", id = i }),
                    new() { dealType = "Chest", id = 0 }, new() { dealType = "Chest", id = 1 }, new() { dealType = "Material", id = 0 }, new() { dealType = "Material", id = 1 },
                ],
            };
        }
    }

    static CardInfo Card(string tower, string quality)
    {
        var (count, currency, price) = quality switch { "Common" => (10, "Gold", -2), "Rare" => (4, "Gold", -3), "Epic" => (2, "Gem", 80), _ => (2, "Gem", 350) };
        return new CardInfo { name = tower, count = count, currency = currency, price = price, rarity = Enum.Parse<ERarity>(quality) };
    }

    /// <summary>
    /// Returns a chest. Legendary cards come in threes, because a single one makes a tower that is weaker than any that was raised for a
    /// week.
    /// </summary>
    static ChestInfo Chest(string quality, string currency, long price, int freeHours, long gold, params (string Quality, int Count, float Rate)[] cards) => new()
    {
        codeName = "Chest_" + quality, name = $"Chest_{quality}_name", icon = "Chest_" + quality, iconOpened = $"Chest_{quality}_Open", chestCount = 1,
        currency = currency, price = price, rewardCountdownTime = freeHours, goldBonus = gold, rarity = Enum.Parse<ERarity>(quality),
        cardsInChest = [.. cards.Select(c => new NumberCardsInChest { quality = c.Quality, count = c.Count, rate = c.Rate / 100, rateOne = c.Rate / 100 })],
    };

    static ChestInfo TenChests()
    {
        var chest = Chest("Epic", "Gem", 2700, 0, 0, ("Common", 20, 100), ("Rare", 8, 100), ("Epic", 2, 100), ("Legendary", 3, 5));
        (chest.codeName, chest.name, chest.chestCount, chest.promo) = ("X10Chest_Epic", "X10Chest_Epic_name", 10, "-10%");
        return chest;
    }

    static ChestInfo Deal(ChestInfo chest, string promo)
    {
        chest.promo = promo;
        return chest;
    }

    static GoldInfo Gold(int number, long count, long gems) => new() { name = "GoldPack_" + number, icon = "Gold_" + number, count = count, currency = "Gem", price = gems };

    public static ItemTier Tiers => new()
    {
        itemTier = Towers.Codes.ToDictionary(t => "Card_" + t.Code, t => t.Quality)
            .Concat(Growth.Skins.Keys.Select(s => KeyValuePair.Create(s, "Legendary")))
            .Concat(new[] { "Common", "Rare", "Epic", "Legendary" }.SelectMany(q =>
                new[] { KeyValuePair.Create("Chest_" + q, q), KeyValuePair.Create("Quality_" + q, q), KeyValuePair.Create("MasteryExpRandom_" + q, q) }))
            .Concat([KeyValuePair.Create("X10Chest_Epic", "Epic"), KeyValuePair.Create("Gem", "Epic"), KeyValuePair.Create("Gold", "Legendary"),
                KeyValuePair.Create("Rune", "Rare"), KeyValuePair.Create("Shard", "Rare")])
            .ToDictionary(),
    };

    public static AfkRewardConfig Idle => new()
    {
        // A whole day away brings little more than one victory.
        baseGoldAFK = [.. BaseGold.Select(g => g / 300.0)],
        baseEXPTowerAFK = [.. BaseGold.Select((_, i) => i + 1 >= 4 ? .2 : 0)],
        maxTowerExpAFK = 200, maxAFKTimeByMinute = 1440, maxAFKTimeByMinuteExtra = 360, chapterRequireGetMasteryExp = 4,
        extraAFKGemCost = 50, extraAFKMaxTimes = 2, maxDay = 7, minAFKTimeGetRewardByMinute = 5,
    };

    public static ChapterGrowthFund GrowthFund
    {
        get
        {
            List<GeneralReward> steps = [.. Enumerable.Range(1, BaseGold.Length).Select(n => Chapters.Bag(("Gem", 20 + 40 * n)))];
            // Where no fund was chosen yet, the game names the second sum but sells the first fund, so both sums are the same.
            var total = (int)steps.Sum(static step => step.GetGem());
            return new ChapterGrowthFund { chapterGrowths = steps, chapterGrowths_1x10 = steps, startChapterNewGrowthFunds_11x30 = 10,
                totalGemReward_1x10 = total, totalGemReward_11x30 = total };
        }
    }

    static readonly OrderedDictionary<string, OfferStoreConfig> gems = Section(("GemPack_1", "$0.99", Chapters.Bag(("Gem", 100))),
        ("GemPack_2", "$4.99", Chapters.Bag(("Gem", 500))), ("GemPack_3", "$9.99", Chapters.Bag(("Gem", 1200))),
        ("GemPack_4", "$19.99", Chapters.Bag(("Gem", 2500))), ("GemPack_5", "$49.99", Chapters.Bag(("Gem", 6500))), ("GemPack_6", "$99.99", Chapters.Bag(("Gem", 14000))));

    public static IEnumerable<OfferStoreConfig> GemPacks => gems.Values;

    public static OrderedDictionary<string, object> Offers => new()
    {
        ["PrefixIAP"] = "com.windingkeep",
        ["GemOffer"] = gems,
        ["TruongThanhOffer"] = Section(("Growth_Fund", "$9.99", new GeneralReward()), ("Growth_Fund_1x10", "$9.99", new GeneralReward())),
        ["BoosterOffer"] = Packs(TwoDays,
            ("Booster_Hydra", 1, "$1.99", ERarity.Rare, Chapters.Bag(("Card_Hydra", 12), ("Gem", 100), ("Gold", -3))),
            ("Booster_Pirate", 2, "$2.99", ERarity.Epic, Chapters.Bag(("Card_Pirate", 6), ("Chest_Rare", 1), ("Gold", -5))),
            ("Booster_Stormeye", 4, "$4.99", ERarity.Epic, Chapters.Bag(("Card_Stormeye", 3), ("Gem", 200), ("Gold", -12))),
            ("Booster_Sniper", 6, "$7.99", ERarity.Legendary, Chapters.Bag(("Card_Sniper", 5), ("Chest_Epic", 1), ("Shard", 10)))),
        ["ChapterOffer"] = Packs(0,
            ("ChapterPack_1", 1, "$0.99", ERarity.Rare, Chapters.Bag(("Gem", 120), ("Rune", 40), ("Chest_Rare", 1))),
            ("ChapterPack_4", 4, "$3.99", ERarity.Epic, Chapters.Bag(("Gem", 300), ("Rune", 60), ("Chest_Epic", 1))),
            ("ChapterPack_7", 7, "$9.99", ERarity.Legendary, Chapters.Bag(("Gem", 800), ("Shard", 25), ("Chest_Legendary", 1)))),
        ["PremiumOffer"] = Section(("PremiumOffer_1", "$2.99", Chapters.Bag(("ExpriteDay", 7), ("Gem", 250))),
            ("PremiumOffer_2", "$8.99", Chapters.Bag(("ExpriteDay", 30), ("Gem", 900)))),
        ["ServerEventOffer"] = Section(("EventOffer_1", "$1.99", Chapters.Bag(("VP_Gift", 60), ("Gem", 100))),
            ("EventOffer_2", "$4.99", Chapters.Bag(("VP_Gift", 160), ("Gem", 300))), ("EventOffer_3", "$9.99", Chapters.Bag(("VP_Gift", 350), ("Gem", 700)))),
        ["DapTrungEventOffer"] = Section(("EventOffer_1", "$1.99", Chapters.Bag(("VP_Hammer", 20), ("Gem", 180))),
            ("EventOffer_2", "$4.99", Chapters.Bag(("VP_Hammer", 50), ("Gem", 450))), ("EventOffer_3", "$9.99", Chapters.Bag(("VP_Hammer", 100), ("Gem", 1100)))),
        ["ManualOffer"] = Section(("ManualOffer_1", "$2.99", Chapters.Bag(("Gem", 200), ("Chest_Rare", 2))),
            ("ManualOffer_2", "$6.99", Chapters.Bag(("Gem", 500), ("Chest_Epic", 2))), ("ManualOffer_3", "$14.99", Chapters.Bag(("Gem", 1200), ("Chest_Legendary", 1)))),
        ["BattlePassOffer"] = Section(("BattlePass_Premium", "$4.99", new GeneralReward())),
    };

    /// <summary>Returns packages for players who have cleared so many chapters. Each is sold once before it goes.</summary>
    static OrderedDictionary<string, OfferStoreConfig> Packs(int minutes, params (string Name, int Cleared, string Price, ERarity Rarity, GeneralReward Content)[] packs)
    {
        var section = Section([.. packs.Select(static pack => (pack.Name, pack.Price, pack.Content))]);
        foreach (var (name, cleared, price, rarity, content) in packs)
        {
            var pack = section[name];
            (pack.MinuteOnStock, pack.Stock, pack.PromoSale, pack.PromoRarity) = (minutes, 1, GemPrices.Sale(price, content), rarity);
            pack.condition = new() { ["Chapter"] = cleared.ToString() };
        }
        return section;
    }

    static OrderedDictionary<string, OfferStoreConfig> Section(params (string Name, string Price, GeneralReward Content)[] offers)
    {
        var section = new OrderedDictionary<string, OfferStoreConfig>();
        foreach (var (name, price, content) in offers) section[name] = new OfferStoreConfig { Content = content, StoreId = name.ToLowerInvariant(), Price = price };
        return section;
    }
}
