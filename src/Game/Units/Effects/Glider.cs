namespace WindingKeep.Units;

/// <summary>Flies past without touching anything.</summary>
public sealed class Glider : Component
{
    /// <summary>Cells per second.</summary>
    public Vector3 Velocity { get; set; }

    protected override void OnStep() => Position += Velocity * World.Time.Delta;
}
