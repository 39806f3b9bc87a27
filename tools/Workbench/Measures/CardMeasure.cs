using System.Diagnostics;
using System.Numerics;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Menu;

namespace WindingKeep.Workbench.Measures;

/// <summary>A finger that pulls all cards, and then all storeys of a mastery, up and down again.</summary>
sealed class CardMeasure : Measure
{
    const int Settling = 300, Pulls = 16, FramesPerPull = 15, FramesToGlide = 30;
    const float Step = 40;

    public override void Run(Action<string, double> report)
    {
        Scroll("cards", static () => CardSamples.Place(1), report);
        Scroll("mastery", static () => CardSamples.Mastery(6000, 5), report);
    }

    internal static void Scroll(string name, Action show, Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        show();
        for (var i = 0; i < Settling; i++) Frame(world, film);
        // Whatever comes into view for the first time is drawn for the first time.
        for (var pull = 0; pull < Pulls; pull++) Pull(world, film, pull, [], []);
        var (times, bytes) = (new List<double>(), new List<double>());
        for (var pull = 0; pull < Pulls; pull++) Pull(world, film, pull, times, bytes);
        report(name + ".scroll_ms", Median(times));
        report(name + ".scroll_slow_ms", Percentile(times, 0.98));
        report(name + ".scroll_allocated_bytes", Percentile(bytes, 0.9));
    }

    static void Pull(World world, Film film, int pull, List<double> times, List<double> bytes)
    {
        var way = pull / 4 % 2 == 0 ? 1 : -1;
        var start = new Vector2(540, way > 0 ? 400 : 1000);
        world.Input.PointerDown(start);
        for (var i = 1; i <= FramesPerPull + FramesToGlide; i++)
        {
            if (i <= FramesPerPull) world.Input.PointerMove(start + new Vector2(0, way * i * Step));
            if (i == FramesPerPull) world.Input.PointerUp(start + new Vector2(0, way * i * Step));
            var (before, begun) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            Frame(world, film);
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    internal static void Frame(World world, Film film)
    {
        world.Frame(Clock.UsualFrame);
        film.Draw();
    }
}
