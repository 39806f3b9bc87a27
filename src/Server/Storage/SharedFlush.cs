namespace WindingKeep.Server;

/// <summary>Lets callers wait until their changes are on the disk. All who come while a flush is running share the next one.</summary>
sealed class SharedFlush(Action flush)
{
    readonly Lock gate = new();
    Task running = Task.CompletedTask;
    Task? next;

    /// <summary>Ends when everything written before is on the disk.</summary>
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
        // Changes made from here on need another flush.
        lock (gate) (running, next) = (next!, null);
        flush();
    }
}
