/*
 * Puts thirty bots on the path, loads each with several effects, and lets 600 frames go by before
 * it measures 300. Each measured frame is the world's step followed by the drawing, so that the
 * cost of the rules can be told from the cost of the whole.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures thirty enemies on their way, slowed, poisoned and burning, with everything that is shown of them.</summary>
sealed class EnemyMeasure : Measure
{
    const int Enemies = 30, Warmup = 600, Frames = 300;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        var battle = Arena.Begin(world, new GridPos(12, 8));
        for (var i = 0; i < Enemies; i++)
        {
            // The second coordinate runs from 1 to 8 and begins again, so bot 8 starts in the cell
            // of bot 0.
            var bot = battle.SpawnBot(1e6f, 0.2f + i * 0.01f, "NormalBot", BLOCKTYPE.GATE1, new GridPos(1, 1 + i % 8), battle.GetBattlefieldCtl()!, 0)!;
            bot.Slow(i, 60, 1000, false);
            bot.NhanThemSt(i, 60, 1000);
            bot.SetPoison(100, 1000);
            bot.Burn(10, 1000, 0.5f, true);
        }
        for (var i = 0; i < Warmup; i++) film.Step();

        var (bytes, rules, whole) = (new List<double>(Frames), new List<double>(Frames), new List<double>(Frames));
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            world.Frame(Clock.UsualFrame);
            // Both times count from the same start: 2 ms of rules and 5 ms of drawing give 2 and
            // 7, not 2 and 5.
            var ruled = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            film.Draw();
            var taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            rules.Add(ruled);
            whole.Add(taken);
        }
        // Of 300 sorted values this takes index 285, so up to 14 frames with more bytes do not
        // change the figure.
        report("enemies.allocated_bytes", Percentile(bytes, 0.95));
        report("enemies.rules_ms", Median(rules));
        report("enemies.frame_ms", Median(whole));
    }
}
