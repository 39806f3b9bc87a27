/*
 * Puts a lock map, a dictionary and a queue under load from six threads and checks that no update
 * is lost. Begin starts a worker, and AllCome waits for the workers with a time limit, so a
 * deadlock fails the test instead of hanging it. An assertion that fails inside a worker also
 * comes out there, because WaitAll rethrows it.
 */
namespace WindingKeep.Tests;

/// <summary>Collections that many threads share stay correct, and no thread waits for ever.</summary>
public sealed class ContainerTests
{
    const int Workers = 6, Rounds = 5_000;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>
    /// LongRunning asks for a thread outside the pool, so workers that block each other don't use
    /// up the pool's threads.
    /// </summary>
    static Task Begin(Action work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    static void AllCome(params Task[] working) => Assert.True(Task.WaitAll(working, patience), "They wait for each other");

    /// <summary>Workers hold one key while they wait for the next, and another thread waits for all keys at once.</summary>
    [Fact]
    public void Keys_are_held_by_one_and_all_of_them_by_nobody_else()
    {
        var (locks, counts) = (new LockMap<int>(), new int[4]);
        AllCome([.. Enumerable.Range(0, Workers).Select(_ => Begin(() =>
        {
            for (var i = 0; i < Rounds; i++)
            {
                var key = i % 3;
                using var first = locks.Lock(key);
                // The thread already holds this key, so the lock must let its owner in again.
                using (locks.Lock(key)) counts[key]++;
                // Keys are taken in rising order, 0 to 1, 1 to 2 or 2 to 3, so the workers can't
                // wait for each other in a circle.
                using var next = locks.Lock(key + 1);
                counts[key + 1]++;
            }
        })), Begin(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                using var all = locks.LockAll();
                var before = counts.Sum();
                Thread.Yield();
                Assert.Equal(before, counts.Sum());
            }
        })]);
        // Plain increments would lose counts without the locks. Two per round make 2 * 6 * 5000 =
        // 60000.
        Assert.Equal(2 * Workers * Rounds, counts.Sum());
        using var held = locks.Lock(0);
        // Whoever holds a key and asks for all of them gets an exception instead of waiting for
        // itself.
        Assert.Throws<LockRecursionException>(locks.LockAll);
    }

    [Fact]
    public void A_value_is_worked_out_and_stored_in_one_step()
    {
        var counts = new KConcurrentDict<string, string>(StringComparer.OrdinalIgnoreCase);
        AllCome([.. Enumerable.Range(0, Workers).Select(worker => Begin(() =>
        {
            // "a" and "A" are one entry under this comparer, so the workers share a single count
            // that reaches 30000.
            for (var i = 0; i < Rounds; i++) counts.Compute(worker % 2 == 0 ? "a" : "A", (present, count) => present ? $"{int.Parse(count!) + 1}" : "1");
        }))]);
        Assert.Equal($"{Workers * Rounds}", Assert.Single(counts).Value);
        // Null doesn't count as a value: it isn't stored, and it removes what was there.
        Assert.Equal((true, null), counts.ComputeIfAbsent("b", static () => null));
        Assert.Equal((true, null), counts.ComputeIfPresent("a", static _ => null));
        Assert.Empty(counts);
    }

    [Fact]
    public void What_one_puts_into_a_queue_keeps_its_order_while_others_take_something_out()
    {
        var queue = new KQueue<(int Worker, int Number)>();
        AllCome([.. Enumerable.Range(0, Workers).Select(worker => Begin(() =>
        {
            for (var i = 0; i < 500; i++)
            {
                queue.Enqueue((worker, i));
                // Each odd number removes the even one before it, so 1, 3, 5 up to 499 remain: 250
                // for each worker.
                if (i % 2 == 1) queue.Remove((worker, i - 1));
            }
        }))]);
        foreach (var own in queue.Clear().ToLookup(static item => item.Worker, static item => item.Number))
            Assert.Equal(Enumerable.Range(0, 250).Select(static i => 2 * i + 1), own);
    }
}
