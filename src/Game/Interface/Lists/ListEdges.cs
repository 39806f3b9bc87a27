namespace Tarvik.UI;

/// <summary>Shows at the edges of a list that there is more of it.</summary>
public static class ListEdges
{
    const float BarWidth = 14, MarkWidth = 56;

    /// <summary>Adds a slim bar at the end of the rows. It is hidden when the whole list fits into its view.</summary>
    public static Scrollbar AddScrollbar(this TarvikScrollRect scroll)
    {
        var view = scroll.Object.Rect!;
        var made = Pieces.Begin(scroll.Object, "Scrollbar", view.Width - BarWidth, 0, BarWidth, view.Height);
        made.AddShade(0, 0, BarWidth, view.Height, Ink.Outline.WithAlpha(60), BarWidth / 2);
        var bar = made.Add<Scrollbar>();
        bar.Knob = made.AddShade(0, 0, BarWidth, view.Height, Ink.Outline.WithAlpha(170), BarWidth / 2).Rect;
        (scroll.verticalScrollbarVisibility, scroll.verticalScrollbar) = (ScrollbarVisibility.AutoHide, bar);
        made.Ready();
        return bar;
    }

    /// <summary>Adds arrows above and below the rows, which show that there is more in that direction.</summary>
    public static TarvikScrollRectDirectionNotice AddMarkers(this TarvikScrollRect scroll)
    {
        var view = scroll.Object.Rect!;
        return scroll.Object.Add<TarvikScrollRectDirectionNotice>(n =>
            (n.upNotice, n.downNotice) = (Mark(scroll, MarkWidth / 2, 90), Mark(scroll, view.Height - MarkWidth / 2, -90)));
    }

    static SceneObject Mark(TarvikScrollRect scroll, float y, float degrees)
    {
        var mark = scroll.Object.AddShade((scroll.Object.Rect!.Width - MarkWidth) / 2, y - MarkWidth / 2, MarkWidth, MarkWidth, Ink.Outline.WithAlpha(170), MarkWidth / 2).Object;
        mark.AddIcon("Arrow", MarkWidth / 2, MarkWidth / 2, MarkWidth * 0.8f).Object.LocalRotation = new System.Numerics.Vector3(0, 0, degrees);
        mark.SetActive(false);
        return mark;
    }
}
