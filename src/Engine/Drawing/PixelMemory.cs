namespace WindingKeep.Engine;

/// <summary>
/// Counts the memory of all baked images. The garbage collector doesn't see their pixels and hardly ever runs, as frames
/// allocate nothing. So it is called from here when many images may be unused.
/// </summary>
static class PixelMemory
{
    const long MostUnseen = 6L << 20;

    static long used, least;

    public static void Add(long bytes)
    {
        var now = Interlocked.Add(ref used, bytes);
        if (now - Interlocked.Read(ref least) > MostUnseen) Collect();
    }

    /// <summary>
    /// Runs the garbage collector to free unused images. Doing it at once blocks for a few milliseconds, which nobody notices
    /// between two screens.
    /// </summary>
    public static void Collect(bool atOnce = false)
    {
        Interlocked.Exchange(ref least, Interlocked.Read(ref used));
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: atOnce);
    }

    public static void Remove(long bytes)
    {
        var now = Interlocked.Add(ref used, -bytes);
        if (now < Interlocked.Read(ref least)) Interlocked.Exchange(ref least, now);
    }
}
