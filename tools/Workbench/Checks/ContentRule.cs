/*
 * The base of all content checks, with helpers that gather waves and enemy groups from several
 * tables under readable labels. ContentCheck loads the tables, stops if any is missing, and then
 * runs each rule in All on the same tables. Rules can therefore compare tables with each other and
 * take them as present.
 */
namespace WindingKeep.Workbench.Checks;

/// <summary>Something that must hold in the content. A rule returns each problem with its file and entry.</summary>
abstract class ContentRule
{
    public abstract IEnumerable<string> Find(ConfigTables tables, Resources resources);

    /// <summary>
    /// ContentCheck runs only what is listed here, so a new rule has no effect until it is added.
    /// The order is also that of the reported problems.
    /// </summary>
    public static readonly ContentRule[] All =
    [
        new ChapterRule(), new NameRule(), new TowerRule(), new EnemyRule(), new ItemRule(), new BoardRule(), new WaveRule(), new EventRule(), new GrowthRule(),
        new RewardRule(), new TextRule(), new PictureRule(), new SoundRule(),
    ];

    /// <summary>Returns the waves of each battle that has several.</summary>
    protected static IEnumerable<(string Where, IReadOnlyList<WaveInfor> Waves)> Battles(ConfigTables tables) =>
    [
        .. tables.Chapters._allChapterInfors.Select((chapter, i) => ($"Chapters/Chapter_{i}_Config", (IReadOnlyList<WaveInfor>)chapter!.allWaveInfor.waveInfors)),
        ("TutorialConfig", tables.Chapters._tutorial.allWaveInfor.waveInfors),
        .. tables.LeoThap!.mapRandom.Select((map, i) => ($"LeoThapConfig map {i}", (IReadOnlyList<WaveInfor>)map.waveInfors)),
        .. tables.PvP!.mapRandom!.Select((map, i) => ($"PvPConfig map {i}", (IReadOnlyList<WaveInfor>)map.waveInfors!)),
    ];

    /// <summary>
    /// The index runs on through both lists: after 2 entries in beginers, the first of random is
    /// number 2. These layouts have a single wave, so Battles leaves them out and Groups adds them.
    /// </summary>
    protected static IEnumerable<(string Where, RockBuilder Layout)> RockBuilders(ConfigTables tables) =>
        tables.SideModes!.rockMods.beginers.Concat(tables.SideModes.rockMods.random).Select((layout, i) => ($"ModPhu rock builder {i}", layout));

    /// <summary>
    /// Numbered like the rock builders, with beginers before random.
    /// </summary>
    protected static IEnumerable<(string Where, TowerRush Layout)> TowerRushes(ConfigTables tables) =>
        tables.SideModes!.towerMods.beginers.Concat(tables.SideModes.towerMods.random).Select((layout, i) => ($"ModPhu tower rush {i}", layout));

    /// <summary>Returns every group of enemies in the game, and where the tables have it.</summary>
    protected static IEnumerable<(string Where, BotGateInfor Group)> Groups(ConfigTables tables) =>
    [
        .. Battles(tables).SelectMany(battle => battle.Waves.SelectMany(wave => wave.Groups.Select(group => ($"{battle.Where} wave {wave.stageNum}", group)))),
        .. RockBuilders(tables).SelectMany(m => m.Layout.waveInfor.Select(group => (m.Where, group))),
        .. TowerRushes(tables).SelectMany(m => m.Layout.waveInfor.Select(group => (m.Where, group))),
    ];
}
