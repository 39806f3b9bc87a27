namespace WindingKeep.Events;

/// <summary>Shows what all live events have in common: name, banner and remaining time.</summary>
static class EventFaces
{
    /// <summary>Shows the event's colour, name and banner. Without texts the panel keeps its own title and banner.</summary>
    public static void Present(this EventPanel panel, Dictionary<string, LocalizedConfig>? texts, string? colour)
    {
        panel.Paint(colour);
        if (texts is null) return;
        var own = LocalizedConfig.Find(texts);
        panel.Title.Text = own?.GetName() ?? "";
        panel.ShowBanner(own?.UrlBanner ?? "");
    }

    /// <summary>
    /// Counts down on a label in the largest unit of the time left. Both texts are keys; the second one is shown when the time is
    /// over.
    /// </summary>
    public static Countdown CountDown(this Label label, string running, string over)
    {
        var countdown = label.Object.Add<Countdown>();
        countdown.Write = left => left > TimeSpan.Zero ? Localization.Format(running, ConfigManager.GetHighestElementTimeRemain(left)) : Localization.Get(over);
        return countdown;
    }
}
