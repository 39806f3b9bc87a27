namespace Tarvik.UI;

/// <summary>
/// Deactivates the rows of a list that are more than one row beyond its edges. The first scroll switches the layout off, so that
/// the other rows keep their places. Call <see cref="SetDirty"/> after adding or removing rows.
/// </summary>
public sealed class TarvikUIScrollRectOcclusion : Component
{
    readonly List<Rect> items = [];
    TarvikScrollRect scroll = null!;
    bool isFrozen, reset;
    Vector2 least, most;

    /// <summary>True when the owner calls <see cref="Init"/> itself, once the rows are there.</summary>
    public bool InitByUser { get; set; }
    public bool IsInitialized { get; private set; }
    /// <summary>The size of a row. On an axis where it is 0, the size of the first row is used.</summary>
    public Vector2 customSizeItem { get; set; }

    protected override void OnWake()
    {
        if (!InitByUser) Init();
    }

    public void Init()
    {
        if (IsInitialized)
        {
            World.Log.Error("Control already initialized\nYou have to enable the InitByUser setting on the control in order to use Init() when running");
            return;
        }
        if (Object.Get<TarvikScrollRect>() is not { content: not null } found)
        {
            World.Log.Error($"{Object.Name} has no list to look after");
            return;
        }
        (IsInitialized, scroll) = (true, found);
        scroll.onValueChanged += OnScroll;
        CollectRows();
    }

    /// <summary>Must be called after rows were added or removed.</summary>
    public void SetDirty() => reset = true;

    protected override void OnLateUpdate()
    {
        if (!reset || !IsInitialized) return;
        reset = false;
        CollectRows();
        foreach (var item in items) item.Object.SetActive(true);
        ToggleGridComponents(true);
    }

    void CollectRows()
    {
        items.Clear();
        foreach (var row in scroll.content!.Object.Children)
            if (row.Rect is { } rect) items.Add(rect);
    }

    public void ToggleGridComponents(bool on)
    {
        var content = scroll.content!.Object;
        // Rows that were never arranged would all stay at the same place.
        if (!on) LayoutQueue.RunNow(content);
        var (view, row) = (Object.Rect!, items.Count > 0 ? items[0].Size : Vector2.Zero);
        if (customSizeItem.X != 0) row.X = customSizeItem.X;
        if (customSizeItem.Y != 0) row.Y = customSizeItem.Y;
        (least, most) = (view.LocalMin - row, view.LocalMin + view.Size + row);
        if (content.Get<LayoutGroup>() is { } group) group.Enabled = on;
        if (content.Get<SizeFitter>() is { } fitter) fitter.Enabled = on;
        if (on) LayoutQueue.Mark(content);
        isFrozen = !on;
    }

    void OnScroll(Vector2 _)
    {
        if (reset) return;
        if (!isFrozen) ToggleGridComponents(false);
        if (!scroll.vertical && !scroll.horizontal) return;
        foreach (var item in items)
        {
            if (item == null) continue;
            var place = Object.Rect!.ToLocal(new Vector2(item.Object.Position.X, item.Object.Position.Y));
            item.Object.SetActive((!scroll.vertical || place.Y >= least.Y && place.Y <= most.Y) && (!scroll.horizontal || place.X >= least.X && place.X <= most.X));
        }
    }
}
