namespace WindingKeep.Units;

/// <summary>Turns a picture that lies on the ground.</summary>
public sealed class RotateObj : Component
{
    Sprite picture = null!;

    /// <summary>Degrees per second.</summary>
    public float speedRotate { get; set; } = 50;

    protected override void OnWake() => picture = Get<Sprite>()!;

    protected override void OnStep() => picture.Degrees = (picture.Degrees + speedRotate * World.Time.Delta) % 360;
}
