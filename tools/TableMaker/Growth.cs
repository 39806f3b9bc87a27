using static WindingKeep.Tables.AttributeType;

namespace WindingKeep.TableMaker;

/// <summary>How an account grows: cards, talents, masteries, skins, levels.</summary>
static class Growth
{
    const int AccountLevels = 40;

    /// <summary>The gold for each level of a talent. The first level costs what a player has when the talents open.</summary>
    static readonly long[] talentGold = [500, 1100, 1900, 2800, 3800, 5000, 6400, 8000, 10000, 12400, 15000, 18500, 23000, 29000, 38000];
    /// <summary>The gold for each level of the talent for silver. Silver comes in whole coins, so this one has fewer and dearer levels.</summary>
    static readonly long[] purseGold = [600, 2300, 4800, 8500, 14000, 22000, 34000, 52000];

    static readonly int[] gold = [0, 100, 400, 900, 1500, 2300, 3300, 4600, 6300, 8300, 10500, 13000, 16000, 20000, 25000];
    static readonly long[] experience = [0, 5, 12, 22, 36, 55, 80, 112, 152, 200, 260, 330, 415, 515, 635, 780];
    static readonly long[] masteryExperience = [0, 100, 300, 600, 1000, 1600, 2400, 3400, 4600, 6000];

    public static int[] Cards(char quality) => quality switch
    {
        'C' => [1, 2, 5, 12, 25, 45, 68, 92, 116, 140, 164, 188, 212, 236, 260],
        'R' => [1, 1, 2, 4, 8, 14, 21, 29, 37, 45, 53, 61, 69, 77, 85],
        'E' => [1, 1, 1, 2, 4, 6, 9, 12, 15, 18, 21, 24, 28, 32, 36],
        _ => [1, 1, 1, 1, 2, 3, 4, 5, 6, 7, 9, 11, 13, 15, 17],
    };

    static T By<T>(char quality, T common, T rare, T epic, T legendary) => quality switch { 'C' => common, 'R' => rare, 'E' => epic, _ => legendary };

    public static int[] Gold(char quality) => Array.ConvertAll(gold, g => (int)(g * By(quality, 1, 1.5, 2.5, 4)));

    public static QualityInfo Quality(char quality)
    {
        var name = Towers.QualityName(quality);
        return new QualityInfo
        {
            cardQuality = name,
            percentCritRatePerLevel = By(quality, .15f, .2f, .3f, .35f),
            percentCritDamagePerLevel = By(quality, .5f, .8f, 1.2f, 2),
            userExpFromCard = Array.ConvertAll(experience, e => e * By(quality, 1, 2, 4, 8)),
            towerRequireExp = masteryExperience,
            cardBg = "Card_" + name, lvlBg = "Lvl_" + name, cardIcon = "Icon_" + name, chestBg = "ChestBg_" + name,
        };
    }

    public static List<MasteryAttribute> LeftBranch() => [.. Enumerable.Range(0, 10).Select(i => new MasteryAttribute
    {
        id = i, isLeft = true, masteryLevelRequire = i,
        towerAtb = (i % 3) switch
        {
            0 => new TowerAttribute(BasicDamage) { value = Towers.AllLevels(5) },
            1 => new TowerAttribute(AttackSpeed) { value = Towers.AllLevels(3) },
            _ => new TowerAttribute(AttributeType.Range) { value = Towers.AllLevels(2) },
        },
        resourceTieuHao = new TruResourceInfo { goldTieuHao = (long)(400 * Math.Pow(1.5, i)), runeTieuHao = 10 + 10 * i },
    })];

    public static List<MasteryAttribute> RightBranch(char quality, (AttributeType, double) own, (AttributeType, double) last)
    {
        var blessing = By(quality, Mas_AtkBlessing, Mas_AtkBlessing, Mas_SpeedBlessing, Mas_RangeBlessing);
        (AttributeType Type, double Value)[] steps = [(Mas_ExtraATK, 10), own, (blessing, 1), last];
        long[] runes = [40, 100, 200, 360], shards = quality == 'L' ? [2, 4, 8, 15] : [0, 0, 0, 0];
        return [.. steps.Select((s, i) => new MasteryAttribute
        {
            id = i, masteryLevelRequire = 1 + 2 * i,
            towerAtb = new TowerAttribute(s.Type) { value = Towers.AllLevels(s.Value) },
            resourceTieuHao = new TruResourceInfo { runeTieuHao = runes[i], shardTieuHao = shards[i] },
        })];
    }

    public static TalentConfig Talents => new()
    {
        talents =
        [
            Talent("ATK", 4, 2), Talent("ATKSPD", 3, 1), Talent("RANGE", 2, .5f), Talent("CritRATE", 2, 1), Talent("CritDMG", 10, 5),
            Purse, Talent("BlockAura", 10, 2, level => 1 + level / 3),
        ],
    };

    static TalentConfigInfo Purse => new()
    {
        codeName = "GoldStart", talentName = "GoldStart_NAME",
        talentLvInfos = [.. purseGold.Select(static (gold, i) => new TalentLvInfo { goldUnlock = gold, stats = 1 + i })],
    };

    static TalentConfigInfo Talent(string code, float first, float step, Func<int, int>? count = null) => new()
    {
        codeName = code, talentName = code + "_NAME",
        talentLvInfos = [.. talentGold.Select((gold, i) => new TalentLvInfo { goldUnlock = gold, stats = first + step * i, count = count?.Invoke(i) ?? 0 })],
    };

    public static OrderedDictionary<string, HeroSkinConfig> Skins => new()
    {
        ["Skin_SniperNight"] = Skin("Sniper", "Skin_SniperNight", 1200),
        ["Skin_NinjaShadow"] = Skin("Ninja", "Skin_NinjaShadow", 1200),
        ["Skin_PirateGhost"] = Skin("Pirate", "Skin_PirateGhost", 1200),
        ["Skin_LazerPrism"] = Skin("Lazer", "Skin_LazerPrism", 1200),
        ["Skin_SolarLantern"] = Skin("Solar", "Skin_SolarLantern", 0),
        ["Skin_WukongJade"] = Skin("Wukong", "Skin_WukongJade", 0),
    };

    static HeroSkinConfig Skin(string tower, string name, long gems) => new()
    {
        Hero = tower, Name = name, GemPurchase = gems,
        SpecAttr = new TowerAttribute(BasicDamage_Percent, 10000),
        AllAttr = new TowerAttribute(Mas_AtkBlessing, 2000),
    };

    public static UserConfig Levels => new()
    {
        requireExpLevels = [.. Enumerable.Range(0, AccountLevels + 1).Select(i => (long)(30 * Math.Pow(i, 2.2)))],
    };
}
