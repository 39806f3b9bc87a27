/*
 * Enabling subscribes to the slider and colours the filling at once for its present value, without
 * waiting for a change. Disabling unsubscribes, so that enabling again doesn't leave two
 * subscriptions.
 */
namespace Tarvik.UI;

/// <summary>
/// Colours a slider's filling: one colour until it is full and another one then. With <see cref="lerpColor"/> the colour
/// changes gradually.
/// </summary>
public sealed class ColorSlider : Component
{
    Slider? mSlider;

    public Shade? sliderFill { get; set; }
    public SKColor colorLoading { get; set; } = new(128, 128, 128);
    public SKColor colorFull { get; set; } = new(255, 235, 4);
    public bool lerpColor { get; set; }

    public Slider GetSlider() => mSlider ??= Object.Get<Slider>()!;

    protected override void OnEnable()
    {
        GetSlider().Changed += OnSliderValueChanged;
        OnSliderValueChanged(GetSlider().Value);
    }

    protected override void OnDisable() => GetSlider().Changed -= OnSliderValueChanged;

    public void OnSliderValueChanged(float value)
    {
        // The clamp keeps the mixed channels between the two colours, so they fit in a byte even
        // if the value passes 1.
        if (sliderFill is not null) sliderFill.Colour = lerpColor ? Between(Math.Clamp(value, 0, 1)) : value >= 1 ? colorFull : colorLoading;
    }

    SKColor Between(float share) => new(
        Between(colorLoading.Red, colorFull.Red, share), Between(colorLoading.Green, colorFull.Green, share),
        Between(colorLoading.Blue, colorFull.Blue, share), Between(colorLoading.Alpha, colorFull.Alpha, share));

    /// <summary>
    /// With the default colours, red at share 0.5 is 128 + 127 * 0.5 = 191.5, rounded to 192.
    /// </summary>
    static byte Between(byte from, byte to, float share) => (byte)MathF.Round(from + (to - from) * share);
}
