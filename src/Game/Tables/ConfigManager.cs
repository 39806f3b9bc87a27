using System.Runtime.CompilerServices;

namespace WindingKeep.Tables;

/// <summary>
/// The design tables of the world that is being stepped. Worlds with the same content share them. Tuning values, texts to
/// show and questions about the tables are in the other files of this class.
/// </summary>
public static partial class ConfigManager
{
    public const string GoldName = RewardChung.GOLD, GemName = RewardChung.GEM, ShardName = RewardChung.SHARD, RuneName = RewardChung.RUNE;

    sealed class State
    {
        public ConfigTables? Tables;
        public bool Loaded;
        public string Language = "";
        public TestDataConfig? TestBattle;
    }

    static readonly WorldLocal<State> states = new(() => new State());
    static readonly ConditionalWeakTable<Resources, Lazy<ConfigTables>> builtIn = new();

    static State Own => states.Value;

    /// <summary>The tables in use. If none have been loaded yet, the built-in ones are read.</summary>
    public static ConfigTables Tables => Own.Tables ??= BuiltIn(World.Current.Resources);

    /// <summary>True from the first load until the player logs out.</summary>
    public static bool loaded
    {
        get => Own.Loaded;
        set => Own.Loaded = value;
    }

    public static string language => Own.Language;

    public static TestDataConfig? testBattleData
    {
        get => Own.TestBattle;
        set => Own.TestBattle = value;
    }

    public static Tuning otherConfig => Tables.Tuning;
    public static List<string> supportLangues => Tables.SupportLangues;
    public static List<string> deckDefault => Tables.DeckDefault;
    public static List<string> showBots => Tables.ShowBots;
    public static GeneralReward? afkRewards => Tables.AfkRewards;
    public static Dictionary<string, float>? ConvertSkinToGem => Tables.ConvertSkinToGem;
    public static ItemTier? itemTier => Tables.ItemTier;
    public static JsonElement? assetBundleConfig => Tables.AssetBundles;
    public static JsonElement? cashShopConfig => Tables.CashShop;
    public static ShopConfig shopConfig => Tables.Shop!;
    public static AttributeConfig attributeConfig => Tables.Attributes!;
    public static TowerConfig towerConfig => Tables.Towers!;
    public static TalentConfig talentConfig => Tables.Talents!;
    public static LoginRewardConfig loginRewardConfig => Tables.LoginRewards!;
    public static NhiemVuConfig nhiemVuConfig => Tables.Quests!;
    public static LoginAchievementConfig loginAchievementConfig => Tables.LoginAchievement!;
    public static AfkRewardConfig? afkRewardConfig => Tables.Afk;
    public static OrderedDictionary<string, HeroSkinConfig> heroSkinConfigs => Tables.Skins!;
    public static ChapterConfig chapterConfigs => Tables.Chapters;
    public static ItemConfig itemConfigs => Tables.Items!;
    public static EventInforConfig eventInforConfig => Tables.Events!;
    public static BattleEventConfig battleEventConfig => Tables.BattleEvents!;
    public static BattleGroundData battleGroundConfig => Tables.Boards!;
    public static ModPhuData modPhuConfig => Tables.SideModes!;
    public static LeoThapConfig leoThapConfig => Tables.LeoThap!;
    public static PvPConfig pvpConfig => Tables.PvP!;
    public static ChapterGrowthFund chapterGrowthFund => Tables.GrowthFund!;
    public static RequireUnlockEventMode? requireUnlockEventMode => Tables.UnlockFeatures;
    public static RequireUnlockModPhus? requireUnlockModPhus => Tables.UnlockSideModes;
    public static GeneralBotConfig botConfigs => Tables.Bots!;
    public static UserConfig userConfig => Tables.User!;
    public static TrophyConfig trophyConfig => Tables.Trophy!;
    public static LeaderBoardConfig leaderBoardConfig => Tables.LeaderBoard!;
    public static RewardEndSeasonConfig rewardEndSeasonConfig => Tables.EndSeason!;
    public static ClanConfig clanConfig => Tables.Clan!;
    public static ProgrammeConfig programmeConfig => Tables.Programme!;

