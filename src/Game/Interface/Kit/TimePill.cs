namespace WindingKeep.Interface.Kit;

/// <summary>A dark pill that says what ends and how much time is left.</summary>
public sealed class TimePill : Component
{
    const float Height = 68, ClockRoom = 84, ClockWidth = 76, Gap = 16, End = 34, GroundLeft = 24;

    string longestTime = "00:00:00";
    Shade ground = null!;
    Label what = null!;
    float x, y;
    bool isMiddle;

    public Label Time { get; private set; } = null!;
    public Countdown Countdown { get; private set; } = null!;

    public void Show(string text, DateTime end)
    {
        what.Text = text;
        Countdown.End = end;
        Fit();
    }

    /// <summary>Sets how the time is written. <paramref name="example"/> is a long time written that way, for which room is kept.</summary>
    public void WriteAs(Func<TimeSpan, string> write, string example)
    {
        (Countdown.Write, longestTime) = (write, example);
        Fit();
    }

    /// <summary>Makes the pill as wide as its text, with room for the longest time.</summary>
    void Fit()
    {
        var shown = Time.Text;
        Time.Text = longestTime;
        var start = ClockRoom + (what.Text.Length > 0 ? what.PreferredWidth + Gap : 0);
        var (room, width) = (Time.PreferredWidth, start + Time.PreferredWidth + End);
        Object.PutAt(isMiddle ? x - width / 2 : x, y - Height / 2, width, Height);
        ground.Object.PutAt(GroundLeft, 4, width - GroundLeft, Height - 8);
        what.Object.PutAt(ClockRoom, 4, start - ClockRoom, Height - 8);
        Time.Object.PutAt(start, 4, room + 8, Height - 8);
        Time.Text = shown;
    }

    internal void Build(float atX, float middleY, bool isAroundX)
    {
        (x, y, isMiddle) = (atX, middleY, isAroundX);
        ground = Object.AddShade(GroundLeft, 4, 100, Height - 8, Ink.Outline.WithAlpha(170), 30);
        Object.AddIcon("Timer", 36, Height / 2, ClockWidth);
        what = Object.AddText("", ClockRoom, 4, 100, Height - 8, Letters.Bright(34, TextAlign.Start));
        Time = Object.AddText("", ClockRoom, 4, 100, Height - 8, Letters.Bright(36, TextAlign.Start) with { Colour = Ink.Gold });
        Countdown = Time.Object.Add<Countdown>();
    }
}

public static class TimePills
{
    /// <param name="isAroundX">True when the pill is centred at <paramref name="x"/>, false when it begins there.</param>
    public static TimePill AddTimePill(this SceneObject parent, string text, DateTime end, float x, float y, bool isAroundX = true)
    {
        var made = parent.AddBox("Time", x - 200, y - 34, 400, 68);
        made.Add<ReadingOrder>();
        var pill = made.Add<TimePill>();
        pill.Build(x, y, isAroundX);
        pill.Show(text, end);
        return pill;
    }
}
