using static WindingKeep.Tables.NhiemVuFunction;

namespace WindingKeep.TableMaker;

/// <summary>
/// The events of four weeks: festivals, eggs, patrons, the workshop and the pass. Something is always on, and never only something to buy
/// for two weeks in a row.
/// </summary>
static class EventCycle
{
    const int Cycle = 28, Week = 7, PassDays = 25;

    /// <summary>The best prizes, which change from one cycle to the next.</summary>
    static readonly string[] stars = ["Sniper", "Ninja", "Stormeye", "Flash"];
    static readonly string[] heroes = ["Skin_WukongJade", "Skin_PirateGhost", "Skin_LazerPrism", "Skin_NinjaShadow", "Skin_SniperNight"];

    public static ProgrammeConfig Table => new()
    {
        Festivals = [Regular("LanternFestival", 0, Week, stars.Select(Festival))],
        Eggs = [Regular("Hatchery", 2 * Week, Week, stars.Select(Hatchery))],
        Patrons = [Regular("Patron", Week, Week, [Patron])],
        Workshops = [Regular("Workshop", 3 * Week, Week, [Workshop])],
        Passes = [Regular("Gardens", 0, PassDays, heroes.Select(Pass))],
    };

    static RegularEvent<T> Regular<T>(string name, int begins, int days, IEnumerable<T> designs) where T : LiveEvent =>
        new() { Name = name, Begins = begins, Every = Cycle, Days = days, Designs = [.. designs] };

    static Dictionary<string, LocalizedConfig> Named(string name) => new() { ["English"] = new() { Name = "Event_" + name, UrlBanner = name } };

    static ServerEventConfig Festival(string star) => new()
    {
        Localization = Named("LanternFestival"), BGColor = "#4A2590", VPName = "VP_Gift",
        Tasks = Tasks("VP_Gift", (LOGIN, 1, 20), (KILL_MINIONS, 500, 20), (FINISH_CHAPTER, 5, 20), (KILL_BOSSES, 15, 30), (LOGIN, 4, 30),
            (PLAY_GOBLIN_HUNTER, 5, 40), (FINISH_CHAPTER, 12, 40), (KILL_MINIONS, 1800, 40)),
        Skins = ["Skin_SolarLantern"],
        Exchanges =
        [
            Exchange(300, 1, "Skin_SolarLantern", 1), Exchange(50, 5, "Chest_Epic", 1), Exchange(50, 10, "Card_" + star, 1), Exchange(10, 10, "Gold", -2),
            Exchange(15, 5, "Shard", 5), Exchange(10, 10, "Rune", 20), Exchange(20, 5, "Chest_Rare", 1),
        ],
        CostReset = [40, 80, 160],
        Shops = Shelf<EventShopConfig>("ServerEventOffer"),
    };

    static ServerDapTrungEventConfig Hatchery(string star) => new()
    {
        Localization = Named("Hatchery"), BGColor = "#1A9488", VPName = "VP_Hammer",
        Tasks = Tasks("VP_Hammer", (LOGIN, 1, 10), (CLEAR_WAVE, 60, 15), (PLAY_ROCK_BUILDER, 4, 15), (LOGIN, 4, 15),
            (CLAIM_GOLD_AFK, 5, 15), (CONSUME_ENERGY, 80, 15), (KILL_MINIONS, 1800, 15)),
        CostOpenEggs = [10, 20, 30, 40, 50],
        DapTrungCfg =
        [
            Prize(4, "Card_" + star, 1), Prize(6, "Chest_Epic", 1), Prize(4, "Gem", 200), Prize(8, "Card_Pirate", 3), Prize(10, "Gem", 60), Prize(10, "Chest_Rare", 1),
            Prize(8, "Shard", 5), Prize(10, "Card_Poison", 5), Prize(12, "Gold", -5), Prize(10, "Rune", 20), Prize(10, "Chest_Common", 1), Prize(8, "Gem", 20),
        ],
        // All eggs together take 150 hammers, and the tasks bring most of them, so each package is sold only once.
        Shops = Shelf<EventShopConfig>("DapTrungEventOffer", 1),
    };

