namespace WindingKeep.Server;

/// <summary>
/// Limits what a player can have a few times a day, for a video or for gems. Nobody can prove to have watched a video, so a dishonest game
/// gets no more than this limit.
/// </summary>
static class DailyLimit
{
    /// <summary>Counts the request and returns null, or returns the name of a text that says why it is refused.</summary>
    public static string? Use(List<string> today, int most, string? id)
    {
        if (WhyNot(today, most, id) is { } reason) return reason;
        today.Add(id!);
        return null;
    }

    /// <summary>Returns the name of a text that says why the request is refused, or null when it can be had.</summary>
    public static string? WhyNot(List<string> today, int most, string? id) =>
        !Guid.TryParse(id, out _) || today.Contains(id) ? "InvalidRequest" : today.Count >= most ? "OutOfAttempt" : null;
}
