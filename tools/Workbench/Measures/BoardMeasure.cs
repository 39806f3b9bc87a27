namespace WindingKeep.Workbench.Measures;

/// <summary>The last wave of the last chapter as it is seen on the board.</summary>
class BoardMeasure : Measure
{
    const int Chapter = 9, Warmup = 600;

    public override void Run(Action<string, double> report)
    {
        Action<BattleRun> show = static run => run.World.Create<BattlefieldVisual>();
        var log = WatchLastWave(show);
        report("board.ms", Median(log.Milliseconds));
        report("board.slow_ms", Percentile(log.Milliseconds, 0.98));
        report("board.allocated_bytes", Median(WatchLastWave(show, crowds: 2).Bytes));
    }

    /// <param name="crowds">With twice as many enemies, each half as strong, all that can be seen is drawn long before the end.</param>
    protected static FrameLog WatchLastWave(Action<BattleRun> show, int crowds = 1)
    {
        using var run = LastWave.Prepare(Chapter, out var player);
        show(run);
        using var film = new Film(run.World, 1080, 1920);
        foreach (var group in run.Battle.BattleRecord!.allWaveInfor!.waveInfors[^1].Groups) (group.num, group.maxhp) = (group.num * crowds, group.maxhp / crowds);
        run.StartWave(player);
        for (var i = 0; i < Warmup; i++) film.Step();

        var log = new FrameLog();
        while (run.Battle.IsInWaveBattle) log.Watch(film.Step);
        return log;
    }
}
