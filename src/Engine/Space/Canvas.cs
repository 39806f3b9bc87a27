using System.Numerics;

namespace WindingKeep.Engine;

/// <summary>The portrait canvas on which everything visible is laid out. It is letterboxed into the window.</summary>
public static class Canvas
{
    public const float Width = 1080;
    public const float Height = 1920;
    public static readonly Vector2 Size = new(Width, Height);
    public static readonly Vector2 Centre = Size / 2;

    /// <summary>Drawings count from the top, rectangles and the pointer from the bottom.</summary>
    public static float FromTop(float y) => Height - y;
}
