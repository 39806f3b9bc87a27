/*
 * Turns pointer positions into a number between Least and Most, and shows that number with a fill
 * picture and a knob. Presses and drags pass through Follow to Share and on to Value, which
 * rounds, clamps, stores, redraws and then raises Changed. Enabling, resizing and a new direction
 * only redraw.
 */
namespace WindingKeep.Engine;

/// <summary>
/// The order matters: IsVertical takes BottomToTop and everything after it as vertical.
/// </summary>
public enum SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A value that the player sets by dragging a knob along a bar. It can also just show how much of something there is.</summary>
public sealed class Slider : Selectable, IDrag, IResized
{
    float value;
    SliderDirection direction;

    public event Action<float>? Changed;

    public float Least { get; set; }
    public float Most { get; set; } = 1;
    public bool IsWhole { get; set; }

    /// <summary>The picture that is shown up to the value.</summary>
    public Image? Fill { get; set; }
    public SceneObject? Knob { get; set; }

    public SliderDirection Direction
    {
        get => direction;
        set
        {
            if (direction == value) return;
            direction = value;
            Show();
        }
    }

    public float Value
    {
        get => value;
        set
        {
            // The inner Max keeps Math.Clamp from throwing when Most is below Least; the result is
            // then Least. Halves round to the even neighbour, so 2.5 becomes 2.
            value = Math.Clamp(IsWhole ? MathF.Round(value) : value, Least, MathF.Max(Least, Most));
            if (value == this.value) return;
            this.value = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    public float Share
    {
        // With Least 10 and Most 30, a value of 15 gives 0.25. An empty range gives 0 instead of
        // dividing by zero.
        get => Most > Least ? (value - Least) / (Most - Least) : 0;
        set => Value = Least + (Most - Least) * Math.Clamp(value, 0, 1);
    }

    protected override void OnEnable() => Show();

    void IResized.OnResized() => Show();

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer.Position);

    bool IsVertical => direction >= SliderDirection.BottomToTop;
    bool IsTurned => direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    void Follow(Vector2 place)
    {
        if (!Interactable || Object.Rect is not { } rect) return;
        // Counted from the rectangle's minimum corner: 30 along a width of 120 is 0.25. A drag
        // beyond the bar gives less than 0 or more than 1, which the Share setter clamps.
        var share = (rect.ToLocal(place) - rect.LocalMin) / rect.Size;
        var along = IsVertical ? share.Y : share.X;
        Share = IsTurned ? 1 - along : along;
    }

    void Show()
    {
        if (Fill is not null)
        {
            Fill.FillFrom = direction switch
            {
                SliderDirection.RightToLeft => FillFrom.Right,
                SliderDirection.BottomToTop => FillFrom.Bottom,
                SliderDirection.TopToBottom => FillFrom.Top,
                _ => FillFrom.Left,
            };
            // Share goes in unturned, because FillFrom already carries the direction.
            Fill.FillAmount = Share;
        }
        if (Knob?.Rect is not { } knob) return;
        var along = IsTurned ? 1 - Share : Share;
        knob.AnchorMin = knob.AnchorMax = IsVertical ? new Vector2(0.5f, along) : new Vector2(along, 0.5f);
        knob.AnchoredPosition = Vector2.Zero;
    }
}
