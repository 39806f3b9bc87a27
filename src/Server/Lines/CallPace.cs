namespace WindingKeep.Server;

/// <summary>Every call takes a turn of the server. Whoever calls without a pause waits between his own calls, so that nobody else waits for him.</summary>
sealed class CallPace(int perSecond) : IHubFilter
{
    /// <summary>So many seconds' calls may come at once, as after a break of the line.</summary>
    const int Saved = 5;

    /// <summary>When a line that had always kept the pace would come to its latest call.</summary>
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
            // Whoever has said so much and hung up waits for nothing more.
            if (line.ConnectionAborted.IsCancellationRequested) return null;
        }
        return await next(invocationContext);
    }
}
