namespace WindingKeep.Engine;

/// <summary>
/// The pixels of all images that were drawn once. The collector sees a few bytes instead of them, and hardly ever runs, as
/// frames allocate nothing: it is called when many may lie there that nobody holds any more.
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

    /// <summary>At once costs a few milliseconds, which nobody notices between two screens.</summary>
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
