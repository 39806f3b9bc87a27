/*
 * Shows one page at rest and then one with a long list, and sends both through the same Measure
 * method. The caller passes what to do before each frame and how to report the two medians.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a screen full of widgets that nobody touches, and a long list that scrolls.</summary>
sealed class InterfaceMeasure : Measure
{
    const int Warmup = 120, Frames = 200;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        GalleryPages.OnPaper(PopupManager.instance!.Object.AddPage());
        Measure(world, film, () => { }, (ms, bytes) =>
        {
            report("interface.rest_ms", ms);
            report("interface.rest_allocated_bytes", bytes);
        });

        // The first page goes before the second is built, so that its widgets do not count and the
        // search below finds the list of the new page.
        PopupManager.instance.ClearAll();
        GalleryPages.Sold(PopupManager.instance.Object.AddPage());
        var list = world.Find<Tarvik.UI.RowList>()!;
        var place = 0f;
        // The list also moves during the warmup: 320 frames of 0.0004 bring it from 1 to about
        // 0.872, so it does not reach its end.
        Measure(world, film, () => list.Scroll.verticalNormalizedPosition = 1 - (place += 0.0004f), (ms, bytes) => report("interface.scroll_ms", ms));
    }

    static void Measure(World world, Film film, Action each, Action<double, double> report)
    {
        var (times, bytes) = (new List<double>(Frames), new List<double>(Frames));
        for (var i = 0; i < Warmup + Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            each();
            // The clock covers only the world's frame. The bytes also include the action before it
            // and the drawing after it.
            var start = Stopwatch.GetTimestamp();
            world.Frame(Clock.UsualFrame);
            if (i >= Warmup) times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            film.Draw();
            if (i >= Warmup) bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        report(Median(times), Median(bytes));
    }
}
