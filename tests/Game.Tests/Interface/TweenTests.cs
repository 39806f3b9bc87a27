/*
 * Checks the motions of the interface: their curves, styles, clocks, delays, end callbacks and
 * goals. Most tests add a Gauge, which records the factor it is given, to one shared box, let
 * frames go by with Pass, and read what was shown last. Others start ready-made motions with Begin
 * and compare the box itself. Factors are read directly as shares of the way, and unless a test
 * sets a duration a Gauge takes one second.
 */
namespace WindingKeep.Tests;

public sealed class TweenTests : BareInterface
{
    /// <summary>
    /// A power of two, so adding up frames brings no rounding error: 0.25 s is exactly 16 of them.
    /// </summary>
    const double Frame = 1 / 64d;

    readonly SceneObject thing;

    public TweenTests() => thing = Root.AddBox("thing", 0, 0, 100, 100);

    void Pass(double seconds)
    {
        // The cast drops a part of a frame: 0.3 s is 19.2 frames and plays as 19.
        for (var frames = (int)(seconds / Frame); frames > 0; frames--) World.Frame(Frame);
    }

    /// <summary>A motion that only notes its factor.</summary>
    sealed class Gauge : UITweener
    {
        /// <summary>
        /// Outside the range of 0 to 1, so a motion that was never shown can be told from one shown
        /// at its start.
        /// </summary>
        public float Shown { get; private set; } = -1;
        public bool HasEnded { get; private set; }

        protected override void OnUpdate(float factor, bool isFinished) => (Shown, HasEnded) = (factor, isFinished);
    }

    /// <summary>
    /// Factors beyond 1 are held at 1. EaseIn at 0.5 is 1 - sin(45°) = 0.292893, and steep squares
    /// it to 0.085786. EaseInOut at 0.25 is 0.25 - sin(90°) / 2π = 0.090845. BounceOut is BounceIn
    /// turned round: 1 - 0.30274 = 0.69726 at 0.8.
    /// </summary>
    [Theory]
    [InlineData(UITweener.Method.Linear, false, 0.25f, 0.25f)]
    [InlineData(UITweener.Method.Linear, false, 1.5f, 1)]
    [InlineData(UITweener.Method.EaseIn, false, 0.5f, 0.292893f)]
    [InlineData(UITweener.Method.EaseIn, true, 0.5f, 0.085786f)]
    [InlineData(UITweener.Method.EaseOut, false, 0.5f, 0.707107f)]
    [InlineData(UITweener.Method.EaseOut, true, 0.5f, 0.914214f)]
    [InlineData(UITweener.Method.EaseInOut, false, 0.25f, 0.090845f)]
    [InlineData(UITweener.Method.EaseInOut, true, 0.25f, 0.016506f)]
    [InlineData(UITweener.Method.EaseInOut, true, 0.75f, 0.983494f)]
    [InlineData(UITweener.Method.BounceIn, false, 0.2f, 0.30274f)]
    [InlineData(UITweener.Method.BounceIn, false, 0.5f, 0.765625f)]
    [InlineData(UITweener.Method.BounceIn, false, 0.8f, 0.939999f)]
    [InlineData(UITweener.Method.BounceIn, false, 0.95f, 0.984531f)]
    [InlineData(UITweener.Method.BounceOut, false, 0.8f, 0.69726f)]
    public void A_motion_follows_its_curve(UITweener.Method method, bool steep, float factor, float shown)
    {
        var gauge = thing.Add<Gauge>(g => (g.method, g.steeperCurves) = (method, steep));
        gauge.Sample(factor, false);
        Assert.Equal(shown, gauge.Shown, 0.00001f);
    }

    /// <summary>
    /// After 1.25 s Once is held at 1 and switched off, Loop has begun again and stands at 0.25,
    /// and PingPong is on its way back at 1 - 0.25 = 0.75. After 2.25 s PingPong goes forward
    /// again.
    /// </summary>
    [Theory]
    [InlineData(UITweener.Style.Once, 0.5, 0.5f, true)]
    [InlineData(UITweener.Style.Once, 1.25, 1, false)]
    [InlineData(UITweener.Style.Loop, 1.25, 0.25f, true)]
    [InlineData(UITweener.Style.PingPong, 1.25, 0.75f, true)]
    [InlineData(UITweener.Style.PingPong, 2.25, 0.25f, true)]
    public void A_motion_ends_begins_again_or_comes_back(UITweener.Style style, double seconds, float shown, bool goesOn)
    {
        var gauge = thing.Add<Gauge>(g => g.style = style);
        Pass(seconds + Frame);
        // The motion can be a frame ahead: a new component starts and updates in the same frame.
        Assert.Equal(shown, gauge.Shown, 0.02f);
        Assert.Equal(goesOn, gauge.Enabled);
        Assert.Equal(!goesOn, gauge.HasEnded);
    }

