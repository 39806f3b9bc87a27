namespace WindingKeep.Services;

/// <summary>Plays sketches with the game's own figures instead of advertisements. None comes again before all others were played.</summary>
public sealed class LittleTheatre : IAdsService
{
    const string Setting = "PlayedSketches";

    bool IAdsService.UsesGameSounds => true;

    public void Begin(Action<bool> begun) => begun(true);

    /// <summary>Videos with a prize are always available, other kinds never.</summary>
    public void Load(AdKind kind, Action<bool> loaded) => loaded(kind == AdKind.Rewarded);

    public void Show(AdKind kind, Action displayed, Action<AdResult> ended)
    {
        PopupLittleTheatre.Create(Next(), ended);
        displayed();
    }

    /// <summary>Chooses any sketch that this machine hasn't played yet, or else the one that was played longest ago.</summary>
    static Sketch Next()
    {
        var world = World.Current;
        var played = world.Settings.GetString(Setting).Split(' ');
        Sketch[] sketches = [.. Sketch.All];
        world.LooksRandom.Shuffle(sketches);
        var next = sketches.MinBy(sketch => Array.IndexOf(played, sketch.Name))!;
        world.Settings.Set(Setting, string.Join(' ', [.. played.Where(name => name != next.Name), next.Name]));
        return next;
    }
}
