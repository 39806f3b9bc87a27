namespace WindingKeep.Tests;

/// <summary>Measures how many bytes an action allocates.</summary>
static class Allocated
{
    const int Tries = 5;

    /// <summary>
    /// Returns the lowest count of several runs. A garbage collection caused by another test can add to some of them, never to
    /// all.
    /// </summary>
    public static long By(Action action)
    {
        var least = long.MaxValue;
        for (var i = 0; i < Tries && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
