namespace WindingKeep.Interface.Kit;

/// <summary>Lists and pages.</summary>
public static class ListPieces
{
    /// <summary>A view whose content is as high as what stands in it. Put things into its <c>content</c>.</summary>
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

    /// <summary>A column that scrolls: rows are put below each other in the order in which they are added.</summary>
    public static TarvikScrollRect AddColumn(this SceneObject parent, float left, float top, float width, float height, float gap = 16)
    {
        var scroll = parent.AddScroll(left, top, width, height);
        var column = scroll.content!.Object.Add<VerticalLayout>();
        column.Spacing = gap;
        scroll.content.Object.Add<SizeFitter>();
        return scroll;
    }

    /// <summary>A list of any length. Rows are made when first needed and filled again and again.</summary>
    public static RowList AddRowList(this SceneObject parent, float left, float top, float width, float height, float step,
        Func<SceneObject, SceneObject> make, Action<SceneObject, int> fill, int columns = 1)
    {
        var scroll = parent.AddScroll(left, top, width, height);
        return scroll.Object.Add<RowList>(l => (l.Scroll, l.Step, l.Make, l.Fill, l.Columns) = (scroll, step, make, fill, columns));
    }

    // A list in a panel runs on below the content and is cut through a row, so that one sees that there is more.
    const float RunsOn = 20;

    /// <summary>A column that fills a panel. It scrolls when it is longer.</summary>
    public static TarvikScrollRect AddColumn(this PopupPanel panel, float gap = 16, float top = 0) =>
        panel.Content.AddColumn(0, top, panel.Content.Rect!.Width, panel.ContentHeight - top + RunsOn, gap);

    /// <summary>A list of any length that fills a panel.</summary>
    public static RowList AddRowList(this PopupPanel panel, float step, Func<SceneObject, SceneObject> make, Action<SceneObject, int> fill, float top = 0) =>
        panel.Content.AddRowList(0, top, panel.Content.Rect!.Width, panel.ContentHeight - top + RunsOn, step, make, fill);

    /// <summary>Pages as large as the view, side by side.</summary>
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
