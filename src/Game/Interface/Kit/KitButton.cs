namespace WindingKeep.Interface.Kit;

/// <summary>The game's button: it rises under the pointer, sinks and clicks when pressed, and is grey when it can't be pressed.</summary>
public sealed class KitButton : Component, IPointerClick
{
    const float DownSeconds = 0.05f, BackSeconds = 0.12f, PressedScale = 0.97f, Rise = 3, Sink = 6;

    string colour = Tint.Green;
    Tween? motion;

    /// <summary>Looked up at first use, because a button on a page that was never shown hasn't woken yet.</summary>
    public Button Button => field ??= Object.Get<Button>()!;

    public SceneObject Face { get; internal set; } = null!;
    public Image Ground { get; internal set; } = null!;
    public Label? Label { get; internal set; }
    public Label? SubLabel { get; internal set; }
    public Image? Icon { get; internal set; }

    public string Text
    {
        get => Label?.Text ?? "";
        set => Label!.Text = value;
    }

    public string Colour
    {
        get => colour;
        set
        {
            colour = value;
            Ground.Colour = Button is { Interactable: false } ? Tint.Grey : value;
        }
    }

    public SKColor TextColour
    {
        set
        {
            if (Label is not null) Label.Style = Label.Style with { Colour = value };
        }
    }

    public bool Interactable
    {
        get => Button.Interactable;
        set => Button.Interactable = value;
    }

    public Action? Clicked
    {
        get => Button.Clicked;
        set => Button.Clicked = value;
    }

    /// <summary>Called when the player presses the button while it is disabled. Set it to say why, where that isn't obvious.</summary>
    public Action? Refused { get; set; }

    protected override void OnWake()
    {
        Button.StateChanged += Show;
        Colour = colour;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!Button.Interactable) Refused?.Invoke();
    }

    void Show(PressState state)
    {
        Colour = colour;
        var (lift, scale) = state switch
        {
            PressState.Hover => (Rise, 1f),
            PressState.Pressed => (-Sink, PressedScale),
            _ => (0f, 1f),
        };
        var (fromLift, fromScale) = (Face.LocalPosition.Y, Face.LocalScale.X);
        motion?.Stop();
        motion = Tween.Share(this, state == PressState.Pressed ? DownSeconds : BackSeconds, t =>
        {
            Face.LocalPosition = new Vector3(0, fromLift + (lift - fromLift) * t, 0);
            Face.LocalScale = new Vector3(fromScale + (scale - fromScale) * t);
        }).Ease(state == PressState.Pressed ? Ease.OutQuad : Ease.OutBack).InRealTime();
    }
}

public static class Buttons
{
    const float LargestCorners = 1.15f, PictureHeight = 128, Lip = 22, EdgeWidth = 29, SecondsForAnswer = 2;

    /// <summary>Adds a button with a text, which may contain icons, and optionally a second line.</summary>
    public static KitButton AddButton(this SceneObject parent, string text, float left, float top, float width, float height,
        string colour = Tint.Green, Action? clicked = null, string? sub = null, float size = 0)
    {
        var button = Frame(parent, left, top, width, height, colour, clicked);
        var (corners, middle) = Measures(height);
        if (size == 0) size = height < 116 ? 38 : height < 150 || sub is not null ? 46 : 54;
        if (sub is null) button.Label = button.Face.AddText(text, EdgeWidth * corners, 0, width - 2 * EdgeWidth * corners, middle * 2, Letters.Bright(size));
        else
        {
            var face = height - 24 * corners;
            // Arabic letters reach further down, into the second line.
            var (first, second, lift) = ReadingOrder.IsMirrored(parent) ? (0.8f, 0.73f, 0.06f) : (1, 0.82f, 0);
            button.Label = Line(button, text, middle - face * (0.17f + lift), size * first, width, corners);
            button.SubLabel = Line(button, sub, middle + face * 0.24f, size * second, width, corners);
        }
        return Finish(button);
    }

    static Label Line(KitButton button, string text, float y, float size, float width, float corners) =>
        button.Face.AddText(text, EdgeWidth * corners, y - size, width - 2 * EdgeWidth * corners, size * 2, Letters.Bright(size));

    /// <summary>Adds a button with only an icon.</summary>
    public static KitButton AddIconButton(this SceneObject parent, string icon, float left, float top, float width, float height,
        string colour = Tint.Blue, Action? clicked = null, float iconSize = 0)
    {
        var button = Frame(parent, left, top, width, height, colour, clicked);
        var (corners, middle) = Measures(height);
        button.Icon = button.Face.AddIcon(icon, width / 2, middle, iconSize > 0 ? iconSize : (height - 24 * corners) * 0.74f);
        if (icon is "Arrow" or "Back") button.Icon.PointOn();
        return Finish(button);
    }

    /// <summary>Adds an icon with its name below it, for use on scenery. The whole area is the button.</summary>
    public static (Button Button, Label Name, ButtonAlert Alert) AddPictureButton(this SceneObject parent, string icon, string text,
        float x, float y, Action clicked, float size = 132, float width = 180)
    {
        var made = Pieces.Begin(parent, icon, x - width / 2, y - size / 2, width, size + 48);
        var button = made.Add<Button>();
        button.OnClick(clicked);
        made.AddIcon(icon, width / 2, size / 2, size);
        var name = made.AddText(text, 0, size - 2, width, 48, Letters.Bright(32));
        var alert = made.AddAlert(width / 2 + size / 2 - 10, 10);
        made.Ready();
        return (button, name, alert);
    }

    /// <summary>Sets what a press does, and adds the usual click.</summary>
    public static void OnClick(this Button button, Action action)
    {
        button.Object.GetOrAdd<SelectableSound>();
        button.Clicked = action;
    }

    /// <summary>
    /// Wraps an action that asks the server for something, so that it runs at most once in two seconds. Until the answer has changed
    /// what is shown, another press would only be refused. If no answer comes, the player can soon try again.
    /// </summary>
    public static Action OncePerAnswer(Action ask)
    {
        var asked = double.NegativeInfinity;
        return () =>
        {
            var now = World.Current.Time.RealTime;
            if (now - asked < SecondsForAnswer) return;
            asked = now;
            ask();
        };
    }

    /// <summary>Moves a button that has one line of text, and changes its width. Its height stays.</summary>
    public static void MoveTo(this KitButton button, float left, float top, float width)
    {
        var height = button.Object.Rect!.Height;
        var (corners, middle) = Measures(height);
        button.Object.PutAt(left, top, width, height);
        button.Label!.Object.PutAt(EdgeWidth * corners, 0, width - 2 * EdgeWidth * corners, middle * 2);
    }

    static KitButton Frame(SceneObject parent, float left, float top, float width, float height, string colour, Action? clicked)
    {
        var made = Pieces.Begin(parent, "Button", left, top, width, height);
        made.Add<ReadingOrder>();
        made.Add<SelectableSound>();
        var button = made.Add<KitButton>();
        made.Add<Button>().Clicked = clicked;
        button.Face = made.AddFilled("Face");
        button.Ground = button.Face.AddFilledFrame("button", colour, Measures(height).Corners);
        button.Colour = colour;
        return button;
    }

    static KitButton Finish(KitButton button)
    {
        button.Object.Ready();
        return button;
    }

    /// <summary>Returns the scale of the corners, and the middle of the face above its lower lip, counted from the top.</summary>
    static (float Corners, float Middle) Measures(float height)
    {
        var corners = MathF.Min(LargestCorners, height / PictureHeight);
        return (corners, (height - Lip * corners) / 2 + corners);
    }
}
