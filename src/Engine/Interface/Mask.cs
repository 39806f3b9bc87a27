namespace WindingKeep.Engine;

/// <summary>Cuts off everything below its object in the tree at the object's rectangle, less a border on each side.</summary>
public sealed class Mask : Component, IDrawGroup
{
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }

    public bool Enter(Painter painter)
    {
        var (min, size) = Object.Rect!.OnCanvas;
        if (min.X >= Canvas.Width || min.Y >= Canvas.Height || min.X + size.X <= 0 || min.Y + size.Y <= 0) return false;
        painter.Clip(min.X + Padding.X, min.Y + Padding.Y, size.X - Padding.X - Padding.Z, size.Y - Padding.Y - Padding.W);
        return true;
    }

    SKRectI IDrawGroup.Narrow(Painter painter, SKRectI hidden)
    {
        var (min, size) = Object.Rect!.OnCanvas;
        return SKRectI.Intersect(hidden, painter.PixelsOf(min.X + Padding.X, min.Y + Padding.Y, size.X - Padding.X - Padding.Z, size.Y - Padding.Y - Padding.W));
    }

    public void Leave(Painter painter) => painter.Unclip();

    public bool Contains(Vector2 place) => Object.Rect!.Contains(place);
}
