namespace WindingKeep.Interface.Kit;

/// <summary>A cord across the sky on which up to five things hang from pegs. It sags in the middle, so the things there hang lower.</summary>
public sealed class KitCord : Component
{
    public const int Room = 5;

    const float Width = 1140, Height = 95, FirstX = 146, Step = 190, End = 12, Sag = 285, DownSeconds = 0.25f;

    readonly List<HangingThing> things = [];

    public IReadOnlyList<HangingThing> Things => things;

    /// <summary>
    /// Replaces what hangs on the cord. Fewer than five things are centred, more than five are left out. A thing may come
    /// from another cord.
    /// </summary>
    public void Hang(IReadOnlyList<HangingThing> hung)
    {
        things.Clear();
        for (var i = 0; i < Math.Min(hung.Count, Room); i++)
        {
            var thing = hung[i];
            things.Add(thing);
            if (!ReferenceEquals(thing.Object.Parent, Object)) thing.Object.SetParent(Object);
            var x = FirstX + Step * (i + (Room - Math.Min(hung.Count, Room)) / 2f);
            thing.HangAt(x, HeightAt(x));
        }
    }

    /// <summary>Lets the whole cord come down from above, as when the player asks for more.</summary>
    public void LetDown(float from = Step)
    {
        var place = Object.Rect!.AnchoredPosition;
        Object.Rect.AnchoredPosition = place + new Vector2(0, from);
        Object.Rect.SlideTo(place, DownSeconds).Ease(Ease.OutBack);
    }

    static float HeightAt(float x) => End + Sag * (x / Width) * (1 - x / Width);

    internal static SceneObject Begin(SceneObject parent, float top) => Pieces.Begin(parent, "Cord", (Canvas.Width - Width) / 2, top, Width, Height);
}

/// <summary>A picture button that hangs from a peg and swings around it.</summary>
public sealed class HangingThing : Component
{
    internal const float Width = 180, Height = 170;
    const float Size = 112, Below = 10, PegWidth = 30, LockSize = 76, Faded = 0.5f;
    const float FigureScale = 0.6f, FigureX = 140, FigureGround = 123;
    const float SwingDegrees = 4, SwingSeconds = 1.2f, Swings = 2.5f, ComeSeconds = 0.35f, ComeFrom = 260;

    SceneObject padlock = null!;
    FigureImage? figure;
    Tween? coming;
    Countdown? countdown;

    public Button Button { get; private set; } = null!;
    public Label Caption { get; private set; } = null!;
    public ButtonAlert Alert { get; private set; } = null!;
    public Image Icon { get; private set; } = null!;

    /// <summary>Fades the icon and covers it with a padlock. A locked thing can still be pressed, to say what unlocks it.</summary>
    public bool IsLocked
    {
        get => padlock.Active;
        set
        {
            padlock.SetActive(value);
            Icon.Opacity = value ? Faded : 1;
        }
    }

    /// <summary>Writes the caption: the text in white or, when <paramref name="ends"/> is given, the remaining time in gold.</summary>
    public void Say(string text, DateTime? ends = null, Action? over = null)
    {
        if (ends is { } end)
        {
            Caption.Style = Caption.Style with { Colour = Ink.Gold };
            countdown ??= Caption.Object.Add<Countdown>(static time => time.Write = ConfigManager.GetHighestElementTimeRemain);
            (countdown.End, countdown.Over, countdown.Enabled) = (end, over, true);
            return;
        }
        if (countdown is not null) countdown.Enabled = false;
        (Caption.Text, Caption.Style) = (text, Caption.Style with { Colour = Ink.White });
    }

    /// <summary>Shows the host of an event beside its button. An empty name removes the figure.</summary>
    public void Accompany(string name)
    {
        figure ??= Object.AddFigure("", FigureX, FigureGround, FigureScale);
        figure.SetPicture(name);
    }

    /// <summary>Lets the thing swing, as if something had been taken from the cord.</summary>
    public void Swing() => Tween.Share(this, SwingSeconds, t =>
        Object.LocalRotation = new Vector3(0, 0, SwingDegrees * (1 - t) * (1 - t) * MathF.Sin(t * Swings * 2 * MathF.PI))).Ease(Ease.Linear).InRealTime();

    internal void ComeIn(float after)
    {
        var place = Object.Rect!.AnchoredPosition;
        Object.Rect.AnchoredPosition = place + new Vector2(0, ComeFrom);
        coming = Object.Rect.SlideTo(place, ComeSeconds).Ease(Ease.OutBack).After(after).OnDone(Swing);
    }

    internal void HangAt(float x, float y)
    {
        coming?.Stop();
        var rect = Object.Rect!;
        rect.Pivot = new Vector2(0.5f, 1);
        rect.Place(x - Width / 2, y, Width, Height);
    }

    internal void Build(string icon, string text, Action clicked)
    {
        (Button, Caption, Alert) = Object.AddPictureButton(icon, text, Width / 2, Below + Size / 2, clicked, Size);
        Icon = Button.Object.GetInChildren<Image>(includeInactive: true)!;
        padlock = Object.AddIcon("Lock", Width / 2, Below + Size / 2, LockSize).Object;
        padlock.SetActive(false);
        Object.AddPicture("ui/peg", Width / 2, 7, PegWidth);
    }
}

public static class Cords
{
    /// <summary>Adds a cord from edge to edge of the canvas. Its ends are at the given height.</summary>
    public static KitCord AddCord(this SceneObject parent, float top)
    {
        var made = KitCord.Begin(parent, top);
        var cord = made.Add<KitCord>();
        made.AddFilled("Line").Add<Image>().SetPicture("ui/cord");
        made.Ready();
        return cord;
    }

    /// <summary>Adds a thing that <see cref="KitCord.Hang"/> can put on a cord.</summary>
    public static HangingThing AddHangingThing(this SceneObject parent, string icon, string text, Action clicked)
    {
        var made = Pieces.Begin(parent, icon, 0, 0, HangingThing.Width, HangingThing.Height);
        var thing = made.Add<HangingThing>();
        thing.HangAt(HangingThing.Width / 2, 0);
        thing.Build(icon, text, clicked);
        made.Ready();
        return thing;
    }
}
