namespace WindingKeep.Server;

/// <summary>
/// Slows down connections that call too often. Every call takes a turn of the server, so without this other players would have to wait.
/// </summary>
sealed class CallPace(int perSecond) : IHubFilter
{
    /// <summary>Seconds whose calls may come at once, as happens after a break in the connection.</summary>
    const int Saved = 5;

    /// <summary>When the connection's latest call would have come had it always kept the pace, in ticks of the stopwatch.</summary>
    sealed class Place
    {
        public long Time;
    }

    public async ValueTask<object?> InvokeMethodAsync(HubInvocationContext invocationContext, Func<HubInvocationContext, ValueTask<object?>> next)
    {
        var (line, now) = (invocationContext.Context, Stopwatch.GetTimestamp());
        if (!line.Items.TryGetValue(typeof(Place), out var known)) line.Items[typeof(Place)] = known = new Place();
        var place = (Place)known!;
        place.Time = Math.Max(place.Time, now - Saved * Stopwatch.Frequency) + Stopwatch.Frequency / perSecond;
        if (place.Time > now)
        {
            await Task.Delay(Stopwatch.GetElapsedTime(now, place.Time), line.ConnectionAborted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            // The caller has hung up during the wait, so nobody needs the answer.
            if (line.ConnectionAborted.IsCancellationRequested) return null;
        }
        return await next(invocationContext);
    }
}
