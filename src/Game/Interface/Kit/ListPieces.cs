namespace WindingKeep.Interface.Kit;

/// <summary>Adds scroll views, lists and pages.</summary>
public static class ListPieces
{
    /// <summary>Adds a scroll view. Put things into its <c>content</c>, which is as high as <paramref name="contentHeight"/>.</summary>
    public static TarvikScrollRect AddScroll(this SceneObject parent, float left, float top, float width, float height, float contentHeight = 0)
    {
        var made = Pieces.Begin(parent, "Scroll", left, top, width, height);
        made.Add<Mask>();
        var scroll = made.Add<TarvikScrollRect>();
        var content = made.CreateChild("Content");
        scroll.content = content.Add<Rect>();
        scroll.content.Pivot = new Vector2(0.5f, 1);
        scroll.content.Place(0, 0, width, contentHeight);
        made.Ready();
        return scroll;
    }

    /// <summary>Adds a scrolling column. Rows stand below each other in the order in which they are added.</summary>
    public static TarvikScrollRect AddColumn(this SceneObject parent, float left, float top, float width, float height, float gap = 16)
    {
        var scroll = parent.AddScroll(left, top, width, height);
        var column = scroll.content!.Object.Add<VerticalLayout>();
        column.Spacing = gap;
        scroll.content.Object.Add<SizeFitter>();
        return scroll;
    }

    /// <summary>Adds a list for any number of entries. Its rows are created when first needed, and then reused for other entries.</summary>
    public static RowList AddRowList(this SceneObject parent, float left, float top, float width, float height, float step,
        Func<SceneObject, SceneObject> make, Action<SceneObject, int> fill, int columns = 1)
    {
        var scroll = parent.AddScroll(left, top, width, height);
        return scroll.Object.Add<RowList>(l => (l.Scroll, l.Step, l.Make, l.Fill, l.Columns) = (scroll, step, make, fill, columns));
    }

    // How far a list in a panel reaches below the content. There it is cut through a row, which shows that it goes on.
    const float RunsOn = 20;

    /// <summary>Adds a column that fills a panel, and scrolls when it is longer.</summary>
    public static TarvikScrollRect AddColumn(this PopupPanel panel, float gap = 16, float top = 0) =>
        panel.Content.AddColumn(0, top, panel.Content.Rect!.Width, panel.ContentHeight - top + RunsOn, gap);

    /// <summary>Adds a list for any number of entries that fills a panel.</summary>
    public static RowList AddRowList(this PopupPanel panel, float step, Func<SceneObject, SceneObject> make, Action<SceneObject, int> fill, float top = 0) =>
        panel.Content.AddRowList(0, top, panel.Content.Rect!.Width, panel.ContentHeight - top + RunsOn, step, make, fill);

    /// <summary>Adds pages side by side, each as large as the view.</summary>
    public static (PagedScroller Scroller, SceneObject[] Pages) AddPages(this SceneObject parent, float left, float top, float width, float height, int count)
    {
        var made = Pieces.Begin(parent, "Pages", left, top, width, height);
        var scroller = made.Add<PagedScroller>();
        scroller.Content = made.AddBox("Content", 0, 0, width, height);
        scroller.Pages = count;
        var pages = new SceneObject[count];
        for (var i = 0; i < count; i++)
        {
            pages[i] = scroller.Content.AddBox($"Page{i}", i * width, 0, width, height);
            pages[i].Add<Mask>();
        }
        var content = scroller.Content.Rect!;
        content.AnchorMin = content.AnchorMax = new Vector2(0.5f);
        content.AnchoredPosition = Vector2.Zero;
        made.Ready();
        return (scroller, pages);
    }
}
