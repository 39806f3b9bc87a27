/*
 * Checks when scheduled actions and routines run, on which side of the game they run, and how they
 * end. Work reports through Tell, which notes whether a world was current, and Told joins the
 * reports in order. Tests move time by hand: Pass lets game time go by, while Until plays frames
 * until other threads have caught up. The constructor touches KGameObj.Host first, and the routine
 * tests start their sequences on it.
 */
using System.Collections;
using System.Diagnostics;

namespace WindingKeep.Tests;

/// <summary>How the services do their work beside the game.</summary>
public sealed class ActionTests : WorldFixture
{
    readonly List<string> told = [];

    public ActionTests() => _ = KGameObj.Host;

    void Tell(string what)
    {
        // Actions may report from other threads, hence the lock. The suffix shows where they ran:
        // work outside the game has no current world.
        lock (told) told.Add(World.CurrentOrNull is null ? what : what + " in the game");
    }

    string Told
    {
        get
        {
            lock (told) return string.Join(", ", told);
        }
    }

    /// <summary>Runs frames until the condition holds. By default no game time passes. Fails after 30 seconds.</summary>
    void Until(Func<bool> isReached, double frame = 0)
    {
        // The limit is measured in real time, because the frames may add no game time at all.
        var began = Stopwatch.GetTimestamp();
        while (!isReached())
        {
            Assert.True(Stopwatch.GetElapsedTime(began).TotalSeconds < 30, $"So far: {Told}");
            World.Frame(frame);
            Thread.Yield();
        }
    }

    void Pass(double seconds)
    {
        // A quarter is exact in binary, so Pass(2) is exactly 8 frames and Pass(0.75) is 3. Other
        // spans round up to the next quarter.
        for (; seconds > 0; seconds -= 0.25) World.Frame(0.25);
    }

    [Fact]
    public void Each_piece_of_work_waits_for_its_own_condition_and_keeps_nobody_else_waiting()
    {
        var started = new WaitInit(() => Tell("start"));
        var delayed = new DelayAction(() => Tell("late"), TimeSpan.FromSeconds(2));
        var failing = new UnitAction(static () => throw new InvalidOperationException("no"));
        var back = new MainThreadAction(() => Tell("back"));
        started.Schedule();
        delayed.Schedule();
        failing.Schedule();
        back.Schedule();
        Until(() => back.Done && failing.Exception is not null);
        // No game time has passed yet, so the two-second delay can't have run out. The failed
        // action keeps its exception and doesn't count as done.
        Assert.Equal(("back in the game", false, false), (Told, failing.Done, delayed.Done));
        // Called directly, the action runs at once on this thread, which is inside the world, even
        // though it was done before.
        back.Invoke();
        Assert.Equal("back in the game, back in the game", Told);
        Pass(2);
        Until(() => delayed.Done);
        Assert.Equal("back in the game, back in the game, late", Told);
        KorvanMain.Init();
        Until(() => started.Done);
        Assert.EndsWith("late, start", Told, StringComparison.Ordinal);
    }

    [Fact]
    public void What_repeats_itself_rests_between_two_times_and_ends_when_it_is_cancelled()
    {
        using var gate = new SemaphoreSlim(0);
        var times = 0;
        var repeated = new RepeatAction(() =>
        {
            Interlocked.Increment(ref times);
            // Holds the action in the middle of its run until the test releases the gate, so the
            // test decides how long each run lasts.
            gate.Wait();
        }, TimeSpan.FromSeconds(15));
        repeated.Schedule();
        Until(() => times == 1);
        // The action doesn't start again while it is still running.
        Pass(40);
        Assert.Equal((1, 0), (times, KThreadService.Current.ActionQueue.Count));
        gate.Release();
        Until(() => KThreadService.Current.ActionQueue.Count == 1);
        // The 15 seconds count from the end of the first run, so 14 aren't enough, although 40
        // went by during that run.
        Pass(14);
        Assert.Equal(1, times);
        Until(() => times == 2, frame: 0.1);
        // Cancelled while the second run still hangs at the gate. That run may finish, but it must
        // not queue a third, which the next 40 seconds would bring out.
        repeated.Cancel();
        gate.Release();
        KThreadService.Current.WaitForAll(TimeSpan.FromSeconds(30));
        Pass(40);
        KThreadService.Current.WaitForAll(TimeSpan.FromSeconds(30));
        Assert.Equal((2, 0), (times, KThreadService.Current.ActionQueue.Count));
    }

    IEnumerator Way(bool fails)
    {
        try
        {
            Tell("out");
            yield return Wait.Real(1);
            yield return Inn();
            Tell("home");
        }
        finally
        {
            Tell("lights off");
        }

        IEnumerator Inn()
        {
            Tell("inn");
            yield return null;
            if (fails) throw new InvalidOperationException("closed");
            yield return new WaitForFrame(3);
            Tell("rested");
        }
    }

    [Fact]
    public void A_routine_goes_on_when_the_one_inside_it_has_come_to_its_end()
    {
        var way = new SequenceWrap(Way(fails: false));
        KGameObj.Host.StartRoutine(way);
        // Three quarters of a second are less than the real second the routine waits for. The next
        // half brings it to 1.25 and on into the inner routine.
        Pass(0.75);
        Assert.Equal("out in the game", Told);
        Pass(0.5);
        Until(() => Told.EndsWith("inn in the game", StringComparison.Ordinal));
        way.Cancel();
        // Cancelling only halts the sequence: MoveNext refuses to step, but the finally block
        // hasn't run. After TryContinue it goes on from the same place, so "out" and "inn" aren't
        // told twice.
        for (var i = 0; i < 20; i++) Assert.False(way.MoveNext());
        Assert.True(way.TryContinue());
        while (way.MoveNext()) { }
        Assert.Equal((true, false, "out, inn, rested, home, lights off"), (way.Done, way.Failed, Told.Replace(" in the game", "", StringComparison.Ordinal)));
    }

    [Fact]
    public void Whoever_hears_of_a_failure_decides_whether_the_rest_goes_on()
    {
        Exception? heard = null;
        var unheard = new SequenceWrap(Way(fails: true));
        foreach (var way in (Sequence[])[new SequenceWrap(Way(fails: true), failure => heard = failure), unheard])
        {
            KGameObj.Host.StartRoutine(way);
            Until(() => way.Done, frame: 0.1);
        }
        // The handler gets the exception itself, whereas the sequence without one keeps it
        // wrapped, hence InnerException. With a handler the outer routine still gets "home";
        // without one it goes straight to its finally block.
        Assert.Equal(("closed", "closed"), (heard?.Message, unheard.Exception?.InnerException?.Message));
        // A routine that is stopped in the middle still runs its finally block.
        KGameObj.Host.Object.Destroy();
        World.Frame(0);
        Assert.Equal("out, inn, home, lights off, out, inn, lights off", Told.Replace(" in the game", "", StringComparison.Ordinal));
    }
}
