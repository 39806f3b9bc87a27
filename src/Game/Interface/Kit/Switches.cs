/*
 * Builds on/off switches and sliders. AddToggle and AddSlider assemble the pieces, attach the
 * caller's handler and finish with Ready. From then on a KitToggle follows the Changed event of
 * the Toggle on its own object, sliding the knob and swapping the off and on pictures.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>A switch with a sliding knob.</summary>
public sealed class KitToggle : Component
{
    const float Reach = 32, Seconds = 0.15f;

    internal Image Off = null!, On = null!, Knob = null!;

    public Toggle Toggle { get; private set; } = null!;

    protected override void OnWake()
    {
        Toggle = Object.Get<Toggle>()!;
        Toggle.Changed += isOn =>
        {
            QuarnTools.PlaySound("button_click");
            // Starts from where the knob is now, so a press during a slide doesn't make it jump.
            Tween.To(this, Knob.Rect.AnchoredPosition.X, Place(isOn), Seconds, Move).Ease(Ease.OutQuad).InRealTime();
            Show(isOn);
        };
        Move(Place(Toggle.IsOn));
        Show(Toggle.IsOn);
    }

    /// <summary>
    /// Mirrors the side in right-to-left scripts: on gives 32 normally, but -32 when mirrored.
    /// </summary>
    float Place(bool isOn) => isOn != ReadingOrder.IsMirrored(Object) ? Reach : -Reach;

    void Move(float x) => Knob.Rect.AnchoredPosition = new Vector2(x, 0);

    void Show(bool isOn)
    {
        On.Object.SetActive(isOn);
        Off.Object.SetActive(!isOn);
    }
}

public static class Switches
{
    const float ToggleWidth = 152, ToggleHeight = 88;

    public static Toggle AddToggle(this SceneObject parent, float x, float y, bool isOn, Action<bool> changed)
    {
        // The point x, y is the middle: with y = 100 the box runs from 52 to 148.
        var made = Pieces.Begin(parent, "Toggle", x - ToggleWidth / 2, y - ToggleHeight / 2 - 4, ToggleWidth, ToggleHeight + 8);
        var look = made.Add<KitToggle>();
        var toggle = made.Add<Toggle>();
        // Set before any handler is attached, so the starting value neither calls changed nor
        // plays the click.
        toggle.IsOn = isOn;
        toggle.Changed += changed;
        (look.Off, look.On, look.Knob) = (Part(made, "off"), Part(made, "on"), Part(made, "knob"));
        made.Ready();
        return toggle;
    }

    static Image Part(SceneObject toggle, string part)
    {
        var image = toggle.AddPicture("ui/toggle", ToggleWidth / 2, (ToggleHeight + 8) / 2, ToggleWidth, null, part);
        // Anchored to the middle, so that the knob's offset of 32 or -32 counts from there.
        image.Rect.AnchorMin = image.Rect.AnchorMax = new Vector2(0.5f);
        image.Rect.AnchoredPosition = Vector2.Zero;
        return image;
    }

    public static Slider AddSlider(this SceneObject parent, float left, float top, float width, float share, Action<float> changed)
    {
        const float Height = 52;
        var made = Pieces.Begin(parent, "Slider", left, top, width, Height);
        var slider = made.Add<Slider>();
        made.AddFilledFrame("bar", null, Height / 56, "trough");
        slider.Fill = made.AddFilledFrame("bar", Tint.Blue, Height / 56, "fill");
        slider.Knob = made.AddPicture("ui/toggle", 0, 0, ToggleWidth, null, "knob").Object;
        if (ReadingOrder.IsMirrored(parent)) slider.Direction = SliderDirection.RightToLeft;
        // As with the toggle, the starting share is set before changed can hear of it.
        slider.Share = share;
        slider.Changed += changed;
        made.Ready();
        return slider;
    }
}
