namespace WindingKeep.Interface.Kit;

/// <summary>The squire who explains the game: he comes up behind his bubble, lays an arm over its edge and talks.</summary>
public sealed class Squire : Component
{
    const float ComeSeconds = 0.5f;

    internal FigureImage Body = null!, Arm = null!;
    bool points;

    public Label Text { get; internal set; } = null!;

    /// <summary>Whether his arm points at what lies below the bubble.</summary>
    public bool Points
    {
        get => points;
        set
        {
            points = value;
            Arm.Object.SetActive(value);
        }
    }

    public void Come()
    {
        Body.Play("come");
        Arm.Object.SetActive(false);
        Delay.Real(this, ComeSeconds, () =>
        {
            Arm.Object.SetActive(points);
            Body.Play("idle");
            Arm.Play("idle");
        });
    }

    /// <summary>Shows him without his entrance, for when he is already there and has something new to say.</summary>
    public void Talk()
    {
        Delay.CancelAll(this);
        Arm.Object.SetActive(points);
        Body.Play("idle");
        Arm.Play("idle");
    }
}

/// <summary>A hand that taps at a place with its fingertip.</summary>
public sealed class TappingHand : Component
{
    const double Seconds = 0.8;
    const float Depth = 0.1f;

    /// <summary>False while the hand carries something and must not tap.</summary>
    public bool Taps { get; set; } = true;

    public float Size { get; set; } = 1;

    protected override void OnUpdate()
    {
        var share = (float)(World.Time.RealTime % Seconds / Seconds);
        Object.LocalScale = new Vector3(Size * (Taps ? 1 - Depth * MathF.Sin(share * MathF.PI) : 1));
    }
}

public static class Lessons
{
    const float SquireSize = 260, DrawnSize = 144, Sunk = 4;
    const float HandDrawn = 180, HandHeight = 216, FingerX = 72, FingerY = 8, HandDegrees = 24;

    /// <summary>Adds the squire behind a bubble.</summary>
    /// <param name="tip">Where his arm and the bubble's tail point. Null when they point at nothing.</param>
    /// <param name="squireX">His distance from the bubble's left end.</param>
    public static Squire AddSquire(this SceneObject parent, string text, float left, float top, float width, float height, float? tip, float squireX = 150)
    {
        var made = parent.AddFilled("Squire");
        var squire = made.Add<Squire>();
        var unit = SquireSize / DrawnSize;
        var ground = top + Sunk;
        squire.Body = made.AddFigure("ui/squire", left + squireX, ground, unit);
        squire.Body.Parts = "body head";
        squire.Text = made.AddBubble(text, left, top, width, height, tip);
        squire.Text.Style = Letters.Dark(46, TextAlign.Centre);
        squire.Arm = made.AddFigure("ui/squire", left + squireX, ground, unit);
        squire.Arm.Parts = "arm";
        squire.Points = tip is not null;
        squire.Come();
        return squire;
    }

    /// <summary>Adds a tapping hand with its fingertip at the given place.</summary>
    public static TappingHand AddHand(this SceneObject parent, float x, float y, float width = HandDrawn)
    {
        var made = Pieces.Begin(parent, "Hand", x, y, 0, 0);
        var hand = made.Add<TappingHand>();
        var unit = width / HandDrawn;
        made.AddImage("ui/hand", -FingerX * unit, -FingerY * unit, width, HandHeight * unit);
        made.LocalRotation = new Vector3(0, 0, HandDegrees);
        made.Ready();
        return hand;
    }

    public static DottedWay AddWay(this SceneObject parent, ReadOnlySpan<Vector2> bends, float gap = 42, float size = 22, SKColor? colour = null)
    {
        var way = parent.AddFilled("Way").Add<DottedWay>();
        (way.Size, way.Colour) = (size, colour ?? Ink.White);
        way.Lead(bends, gap);
        return way;
    }
}
