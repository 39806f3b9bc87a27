namespace Tarvik.UI;

/// <summary>Shows a share of what stands in a mask, like the filling of a bar.</summary>
public sealed class TarvikSliderByRectMask : Component, IResized
{
    float mValue;

    public Mask rectMask { get; set; } = null!;
    public SliderDirection direction { get; set; }

    public float value
    {
        get => mValue;
        set
        {
            mValue = Math.Clamp(value, 0, 1);
            if (GetRectMaskTran() is { } rect) rectMask.Padding = GetPaddingByValue(mValue, rect.Width, rect.Height);
        }
    }

    /// <summary>Swaps left and right in right-to-left scripts, so that it fills in reading direction.</summary>
    protected override void OnStart()
    {
        if (!ReadingOrder.IsMirrored(Object)) return;
        direction = direction switch
        {
            SliderDirection.LeftToRight => SliderDirection.RightToLeft,
            SliderDirection.RightToLeft => SliderDirection.LeftToRight,
            _ => direction,
        };
        value = mValue;
    }

    public Rect? GetRectMaskTran() => rectMask == null ? null : rectMask.Object.Rect;

    /// <summary>Returns how much is hidden at the left, the bottom, the right and the top.</summary>
    public Vector4 GetPaddingByValue(float value, float width, float height) => direction switch
    {
        SliderDirection.RightToLeft => new Vector4((1 - value) * width, 0, 0, 0),
        SliderDirection.BottomToTop => new Vector4(0, 0, 0, (1 - value) * height),
        SliderDirection.TopToBottom => new Vector4(0, (1 - value) * height, 0, 0),
        _ => new Vector4(0, 0, (1 - value) * width, 0),
    };

    void IResized.OnResized() => value = mValue;
}
