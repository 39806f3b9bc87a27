namespace WindingKeep.Account;

/// <summary>A season of duels.</summary>
public class ServerSeasonPVPConfig
{
    public string? ID { get; set; }
    public DateTime STime { get; set; }
    public DateTime ETime { get; set; }
    /// <summary>For so many hours before the end no duel can begin.</summary>
    public float LockTime { get; set; }

    public DateTime GetTimeEndSeason() => ETime;

    public DateTime GetTimeLockSeason() => ETime - TimeSpan.FromHours(LockTime);
}
