/*
 * Builds the whole set of design tables in one pass and holds it as one object with init-only
 * properties. LoadConfigs reads otherConfig first, because the languages, the default deck, the
 * bots to show and the number of chapters come from it, and then reads the other tables through
 * the same ConfigFiles. ConfigManager calls it for the built-in files or for a downloaded bundle
 * and stores the result only after it returns, so a read that throws leaves no half-filled set in
 * use. Worlds can share one instance, so code that gets a list or table from here must not change
 * it.
 */
namespace WindingKeep.Tables;

/// <summary>All design tables of one version of the game. They are read together and never change afterwards.</summary>
public sealed class ConfigTables
{
    /// <summary>
    /// Copied into a new list when otherConfig has no DeckDefault, so the tables don't hold this
    /// array itself.
    /// </summary>
    static readonly string[] UsualDeck = ["Crossbow", "Magic", "Bombard", "Blaze", "Hydra"];

    /// <summary>
    /// LoadConfigs gives the required properties a value or throws, so their readers need no null
    /// check.
    /// </summary>
    public required Tuning Tuning { get; init; }
    public required List<string> SupportLangues { get; init; }
    public required List<string> DeckDefault { get; init; }
    public required List<string> ShowBots { get; init; }
    /// <summary>
    /// Null only if neither otherConfig nor the tables in use before the load have it.
    /// </summary>
    public GeneralReward? AfkRewards { get; init; }
    public Dictionary<string, float>? ConvertSkinToGem { get; init; }
    /// <summary>
    /// Null when its file is missing. ConfigManager hands this and many others out with "!", which
    /// checks nothing at run time, so a missing file shows up only where the table is used.
    /// </summary>
    public ShopConfig? Shop { get; init; }
    public AttributeConfig? Attributes { get; init; }
    public TowerConfig? Towers { get; init; }
    public TalentConfig? Talents { get; init; }
    public LoginRewardConfig? LoginRewards { get; init; }
    public NhiemVuConfig? Quests { get; init; }
    public LoginAchievementConfig? LoginAchievement { get; init; }
    public AfkRewardConfig? Afk { get; init; }
    public OrderedDictionary<string, HeroSkinConfig>? Skins { get; init; }
    public required ChapterConfig Chapters { get; init; }
    public ItemConfig? Items { get; init; }
    public EventInforConfig? Events { get; init; }
    public BattleEventConfig? BattleEvents { get; init; }
    public BattleGroundData? Boards { get; init; }
    public ModPhuData? SideModes { get; init; }
    public LeoThapConfig? LeoThap { get; init; }
    public PvPConfig? PvP { get; init; }
    public JsonElement? CashShop { get; init; }
    public ChapterGrowthFund? GrowthFund { get; init; }
    public RequireUnlockEventMode? UnlockFeatures { get; init; }
    public RequireUnlockModPhus? UnlockSideModes { get; init; }
    public GeneralBotConfig? Bots { get; init; }
    public JsonElement? AssetBundles { get; init; }
    public UserConfig? User { get; init; }
    public TrophyConfig? Trophy { get; init; }
    public LeaderBoardConfig? LeaderBoard { get; init; }
    public RewardEndSeasonConfig? EndSeason { get; init; }
    public ClanConfig? Clan { get; init; }
    public ProgrammeConfig? Programme { get; init; }
    public ItemTier? ItemTier { get; init; }

