/*
 * Wraps a frame in a clock and the calling thread's allocation counter, and appends one value to
 * each list.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Notes how long frames took and how many bytes they allocated.</summary>
sealed class FrameLog
{
    public List<double> Milliseconds { get; } = [];
    public List<double> Bytes { get; } = [];

    public void Watch(Action frame)
    {
        var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        frame();
        // Both readings come before the lists grow, so their own growth is not counted.
        var (milliseconds, bytes) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
        Milliseconds.Add(milliseconds);
        Bytes.Add(bytes);
    }
}
