/*
 * Checks what happens over time: routines, their waits and tweens, all moved on by hand with
 * frames of one fixed length. The tests count frames rather than measure time, so they don't
 * depend on the speed of the machine. Game time follows world.Time.Scale and real time does not,
 * and both routines and tweens end with the object that owns them.
 */
namespace WindingKeep.Tests;

public class TimeTests
{
    [Fact]
    public void Routines_run_at_once_wait_on_their_clock_and_follow_each_other()
    {
        using var world = new World().Entered();
        var told = new List<string>();
        var owner = world.AddProbe("Owner", []);
        var inner = owner.StartRoutine(Inner());
        owner.StartRoutine(Outer());
        // Both routines have run up to their first wait before any frame.
        Assert.Equal(["inner begins", "outer begins"], told);

        // At scale 0 the wait of 0.5 s in game time makes no progress, however many frames pass.
        // Afterwards 29 frames are just too few for it and 31 are enough.
        world.Time.Scale = 0;
        Frames(60);
        Assert.Equal(2, told.Count);
        world.Time.Scale = 1;
        Frames(29);
        Assert.Equal(2, told.Count);
        Frames(2);
        // The outer routine waits for the inner one and goes on right after it, within these two
        // frames.
        Assert.Equal(["inner ends", "outer goes on"], told[2..]);
        Frames(31);
        Assert.Equal("outer ends", told[^1]);

        IEnumerator<Wait> Inner()
        {
            told.Add("inner begins");
            yield return Wait.Game(0.5f);
            told.Add("inner ends");
        }

        IEnumerator<Wait> Outer()
        {
            told.Add("outer begins");
            yield return Wait.For(inner);
            told.Add("outer goes on");
            yield return Wait.Real(0.5f);
            told.Add("outer ends");
        }

        void Frames(int count)
        {
            for (var i = 0; i < count; i++) world.Frame(TestWorlds.Frame);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Routines_end_with_their_object_or_when_it_is_switched_off(bool destroy)
    {
        using var world = new World().Entered();
        var owner = world.AddProbe("Owner", []);
        var (steps, cleaned) = (0, false);
        owner.StartRoutine(Count());
        for (var i = 0; i < 5; i++) world.Frame(TestWorlds.Frame);
        // One step at the start and one in each of the five frames.
        Assert.Equal(6, steps);
        if (destroy) owner.Object.Destroy();
        else owner.Object.SetActive(false);
        // Switching the object on again must not revive the routine.
        owner.Object.SetActive(true);
        for (var i = 0; i < 5; i++) world.Frame(TestWorlds.Frame);
        Assert.Equal(6, steps);
        Assert.True(cleaned);

        IEnumerator<Wait> Count()
        {
            try
            {
                while (true)
                {
                    steps++;
                    yield return Wait.Frame;
                }
            }
            finally
            {
                // The loop above has no end, so this is reached only when the routine is disposed
                // of, which shows that stopped routines still clean up.
                cleaned = true;
            }
        }
    }

    [Fact]
    public void Tweens_arrive_exactly_and_die_silently_with_their_owner()
    {
        using var world = new World().Entered();
        var (moving, dying) = (world.Create("Moving"), world.Create("Dying"));
        var done = 0;
        // OutBack shoots past its goal on the way, yet the final place is compared without
        // tolerance. The two tweens add 1 and 10 to done, so a total of 1 shows that the destroyed
        // owner's callback stayed silent.
        Tween.MoveTo(moving, new Vector3(3, 0, 0), 0.25f).Ease(Ease.OutBack).OnDone(() => done++);
        Tween.MoveTo(dying, new Vector3(3, 0, 0), 0.25f).OnDone(() => done += 10);
        var seen = new List<float>();
        Tween.To(moving, 0, 1, 0.1f, seen.Add).Ease(Ease.Linear).InRealTime().PingPong();
        for (var i = 0; i < 20; i++)
        {
            if (i == 5) dying.Destroy();
            world.Frame(TestWorlds.Frame);
        }
        Assert.Equal(new Vector3(3, 0, 0), moving.Position);
        Assert.Equal(1, done);
        // One value for each frame. The way up takes 0.1 s, about six frames, so seen[5] lies near
        // the top and seen[11] near the bottom again.
        Assert.True(seen.Count == 20 && seen.Max() > 0.9f && seen.Min() < 0.2f && seen[11] < seen[5]);
    }

    [Fact]
    public void However_often_a_thing_is_punched_it_comes_back_to_its_size()
    {
        using var world = new World().Entered();
        var thing = world.Create("Thing");
        for (var i = 0; i < 60; i++)
        {
            // Each new punch starts while the last one still has the thing out of shape. If it
            // took that scale for the size to return to, the thing would not end at exactly one.
            if (i is 0 or 4 or 8) Tween.PunchScale(thing, new Vector3(0.15f), 0.5f, 2);
            world.Frame(TestWorlds.Frame);
        }
        Assert.Equal(Vector3.One, thing.LocalScale);
    }

    [Fact]
    public void Every_easing_begins_at_0_and_ends_at_1() =>
        Assert.All(Enum.GetValues<Ease>(), ease =>
        {
            Assert.Equal(0, ease.At(0), 3);
            Assert.Equal(1, ease.At(1), 3);
        });
}