    /// <summary>Reads every table. A missing one is null. One that can't be read throws an exception that names its file.</summary>
    public static ConfigTables LoadConfigs(ConfigFiles files, ConfigTables? before)
    {
        // InvalidDataException is what ConfigManager catches to replace a downloaded bundle with
        // the built-in tables, so a new check here should throw the same type.
        var tuning = new Tuning(files.ReadConfig("otherConfig") ?? throw new InvalidDataException("The table otherConfig is missing"));
        // Missing or empty "languages" become English alone, so ConfigManager can take
        // supportLangues[0] as its last resort. An empty DeckDefault is kept; only a missing one
        // gets the usual deck. The earlier tables fill in just afkRewards and ConvertSkinToGem,
        // and nothing when "before" is null. A negative NumChapter counts as 0, because
        // Enumerable.Range throws on a negative count.
        return new ConfigTables
        {
            Tuning = tuning,
            SupportLangues = tuning.Read<List<string>>("languages") is { Count: > 0 } languages ? languages : ["English"],
            DeckDefault = tuning.Read<List<string>>("DeckDefault") ?? [.. UsualDeck],
            ShowBots = tuning.Read<List<string>>("showBots") ?? throw new InvalidDataException("The table otherConfig must have \"showBots\""),
            AfkRewards = tuning.Read<GeneralReward>("afkRewards") ?? before?.AfkRewards,
            ConvertSkinToGem = tuning.Read<Dictionary<string, float>>("ConvertSkinToGem") ?? before?.ConvertSkinToGem,
            Shop = files.Read<ShopConfig>("ShopConfig"),
            Attributes = files.Read<AttributeConfig>("AttributeConfig"),
            Towers = files.Read<TowerConfig>("TowerConfig"),
            Talents = files.Read<TalentConfig>("TalentConfig"),
            LoginRewards = files.Read<LoginRewardConfig>("LoginRewardConfig"),
            Quests = files.Read<NhiemVuConfig>("NhiemVuConfig"),
            LoginAchievement = files.Read<LoginAchievementConfig>("LoginAchievementConfig"),
            Afk = files.Read<AfkRewardConfig>("AfkRewardConfig"),
            Skins = files.Read<OrderedDictionary<string, HeroSkinConfig>>("HeroSkins"),
            Chapters = ReadChapters(files, Math.Max(0, tuning.Int("NumChapter", 0))),
            Items = files.Read<ItemConfig>("ItemConfig"),
            Events = files.Read<EventInforConfig>("EventConfig"),
            BattleEvents = files.Read<BattleEventConfig>("BattleEventConfig"),
            Boards = files.Read<BattleGroundData>("BattleGround"),
            SideModes = files.Read<ModPhuData>("ModPhu"),
            LeoThap = files.Read<LeoThapConfig>("LeoThapConfig"),
            PvP = files.Read<PvPConfig>("PvPConfig"),
            CashShop = files.ReadConfig("cashShop"),
            GrowthFund = files.Read<ChapterGrowthFund>("ChapterGrowthFund"),
            UnlockFeatures = files.Read<RequireUnlockEventMode>("RequireUnlockEventMode"),
            UnlockSideModes = files.Read<RequireUnlockModPhus>("RequireUnlockModPhu"),
            Bots = files.Read<GeneralBotConfig>("BotConfigs"),
            AssetBundles = files.ReadConfig("AssetBundlesCfg"),
            User = files.Read<UserConfig>("UserConfig"),
            Trophy = files.Read<TrophyConfig>("TrophyConfig"),
            LeaderBoard = files.Read<LeaderBoardConfig>("LeaderBoardConfig"),
            EndSeason = files.Read<RewardEndSeasonConfig>("RewardEndSeasonConfig"),
            Clan = files.Read<ClanConfig>("ClanConfig"),
            Programme = files.Read<ProgrammeConfig>("Programme"),
            ItemTier = files.Read<ItemTier>("ItemTier"),
        };
    }

    /// <summary>
    /// Files are numbered from 0: a count of 3 reads Chapter_0_Config to Chapter_2_Config. A
    /// missing chapter keeps its place as null, so the later ones still match their numbers. A
    /// missing tutorial becomes an empty ChapterInfor instead.
    /// </summary>
    static ChapterConfig ReadChapters(ConfigFiles files, int count) => new()
    {
        _allChapterInfors = [.. Enumerable.Range(0, count).Select(i => files.Read<ChapterInfor>($"Chapters/Chapter_{i}_Config"))],
        _tutorial = files.Read<ChapterInfor>("TutorialConfig") ?? new ChapterInfor(),
    };
}
