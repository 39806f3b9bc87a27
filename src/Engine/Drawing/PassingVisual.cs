namespace WindingKeep.Engine;

/// <summary>An effect on the board that starts again each time it is switched on.</summary>
public abstract class PassingVisual : BoardVisual
{
    double start;

    public float Size { get; set; } = 1;

    protected Picture? Picture { get; private set; }

    /// <summary>Game seconds since it began.</summary>
    protected float Age => (float)(World.Time.GameTime - start);

    public void SetPicture(string name, string? colour = null)
    {
        Picture = World.Resources.Pictures.Get(name, colour);
        Repaint();
        Restart();
    }

    public void Restart() => start = World.Time.GameTime;

    protected override void OnEnable()
    {
        base.OnEnable();
        Restart();
    }
}
