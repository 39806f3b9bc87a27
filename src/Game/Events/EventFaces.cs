namespace WindingKeep.Events;

/// <summary>What every live event says about itself: its name, its banner, and how long it still goes on.</summary>
static class EventFaces
{
    /// <summary>An event without texts keeps those of the popup.</summary>
    public static void Present(this EventPanel panel, Dictionary<string, LocalizedConfig>? texts, string? colour)
    {
        panel.Paint(colour);
        if (texts is null) return;
        var own = LocalizedConfig.Find(texts);
        panel.Title.Text = own?.GetName() ?? "";
        panel.ShowBanner(own?.UrlBanner ?? "");
    }

    /// <summary>Counts down in the largest unit of the time that is left, by the server's clock.</summary>
    public static Countdown CountDown(this Label label, string running, string over)
    {
        var countdown = label.Object.Add<Countdown>();
        countdown.Write = left => left > TimeSpan.Zero ? Localization.Format(running, ConfigManager.GetHighestElementTimeRemain(left)) : Localization.Get(over);
        return countdown;
    }
}
