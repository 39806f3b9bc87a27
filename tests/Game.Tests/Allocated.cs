namespace WindingKeep.Tests;

/// <summary>The bytes that something takes each time it is done.</summary>
static class Allocated
{
    const int Tries = 5;

    /// <summary>A collection that another test causes in the meantime is counted here, too, but never in all tries.</summary>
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
