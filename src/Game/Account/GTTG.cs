namespace WindingKeep.Account;

/// <summary>A counter that refills with time, like stamina.</summary>
public class GTTG
{
    public int Val;
    public int MaxVal;
    /// <summary>The time up to which the refilling has been counted.</summary>
    public DateTime LastUpdate;

    public bool IsFull() => Val >= MaxVal;

    /// <summary>
    /// Adds one for each whole cycle that has passed; the rest of the time counts for the next one. A clock that was set back
    /// takes nothing away.
    /// </summary>
    public void UpdateByTime(DateTime time, int cycleInSeconds)
    {
        var cycles = Math.Max(0, (time - LastUpdate).Ticks / TimeSpan.TicksPerSecond / Math.Max(1, cycleInSeconds));
        if (Val < MaxVal) Val = (int)Math.Min(MaxVal, Val + Math.Min(cycles, MaxVal));
        LastUpdate += TimeSpan.FromTicks(cycles * cycleInSeconds * TimeSpan.TicksPerSecond);
    }
}
