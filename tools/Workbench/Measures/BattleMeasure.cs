namespace WindingKeep.Workbench.Measures;

/// <summary>Measures the last wave of chapter 3 on a full board, without drawing it.</summary>
sealed class BattleMeasure : Measure
{
    const int Chapter = 2, Warmups = 8, Repeats = 9;

    public override void Run(Action<string, double> report)
    {
        var (speeds, bytes) = (new List<double>(), new List<double>());
        // The first battles aren't counted, because their code is still being compiled.
        for (var i = 0; i < Warmups; i++) Watch([], []);
        for (var i = 0; i < Repeats; i++) Watch(speeds, bytes);
        report("battle.speed", Median(speeds));
        report("battle.allocated_bytes", Median(bytes));
    }

    static void Watch(List<double> speeds, List<double> bytes)
    {
        using var run = LastWave.Prepare(Chapter, out var player);
        run.StartWave(player);
        // By then all groups are under way, and the pools hold most of the shots and enemies that are needed.
        Frames(run, 8 * 60);
        var (time, allocated, start) = (run.World.Time.GameTime, 0L, Stopwatch.GetTimestamp());
        while (true)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames(run, 1);
            // The frame that ends the wave isn't counted, because it also works out the result of the battle.
            if (!run.Battle.IsInWaveBattle) break;
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        var (real, simulated) = (Stopwatch.GetElapsedTime(start).TotalSeconds, run.World.Time.GameTime - time);
        speeds.Add(simulated / real);
        bytes.Add(allocated / simulated);
    }

    static void Frames(BattleRun run, int count)
    {
        for (; count > 0; count--) run.World.Frame(Clock.UsualFrame);
    }
}
