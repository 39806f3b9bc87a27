namespace WindingKeep.Server;

/// <summary>
/// The server's clock, which doesn't believe impossible times. A machine whose clock has stopped starts years before there was a game.
/// Until it learns the right time, the server goes on from the last time that it has saved.
/// </summary>
sealed class KeptClock
{
    const string Table = "CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY, latest INTEGER NOT NULL)";

    static readonly TimeSpan between = TimeSpan.FromMinutes(1);

    readonly Database database;
    readonly Func<DateTime> wall;
    Moment kept;

    sealed record Moment(DateTime Time)
    {
        readonly long since = Stopwatch.GetTimestamp();

        public DateTime Now => Time + Stopwatch.GetElapsedTime(since);
    }

    public KeptClock(Database database, Func<DateTime> wall)
    {
        (this.database, this.wall) = (database, wall);
        database.Run(Table);
        var latest = database.Ask("SELECT latest FROM clock") as long? ?? 0;
        kept = new(latest > Rounds.First.Ticks ? new DateTime(latest, DateTimeKind.Utc) : Rounds.First);
    }

    public DateTime Now => wall() is var now && now >= Rounds.First ? now : kept.Now;

    /// <summary>Saves the time, at most once a minute, together with something that is written anyway.</summary>
    public void Keep()
    {
        var now = Now;
        if ((now - kept.Time).Duration() < between) return;
        kept = new(now);
        database.Run("INSERT OR REPLACE INTO clock VALUES (1, $latest)", ("$latest", now.Ticks));
    }
}
