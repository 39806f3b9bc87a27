namespace WindingKeep.Services;

/// <summary>Instead of advertisements: our own figures play a sketch, never the same one twice running.</summary>
public sealed class LittleTheatre : IAdsService
{
    Sketch? latest;

    bool IAdsService.UsesGameSounds => true;

    public void Begin(Action<bool> begun) => begun(true);

    /// <summary>There is always one with a prize, and nothing else.</summary>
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
