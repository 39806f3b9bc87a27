namespace WindingKeep.Engine;

public enum Alignment { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight, LowerLeft, LowerCentre, LowerRight }

/// <summary>The space between the edges of a rectangle and what stands in it.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all) : this(all, all, all, all) { }

    public float Across => Left + Right;
    public float Down => Top + Bottom;
}

/// <summary>A component that knows how large its object should be.</summary>
public interface IPreferredSize
{
    Vector2 PreferredSize { get; }
}

/// <summary>Marks an object that the layouts of its parent leave alone, like a background.</summary>
public sealed class IgnoresLayout : Component;

/// <summary>Arranges the active children of its object. They keep their own size unless a group says otherwise.</summary>
public abstract class LayoutGroup : Component, ILayout, IPreferredSize
{
    readonly List<Rect> rows = [];
    Border padding;
    Alignment align;

    public Border Padding { get => padding; set => Set(ref padding, value); }
    public Alignment Align { get => align; set => Set(ref align, value); }

    protected override void OnChanged()
    {
        if (Object is not null && Object.Rect is not null) LayoutQueue.Mark(Object);
    }

    protected override void OnEnable()
    {
        IsMirrored = ReadingOrder.IsMirrored(Object);
        LayoutQueue.Mark(Object);
    }

    /// <summary>The children to arrange, in their order. Every call fills and returns the same list.</summary>
    protected List<Rect> Rows
    {
        get
        {
            rows.Clear();
            foreach (var child in Object.Children)
                if (child.Active && child.Rect is { } rect && child.Get<IgnoresLayout>() is null) rows.Add(rect);
            return rows;
        }
    }

    /// <summary>
    /// True when the group is mirrored, because the language is read from the right. Columns then count from the right, and
    /// left and right change places.
    /// </summary>
    protected bool IsMirrored { get; private set; }

    /// <summary>The alignment as the share of the free space on the left and above: 0, 0.5 or 1.</summary>
    protected Vector2 Share => new(IsMirrored ? 1 - (int)align % 3 / 2f : (int)align % 3 / 2f, (int)align / 3 / 2f);

    /// <summary>Returns the upper left corner, counted down, of a block that is aligned in the padded rectangle.</summary>
    protected Vector2 StartOf(Vector2 block)
    {
        var room = Object.Rect!.Size - new Vector2(padding.Across, padding.Down);
        return new Vector2(padding.Left, padding.Top) + (room - block) * Share;
    }

    public abstract Vector2 PreferredSize { get; }
    public abstract void Arrange();

    /// <summary>Moves a child's upper left corner to a place counted from the group's upper left corner.</summary>
    protected static void Put(Rect row, float left, float top)
    {
        row.AnchorMin = row.AnchorMax = new Vector2(0, 1);
        var size = row.Size * new Vector2(row.Object.LocalScale.X, row.Object.LocalScale.Y);
        row.AnchoredPosition = new Vector2(left + size.X * row.Pivot.X, -top - size.Y * (1 - row.Pivot.Y));
    }
}
