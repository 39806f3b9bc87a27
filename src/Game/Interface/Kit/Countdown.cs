namespace WindingKeep.Interface.Kit;

/// <summary>Counts down to a moment, second by second. The last ten seconds are red.</summary>
public sealed class Countdown : Component
{
    const double Urgent = 10;

    Label label = null!;
    SKColor usual;
    long shown = -1;

    /// <summary>When the countdown ends, by the clock that the rules use too.</summary>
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
