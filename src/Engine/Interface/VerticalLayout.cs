/*
 * Stacks the rows one below another, with Measure serving both the preferred size and the start of
 * the stack.
 */
namespace WindingKeep.Engine;

/// <summary>Arranges children below each other.</summary>
public sealed class VerticalLayout : LayoutGroup
{
    float spacing;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    public override Vector2 PreferredSize => Measure(Rows) + new Vector2(Padding.Across, Padding.Down);

    Vector2 Measure(List<Rect> rows)
    {
        // Spacing lies only between rows: three rows of height 20 with spacing 5 need 70. The Max
        // keeps an empty list from counting minus one gap.
        var (width, height) = (0f, MathF.Max(0, rows.Count - 1) * spacing);
        foreach (var row in rows) (width, height) = (MathF.Max(width, row.Width), height + row.Height);
        return new Vector2(width, height);
    }

    public override void Arrange()
    {
        var rows = Rows;
        var top = StartOf(Measure(rows)).Y;
        var room = Object.Rect!.Width - Padding.Across;
        foreach (var row in rows)
        {
            Put(row, Padding.Left + (room - row.Width) * Share.X, top);
            top += row.Height + spacing;
        }
    }
}
