namespace WindingKeep.TableMaker;

static class Chapters
{
    sealed record Chapter(int Map, int Waves, double Crowd, string[] Bands, string[] Bosses, int[] Gates, (string Tower, int Cards) Gift,
        double Rise = 1, double FirstBoss = .6, double SecondBoss = .8, double LastBoss = 1, double? Spread = null, double FirstWave = .4,
        (int Wave, double Hp)[]? Giants = null);

    /// <summary>
    /// From this chapter on the last enemies of a group are stronger, because players know how to hold out by then. They take a heart more
    /// often, and still only one.
    /// </summary>
    const int Demanding = 6;

    /// <summary>
    /// Up to this chapter the enemies of a group differ little. Many players only learn to hold out, and a single giant would always get
    /// through.
    /// </summary>
    const int Gentle = 2;

    /// <summary>
    /// Up to this chapter enemies hurry. Players can only watch a wave, and in the first chapters they can't make the battle faster yet.
    /// </summary>
    const int Hurried = 3;

    static readonly Chapter[] chapters =
    [
        new(1, 10, .9, ["NormalBot/ImpBot/NormalBot"], ["Mabu", "Mabu"], [1],
            ("Slow", 8), Rise: -.5, FirstWave: .16, FirstBoss: 1.45, LastBoss: .65, Giants: [(3, 10.5), (8, 3.9)]),
        new(1, 10, .95, ["NormalBot/BeetleBot/ImpBot", "ImpBot/FireCat/NormalBot"], ["Mabu", "Brute"], [1],
            ("FlaggerAttack", 4), Rise: -.7, FirstWave: .25, FirstBoss: 1.35, LastBoss: 1.1, Giants: [(3, 9.5), (8, 5.8)]),
        new(5, 12, .8, ["NormalBot/BeetleBot/WingBot", "BlobBot/ManaShieldV2/BeetleBot", "OldTree/ManaShieldV2/MiniBoss"],
            ["Brute", "Mabu", "Necromancer"], [1], ("FlaggerSpeed", 4), Rise: -.6, FirstWave: .2, FirstBoss: 1, SecondBoss: .85, LastBoss: .9,
            Giants: [(3, 7.5), (8, 5.5)]),
        new(2, 12, 1, ["NormalBot/Naga/ImpBot", "BeetleBot/Naga/ManaShieldV2", "Naga/BeetleBot/MiniBoss"], ["Bull", "Medusa", "ManaShield"],
            [1, 4], ("Poison", 8), Rise: 0.9, FirstBoss: 1, LastBoss: 0.65),
        new(1, 12, .8, ["NormalBot/Shark/WingBot", "JellyFish/Shark/BlobBot", "Shark/ShieldCaster/MiniBoss"],
            ["Tidehunter", "Bull", "Tidehunter"], [1, 6], ("Pirate", 5), Rise: 0.8, LastBoss: 0.75),
        new(3, 12, 1.4, ["NormalBot/BotYeti/ImpBot", "Anine/BotYeti/BeetleBot", "BotYeti/ShieldCaster/Anine"],
            ["Brute", "Joker", "TwinDeer"], [1], ("FocusFire", 9), Rise: 0.8, LastBoss: 0.9, Spread: 400),
        new(3, 12, 1, ["WingBot/BotYetiV2/Shark", "SharkV2/BotYeti/JellyFish", "SharkV2/BotYetiV2/MiniBoss"],
            ["ManaShield", "TwinDeer", "BruteV2"], [1, 3, 7], ("Lazer", 9), Rise: 1, LastBoss: 0.6),
        new(4, 13, 1, ["NormalBot/BeetleBot/ImpBot", "ManaShieldV2/WingBot/MiniBoss", "BeetleBot/ShieldCaster/MiniBoss"],
            ["Bull", "Razor", "BruteV2"], [1, 6], ("Blinder", 15), Rise: 0.5, LastBoss: 0.65),
        new(5, 13, .8, ["NormalBot/ToxicZombie/WingBot", "ToxicZombie/Naga/FireCatCorrupted", "FireCatCorrupted/BlobBot/ToxicZombie"],
            ["Spider", "Witch", "CorruptedMedusa"], [1, 6, 11], ("Scout", 6), LastBoss: 0.6),
        new(6, 14, 1, ["NormalBot/FireCatCorrupted/WingBot", "AnieCorrupted/FireCatCorrupted/ToxicZombie", "BotYetiV2/AnieCorrupted/MiniBoss"],
            ["Necromancer", "JokerCorrupted", "VampireCorrupted"], [1, 3, 8], ("Wukong", 9), SecondBoss: 0.55),
    ];

    public static string[] Bands(int chapter) => chapters[chapter - 1].Bands;

