/*
 * Holds a flush at a gate to check which callers share one. The first caller gets flush 1, the
 * three who come during it share flush 2, which fails, and a last caller gets flush 3.
 */
namespace WindingKeep.Server.Tests;

public class SharedFlushTests
{
    [Fact]
    public async Task Those_who_come_while_the_disk_is_busy_share_the_next_flush()
    {
        var (flushes, begun, go) = (0, new SemaphoreSlim(0), new SemaphoreSlim(0));
        var flush = new SharedFlush(() =>
        {
            flushes++;
            begun.Release();
            go.Wait();
            if (flushes == 2) throw new IOException("The disk is gone");
        });
        var first = flush.Next();
        await begun.WaitAsync();
        Task[] late = [flush.Next(), flush.Next(), flush.Next()];
        go.Release();
        await first;
        await begun.WaitAsync();
        Assert.All(late, static waiting => Assert.False(waiting.IsCompleted));
        // One permit is for the second flush, the other lets the third pass without waiting.
        go.Release(2);
        // Nobody is told that something was saved when it wasn't, and the next flush tries again.
        foreach (var waiting in late) await Assert.ThrowsAsync<IOException>(() => waiting);
        await flush.Next();
        Assert.Equal(3, flushes);
    }
}
