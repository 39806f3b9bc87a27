/*
 * Opens a busy menu, lets 400 frames pass unlogged, and then logs 16 swipes with the frames in
 * which each glides on.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a finger that swipes through the five places of the menu, there and back.</summary>
sealed class MenuMeasure : Measure
{
    const int Settling = 400, Swipes = 16, FramesPerDrag = 12, FramesToGlide = 40;
    const float Step = 40;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        MenuSamples.Busy(isOpen: false);
        for (var i = 0; i < Settling; i++) film.Step();
        var log = new FrameLog();
        // Four swipes go left, four right, and so on, because five places lie four steps apart.
        // Each moves 12 times 40, from 540 to 60 or 1020.
        for (var swipe = 0; swipe < Swipes; swipe++) Drag(world, film, new Vector2(540, 400), new Vector2(swipe / 4 % 2 == 0 ? -Step : Step, 0), FramesPerDrag, FramesToGlide, log);
        report("menu.swipe_ms", Median(log.Milliseconds));
        report("menu.swipe_worst_ms", log.Milliseconds.Max());
        report("menu.swipe_allocated_bytes", Median(log.Bytes));
    }
}
