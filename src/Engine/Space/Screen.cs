namespace WindingKeep.Engine;

/// <summary>The size of the window in pixels, as the program reports it. Places count up from the lower left.</summary>
public sealed class Screen
{
    const float UsualDotsPerInch = 160;

    public Vector2 Size { get; set; } = Canvas.Size;
    /// <summary>The part that no notch and no round corner covers.</summary>
    public (Vector2 Min, Vector2 Size) SafeArea { get; set; } = (Vector2.Zero, Canvas.Size);
    public float DotsPerInch { get; set; } = UsualDotsPerInch;

    /// <summary>Pixels per unit of the canvas, which stands in the middle of the window.</summary>
    public float Scale => Canvas.ScaleIn(Size.X, Size.Y);

    /// <summary>Lower left and upper right corner of the safe area, as shares of the canvas.</summary>
    public (Vector2 Min, Vector2 Max) SafeShare
    {
        get
        {
            var shown = Canvas.Size * Scale;
            if (shown.X <= 0) return (Vector2.Zero, Vector2.One);
            var (min, size) = SafeArea;
            var from = (min - (Size - shown) / 2) / shown;
            return (Vector2.Clamp(from, Vector2.Zero, Vector2.One), Vector2.Clamp(from + size / shown, Vector2.Zero, Vector2.One));
        }
    }
}
