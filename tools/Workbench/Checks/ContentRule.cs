using WindingKeep.Configuration;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Checks;

/// <summary>Something that must hold in the content. A rule hands on each problem with its file and entry.</summary>
abstract class ContentRule
{
    /// <summary>What is merely still to be drawn or written is listed, but fails nothing.</summary>
    public virtual bool MayBeMissing => false;

    public abstract IEnumerable<string> Find(ConfigTables tables, Resources resources);

    public static readonly ContentRule[] All =
    [
        new TowerRule(), new EnemyRule(), new ItemRule(), new BoardRule(), new WaveRule(), new EventRule(), new GrowthRule(), new RewardRule(),
        new TextRule(), new PictureRule(), new SoundRule(),
    ];

    /// <summary>Every group of enemies of the game with where it stands.</summary>
    protected static IEnumerable<(string Where, BotGateInfor Group)> Groups(ConfigTables tables)
    {
        IEnumerable<(string Where, IEnumerable<WaveInfor> Waves)> sets =
        [
            .. tables.Chapters._allChapterInfors.Select((c, i) => ($"Chapters/Chapter_{i}_Config", (IEnumerable<WaveInfor>)c!.allWaveInfor.waveInfors)),
            ("TutorialConfig", tables.Chapters._tutorial.allWaveInfor.waveInfors),
            .. tables.LeoThap!.mapRandom.Select((m, i) => ($"LeoThapConfig map {i}", (IEnumerable<WaveInfor>)m.waveInfors)),
            .. tables.PvP!.mapRandom!.Select((m, i) => ($"PvPConfig map {i}", (IEnumerable<WaveInfor>)m.waveInfors!)),
        ];
        foreach (var (where, waves) in sets)
            foreach (var wave in waves)
                foreach (var group in wave.Groups) yield return ($"{where} wave {wave.stageNum}", group);
        foreach (var layout in tables.SideModes!.rockMods.beginers.Concat(tables.SideModes.rockMods.random))
            foreach (var group in layout.waveInfor) yield return ("ModPhu rock builder", group);
        foreach (var layout in tables.SideModes.towerMods.beginers.Concat(tables.SideModes.towerMods.random))
            foreach (var group in layout.waveInfor) yield return ("ModPhu tower rush", group);
    }
}
