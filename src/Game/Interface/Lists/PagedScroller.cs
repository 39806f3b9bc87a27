using System.Numerics;
using WindingKeep.Engine;

namespace Tarvik.UI;

/// <summary>Pages side by side of which one fills the view. A drag or a flick goes to a neighbour.</summary>
public sealed class PagedScroller : Component, IPointerTarget, IBeginDrag, IDrag, IEndDrag
{
    const float ShareToTurn = 0.25f, FlickSpeed = 900, Seconds = 0.25f, RubberAtEnds = 0.35f;

    float start, pointerStart, speed;
    bool isDragging;
    Tween? motion;

    public SceneObject Content { get; internal set; } = null!;
    public int Pages { get; internal set; }
    public int SelectedPage { get; private set; }

    /// <summary>A page has been chosen, by hand or by the game; it may still be on its way.</summary>
    public event Action<int>? PageChanged;

    /// <summary>The pages' place in units of a page, for whatever moves along.</summary>
    public float Place => -Content.Rect!.AnchoredPosition.X / Width;

    bool IPointerTarget.CatchesPointer => true;

    float Width => Object.Rect!.Width;

    public void GoToPage(int page, bool atOnce = false)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Pages - 1));
        var changed = page != SelectedPage;
        SelectedPage = page;
        motion?.Stop();
        if (atOnce) Move(-page * Width);
        else motion = Tween.To(this, Content.Rect!.AnchoredPosition.X, -page * Width, Seconds, Move).Ease(Ease.OutCubic).InRealTime();
        if (changed) PageChanged?.Invoke(page);
    }

    void Move(float x) => Content.Rect!.AnchoredPosition = new Vector2(x, 0);

    public void OnBeginDrag(PointerEvent pointer)
    {
        motion?.Stop();
        (start, pointerStart, speed, isDragging) = (Content.Rect!.AnchoredPosition.X, pointer.Position.X, 0, true);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!isDragging) return;
        var place = start + pointer.Position.X - pointerStart;
        var least = -(Pages - 1) * Width;
        if (place > 0) place *= RubberAtEnds;
        else if (place < least) place = least + (place - least) * RubberAtEnds;
        var seconds = MathF.Max(World.Time.RealDelta, 0.001f);
        speed += (pointer.Delta.X / seconds - speed) * 0.5f;
        Move(place);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isDragging) return;
        isDragging = false;
        var way = -(Content.Rect!.AnchoredPosition.X + SelectedPage * Width) / Width;
        var turn = MathF.Abs(speed) > FlickSpeed ? -MathF.Sign(speed) : MathF.Abs(way) > ShareToTurn ? MathF.Sign(way) : 0;
        GoToPage(SelectedPage + turn);
    }

    protected override void OnDisable()
    {
        if (isDragging) GoToPage(SelectedPage, atOnce: true);
        isDragging = false;
    }
}
