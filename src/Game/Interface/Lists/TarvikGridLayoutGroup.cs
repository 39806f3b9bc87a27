/*
 * Places the children on a grid of equal cells. PreferredSize reports the room the grid asks for;
 * Arrange works out how many cells go in a line, aligns the block they form and then anchors,
 * sizes and places each child. Both share Lines, Fitting and BlockOf, so a change to the cell
 * arithmetic affects measuring and placing together.
 */
namespace Tarvik.UI;

public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }
public enum Axis { Horizontal, Vertical }
public enum Constraint { Flexible, FixedColumnCount, FixedRowCount }

/// <summary>Arranges children in cells of one size. A fixed number of columns or rows takes its full room even with fewer children.</summary>
public sealed class TarvikGridLayoutGroup : LayoutGroup
{
    const float Rounding = 0.001f;

    Corner startCorner;
    Axis startAxis;
    Vector2 cellSize = new(100), spacing;
    Constraint constraint;
    int constraintCount = 2;

    public Corner StartCorner { get => startCorner; set => Set(ref startCorner, value); }
    public Axis StartAxis { get => startAxis; set => Set(ref startAxis, value); }
    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }
    public Constraint Constraint { get => constraint; set => Set(ref constraint, value); }
    /// <summary>
    /// Kept at 1 or more, because Lines divides by it.
    /// </summary>
    public int ConstraintCount { get => constraintCount; set => Set(ref constraintCount, Math.Max(1, value)); }

    /// <summary>
    /// Rounds up, so a partly filled line counts: 7 children at 3 per line give (7 + 2) / 3 = 3.
    /// </summary>
    static int Lines(int children, int perLine) => (children + perLine - 1) / perLine;

    int FittingColumns => Fitting(Object.Rect!.Width - Padding.Across, 0);

    /// <summary>
    /// The last cell needs no spacing after it, so one spacing is added to the room: 320 units with
    /// cells of 100 and spacing of 10 give 330 / 110 = 3. Rounding keeps a float error just below a
    /// whole number from costing a cell.
    /// </summary>
    int Fitting(float room, int axis) =>
        cellSize[axis] + spacing[axis] <= 0 ? int.MaxValue : Math.Max(1, (int)((room + spacing[axis] + Rounding) / (cellSize[axis] + spacing[axis])));

    public override Vector2 PreferredSize
    {
        get
        {
            var children = Rows.Count;
            // A flexible grid asks for a nearly square width but counts rows by the columns that
            // fit its present width: 7 children ask for 3 columns, yet only 2 rows if 4 columns
            // fit.
            var (columns, rows) = constraint switch
            {
                Constraint.FixedColumnCount => (constraintCount, Lines(children, constraintCount)),
                Constraint.FixedRowCount => (Lines(children, constraintCount), constraintCount),
                _ => ((int)MathF.Ceiling(MathF.Sqrt(children)), Lines(children, FittingColumns)),
            };
            return new Vector2(Padding.Across, Padding.Down) + BlockOf(columns, rows);
        }
    }

    Vector2 BlockOf(int columns, int rows) => Vector2.Max(Vector2.Zero, new Vector2(columns, rows) * (cellSize + spacing) - spacing);

    public override void Arrange()
    {
        var children = Rows;
        // With no children, the clamps below would get a maximum of 0 under a minimum of 1 and
        // throw.
        if (children.Count == 0) return;
        var (columns, rows) = CellsFor(children.Count);
        var isAcross = startAxis == Axis.Horizontal;
        var perLine = isAcross ? columns : rows;
        // The cells that the aligned block covers. Going across, 3 children where 5 columns fit
        // cover 3, while FixedColumnCount keeps its full number.
        var shown = isAcross
            ? (X: constraint == Constraint.FixedColumnCount ? constraintCount : Math.Clamp(columns, 1, children.Count),
                Y: Math.Min(Math.Max(rows, 1), Lines(children.Count, columns)))
            : (X: Math.Min(Math.Max(columns, 1), Lines(children.Count, rows)), Y: constraint == Constraint.FixedRowCount ? constraintCount : Math.Clamp(rows, 1, children.Count));
        var start = StartOf(BlockOf(shown.X, shown.Y));
        // Mirroring swaps the sides, so an upper left start then fills from the right.
        var fromRight = (startCorner is Corner.UpperRight or Corner.LowerRight) != IsMirrored;
        var fromBelow = startCorner is Corner.LowerLeft or Corner.LowerRight;
        for (var i = 0; i < children.Count; i++)
        {
            var (column, row) = isAcross ? (i % perLine, i / perLine) : (i / perLine, i % perLine);
            if (fromRight) column = shown.X - 1 - column;
            if (fromBelow) row = shown.Y - 1 - row;
            var place = start + new Vector2(column, row) * (cellSize + spacing);
            children[i].AnchorMin = children[i].AnchorMax = new Vector2(0, 1);
            children[i].SizeDelta = cellSize;
            Put(children[i], place.X, place.Y);
        }
    }

    (int Columns, int Rows) CellsFor(int children) => constraint switch
    {
        Constraint.FixedColumnCount => (constraintCount, Lines(children, constraintCount)),
        Constraint.FixedRowCount => (Lines(children, constraintCount), constraintCount),
        _ => (FittingColumns, Fitting(Object.Rect!.Height - Padding.Down, 1)),
    };
}
