namespace WindingKeep.Services;

/// <summary>Plays sketches with the game's own figures instead of advertisements, never the same one twice in a row.</summary>
public sealed class LittleTheatre : IAdsService
{
    Sketch? latest;

    bool IAdsService.UsesGameSounds => true;

    public void Begin(Action<bool> begun) => begun(true);

    /// <summary>Videos with a prize are always available, other kinds never.</summary>
    public void Load(AdKind kind, Action<bool> loaded) => loaded(kind == AdKind.Rewarded);

    public void Show(AdKind kind, Action displayed, Action<AdResult> ended)
    {
        latest = Next();
        PopupLittleTheatre.Create(latest, ended);
        displayed();
    }

    public Sketch Next()
    {
        Sketch[] others = [.. Sketch.All.Where(sketch => sketch != latest)];
        return others[World.Current.LooksRandom.Range(0, others.Length)];
    }
}
