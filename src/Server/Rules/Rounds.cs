namespace WindingKeep.Server;

/// <summary>Numbers the rounds of everything that comes again and again, counted from one Monday. So nothing has to begin or end them.</summary>
static class Rounds
{
    /// <summary>There was no game before this day, so a clock that shows an earlier time is wrong.</summary>
    public static readonly DateTime First = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Returns the number of the round at this time.</summary>
    /// <param name="begins">Days between <see cref="First"/> and the first round.</param>
    public static int At(DateTime now, int days, int begins = 0) => (int)Math.Floor((now - Begin(0, days, begins)) / TimeSpan.FromDays(days));

    public static DateTime Begin(int number, int days, int begins = 0) => First.AddDays(begins + (double)number * days);
}
