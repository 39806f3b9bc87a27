/*
 * Puts small interface components on one box and checks how each reacts to a value, a press or
 * passing time. The constructor makes that box, 400 by 100, and xUnit builds a new instance for
 * each case, so nothing added to it carries over. A test adds the component with its
 * collaborators, sets its fields in the callback of Add, changes something and reads positions,
 * colours, sizes or active flags. Where a component works over time, Run has to come between the
 * change and the assertion; the others are read straight after the assignment.
 */
using SkiaSharp;

namespace WindingKeep.Tests;

public sealed class WidgetTests : BareInterface
{
    readonly SceneObject thing;

    public WidgetTests() => thing = Root.AddBox("thing", 0, 0, 400, 100);

    [Fact]
    public void A_button_tells_only_changes_and_invites_while_it_can_be_pressed()
    {
        // Collects the events in order. A "?" gets in if an event is raised before the button has
        // its new state, so the comparison below also checks that the button changes first.
        var told = "";
        var button = thing.Add<Button>();
        var pulse = thing.Add<AttentionPulse>();
        var control = thing.Add<ButtonInteractController>(c => c.toggleTweenWhenInteractOff = [pulse]);
        control.onBtnInteractOn += () => told += button.Interactable ? "?" : "on ";
        control.onBtnInteractOff += () => told += button.Interactable ? "off " : "?";
        // The first true and the two repeated values change nothing and must stay silent, so five
        // calls leave just "off on ".
        foreach (var can in (bool[])[true, false, false, true, true]) control.SetInteractable(can);
        Assert.Equal(("off on ", true), (told, pulse.Enabled));
        Run(0.5);
        Assert.True(thing.LocalScale.X > 1.01f);
        // Here the property is set instead of calling the method. The pulse must stop as well and
        // put the scale back to exactly 1, not leave it where the animation was.
        control.interactable = false;
        Run(0.1);
        Assert.Equal((1, false), (thing.LocalScale.X, button.Interactable));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void A_red_dot_goes_once_its_button_was_looked_at(int kept, bool shown)
    {
        // With 0 the key stays unwritten, which covers a button that nobody has looked at. A
        // stored 1 hides the dot, and a stored 2 shows it again.
        if (kept != 0) World.Settings.Set("seen", kept);
        var dot = thing.AddAlert(380, 20);
        Assert.False(dot.alert.Active);
        dot.ShowAlert("seen");
        Assert.Equal(shown, dot.alert.Active);
        dot.HideAlert("seen");
        // Asking for the same key again shows nothing, so HideAlert has to remember the look and
        // not just switch the dot off.
        dot.ShowAlert("seen");
        Assert.False(dot.alert.Active);
    }

    [Theory]
    [InlineData(false, 0.999f, 100)]
    [InlineData(false, 1, 200)]
    [InlineData(true, 0.25f, 125)]
    public void A_filling_changes_its_colour(bool between, float value, byte red)
    {
        var slider = thing.Add<Slider>();
        var fill = thing.AddShade(0, 0, 400, 100, SKColors.Black);
        thing.Add<ColorSlider>(c => (c.sliderFill, c.lerpColor, c.colorLoading, c.colorFull) = (fill, between, new SKColor(100, 0, 0), new SKColor(200, 0, 0)));
        // The fill was made black, so a red of 100 shows that the component colours it on being
        // added, before the slider moves.
        Assert.Equal(100, fill.Colour.Red);
        slider.Value = value;
        // Without blending, 0.999 still gives the loading colour and only 1 gives the full one.
        // With blending, 0.25 gives 100 + 0.25 * (200 - 100) = 125.
        Assert.Equal(red, fill.Colour.Red);
    }

    [Theory]
    [InlineData(SliderDirection.LeftToRight, 0.25f, 0, 0, 300, 0)]
    [InlineData(SliderDirection.RightToLeft, 0.25f, 300, 0, 0, 0)]
    [InlineData(SliderDirection.BottomToTop, 0.25f, 0, 0, 0, 75)]
    [InlineData(SliderDirection.TopToBottom, 0.25f, 0, 75, 0, 0)]
    [InlineData(SliderDirection.LeftToRight, 1.5f, 0, 0, 0, 0)]
    public void A_mask_shows_a_share_of_what_stands_in_it(SliderDirection direction, float value, float left, float bottom, float right, float top)
    {
        var mask = thing.Add<Mask>();
        var slider = thing.Add<TarvikSliderByRectMask>(s => (s.rectMask, s.direction, s.value) = (mask, direction, value));
        // The padding is the hidden part, in the order left, bottom, right, top. At 0.25 it is
        // 0.75 * 400 = 300 across or 0.75 * 100 = 75 upwards, on the side that the direction fills
        // last.
        Assert.Equal(new Vector4(left, bottom, right, top), mask.Padding);
        thing.Rect!.SetSize(800, 200);
        // Nobody sets the value again here: the padding must follow the new size by itself, and
        // twice the size means twice the padding.
        Assert.Equal(2 * new Vector4(left, bottom, right, top), mask.Padding);
        // A value of 1.5 is cut to 1, which is why its padding is zero and not negative.
        Assert.Equal(Math.Min(value, 1), slider.value);
    }

    [Theory]
    [InlineData(0, true, 1)]
    [InlineData(0.3f, true, 1)]
    [InlineData(0.3f, false, 0)]
    public void A_frame_follows_the_switch_that_stays_on(float delay, bool staysOn, int moves)
    {
        var frame = Root.AddBox("frame", 0, 500, 400, 100);
        var start = frame.Position;
        var toggle = thing.Add<Toggle>();
        thing.Add<ToggleFollow>(f => (f.follower, f.delay) = (frame, delay));
        Run(0.05);
        toggle.IsOn = true;
        Run(0.1);
        // Only 0.1 seconds have passed. With a delay of 0.3 the move is still pending, and
        // switching off now must cancel it; otherwise the frame would jump during the next 0.6
        // seconds.
        toggle.IsOn = staysOn;
        Run(0.6);
        Assert.Equal(moves > 0 ? thing.Position : start, frame.Position);
    }

    [Fact]
    public void Others_are_shown_with_a_thing_or_instead_of_it()
    {
        SceneObject with = Root.AddBox("with", 0, 0, 1, 1), without = Root.AddBox("without", 0, 0, 1, 1), after = Root.AddBox("after", 0, 0, 1, 1);
        thing.Add<ObjectStateSync>(s => s.targets = [with]);
        thing.Add<ObjectStateSync>(s => (s.targets, s.OppositeState) = ([without], true));
        // This variant acts when the thing is enabled and not when it is disabled. So "after" is
        // hidden at the start and stays hidden at the end, while "without" comes back.
        thing.Add<ObjectStateSyncEnableOnly>(s => (s.targets, s.OppositeState) = ([after], true));
        thing.Add<AutoHideObj>();
        Assert.Equal((true, false, false), (with.Active, without.Active, after.Active));
        Run(0.05);
        // The press lands away from the box, which makes AutoHideObj hide it. The two full syncs
        // must then turn their targets round.
        World.Input.PointerDown(new Vector2(1000, 1000));
        Run(0.05);
        Assert.Equal((false, false, true, false), (thing.Active, with.Active, without.Active, after.Active));
    }

    [Theory]
    [InlineData("A much longer text", 0)]
    [InlineData("A much longer text", 0.1f)]
    public void Texts_side_by_side_have_one_size_that_never_grows_again(string longest, float delay)
    {
        Label[] texts = [.. new[] { "Short", longest, "Hidden text that is far too long" }.Select((t, i) => thing.AddText(t, i * 300, 0, 260, 60, Letters.Bright(40)))];
        // The hidden text is the longest one. It must not count, or the visible texts would shrink
        // for something that nobody sees.
        texts[2].Object.SetActive(false);
        thing.Add<SyncTextSize>(s => (s.texts, s.timeDelaySync, s.cycleResizeOnUpdate) = (texts, delay, 0.2f));
        Run(0.05);
        // After 0.05 seconds a delay of 0.1 hasn't run out, so the size is still 40. Without a
        // delay it has already changed.
        Assert.Equal(delay > 0, texts[0].Layout.Size == 40);
        Run(0.3);
        var shared = texts[0].Layout.Size;
        Assert.Equal((shared, true), (texts[1].Layout.Size, shared is > 31 and < 40));
        texts[1].Text = "Short";
        // Longer than the cycle of 0.2 seconds, so the sizes are looked at again. The short text
        // would now fit at 40, but the shared size must stay.
        Run(0.3);
        Assert.Equal(shared, texts[1].Layout.Size);
    }

    [Fact]
    public void A_sign_stays_above_what_moves_on_the_board()
    {
        var enemy = World.Create("enemy");
        enemy.Position = new Vector3(2, 0, 3);
        var sign = thing.Add<UIFollowTarget>();
        sign.SetTarget(enemy, new Vector3(0, 1, 0));
        // No frame has run yet: SetTarget itself has to place the sign, at the target's position
        // plus the offset, (2, 0, 3) + (0, 1, 0).
        Assert.Equal(World.Camera.WorldToCanvasPosition(new Vector3(2, 1, 3)), new Vector2(thing.Position.X, thing.Position.Y));
        enemy.Position = new Vector3(4, 0, 5);
        Run(Clock.UsualFrame);
        var last = World.Camera.WorldToCanvasPosition(new Vector3(4, 1, 5));
        Assert.Equal(last, new Vector2(thing.Position.X, thing.Position.Y));
        enemy.Destroy();
        Run(Clock.UsualFrame);
        // Once its target is destroyed, the sign stays at the last place instead of failing or
        // jumping.
        Assert.Equal(last, new Vector2(thing.Position.X, thing.Position.Y));
    }

    [Fact]
    public void A_picture_copies_another_when_it_comes()
    {
        Image first = thing.AddIcon("Gold", 0, 0, 50), second = thing.AddIcon("Gem", 0, 0, 50);
        // Switched off first, so that the component meets its enabling with the target already
        // set.
        second.Object.SetActive(false);
        second.Object.Add<SyncImageWhenEnable>(s => s.target = first);
        second.Object.SetActive(true);
        Assert.Equal("icons/Gold", second.PictureName);
    }

    [Fact]
    public void A_figure_goes_over_to_another_clip_and_returns_to_it()
    {
        var shown = new List<string?>();
        thing.Add<Figure>().SetPicture("towers/Magic");
        // States are names for clips, while transitions are keyed by the clips themselves: from
        // "idle" or "skill" to "attack2" the figure passes through "attack".
        var handler = thing.Add<SkeletonAnimationHandler>();
        (handler.statesAndAnimations["rest"], handler.statesAndAnimations["work"]) = ("idle", "attack2");
        (handler.transitions[("idle", "attack2")], handler.transitions[("skill", "attack2")]) = ("attack", "attack");
        handler.AddNewAnimation("rest");
        Watch();
        handler.PlayAnimForState("work");
        Watch();
        // A one-shot names a clip, not a state. When it ends, the figure returns to the clip of
        // the current state, through the transition from "skill".
        handler.PlayOneShort("skill");
        Watch();
        // An unknown state must leave the running clip alone, so this last Watch adds nothing to
        // the list.
        handler.PlayAnimForState("nothing");
        Watch();
        Assert.Equal(["idle", "attack", "attack2", "skill", "attack", "attack2"], shown);

        // Looks before it lets a frame pass, so a clip that starts at once is seen even if it is
        // short. A clip is added only when it differs from the last one, so a looping clip counts
        // once.
        void Watch()
        {
            for (var frame = 0; frame < 240; frame++)
            {
                if (shown.LastOrDefault() != handler.CurrentAnimation) shown.Add(handler.CurrentAnimation);
                Run(Clock.UsualFrame);
            }
        }
    }
}
