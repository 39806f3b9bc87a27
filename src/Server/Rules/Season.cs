namespace WindingKeep.Server;

/// <summary>A season of duels: two weeks, one after the other since a certain Monday. Nothing has to begin or to end one.</summary>
readonly record struct Season(int Number)
{
    static readonly DateTime first = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);
    static readonly TimeSpan length = TimeSpan.FromDays(14);
    /// <summary>In its last hours no duel begins, so that all have ended when it does.</summary>
    const float LockedHours = 6;

    public static Season At(DateTime now) => new((int)Math.Floor((now - first) / length));

    public DateTime Begins => first + Number * length;
    public DateTime Ends => Begins + length;

    public void Describe(ServerSeasonPVPConfig record) => (record.ID, record.STime, record.ETime, record.LockTime) = ($"Season_{Number}", Begins, Ends, LockedHours);
}
