namespace WindingKeep.Server;

/// <summary>A season of duels: two weeks, one after the other.</summary>
readonly record struct Season(int Number)
{
    const int Days = 14;
    /// <summary>In its last hours no duel begins, so that all have ended when it does.</summary>
    const float LockedHours = 6;

    public static Season At(DateTime now) => new(Rounds.At(now, Days));

    public DateTime Begins => Rounds.Begin(Number, Days);
    public DateTime Ends => Begins.AddDays(Days);

    public void Describe(ServerSeasonPVPConfig record) => (record.ID, record.STime, record.ETime, record.LockTime) = ($"Season_{Number}", Begins, Ends, LockedHours);
}
