namespace Tarvik.UI;

/// <summary>
/// A list for any number of entries that owns only as many rows as can be seen. A row that leaves the view at one end is reused
/// at the other.
/// </summary>
public sealed class RowList : Component
{
    readonly List<(SceneObject Row, int Number)> shown = [];
    int count;
    int firstShown = -1, lastShown = -2;

    public TarvikScrollRect Scroll { get; internal set; } = null!;
    public int Columns { get; set; } = 1;
    /// <summary>Distance from one row to the next, in canvas units.</summary>
    public float Step { get; set; } = 140;
    /// <summary>Creates an empty row at the upper left corner of its parent.</summary>
    public Func<SceneObject, SceneObject> Make { get; set; } = null!;
    public Action<SceneObject, int> Fill { get; set; } = null!;

    /// <summary>Sets the number of entries and fills all visible rows again. The scroll position stays.</summary>
    public void Show(int entries)
    {
        count = entries;
        Scroll.content!.SetSize(Scroll.content.Width, (count + Columns - 1) / Columns * Step);
        firstShown = -1;
        lastShown = -2;
        foreach (var (row, _) in shown) row.SetActive(false);
        for (var i = 0; i < shown.Count; i++) shown[i] = (shown[i].Row, -1);
        Refresh();
    }

    /// <summary>Scrolls to an entry. <paramref name="above"/> is the room to leave above it; by default the entry comes to the middle.</summary>
    public void ScrollTo(int entry, float? above = null)
    {
        var hidden = Scroll.content!.Height - Object.Rect!.Height;
        if (hidden > 0) Scroll.verticalNormalizedPosition = 1 - Math.Clamp((entry / Columns * Step - (above ?? (Object.Rect.Height - Step) / 2)) / hidden, 0, 1);
        Refresh();
    }

    protected override void OnLateUpdate() => Refresh();

    void Refresh()
    {
        var passed = Scroll.content!.AnchoredPosition.Y;
        var first = Math.Max(0, (int)MathF.Floor(passed / Step)) * Columns;
        var last = Math.Min(count, ((int)MathF.Ceiling((passed + Object.Rect!.Height) / Step)) * Columns) - 1;
        if (first == firstShown && last == lastShown) return;
        (firstShown, lastShown) = (first, last);
        for (var i = 0; i < shown.Count; i++)
            if (shown[i].Number >= 0 && (shown[i].Number < first || shown[i].Number > last)) shown[i] = (shown[i].Row, -1);
        for (var entry = first; entry <= last; entry++)
            if (!IsShown(entry)) Put(entry);
        foreach (var (row, number) in shown) row.SetActive(number >= 0);
    }

    bool IsShown(int entry)
    {
        foreach (var (_, number) in shown)
            if (number == entry) return true;
        return false;
    }

    void Put(int entry)
    {
        var free = shown.FindIndex(static s => s.Number < 0);
        if (free < 0)
        {
            free = shown.Count;
            shown.Add((Make(Scroll.content!.Object), -1));
        }
        var row = shown[free].Row;
        shown[free] = (row, entry);
        var rect = row.Rect!;
        var across = Scroll.content!.Width / Columns;
        var column = entry % Columns;
        if (ReadingOrder.IsMirrored(Object)) column = Columns - 1 - column;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0, 1);
        var margin = (across - rect.Width) / 2;
        rect.AnchoredPosition = new Vector2(column * across + margin + rect.Width * rect.Pivot.X, -(entry / Columns) * Step - rect.Height * (1 - rect.Pivot.Y));
        row.SetActive(true);
        Fill(row, entry);
    }
}
