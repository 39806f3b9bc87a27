/*
 * Lines children up along one axis and aligns each one separately across it. Measure gives the
 * block's size to PreferredSize and Arrange; StartOf turns that into the first corner, from which
 * Arrange steps on with Put.
 */
using System.Numerics;

namespace WindingKeep.Engine;

/// <summary>Children side by side or below each other.</summary>
public abstract class LineLayout(bool isVertical) : LayoutGroup
{
    float spacing;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    public override Vector2 PreferredSize => Measure(Rows) + new Vector2(Padding.Across, Padding.Down);

    Vector2 Measure(List<Rect> rows)
    {
        // Gaps lie only between rows: three rows at spacing 10 begin with 20, and no rows give 0,
        // not -10.
        var (along, across) = (MathF.Max(0, rows.Count - 1) * spacing, 0f);
        foreach (var row in rows)
        {
            along += Along(row.Size);
            // Width and height are swapped so that Along returns the extent across the line.
            across = MathF.Max(across, Along(new Vector2(row.Height, row.Width)));
        }
        return isVertical ? new Vector2(across, along) : new Vector2(along, across);
    }

    float Along(Vector2 size) => isVertical ? size.Y : size.X;

    public override void Arrange()
    {
        var rows = Rows;
        var at = StartOf(Measure(rows));
        var room = Object.Rect!.Size - new Vector2(Padding.Across, Padding.Down);
        // Walking the list backwards puts the first child rightmost.
        var turned = IsMirrored && !isVertical;
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[turned ? rows.Count - 1 - i : i];
            var across = (room - row.Size) * Share;
            if (isVertical) Put(row, Padding.Left + across.X, at.Y);
            else Put(row, at.X, Padding.Top + across.Y);
            // Both axes advance, but only the one along the line is read.
            at += row.Size + new Vector2(spacing);
        }
    }
}

public sealed class HorizontalLayout() : LineLayout(isVertical: false);

public sealed class VerticalLayout() : LineLayout(isVertical: true);
