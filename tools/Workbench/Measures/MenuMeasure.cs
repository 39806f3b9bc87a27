using System.Diagnostics;
using System.Numerics;
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Measures;

/// <summary>A finger that swipes through the five places of the menu, there and back.</summary>
sealed class MenuMeasure : Measure
{
    const int Settling = 400, Swipes = 16, FramesPerDrag = 12, FramesToGlide = 40;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        MenuSamples.Busy(isOpen: false);
        for (var i = 0; i < Settling; i++) Frame(world, film);
        var (times, bytes) = (new List<double>(), new List<double>());
        for (var swipe = 0; swipe < Swipes; swipe++) Swipe(world, film, swipe / 4 % 2 == 0 ? -1 : 1, times, bytes);
        report("menu.swipe_ms", Median(times));
        report("menu.swipe_worst_ms", times.Max());
        report("menu.swipe_allocated_bytes", Median(bytes));
    }

    static void Swipe(World world, Film film, int way, List<double> times, List<double> bytes)
    {
        var start = new Vector2(540, 400);
        world.Input.PointerDown(start);
        for (var i = 1; i <= FramesPerDrag + FramesToGlide; i++)
        {
            if (i <= FramesPerDrag) world.Input.PointerMove(start + new Vector2(way * i * 40, 0));
            if (i == FramesPerDrag) world.Input.PointerUp(start + new Vector2(way * i * 40, 0));
            var (before, begun) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            Frame(world, film);
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    static void Frame(World world, Film film)
    {
        world.Frame(Clock.UsualFrame);
        film.Draw();
    }
}
