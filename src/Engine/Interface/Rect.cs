namespace WindingKeep.Engine;

/// <summary>
/// The place and size of an interface object: anchors are shares of the parent, the pivot is the point that is placed and
/// around which it turns and grows. Everything counts up from the lower left, in canvas units.
/// </summary>
public sealed class Rect : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100), size = new(100), reference;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }
    /// <summary>The size, less the distance between the anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    public Vector2 Size => size;
    public float Width => size.X;
    public float Height => size.Y;

    /// <summary>The distance from the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - reference;
        set => Object.LocalPosition = new Vector3(reference + value, Object.LocalPosition.Z);
    }

    public Rect? ParentRect => Object.Parent?.Rect;

    /// <summary>The lower left corner relative to the pivot.</summary>
    public Vector2 LocalMin => -pivot * size;

    /// <summary>The lower left corner and the size on the canvas.</summary>
    public (Vector2 Min, Vector2 Size) OnCanvas
    {
        get
        {
            var (place, scale) = (Object.Position, Object.Scale);
            var shown = size * new Vector2(scale.X, scale.Y);
            return (new Vector2(place.X, place.Y) - pivot * shown, shown);
        }
    }

    public Vector2 MiddleOnCanvas
    {
        get
        {
            var (min, size) = OnCanvas;
            return min + size / 2;
        }
    }

    /// <summary>Sets place and size as a drawing gives them: counted down from the parent's upper left corner.</summary>
    public Rect Place(float left, float top, float width, float height)
    {
        (anchorMin, anchorMax, sizeDelta) = (new Vector2(0, 1), new Vector2(0, 1), new Vector2(width, height));
        Refresh();
        AnchoredPosition = new Vector2(left + width * pivot.X, -top - height * (1 - pivot.Y));
        return this;
    }

    /// <summary>Mirrors the rectangle: it then counts from the parent's other side.</summary>
    public Rect Mirror()
    {
        (anchorMin, anchorMax) = (new Vector2(1 - anchorMax.X, anchorMin.Y), new Vector2(1 - anchorMin.X, anchorMax.Y));
        var place = AnchoredPosition;
        pivot.X = 1 - pivot.X;
        Refresh();
        AnchoredPosition = place with { X = -place.X };
        return this;
    }

    /// <summary>Fills the parent except for a border.</summary>
    public Rect Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax, sizeDelta) = (Vector2.Zero, Vector2.One, new Vector2(-left - right, -top - bottom));
        Refresh();
        AnchoredPosition = new Vector2(left * (1 - pivot.X) - right * pivot.X, bottom * (1 - pivot.Y) - top * pivot.Y);
        return this;
    }

    public void SetSize(float width, float height) => SizeDelta = new Vector2(width, height) - (anchorMax - anchorMin) * ParentSize;

    /// <summary>Converts a place of the canvas to one relative to the pivot.</summary>
    public Vector2 ToLocal(Vector2 canvasPlace)
    {
        var local = Object.ToLocal(new Vector3(canvasPlace, 0));
        return new Vector2(local.X, local.Y);
    }

    public bool Contains(Vector2 canvasPlace)
    {
        var from = ToLocal(canvasPlace) - LocalMin;
        return from.X >= 0 && from.Y >= 0 && from.X <= size.X && from.Y <= size.Y;
    }

    Vector2 ParentSize => ParentRect?.size ?? Canvas.Size;

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        var anchored = AnchoredPosition;
        field = value;
        Refresh();
        AnchoredPosition = anchored;
    }

    /// <summary>Calculates place and size anew, keeping the distance to the anchors.</summary>
    internal void Refresh()
    {
        var anchored = AnchoredPosition;
        var (parentSize, parentPivot) = (ParentSize, ParentRect?.pivot ?? Vector2.Zero);
        reference = (anchorMin + (anchorMax - anchorMin) * pivot - parentPivot) * parentSize;
        AnchoredPosition = anchored;
        var newSize = sizeDelta + (anchorMax - anchorMin) * parentSize;
        if (newSize == size) return;
        size = newSize;
        foreach (var child in Object.Children) child.Rect?.Refresh();
        foreach (var component in Object.Components)
            if (component is IResized watcher) watcher.OnResized();
        LayoutQueue.Mark(Object);
    }

    /// <summary>Calculates the size for a new parent, keeping the place that the object has now.</summary>
    internal void Adopt()
    {
        var place = Object.LocalPosition;
        Refresh();
        Object.LocalPosition = place;
    }
}

/// <summary>Is told when the size of its object's rectangle has changed.</summary>
public interface IResized
{
    void OnResized();
}
