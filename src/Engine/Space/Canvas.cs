namespace WindingKeep.Engine;

/// <summary>The portrait canvas on which everything visible is laid out. It stands in the middle of the window.</summary>
public static class Canvas
{
    public const float Width = 1080;
    public const float Height = 1920;
    public static readonly Vector2 Size = new(Width, Height);
    public static readonly Vector2 Centre = Size / 2;

    const float MostCut = 0.02f;

    /// <summary>
    /// Returns the pixels per unit in a window. Where only a narrow strip would be left beside the canvas, a little of the
    /// canvas' edges is cut off instead.
    /// </summary>
    public static float ScaleIn(float width, float height)
    {
        var (whole, filling) = (MathF.Min(width / Width, height / Height), MathF.Max(width / Width, height / Height));
        return filling <= whole * (1 + MostCut) ? filling : whole;
    }

    /// <summary>Converts a height counted from the top, as in drawings, to one counted from the bottom, as for rectangles and the pointer.</summary>
    public static float FromTop(float y) => Height - y;
}