    [Fact]
    public void Only_what_follows_the_board_stands_still_with_it()
    {
        var (free, bound, stepped) = (thing.Add<Gauge>(), thing.Add<Gauge>(g => g.ignoreTimeScale = false), thing.Add<Gauge>(g => g.useFixedUpdate = true));
        World.Time.Scale = 0;
        Pass(0.5);
        // By default a motion ignores the time scale. The other two show 0 and not -1: they have
        // been started and placed at their beginning, but don't advance.
        Assert.Equal((0.5f, 0, 0), (MathF.Round(free.Shown, 1), bound.Shown, stepped.Shown));
        World.Time.Scale = 1;
        Pass(0.25);
        // Rounded to steps of 0.05, so a frame more or less doesn't matter.
        Assert.Equal((0.25f, 0.25f), (MathF.Round(bound.Shown * 20) / 20, MathF.Round(stepped.Shown * 20) / 20));
    }

    [Fact]
    public void A_motion_waits_before_each_play_and_goes_back_from_where_it_is()
    {
        var gauge = thing.Add<Gauge>(g => g.delay = 0.25f);
        Pass(0.25);
        // During the delay nothing is shown, not even the start value.
        Assert.Equal(-1, gauge.Shown);
        Pass(0.5);
        Assert.Equal(0.5f, gauge.Shown, 0.03f);
        gauge.PlayReverse();
        Pass(0.25);
        // A quarter of a second leads from 0.5 to 0.25, so turning round midway doesn't wait for
        // the delay again.
        Assert.Equal((0.25f, UITweener.Direction.Reverse), (MathF.Round(gauge.Shown * 20) / 20, gauge.direction));
        gauge.ResetToBeginning();
        // The beginning follows the direction: in reverse it is 1, and Finish then goes to 0.
        Assert.Equal(1, gauge.Shown);
        gauge.Finish();
        Assert.Equal((0, true, false), (gauge.Shown, gauge.HasEnded, gauge.Enabled));
    }

    [Fact]
    public void The_end_is_told_in_order_and_once_to_those_who_asked_once()
    {
        var told = new List<string>();
        var gauge = thing.Add<Gauge>(g => g.duration = 0);
        void Always() => told.Add("always");
        gauge.AddOnFinished(Always);
        gauge.AddOnFinished(() => told.Add("once"), oneShot: true);
        // The same method asked for twice is kept once, so "always" is told a single time per end.
        gauge.AddOnFinished(Always);
        gauge.AddOnFinished(() =>
        {
            told.Add(ReferenceEquals(UITweener.current, gauge) ? "itself" : "another");
            // Added while the end is being told, so it must wait for the next end and not join the
            // round in progress.
            gauge.AddOnFinished(() => told.Add("late"), oneShot: true);
            throw new InvalidOperationException("heard");
        }, oneShot: true);
        World.Log.Written += (_, _) => { };
        Pass(Frame);
        // The exception stays within the round: it is logged as one error, and current is cleared
        // all the same.
        Assert.Equal(["always", "once", "itself"], told);
        Assert.Null(UITweener.current);
        Assert.Equal(1, World.Log.Errors);
        told.Clear();
        // With duration 0 the end comes within this call, without a frame. "late" stands before
        // "always" because it was added during the last round, ahead of the callbacks kept from
        // it. Afterwards only Always is left, as one-shot callbacks go once they are called.
        gauge.PlayForward();
        Assert.Equal(["late", "always"], told);
        Assert.Single(gauge.onFinished);
    }

    public sealed class Bell : Component
    {
        public string Rung { get; private set; } = "";

        /// <summary>
        /// Called through its name as text, so renaming it compiles but breaks the test below.
        /// </summary>
        public void Ring(string what, int times) => Rung += string.Concat(Enumerable.Repeat(what, times));
    }

    [Fact]
    public void An_end_can_call_a_method_by_its_name_with_what_is_true_then()
    {
        World.Log.Written += (_, _) => { };
        var bell = thing.Add<Bell>();
        // The first argument points to the object's Name and is read only when the call is made;
        // the second is a fixed number. That is why the name given later, "dong", is the one that
        // rings.
        EventDelegate Call(string method, int times) => new(bell, method, new(bell.Object, "Name"), new(times));
        var (rings, unknown) = (Call("Ring", 2), Call("Sing", 1));
        var gauge = thing.Add<Gauge>(g => g.duration = 0);
        gauge.SetOnFinished(unknown);
        gauge.AddOnFinished(rings);
        // Same target and method as rings, so it isn't added although its number differs: the bell
        // rings twice and not five times.
        gauge.AddOnFinished(Call("Ring", 3));
        thing.Name = "dong";
        Pass(Frame);
        // The unknown method comes first in the list and costs one logged error, but doesn't keep
        // the next call from being made.
        Assert.Equal(("dongdong", 1, true, false), (bell.Rung, World.Log.Errors, rings.isValid, unknown.isValid));
        gauge.RemoveOnFinished(rings);
        Assert.Same(unknown, Assert.Single(gauge.onFinished));
    }

