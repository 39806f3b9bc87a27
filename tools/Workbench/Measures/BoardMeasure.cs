using System.Diagnostics;
using WindingKeep.Battle;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Players;

namespace WindingKeep.Workbench.Measures;

/// <summary>The last wave of the last chapter as it is seen on the board.</summary>
class BoardMeasure : Measure
{
    const int Chapter = 9, Warmup = 600;

    public override void Run(Action<string, double> report)
    {
        var (times, bytes) = WatchLastWave(static run => run.World.Create<BattlefieldVisual>());
        report("board.ms", Median(times));
        report("board.slow_ms", Percentile(times, 0.98));
        report("board.allocated_bytes", Median(bytes));
    }

    /// <summary>Milliseconds and bytes of each frame.</summary>
    protected static (List<double> Times, List<double> Bytes) WatchLastWave(Action<BattleRun> show)
    {
        using var run = LastWave.Prepare(Chapter, out var player);
        show(run);
        using var film = new Film(run.World, 1080, 1920);
        run.StartWave(player);
        for (var i = 0; i < Warmup; i++) Frame(run, film);

        var (times, bytes) = (new List<double>(), new List<double>());
        while (run.Battle.IsInWave)
        {
            var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            Frame(run, film);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return (times, bytes);
    }

    static void Frame(BattleRun run, Film film)
    {
        run.World.Frame(Clock.UsualFrame);
        film.Draw();
    }
}
