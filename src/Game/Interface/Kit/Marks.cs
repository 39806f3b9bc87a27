namespace WindingKeep.Interface.Kit;

/// <summary>Small things that say something about what they stand on: dots, tags, plates, locks.</summary>
public static class Marks
{
    internal const float DotWidth = 56;
    const float TagDegrees = -6, PlateSide = 0.24f;

    /// <summary>Adds the red dot of something new, usually at the upper right corner of a picture.</summary>
    public static Image AddDot(this SceneObject parent, float x, float y, float width = DotWidth) => parent.AddIcon("RedDot", x, y, width);

    /// <summary>Adds a small label, tilted a little like a sticker.</summary>
    public static Label AddTag(this SceneObject parent, string text, float x, float y, float width, string colour = Tint.Red, bool isStraight = false)
    {
        var tag = parent.AddFrame("tag", x - width / 2, y - 32, width, 64, colour);
        if (!isStraight) tag.Object.LocalRotation = new Vector3(0, 0, ReadingOrder.IsMirrored(parent) ? -TagDegrees : TagDegrees);
        var label = tag.Object.AddText(text, 14, 0, width - 28, 62, Letters.Bright(32));
        var room = MathF.Max(width, label.PreferredWidth + 36);
        tag.Rect.SetSize(room, 64);
        label.Rect.Fill(14, 0, 14, 2);
        return label;
    }

    /// <summary>Adds a straight label with an arrow, for the players of a ranking who go up or down.</summary>
    public static Label AddArrowTag(this SceneObject parent, string text, float x, float y, string colour, bool isUp)
    {
        const float ArrowRoom = 56;
        var label = parent.AddTag(text, x, y, 100, colour, isStraight: true);
        var tag = label.Object.Parent!;
        tag.Rect!.SetSize(label.PreferredWidth + 60 + ArrowRoom, 64);
        var (left, right) = ReadingOrder.IsMirrored(parent) ? (20f, ArrowRoom + 10) : (ArrowRoom + 10, 20f);
        label.Rect.Fill(left, 0, right, 2);
        tag.AddIcon("Arrow", 46, 30, 44).Object.LocalRotation = new Vector3(0, 0, isUp ? 90 : -90);
        return label;
    }

    /// <summary>Adds the green arrow of a gain, centred at a point. It is never mirrored.</summary>
    /// <param name="width">Width of the whole picture, in which the arrow stands at the lower right.</param>
    public static Image AddUpArrow(this SceneObject parent, float x, float y, float width)
    {
        const float Right = 0.255f, Below = 0.234f;
        var around = parent.AddBox("Up", x, y, 0, 0);
        around.Add<ReadingOrder>().Follows = false;
        return around.AddIcon("BonusUp", -Right * width, -Below * width, width);
    }

    /// <summary>Adds the mark of something taken, where the red dot of something new would be.</summary>
    public static Image AddDone(this SceneObject parent, float x, float y, float width = DotWidth) => parent.AddIcon("Done", x, y, width);

    /// <summary>Adds a figure's portrait in a coloured ring.</summary>
    public static Portrait AddHead(this SceneObject parent, string figure, float x, float y, float size, SkiaSharp.SKColor ring)
    {
        var head = parent.AddBox("Head", x - size / 2, y - size / 2, size, size);
        head.AddShade(0, 0, size, size, Ink.Outline, size / 2);
        head.AddShade(5, 5, size - 10, size - 10, ring, size / 2 - 5);
        head.AddShade(11, 11, size - 22, size - 22, new(0xFF3A3F90), size / 2 - 11);
        var portrait = head.AddPortrait(figure, 11, 11, size - 22, size - 22, size / 2 - 11);
        portrait.Zoom = 0.86f;
        return portrait;
    }

    /// <summary>Adds a plate with a level or a count.</summary>
    public static Label AddPlate(this SceneObject parent, string text, float left, float top, float width, float height = 64, string colour = Tint.Night)
    {
        var plate = parent.AddFrame("plate", left, top, width, height, colour, height / 64);
        var side = height * PlateSide;
        return plate.Object.AddText(text, side, -1, width - 2 * side, height, Letters.Bright(Math.Clamp(height * 0.56f, TextFit.Readable, 42)));
    }

    /// <summary>Makes a plate as wide as its text needs, within limits. Its middle stays in place.</summary>
    public static void StretchPlate(this Label label, float least, float most)
    {
        var plate = label.Object.Parent!.Rect!;
        var side = plate.Height * PlateSide;
        plate.SetSize(Math.Clamp(label.PreferredWidth + 2 * side, least, most), plate.Height);
        label.Rect.Fill(side, 0, side, 2);
    }

    /// <summary>Adds the frame around a chosen thing, 12 larger than the thing on every side.</summary>
    public static Image AddSelection(this SceneObject chosen) => chosen.AddFrame("select", -12, -12, chosen.Rect!.Width + 24, chosen.Rect.Height + 24);

    /// <summary>Covers something that is locked. A press on the cover should say what unlocks it.</summary>
    public static SceneObject AddLock(this SceneObject covered, string text = "", Action? pressed = null)
    {
        var (width, height) = (covered.Rect!.Width, covered.Rect.Height);
        var cover = covered.AddBox("Lock", 0, 0, width, height);
        cover.AddFilledFrame("cover");
        var hasText = text.Length > 0;
        cover.AddIcon("Lock", width / 2, height / 2 - (hasText ? 18 : 0), MathF.Min(96, MathF.Min(width, height) * 0.6f));
        if (hasText) cover.AddText(text, 12, height / 2 + 30, width - 24, 48, Letters.Bright(32));
        cover.Add<SelectableSound>(s => s.sound = pressed is null ? "" : "refused");
        cover.Add<Button>().Clicked = pressed;
        return cover;
    }

    /// <summary>Adds a note that a list is empty.</summary>
    public static SceneObject AddEmpty(this SceneObject parent, string icon, string text, bool onPaper = true)
    {
        var note = parent.CreateChild("Empty", active: false);
        note.Add<Rect>().SizeDelta = new Vector2(700, 230);
        note.AddIcon(icon, 350, 60, 110).Opacity = 0.45f;
        note.AddText(text, 0, 126, 700, 100, onPaper ? Letters.Soft(36, TextAlign.Centre) : Letters.Bright(36), wraps: true);
        return note.Ready();
    }

    /// <summary>Adds a speech bubble or, in night colours, a tooltip.</summary>
    /// <param name="tip">Where on the parent the tail points down. Null for no tail, as when the speaker stands behind the bubble.</param>
    public static Label AddBubble(this SceneObject parent, string text, float left, float top, float width, float height, float? tip, string? colour = null)
    {
        const float TailWidth = 200, TailHeight = 184;
        var bubble = parent.AddBox("Bubble", left, top, width, height);
        var ground = bubble.AddFilledFrame("bubble", colour, 1, "box");
        ground.Shield();
        if (tip is { } place) bubble.AddImage("ui/bubble", place - left - TailWidth / 2, height - TailHeight, TailWidth, TailHeight, colour, "tail");
        var style = colour == Tint.Night ? Letters.Dark(36, TextAlign.Centre) with { Colour = Ink.White } : Letters.Dark(40, TextAlign.Centre);
        return bubble.AddText(text, 40, 16, width - 80, height - 62, style, wraps: true);
    }
}
