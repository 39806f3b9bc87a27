namespace WindingKeep.Account;

/// <summary>The server's clock, by which everything in the account goes. Without a server it is that of the device.</summary>
public static class ServerClock
{
    sealed class Difference
    {
        public long Ticks;
    }

    static readonly WorldLocal<Difference> difference = new(static () => new Difference());

    /// <summary>So much it is ahead of the device's.</summary>
    public static long TicksAhead
    {
        get => difference.Value.Ticks;
        set => difference.Value.Ticks = value;
    }

    public static DateTime Now => TimeUtils.Now.AddTicks(TicksAhead);
}
