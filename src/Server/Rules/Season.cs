namespace WindingKeep.Server;

/// <summary>A season of duels. It lasts two weeks, and the next one follows at once.</summary>
readonly record struct Season(int Number)
{
    const int Days = 14;
    /// <summary>No duel can begin in the last hours of a season, so that all have ended when it does.</summary>
    const float LockedHours = 6;

    public static Season At(DateTime now) => new(Rounds.At(now, Days));

    public DateTime Begins => Rounds.Begin(Number, Days);
    public DateTime Ends => Begins.AddDays(Days);

    public void Describe(ServerSeasonPVPConfig record) => (record.ID, record.STime, record.ETime, record.LockTime) = ($"Season_{Number}", Begins, Ends, LockedHours);
}
