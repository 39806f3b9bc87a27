namespace WindingKeep.Workbench.Measures;

/// <summary>The last wave of the last chapter as it is seen on the board.</summary>
class BoardMeasure : Measure
{
    const int Chapter = 9, Warmup = 600;

    public override void Run(Action<string, double> report)
    {
        var log = WatchLastWave(static run => run.World.Create<BattlefieldVisual>());
        report("board.ms", Median(log.Milliseconds));
        report("board.slow_ms", Percentile(log.Milliseconds, 0.98));
        report("board.allocated_bytes", Median(log.Bytes));
    }

    protected static FrameLog WatchLastWave(Action<BattleRun> show)
    {
        using var run = LastWave.Prepare(Chapter, out var player);
        show(run);
        using var film = new Film(run.World, 1080, 1920);
        run.StartWave(player);
        for (var i = 0; i < Warmup; i++) film.Step();

        var log = new FrameLog();
        while (run.Battle.IsInWaveBattle) log.Watch(film.Step);
        return log;
    }
}
