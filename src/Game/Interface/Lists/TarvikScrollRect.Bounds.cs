namespace Tarvik.UI;

public sealed partial class TarvikScrollRect
{
    const float NeedsMargin = 0.01f;

    readonly List<Rect> boundExclude = [];
    Vector2 viewMin, viewSize, contentMin, contentMax;

    /// <summary>Whether children that reach beyond the content count as part of it, apart from the excluded ones.</summary>
    public bool CheckAllBoundContent { get; set; }

    public void SetExcludeTransform(Rect rect)
    {
        if (!boundExclude.Contains(rect)) boundExclude.Add(rect);
    }

    public bool hNeedScrollContent => NeedsScroll(0);
    public bool vNeedScrollContent => NeedsScroll(1);

    bool NeedsScroll(int axis)
    {
        Measure();
        return contentMax[axis] - contentMin[axis] > viewSize[axis] + NeedsMargin;
    }

    /// <summary>Measures the view and the content in the view's coordinates.</summary>
    void Measure()
    {
        var view = View;
        (viewMin, viewSize) = (view.LocalMin, view.Size);
        if (content is null)
        {
            contentMin = contentMax = Vector2.Zero;
            return;
        }
        (contentMin, contentMax) = BoxOf(content);
        if (CheckAllBoundContent)
            foreach (var child in content.Object.Children)
                if (child.Rect is { } rect && !boundExclude.Contains(rect)) Enclose(rect);
        // Content that is smaller than the view counts as large as the view, and grows away from its pivot.
        var lacking = Vector2.Max(viewSize - (contentMax - contentMin), Vector2.Zero);
        contentMin -= lacking * content.Pivot;
        contentMax += lacking * (Vector2.One - content.Pivot);
    }

    void Enclose(Rect rect)
    {
        var (min, max) = BoxOf(rect);
        (contentMin, contentMax) = (Vector2.Min(contentMin, min), Vector2.Max(contentMax, max));
        foreach (var child in rect.Object.Children)
            if (child is { Active: true, Rect: { } inner } && !boundExclude.Contains(inner)) Enclose(inner);
    }

    (Vector2 Min, Vector2 Max) BoxOf(Rect rect)
    {
        var (min, size) = rect.OnCanvas;
        return (View.ToLocal(min), View.ToLocal(min + size));
    }

    /// <summary>Returns the correction that would bring the content back to the view's edges after it has moved by <paramref name="way"/>.</summary>
    Vector2 OffsetAfter(Vector2 way)
    {
        var offset = Vector2.Zero;
        if (movementType == MovementType.Unrestricted) return offset;
        var (min, max, viewMax) = (contentMin + way, contentMax + way, viewMin + viewSize);
        if (horizontal) offset.X = min.X > viewMin.X ? viewMin.X - min.X : max.X < viewMax.X ? viewMax.X - max.X : 0;
        if (vertical) offset.Y = max.Y < viewMax.Y ? viewMax.Y - max.Y : min.Y > viewMin.Y ? viewMin.Y - min.Y : 0;
        return offset;
    }

    /// <summary>The scroll position: 0 at the left or lower end, 1 at the right or upper end.</summary>
    public Vector2 normalizedPosition
    {
        get
        {
            Measure();
            return new Vector2(NormalizedOn(0), NormalizedOn(1));
        }
        set
        {
            SetNormalizedPosition(value.X, 0);
            SetNormalizedPosition(value.Y, 1);
        }
    }

    public float horizontalNormalizedPosition { get => normalizedPosition.X; set => SetNormalizedPosition(value, 0); }
    public float verticalNormalizedPosition { get => normalizedPosition.Y; set => SetNormalizedPosition(value, 1); }

    float NormalizedOn(int axis)
    {
        var hidden = contentMax[axis] - contentMin[axis] - viewSize[axis];
        return hidden <= NeedsMargin ? viewMin[axis] > contentMin[axis] ? 1 : 0 : (viewMin[axis] - contentMin[axis]) / hidden;
    }

    void SetNormalizedPosition(float value, int axis)
    {
        if (content is null) return;
        Measure();
        var hidden = contentMax[axis] - contentMin[axis] - viewSize[axis];
        var step = viewMin[axis] - value * hidden - contentMin[axis];
        if (MathF.Abs(step) <= NeedsMargin) return;
        var position = content.AnchoredPosition;
        position[axis] += step;
        content.AnchoredPosition = position;
        velocity[axis] = 0;
        Measure();
    }

    /// <summary>
    /// Returns the scroll position that brings something to the middle of the view. It is below 0 or above 1 when that lies
    /// too near an end.
    /// </summary>
    public float GetNormalizePosition(Rect rect, int axis)
    {
        LayoutQueue.RunNow(content!.Object);
        Measure();
        var (min, max) = BoxOf(rect);
        var hidden = contentMax[axis] - contentMin[axis] - viewSize[axis];
        return hidden <= NeedsMargin ? 0 : ((min[axis] + max[axis]) / 2 - contentMin[axis] - viewSize[axis] / 2) / hidden;
    }

    public void CenterOnRectTransform(Rect rect, bool clamp = true)
    {
        for (var axis = 0; axis < 2; axis++) CenterOnRectTransform(rect, axis, clamp);
    }

    public void CenterOnRectTransform(Rect rect, int axis, bool clamp)
    {
        var place = GetNormalizePosition(rect, axis);
        SetNormalizedPosition(clamp ? Math.Clamp(place, 0, 1) : place, axis);
    }
}
