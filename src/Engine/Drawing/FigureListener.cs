namespace WindingKeep.Engine;

/// <summary>
/// Raises an event at the moments that a figure's clips mark ("shoot", "opened"). Only figures with a listener
/// are checked for them.
/// </summary>
public sealed class FigureListener : Component
{
    readonly Action<string> tell;
    FigurePlayer? player;
    bool inRealTime;

    public FigureListener() => tell = mark => Passed?.Invoke(mark);

    public event Action<string>? Passed;

    internal static FigureListener Of(Component figure, FigurePlayer player, bool inRealTime)
    {
        var listener = figure.Object.GetOrAdd<FigureListener>();
        (listener.player, listener.inRealTime) = (player, inRealTime);
        return listener;
    }

    protected override void OnStep()
    {
        if (!inRealTime) player?.Tell(World.Time.GameTime, tell);
    }

    protected override void OnUpdate()
    {
        if (inRealTime) player?.Tell(World.Time.RealTime, tell);
    }
}