    [Fact]
    public void A_new_motion_takes_over_from_the_old_one_but_leaves_other_groups_alone()
    {
        // A motion of another group on the same object, which Begin must not pick up and reuse.
        var grouped = thing.Add<TweenScale>(t => (t.tweenGroup, t.Enabled) = (2, false));
        var first = TweenScale.Begin(thing, 1, new Vector3(2))!;
        first.SetOnFinished(() => { });
        Pass(0.5);
        var second = TweenScale.Begin(thing, 0.25f, new Vector3(3))!;
        Assert.NotSame(grouped, first);
        Assert.Same(first, second);
        Assert.Empty(second.onFinished);
        // Halfway from 1 to 2 the scale is about 1.5, and the new motion starts there, so nothing
        // jumps. It is the same component, with the old end callbacks removed.
        Assert.InRange(second.from.X, 1.45f, 1.55f);
        Pass(0.3);
        Assert.Equal(new Vector3(3), thing.LocalScale);
        // With duration 0 the goal is reached inside Begin, and the motion is already switched off
        // without a frame.
        TweenScale.Begin(thing, 0, Vector3.One);
        Assert.Equal((Vector3.One, false), (thing.LocalScale, first.Enabled));
    }

    [Fact]
    public void Place_angle_size_and_opacity_reach_their_goals()
    {
        var picture = thing.AddShade(0, 0, 10, 10, SkiaSharp.SKColors.Red);
        TweenPosition.Begin(thing, 0.1f, new Vector3(700, 800, 0), worldSpace: true);
        TweenRotation.Begin(thing, 0.1f, new Vector3(0, 0, 90))!.quaternionLerp = true;
        TweenRectTran.Begin(thing, 0.1f, new Vector2(300, 50));
        // The delay and the motion take 0.2 s together, so this one too has ended when 0.3 s have
        // passed. All four run side by side on one object.
        TweenAlpha.Begin(thing, 0.1f, 0.25f, delay: 0.1f);
        Pass(0.3);
        Assert.Equal(new Vector3(700, 800, 0), thing.Position);
        Assert.Equal(90, thing.LocalRotation.Z, 0.01f);
        Assert.Equal(new Vector2(300, 50), thing.Rect!.Size);
        Assert.Equal(0.25f, picture.Opacity);
    }

    /// <summary>
    /// A plain number passes through a float, which above 16,777,216 holds only even values, so
    /// 20,000,001 shows as 20,000,000; it also stops at the largest int. Money keeps the whole
    /// long.
    /// </summary>
    [Theory]
    [InlineData(5_000_000, false, 5_000_000)]
    [InlineData(20_000_001, false, 20_000_000)]
    [InlineData(3_000_000_000, false, 2_147_483_647)]
    [InlineData(3_000_000_001, true, 3_000_000_001)]
    public void A_number_runs_to_its_end(long goal, bool isMoney, long shown)
    {
        var label = thing.AddText("", 0, 0, 500, 60, Letters.Bright(40));
        var number = TweenNumber.Begin(thing, 0.5f, goal)!;
        (number.header, number.IsMoney) = ("Wave ", isMoney);
        var last = 0L;
        // Forty frames are 0.625 s, enough for the 0.5 s of the motion. The number may pause on
        // the way but must never fall back.
        for (var i = 0; i < 40; i++)
        {
            World.Frame(Frame);
            Assert.True(number.value >= last);
            last = number.value;
        }
        Assert.Equal($"Wave {shown}", label.Text);
    }

    [Fact]
    public void A_switch_plays_its_motions_both_ways()
    {
        var gauge = thing.Add<Gauge>(g => (g.duration, g.Enabled) = (0.25f, false));
        var toggle = thing.Add<Toggle>();
        thing.Add<ToggleTween>(t => t.tweeners = [gauge]);
        // One frame lets the components start before the switch is turned, and the gauge itself
        // begins disabled, so only the toggle can set it going.
        Pass(Frame);
        toggle.IsOn = true;
        Pass(0.5);
        Assert.Equal(1, gauge.Shown);
        toggle.IsOn = false;
        Pass(0.5);
        Assert.Equal(0, gauge.Shown);
    }
}
