using System.Globalization;
using SkiaSharp;
using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

public static class Prices
{
    /// <summary>An icon and a number, as one text.</summary>
    public static string Write(string icon, string amount) => ConfigManager.GetIconTMP_Sprite(icon) + amount;

    /// <summary>What something costs. Too little money turns the number red; the button stays and says what is missing.</summary>
    public static void ShowPrice(this KitButton button, string icon, long amount, bool isEnough = true, string colour = Tint.Yellow)
    {
        button.Text = Write(icon, amount.ToString(CultureInfo.InvariantCulture));
        button.Colour = isEnough ? colour : Tint.Blue;
        button.TextColour = isEnough ? SKColors.White : Ink.Missing;
    }
}

/// <summary>Counts down to a moment, second by second. The last ten seconds are red.</summary>
public sealed class Countdown : Component
{
    const double Urgent = 10;

    Label label = null!;
    SKColor usual;
    long shown = -1;

    /// <summary>By the clock that the rules use too.</summary>
    public DateTime End { get; set; }
    public Func<TimeSpan, string> Write { get; set; } = static left => left.TotalDays >= 1
        ? Localization.Format("DayHourTimes", (int)left.TotalDays, left.Hours)
        : left.ToString(left.TotalHours >= 1 ? @"hh\:mm\:ss" : @"mm\:ss", CultureInfo.InvariantCulture);
    public Action? Over { get; set; }

    protected override void OnWake()
    {
        label = Object.Get<Label>()!;
        usual = label.Style.Colour;
    }

    protected override void OnUpdate()
    {
        var left = End - TimeUtils.Now;
        var seconds = (long)Math.Ceiling(Math.Max(0, left.TotalSeconds));
        if (seconds == shown) return;
        var before = shown;
        shown = seconds;
        label.Text = Write(TimeSpan.FromSeconds(seconds));
        label.Style = label.Style with { Colour = seconds > 0 && seconds <= Urgent ? Ink.Missing : usual };
        if (seconds == 0 && before != 0) Over?.Invoke();
    }
}
