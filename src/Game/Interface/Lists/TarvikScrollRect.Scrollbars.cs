/*
 * Links the list to its optional scrollbars in both directions. A bar's Changed event sets the
 * scroll position, and ShowScrollbars, called when the list notices a change, updates each bar and
 * then fits the viewport beside them. Bar.Show raises no event, so the two directions don't feed
 * each other.
 */
namespace Tarvik.UI;

public enum ScrollbarVisibility { Permanent, AutoHide, AutoHideAndExpandViewport }

public sealed partial class TarvikScrollRect
{
    Scrollbar? horizontalBar, verticalBar;

    public Scrollbar? horizontalScrollbar { get => horizontalBar; set => Attach(ref horizontalBar, value, SetHorizontalNormalizedPosition); }
    public Scrollbar? verticalScrollbar { get => verticalBar; set => Attach(ref verticalBar, value, SetVerticalNormalizedPosition); }
    public ScrollbarVisibility horizontalScrollbarVisibility { get; set; }
    public ScrollbarVisibility verticalScrollbarVisibility { get; set; }
    /// <summary>Distance between the view and a bar that it makes room for, in canvas units.</summary>
    public float horizontalScrollbarSpacing { get; set; }
    public float verticalScrollbarSpacing { get; set; }

    public void SetHorizontalNormalizedPosition(float value) => SetNormalizedPosition(value, 0);
    public void SetVerticalNormalizedPosition(float value) => SetNormalizedPosition(value, 1);

    void Attach(ref Scrollbar? bar, Scrollbar? other, Action<float> follow)
    {
        // Delegates made from the same method and object are equal, so this removes the earlier
        // subscription, and assigning the same bar again leaves just one.
        if (bar is not null) bar.Changed -= follow;
        bar = other;
        if (bar is not null) bar.Changed += follow;
        // Makes the next frame update the bar.
        shownViewSize = default;
    }

    void ShowScrollbars(Vector2 offset)
    {
        // The bars come first, because MakeRoom reads whether they are active.
        if (verticalBar is not null) Show(verticalBar, verticalScrollbarVisibility, vertical, offset, 1);
        if (horizontalBar is not null) Show(horizontalBar, horizontalScrollbarVisibility, horizontal, offset, 0);
        if (viewport is not null && ReferenceEquals(viewport.Object.Parent, Object)) MakeRoom(viewport);
    }

    void Show(Scrollbar bar, ScrollbarVisibility visibility, bool scrolls, Vector2 offset, int axis)
    {
        // A permanent bar follows the list's direction flag even if everything fits; the other
        // modes go by size alone.
        bar.Object.SetActive(visibility == ScrollbarVisibility.Permanent ? scrolls : NeedsScroll(axis));
        var whole = contentMax[axis] - contentMin[axis];
        // Pulling the content past an edge shortens the knob: a view of 400 on content of 1000
        // gives 0.4, or 0.3 when pulled 100 too far.
        bar.Show(whole <= 0 ? 1 : (viewSize[axis] - MathF.Abs(offset[axis])) / whole, NormalizedOn(axis));
    }

    /// <summary>
    /// Shrinks the view to make room for the bars. If the smaller view needs the other bar as well, that bar comes in the
    /// next frame.
    /// </summary>
    void MakeRoom(Rect view)
    {
        var (isBeside, isBelow) = (Expands(verticalBar, verticalScrollbarVisibility), Expands(horizontalBar, horizontalScrollbarVisibility));
        // Without an expanding bar, the viewport keeps the margins it was given.
        if (!isBeside && !isBelow) return;
        // A hidden bar counts as 0, which gives the view its full width back.
        var beside = isBeside && verticalBar!.Object.Active ? verticalBar.Object.Rect!.Width + verticalScrollbarSpacing : 0;
        var below = isBelow && horizontalBar!.Object.Active ? horizontalBar.Object.Rect!.Height + horizontalScrollbarSpacing : 0;
        var isMirrored = ReadingOrder.IsMirrored(Object);
        view.Fill(isMirrored ? beside : 0, 0, isMirrored ? 0 : beside, below);
    }

    static bool Expands(Scrollbar? bar, ScrollbarVisibility visibility) => bar is not null && visibility == ScrollbarVisibility.AutoHideAndExpandViewport;
}
