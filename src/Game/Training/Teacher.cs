namespace WindingKeep.Training;

/// <summary>
/// Draws attention to what a lesson is about: everything else grows dark, the squire says a sentence, and a hand taps where to
/// press.
/// </summary>
public sealed class Teacher : Component
{
    const float TextRoom = 80, ArmRoom = 44, Above = 16, BubbleRoom = 62, LeastHeight = 170, RequestHeight = 54,
        FurthestRight = 915, Lowest = 1810, Punch = 0.06f, PunchSeconds = 0.3f;

    SceneObject shield = null!;

    readonly record struct Speech(float Left, float Bottom, float Width, float? Tip, float SquireX, string Request);

    Squire? squire;
    Speech shown;
    TappingHand? hand;

    public Spotlight Cover { get; private set; } = null!;

    public static Teacher Create(SceneObject parent, float darkness, float radius)
    {
        var made = parent.AddFilled("Teacher");
        var cover = made.AddSpotlight(darkness, radius);
        var teacher = made.Add<Teacher>();
        teacher.Cover = cover;
        teacher.shield = made.AddFilled("Shield");
        teacher.shield.Add<Shade>(s => (s.Opacity, s.CatchesPointer) = (0, true));
        return teacher;
    }

    /// <summary>Keeps only these places bright. isPressable tells whether they can be pressed.</summary>
    public void Show(bool isPressable, params ReadOnlySpan<SKRect> places)
    {
        Cover.Show(places);
        shield.SetActive(!isPressable);
    }

    /// <summary>
    /// Lets the squire say a sentence. The bubble grows upwards with its text, and a squire who is there already stays where he
    /// is. The request is written smaller below, with the hand beside it, both far enough from the edge for the whole hand to be
    /// seen.
    /// </summary>
    public void Say(string text, float left, float bottom, float width, float? tip, float squireX, string request = "")
    {
        var speech = new Speech(left, bottom, width, tip, squireX, request);
        var isNew = squire is null || speech != shown;
        Hush();
        // The squire's arm covers the upper edge.
        var (lines, room) = (HeightOf(text, width), ArmRoom + Above + BubbleRoom + (request.Length > 0 ? RequestHeight : 0));
        var height = MathF.Max(LeastHeight, lines + room);
        squire = Object.AddSquire(text, left, bottom - height, width, height, tip, squireX);
        var textHeight = height - BubbleRoom - ArmRoom / 2 - (request.Length > 0 ? RequestHeight : 0);
        squire.Text.Object.PutAt(TextRoom / 2, Above + ArmRoom / 2, width - TextRoom, textHeight);
        if (request.Length > 0) AskFor(request, squire.Text.Object.Parent!, left, bottom, width);
        shown = speech;
        if (!isNew) squire.Talk();
        hand?.Object.SetAsLastSibling();
    }

    void AskFor(string request, SceneObject bubble, float left, float bottom, float width)
    {
        var (above, style) = (bottom - BubbleRoom / 2 - RequestHeight - Above, Letters.Soft(38, TextAlign.Centre));
        var asked = bubble.AddText(request, 0, 0, width - TextRoom, RequestHeight, style);
        var beside = left + (width + asked.PreferredWidth) / 2 + 2 * Above;
        var toTheLeft = MathF.Max(0, beside - FurthestRight);
        asked.Object.PutAt(TextRoom / 2 - toTheLeft, bubble.Rect!.Height - (bottom - above), width - TextRoom, RequestHeight);
        PointAt(beside - toTheLeft, above + RequestHeight / 2);
    }

    float HeightOf(string text, float width)
    {
        var label = Object.AddText(text, 0, 0, width - TextRoom, 100, Letters.Dark(46, TextAlign.Centre), wraps: true);
        var height = label.PreferredHeight;
        label.Object.Destroy();
        return height;
    }

    public void Hush()
    {
        squire?.Object.Destroy();
        squire = null;
    }

    public void PointAt(float x, float y)
    {
        PointNowhere();
        hand = Object.AddHand(x, y);
    }

    /// <summary>Points at the lower right part of a button, so that its text stays legible.</summary>
    public void PointAt(SKRect place) => PointAt(MathF.Min(place.MidX + place.Width * 0.3f, FurthestRight), MathF.Min(place.MidY + place.Height * 0.3f, Lowest));

    public void PointNowhere()
    {
        hand?.Object.Destroy();
        hand = null;
    }

    /// <summary>Moves bubble and hand, because the player has pressed elsewhere.</summary>
    public void Insist()
    {
        if (squire is { } speaker) Tween.PunchScale(speaker.Text.Object, new Vector3(Punch), PunchSeconds).InRealTime();
        if (hand is not { } pointing) return;
        Tween.StopAll(pointing);
        Tween.Share(pointing, PunchSeconds, share => pointing.Size = 1 + MathF.Sin(share * MathF.PI) * 0.5f).InRealTime();
    }
}