    /// <summary>
    /// Loads tables and texts, if possible from a downloaded bundle. If one of its tables can't be read, the whole built-in copy is
    /// used and false is returned. If that can't be read either, nothing changes and the exception names the file.
    /// </summary>
    public static bool LoadConfigs_Client(Func<string, byte[]?>? bundle = null)
    {
        var resources = World.Current.Resources;
        var (before, isWanted) = (Own.Tables, true);
        try
        {
            Own.Tables = bundle is null ? BuiltIn(resources) : ConfigTables.LoadConfigs(new ConfigFiles(resources, bundle), before);
        }
        catch (InvalidDataException wrong) when (bundle is not null)
        {
            World.Current.Log.Error(wrong, "Loading the downloaded tables");
            (bundle, isWanted) = (null, false);
            Own.Tables = BuiltIn(resources);
        }
        Own.Loaded = true;
        LoadTexts(bundle);
        return isWanted;
    }

    /// <summary>Loads only the texts, which is enough to speak with the player before the tables are loaded.</summary>
    public static void LoadTexts(Func<string, byte[]?>? bundle = null)
    {
        InitLanguage();
        LoadLocalization_Client(World.Current.Resources, bundle);
    }

    /// <summary>Returns the name of the tables that came with the game.</summary>
    public static string GetBuiltInVersion(string platform) =>
        BuiltIn(World.Current.Resources).AssetBundles is { } names && names.TryGetProperty(platform, out var files) ? files.EnumerateObject().FirstOrDefault().Name ?? "" : "";

    /// <summary>Reads the built-in tables ahead of time, so that their first user doesn't have to wait. Can be called on any thread.</summary>
    public static void Prepare(Resources resources) => BuiltIn(resources);

    static ConfigTables BuiltIn(Resources resources) =>
        builtIn.GetValue(resources, static r => new Lazy<ConfigTables>(() => ConfigTables.LoadConfigs(new ConfigFiles(r), null))).Value;

    public static void InitLanguage()
    {
        Own.Language = GetDefautLangue();
        Localization.language = Own.Language;
    }

    /// <summary>
    /// Returns the language that the player chose, else the system's. If the game doesn't speak it or this machine lacks its
    /// letters, it is the first supported one.
    /// </summary>
    public static string GetDefautLangue()
    {
        var settings = World.Current.Settings;
        var name = settings.Has("language") ? settings.GetString("language") : SystemLanguage.Name;
        if (name.Contains("Chinese")) name = "Chinese";
        return supportLangues.Contains(name) && (name != "Arabic" || Fonts.SystemHas('ع')) ? name : supportLangues[0];
    }

    /// <summary>
    /// Stores the player's choice. If this returns true, the caller has to restart the game. Returns false for an unsupported
    /// language.
    /// </summary>
    public static bool SetLanguage(string language)
    {
        if (!supportLangues.Contains(language)) return false;
        World.Current.Settings.Set("language", language);
        return true;
    }

    /// <summary>Loads the texts. If those of the bundle can't be read, the built-in ones are used.</summary>
    static void LoadLocalization_Client(Resources resources, Func<string, byte[]?>? bundle)
    {
        foreach (var path in (string[])["Localization", "Localizations/Localization_" + Own.Language])
            if (!ResourceLoadLocalization(new ConfigFiles(resources, bundle), path) && !ResourceLoadLocalization(new ConfigFiles(resources), path))
                World.Current.Log.Error($"The texts {path} are missing");
    }

    static bool ResourceLoadLocalization(ConfigFiles files, string path) => files.Find(path, "") is { } text && Localization.LoadCSV(text, merge: true);
}
