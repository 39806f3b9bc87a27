/*
 * Moves the list's normalized position along a sine curve, one step a frame, in a routine that
 * each new Scroll replaces. The list's direction flags serve as the drag lock: they are saved on
 * waking, cleared when a locked scroll starts and put back when it ends or is stopped. The
 * position can still be set meanwhile, because the list's setter doesn't check those flags.
 */
namespace Tarvik.UI;

/// <summary>Scrolls a list to a place. Longer ways take longer, in game time. Dragging the list stops it.</summary>
public sealed class TarvikScrollRectTweener : Component, IDrag
{
    const float Shortest = 0.05f;

    bool wasHorizontal, wasVertical;

    public TarvikScrollRect scrollRect { get; private set; } = null!;
    /// <summary>Canvas units per second.</summary>
    public float moveSpeed { get; set; } = 5000;
    /// <summary>Whether the list can't be dragged until it has arrived.</summary>
    public bool disableDragWhileTweening { get; set; }

    protected override void OnWake()
    {
        // The flags are saved once here, not at each lock, because a Scroll during a locked move
        // would save them as false.
        scrollRect = Object.Get<TarvikScrollRect>()!;
        (wasHorizontal, wasVertical) = (scrollRect.horizontal, scrollRect.vertical);
    }

    /// <summary>
    /// Passing the current Y as target holds the other axis still.
    /// </summary>
    public void ScrollHorizontal(float x) => Scroll(new Vector2(x, GetCurrentPos().Y));
    public void ScrollHorizontal(float x, float duration) => Scroll(new Vector2(x, GetCurrentPos().Y), duration);
    public void ScrollVertical(float y) => Scroll(new Vector2(GetCurrentPos().X, y));
    public void ScrollVertical(float y, float duration) => Scroll(new Vector2(GetCurrentPos().X, y), duration);
    public void Scroll(Vector2 target) => Scroll(target, GetScrollDuration(target));

    public void Scroll(Vector2 target, float duration)
    {
        if (disableDragWhileTweening) LockScrollability();
        // Two running moves would both write the position in each frame.
        StopAllRoutines();
        StartRoutine(Move(GetCurrentPos(), target, duration));
    }

    IEnumerator<Wait> Move(Vector2 from, Vector2 target, float duration)
    {
        if (duration >= Shortest)
        {
            for (var passed = 0f; passed < duration;)
            {
                passed += World.Time.Delta;
                scrollRect.normalizedPosition = EaseVector(passed, from, target - from, duration);
                yield return Wait.Frame;
            }
            // The last step usually passes the duration, where the sine is already falling again,
            // so the exact target is set here.
            scrollRect.normalizedPosition = target;
        }
        if (disableDragWhileTweening) RestoreScrollability();
    }

    /// <summary>
    /// Uses the content's whole size: half of a height of 2000 is 1000 units, or 0.2 seconds at a
    /// speed of 5000.
    /// </summary>
    public float GetScrollDuration(Vector2 target) => Vector2.Distance(DeNormalize(GetCurrentPos()), DeNormalize(target)) / moveSpeed;

    Vector2 DeNormalize(Vector2 place) => place * scrollRect.content!.Size;

    public Vector2 GetCurrentPos() => scrollRect.normalizedPosition;

    /// <summary>
    /// Starts fast and slows down: after half the time, sin(45°) puts it at about 0.71 of the way.
    /// </summary>
    static Vector2 EaseVector(float time, Vector2 start, Vector2 change, float duration) => start + change * MathF.Sin(time / duration * MathF.PI / 2);

    public void OnDrag(PointerEvent pointer)
    {
        if (!disableDragWhileTweening) StopScroll();
    }

    public void StopScroll()
    {
        StopAllRoutines();
        if (disableDragWhileTweening) RestoreScrollability();
    }

    public void LockScrollability() => (scrollRect.horizontal, scrollRect.vertical) = (false, false);

    public void RestoreScrollability() => (scrollRect.horizontal, scrollRect.vertical) = (wasHorizontal, wasVertical);
}