    static ServerPurchaseEventConfig Patron => new()
    {
        Localization = Named("Patron"), BGColor = "#8A2C7E", IconEv = "Patron", IconSkin = "Pirate",
        Exchanges = [Milestone(5, ("Chest_Rare", 1), ("Gem", 50)), Milestone(20, ("Chest_Epic", 1), ("Gem", 200)), Milestone(50, ("Chest_Legendary", 1), ("Gem", 500))],
    };

    static ServerManualOfferStoreConfig Workshop
    {
        get
        {
            var shops = Shelf<ManualOfferShopConfig>("ManualOffer");
            for (var i = 0; i < shops.Length; i++) shops[i].IdxPrefab = i + 1;
            return new() { IconEv = "Workshop", IconSkin = "BlackSmith", Shops = shops };
        }
    }

    static NhiemVuEventConfig[] Tasks(string money, params (NhiemVuFunction Deed, int Times, int Pays)[] tasks) =>
        [.. tasks.Select(task => new NhiemVuEventConfig { function = task.Deed, stat = task.Times, reward = Chapters.Bag((money, task.Pays)) })];

    static ExchangeItemConfig Exchange(int price, int stock, string code, long count) => new() { VPRequired = price, Attempt = stock, Reward = Chapters.Bag((code, count)) };

    static ExchangeItemConfig Milestone(int spent, params (string, long)[] reward) => new() { VPRequired = spent, Attempt = 1, Reward = Chapters.Bag(reward) };

    static DapTrungConfig Prize(float rate, string code, long count) => new() { Name = $"{code} {count}", RandomRate = rate, Reward = Chapters.Bag((code, count)) };

    /// <summary>Returns the packages of a section. Each can be bought so many times a round.</summary>
    static T[] Shelf<T>(string section, int times = 2) where T : EventShopConfig, new() =>
        [.. ((OrderedDictionary<string, OfferStoreConfig>)Shop.Offers[section])
            .Select(offer => new T { PackageName = offer.Key, Content = offer.Value.Content, StockCount = times })];

    static ServerBattlePassConfig Pass(string hero)
    {
        const int Levels = 30;
        return new()
        {
            UrlBanner = "BattlePass", BGColor = "#4DB356", IconSkin = hero, ExpPerLevel = 100, MaxLevel = Levels, ResourceBuyLevel = 60,
            Tasks =
            [
                Staged(LOGIN, 1, 4, 8, 14, 20), Staged(PLAY_CHAPTER, 5, 25, 60, 100, 150), Staged(FINISH_CHAPTER, 2, 10, 25, 50, 80), Staged(CLEAR_WAVE, 20, 150, 450, 900, 1400),
                Staged(KILL_MINIONS, 200, 1500, 4500, 9000, 14000), Staged(KILL_BOSSES, 5, 25, 70, 130, 200), Staged(CONSUME_ENERGY, 50, 150, 300, 500, 750),
                Staged(CLAIM_GOLD_AFK, 2, 6, 12, 20, 30),
            ],
            RewardsNormal = [.. Enumerable.Range(0, Levels).Select(static i => Cell((i % 3) switch { 0 => ("Gold", -2), 1 => ("Chest_Common", 1), _ => ("Rune", 10) }))],
            RewardsPremium = [.. Enumerable.Range(0, Levels - 1)
                .Select(static i => Cell((i % 3) switch { 0 => ("Gem", 40), 1 => ("Chest_Rare", 1), _ => ("Shard", 3) })), Cell((hero, 1))],
            Shops = new() { PackageName = "BattlePass_Premium", StockCount = 1 },
        };
    }

    static RewardBattlePassItemConfig Cell((string, long) reward) => new() { Reward = Chapters.Bag(reward) };

    static NhiemVuArrEventConfig Staged(NhiemVuFunction deed, params int[] stages)
    {
        int[] experience = [40, 60, 80, 100, 100];
        return new()
        {
            codename = deed.ToString(), function = deed,
            statsNhiemVu = [.. stages.Zip(experience, static (times, pays) => new StatsNhiemVu { stat = times, reward = Chapters.Bag(("BattlePassExp", pays)) })],
        };
    }
}
