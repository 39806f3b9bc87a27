namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a finger that pulls all cards, and then all storeys of a mastery, up and down again.</summary>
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
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        show();
        for (var i = 0; i < Settling; i++) film.Step();
        // The first round isn't counted, because what comes into view for the first time has to be drawn first.
        PullUpAndDown(world, film, new FrameLog());
        var log = new FrameLog();
        PullUpAndDown(world, film, log);
        report(name + ".scroll_ms", Median(log.Milliseconds));
        report(name + ".scroll_slow_ms", Percentile(log.Milliseconds, 0.98));
        report(name + ".scroll_allocated_bytes", Percentile(log.Bytes, 0.9));
    }

    static void PullUpAndDown(World world, Film film, FrameLog log)
    {
        for (var pull = 0; pull < Pulls; pull++)
        {
            var isUp = pull / 4 % 2 == 0;
            Drag(world, film, new Vector2(540, isUp ? 400 : 1000), new Vector2(0, isUp ? Step : -Step), FramesPerPull, FramesToGlide, log);
        }
    }
}
