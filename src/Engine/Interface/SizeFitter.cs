/*
 * Resizes its object's rectangle to what the object's IPreferredSize component asks for, on each
 * axis that is switched on.
 */
namespace WindingKeep.Engine;

/// <summary>Gives a rectangle the size that its text or its children need.</summary>
public sealed class SizeFitter : Component, ILayout
{
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; } = true;
    public Vector2 Least { get; set; }

    protected override void OnEnable() => LayoutQueue.Mark(Object);

    public void Arrange()
    {
        if (Object.Get<IPreferredSize>() is not { } inner || Object.Rect is not { } rect) return;
        var size = rect.Size;
        // Least is a floor per axis: a preferred (40, 10) with a Least of (60, 0) gives (60, 10).
        var wanted = Vector2.Max(inner.PreferredSize, Least);
        rect.SetSize(FitsWidth ? wanted.X : size.X, FitsHeight ? wanted.Y : size.Y);
    }
}
