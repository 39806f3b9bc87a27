namespace WindingKeep.Engine;

/// <summary>Hears of the moments that the clips of a figure mark ("shoot", "opened"). Only figures with a listener are watched.</summary>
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
