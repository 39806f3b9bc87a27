namespace WindingKeep.Server;

/// <summary>Whoever has changed something waits until the disk has it. All who come while it is busy share the next flush.</summary>
sealed class SharedFlush(Action flush)
{
    readonly Lock gate = new();
    Task running = Task.CompletedTask;
    Task? next;

    /// <summary>Ends when the disk has all that was written before.</summary>
    public Task Next()
    {
        lock (gate)
        {
            var before = running;
            return next ??= Task.Run(() => Flush(before));
        }
    }

    async Task Flush(Task before)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        // From here on a later change needs another flush.
        lock (gate) (running, next) = (next!, null);
        flush();
    }
}
