/*
 * Checks what World.Frame promises to the game: a fixed order of phases, game time in whole steps
 * of 1/120 second, failures that stay with the code that failed, and worlds that share nothing.
 * Probes write each hook they receive into a list, so order and number can be compared afterwards.
 * Work from outside arrives through Enqueue or EnqueueAsync and waits for the next frame.
 */
namespace WindingKeep.Tests;

public class FrameTests
{
    [Fact]
    public void A_frame_goes_through_its_phases_in_order()
    {
        using var world = new World().Entered();
        var told = new List<string>();
        var probe = world.AddProbe("A", told);
        // A delay of 0 does not run at once: the game delay waits for the first step and comes
        // between step and late step, the real one follows the update.
        Delay.Game(probe, 0, () => told.Add("game delay"));
        Delay.Real(probe, 0, () => told.Add("real delay"));
        world.Enqueue(() => told.Add("posted"));
        world.Layout = () => told.Add("layout");
        world.Frame(TestWorlds.Frame);

        Assert.Equal(
            ["A wake", "A enable", "posted", "A start", "A step", "game delay", "A late step", "A step", "A late step",
             "A update", "real delay", "A late update", "layout"], told);
    }

    /// <summary>
    /// A frame of 1/60 second holds two steps at normal speed and three at 1.5, so 60 frames make
    /// 180 steps or 1.5 seconds of game time. Updates and real time do not follow the scale, even
    /// at 0.
    /// </summary>
    [Theory]
    [InlineData(1f, 2)]
    [InlineData(1.5f, 3)]
    [InlineData(0f, 0)]
    public void Game_time_moves_in_whole_steps(float scale, int stepsPerFrame)
    {
        using var world = new World();
        var told = new List<string>();
        world.AddProbe("A", told);
        world.Time.Scale = scale;
        for (var i = 0; i < 60; i++) world.Frame(TestWorlds.Frame);

        Assert.Equal(60 * stepsPerFrame, told.Count(t => t == "A step"));
        Assert.Equal(60, told.Count(t => t == "A update"));
        Assert.Equal(60 * stepsPerFrame / 120d, world.Time.GameTime, 6);
        Assert.Equal(1, world.Time.RealTime, 6);
    }

    [Fact]
    public void Time_lost_by_a_slow_frame_is_dropped()
    {
        using var world = new World();
        world.Frame(5);
        world.Frame(TestWorlds.Frame);
        // Five seconds would be 600 steps if the world caught up. The limit of 12 includes the
        // steps of the usual frame that follows.
        Assert.InRange(world.Time.StepNumber, 1, 12);
    }

    [Fact]
    public void A_failing_hook_action_or_routine_ends_alone()
    {
        using var world = new World().Entered();
        world.Log.Written += (_, _) => { };
        var told = new List<string>();
        var bad = world.AddProbe("Bad", told, does: _ => throw new InvalidOperationException("on purpose"));
        // Added after the failing probe, so an exception that escaped from it would keep this one
        // from its hooks. The queue and the delays likewise put a failing action before a good
        // one.
        var good = world.AddProbe("Good", told);
        world.Enqueue(() => throw new InvalidOperationException("on purpose"));
        world.Enqueue(() => told.Add("posted"));
        Delay.Game(good, 0, () => throw new InvalidOperationException("on purpose"));
        Delay.Game(good, 0, () => told.Add("delayed"));
        bad.StartRoutine(Failing());
        world.Frame(TestWorlds.Frame);

        Assert.Contains("posted", told);
        Assert.Contains("delayed", told);
        Assert.Contains("Good late update", told);
        Assert.True(world.Log.Errors >= 8);

        static IEnumerator<Wait> Failing()
        {
            // Waits once, so that the exception comes when the world resumes the routine, not on
            // its first advance.
            yield return Wait.Step;
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public async Task Another_thread_hears_how_ended_what_it_has_posted()
    {
        using var world = new World();
        var (ranOn, nested) = (0, false);
        var (good, bad) = await Task.Run(() => (world.EnqueueAsync(() =>
        {
            ranOn = Environment.CurrentManagedThreadId;
            world.Enqueue(() => nested = true);
        }), world.EnqueueAsync(() => throw new InvalidOperationException("on purpose"))));
        // Posting runs nothing: both tasks stay open until the world's own thread makes a frame.
        Assert.False(good.IsCompleted || bad.IsCompleted);
        world.Frame(TestWorlds.Frame);
        // No await lies between the frame and this line, so the current thread is the one that ran
        // it. The action posted from within an action ran in the same frame, and the failure went
        // to its task and not to the log.
        Assert.Equal((Environment.CurrentManagedThreadId, true, true, 0), (ranOn, nested, good.IsCompletedSuccessfully, world.Log.Errors));
        await Assert.ThrowsAsync<InvalidOperationException>(() => bad);
    }

    [Fact]
    public void Two_worlds_on_two_threads_do_not_see_each_other()
    {
        // ToArray creates the two worlds once; a lazy sequence would make new ones each time it is
        // read.
        var worlds = Enumerable.Range(1, 2).Select(_ => new World(seed: 7)).ToArray();
        var drawn = new List<int>[] { [], [] };
        Parallel.For(0, 2, i =>
        {
            using var scope = worlds[i].Enter();
            worlds[i].Create<Counter>();
            for (var frame = 0; frame < 2000; frame++)
            {
                worlds[i].Frame(TestWorlds.Frame);
                // Adds a random number to the steps of the singleton, so a leak between the worlds
                // in either would make the lists differ.
                drawn[i].Add(World.Current.Random.Next(1000) + Counter.Instance!.Steps);
            }
        });
        Assert.Equal(drawn[0], drawn[1]);
        // The test's own thread has entered no world, so it sees no instance. Each world still
        // holds its counter, with 2000 * 2 steps.
        Assert.Null(Counter.Instance);
        Assert.All(worlds, w => Assert.Equal(4000, w.Find<Counter>()!.Steps));
    }

    sealed class Counter : SingletonMono<Counter>
    {
        public int Steps { get; private set; }
        protected override void OnStep() => Steps++;
    }
}
