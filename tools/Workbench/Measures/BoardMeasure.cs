namespace WindingKeep.Workbench.Measures;

/// <summary>Measures the last wave of the last chapter with its board drawn.</summary>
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

    /// <param name="crowds">
    /// Factor on the number of enemies, each of them weaker by the same factor. With 2, everything that can be seen has been drawn once
    /// long before the end.
    /// </param>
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
