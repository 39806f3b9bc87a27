namespace WindingKeep.Server;

/// <summary>
/// What can be had a few times a day, for a video or for gems. Nobody can prove to have watched one, so a game that lies gets
/// no more than that.
/// </summary>
static class DailyLimit
{
    /// <summary>Counts the request, or says why it can't be had.</summary>
    public static string? Use(List<string> today, int most, string? id)
    {
        if (WhyNot(today, most, id) is { } reason) return reason;
        today.Add(id!);
        return null;
    }

    public static string? WhyNot(List<string> today, int most, string? id) =>
        !Guid.TryParse(id, out _) || today.Contains(id) ? "InvalidRequest" : today.Count >= most ? "OutOfAttempt" : null;
}
