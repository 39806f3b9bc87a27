namespace WindingKeep.Units;

/// <summary>Something that only flies past and touches nobody.</summary>
public sealed class Glider : Component
{
    /// <summary>Cells a second.</summary>
    public Vector3 Velocity { get; set; }

    protected override void OnStep() => Position += Velocity * World.Time.Delta;
}