    public static ChapterInfor[] All => [.. chapters.Select((c, i) => Make(c, i + 1))];

    static ChapterInfor Make(Chapter chapter, int number) => new()
    {
        codeName = "Chapter_Name_" + number,
        sprite = $"Chapter{number:00}",
        visualChapterInfor = Look(chapter.Map),
        allWaveInfor = new AllWaveInfor
        {
            hpRatio = 1,
            waveInfors = new Waves
            {
                Count = chapter.Waves, Crowd = chapter.Crowd, Bands = chapter.Bands, Bosses = chapter.Bosses, Gates = chapter.Gates, Rise = chapter.Rise,
                Spread = chapter.Spread ?? (number <= Gentle ? 5 : number < Demanding ? 25 : 100), MostGrowth = number < Demanding ? 1.5 : 1.7,
                Haste = number <= Hurried ? 1.4 : 1, Gap = number <= Hurried ? .6 : 1, FirstWave = chapter.FirstWave, Giants = chapter.Giants ?? [],
                BossShare = .8, FirstBoss = chapter.FirstBoss, SecondBoss = chapter.SecondBoss, LastBoss = chapter.LastBoss,
            }.Make(),
        },
        listHardModes = HardRules.Levels,
        rewardInMode = [Milestones(chapter, isFirst: number == 1), .. Enumerable.Range(1, 3).Select(level => HardReward(chapter.Waves, level))],
        rewardPlayChapter =
        [
            .. Enumerable.Range(0, 4).Select(level => Bag(("Gold", Gold(number, level)), ("MasteryExpPlayChapter", 40 + 10 * number))),
        ],
    };

    /// <summary>
    /// Returns the gold for a battle. The later the chapter, the more of a day's gold comes from quests instead, so that players who fight
    /// all day aren't done within two weeks.
    /// </summary>
    static long Gold(int number, int level) => (40 - 2 * number + 10 * level) * Shop.BaseGold[number - 1] / 10;

    /// <summary>
    /// Returns the rewards at some waves of a chapter. The first chapter holds a single chest, because a new player opens many others in
    /// the first minutes.
    /// </summary>
    static RewardInMode Milestones(Chapter chapter, bool isFirst) => new()
    {
        rewardInWaves =
        [
            new RewardDoneWave { requireWave = 4, generalReward = Bag(("Gem", 20)) },
            new RewardDoneWave { requireWave = 8, generalReward = isFirst ? Bag(("Gold", -6)) : Bag(("Chest_Common", 1), ("Gold", -3)) },
            new RewardDoneWave { requireWave = chapter.Waves, generalReward = Bag(("Chest_Rare", 1), ("Gem", 30), ("Card_" + chapter.Gift.Tower, chapter.Gift.Cards)) },
        ],
    };

    static RewardInMode HardReward(int waves, int level)
    {
        var bag = Bag(("Gem", 30 * level), ("Rune", 20 * level), ("Shard", 2 * level));
        if (level == 3) bag.AddReward("Chest_Legendary", 1);
        return new() { rewardInWaves = [new RewardDoneWave { requireWave = waves, generalReward = bag }] };
    }

    public static GeneralReward Bag(params (string Code, long Count)[] rewards)
    {
        var bag = new GeneralReward();
        foreach (var (code, count) in rewards) bag.AddReward(code, count);
        return bag;
    }

    public static VisualChapterInfor Look(int map) => new()
    {
        lightColor = $"{map}/Square_Light", neuturalColr = $"{map}/Square_Dark", darkColor = $"{map}/Square_Darker",
        obstacleSprite = $"{map}/Decor_Block", waterSprite = $"{map}", mapName = "Map" + map,
    };

    public static ChapterInfor Tutorial => new()
    {
        codeName = "Chapter_Name_1",
        sprite = "Chapter01",
        visualChapterInfor = Look(1),
        allWaveInfor = new AllWaveInfor
        {
            hpRatio = 1,
            waveInfors =
            [
                // The enemies of the third wave fall to a single arrow of the Archer who has just been merged.
                Lesson(1, ("NormalBot", 4, 48)), Lesson(2, ("NormalBot", 5, 60)), Lesson(3, ("NormalBot", 6, 38)), Lesson(4, ("ImpBot", 8, 54)),
                Lesson(5, ("NormalBot", 5, 84), ("MiniBoss", 1, 300)),
            ],
        },
    };

    static WaveInfor Lesson(int wave, params (string Code, int Count, float Hp)[] groups) => new()
    {
        stageNum = wave, gold = 6,
        botGateInfors = [.. groups.Select(g => new BotGateInfor(g.Code, BLOCKTYPE.GATE1, g.Count, g.Hp, 1.2f, 1, 1, 0, 0, 0))],
    };
}
