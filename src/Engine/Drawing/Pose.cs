namespace WindingKeep.Engine;

/// <summary>How a part is moved, turned, stretched and faded at one moment.</summary>
public struct Pose
{
    public static readonly Pose Rest = new() { ScaleX = 1, ScaleY = 1, Opacity = 1 };

    public float X, Y, Degrees, ScaleX, ScaleY, Opacity;

    internal readonly void Apply(SKCanvas canvas, SKPoint pivot)
    {
        if (X == 0 && Y == 0 && Degrees == 0 && ScaleX == 1 && ScaleY == 1) return;
        canvas.Translate(pivot.X + X, pivot.Y + Y);
        if (Degrees != 0) canvas.RotateDegrees(Degrees);
        canvas.Scale(ScaleX, ScaleY);
        canvas.Translate(-pivot.X, -pivot.Y);
    }
}
