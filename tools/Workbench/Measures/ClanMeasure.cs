/*
 * Times how long the clan chat takes to open, alone and with its first frame, and then has
 * CardMeasure.Scroll measure pulling it in a world of its own.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a chat of a hundred messages: opening it, and pulling it up and down.</summary>
sealed class ClanMeasure : Measure
{
    const int Rounds = 10, Times = 9;

    public override void Run(Action<string, double> report)
    {
        Open(report);
        CardMeasure.Scroll("chat", static () => ClanSamples.Chat(Rounds), report);
    }

    static void Open(Action<string, double> report)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, 1080, 1920);
        Stage.SetUp(world, "English");
        ClanSamples.Chat(Rounds);
        var times = new List<double>();
        for (var i = 0; i < Times; i++)
        {
            PopupClan.Instance?.OnCloseBtnClick(false);
            for (var settling = 0; settling < 30; settling++) film.Step();
            // Closing and 30 frames of settling come before the clock starts, so they aren't
            // counted.
            var begun = Stopwatch.GetTimestamp();
            PopupClan.Create();
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            film.Step();
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        // Each round adds two times from the same start, so even indexes hold opening alone and
        // odd ones opening plus one frame.
        report("chat.open_ms", Median([.. times.Where(static (_, i) => i % 2 == 0)]));
        report("chat.open_and_draw_ms", Median([.. times.Where(static (_, i) => i % 2 == 1)]));
    }
}
