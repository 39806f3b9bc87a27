namespace WindingKeep.Server;

/// <summary>Whatever comes again and again is counted from one Monday on. So nothing has to begin or to end it.</summary>
static class Rounds
{
    /// <summary>There was no game before.</summary>
    public static readonly DateTime First = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    /// <param name="begins">The day of the first one.</param>
    public static int At(DateTime now, int days, int begins = 0) => (int)Math.Floor((now - Begin(0, days, begins)) / TimeSpan.FromDays(days));

    public static DateTime Begin(int number, int days, int begins = 0) => First.AddDays(begins + (double)number * days);
}
