namespace WindingKeep.Account;

/// <summary>The server's clock, which all times in the account follow. Without a server it is the device's clock.</summary>
public static class ServerClock
{
    sealed class Difference
    {
        public long Ticks;
    }

    static readonly WorldLocal<Difference> difference = new(static () => new Difference());

    /// <summary>How far the server's clock is ahead of the device's.</summary>
    public static long TicksAhead
    {
        get => difference.Value.Ticks;
        set => difference.Value.Ticks = value;
    }

    public static DateTime Now => TimeUtils.Now.AddTicks(TicksAhead);
}
