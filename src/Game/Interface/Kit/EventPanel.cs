namespace WindingKeep.Interface.Kit;

/// <summary>The body of a live event's popup: a wide panel in the event's own colour, into which its banner fades.</summary>
public sealed class EventPanel : Component
{
    const float TitleSize = 62, EndsHeight = 56, LongEndsHeight = 90, ClockWidth = 48, Left = 66;

    /// <summary>Factors that darken each colour towards the foot of the panel. Blue keeps the most, which leaves the colour rich.</summary>
    static readonly (float Red, float Green, float Blue) evening = (0.55f, 0.65f, 0.75f);

    internal Shade Inside = null!;

    public PictureWindow Banner { get; internal set; } = null!;
    public Label Title { get; private set; } = null!;

    public SKColor Colour => Inside.Colour;

    /// <summary>Paints the panel in a colour from the event's table. Does nothing when the text isn't a colour.</summary>
    public void Paint(string? colour, string? below = null)
    {
        if (Read(colour) is not { } above) return;
        Inside.Colour = above;
        Inside.Below = Read(below) ?? Darker(above);
    }

    /// <summary>Reads a colour as web pages write it: "#4A2590", "#4A2590FF" or "indigo". Returns null for anything else.</summary>
    static SKColor? Read(string? text)
    {
        if (text is null) return null;
        if (System.Drawing.Color.FromName(text) is { IsKnownColor: true, IsSystemColor: false } named) return new SKColor((uint)named.ToArgb());
        var digits = text.TrimStart('#');
        // Web pages write the opacity last, SKColor expects it first.
        var opacity = digits.Length switch { 4 => 1, 8 => 2, _ => 0 };
        return SKColor.TryParse(digits[^opacity..] + digits[..^opacity], out var colour) ? colour : null;
    }

    static SKColor Darker(SKColor colour) => new((byte)(colour.Red * evening.Red), (byte)(colour.Green * evening.Green), (byte)(colour.Blue * evening.Blue));

    internal void AddTitle(string text, float top) => Title = Object.AddText(text, Left, top, 500, 84, Letters.Bright(TitleSize, TextAlign.Start));

    /// <summary>Adds a box with a clock and a text that says when something ends. A long text takes two lines.</summary>
    public Label AddEnds(string text, float top, float width = 400, bool isLong = false, SKColor? colour = null)
    {
        var height = isLong ? LongEndsHeight : EndsHeight;
        var box = Object.AddBox("Ends", Left, top, width + 56, height);
        box.AddIcon("Timer", 22, height / 2, ClockWidth);
        return box.AddText(text, 56, 0, width, height, Letters.Bright(isLong ? 34 : 36, TextAlign.Start) with { Colour = colour ?? Ink.Gold }, wraps: isLong);
    }
}

public static class EventPanels
{
    const float Frame = 25, Width = 966, Lip = 64, Radius = 26, BannerHeight = 322, FadeBelow = 0.16f, FadeAbove = 0.3f, FirstTop = 26, TitleBelowBanner = 44;

    /// <summary>
    /// Adds an event's panel between two heights of the canvas. A banner that begins lower leaves room for what hangs from
    /// the frame, and fades at its top too.
    /// </summary>
    public static EventPanel AddEventPanel(this PopupBase popup, string banner, string title, string colour, float top = 170,
        float bottom = 1790, float bannerTop = FirstTop, string? colourBelow = null)
    {
        var panel = popup.AddPanel("", 0, isWide: true, hasButtons: false, highestTop: top);
        panel.Stretch(top, bottom);
        var made = panel.Object;
        var events = made.Add<EventPanel>();
        events.Inside = made.AddShade(Frame, Frame, Width, bottom - top - Lip, Ink.Ground, Radius);
        events.Banner = made.AddPictureWindow("banners/" + banner, Frame + 1, bannerTop, Width - 2, BannerHeight, Frame);
        events.Banner.FadeBelow = FadeBelow;
        if (bannerTop > FirstTop) (events.Banner.Radius, events.Banner.FadeBelow, events.Banner.FadeAbove) = (0, FadeAbove, FadeAbove);
        (events.Inside.Object.SiblingIndex, events.Banner.Object.SiblingIndex) = (1, 2);
        events.Paint(colour, colourBelow);
        events.AddTitle(title, bannerTop + TitleBelowBanner);
        return events;
    }
}
