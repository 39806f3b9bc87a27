/*
 * Tries out single widgets of the interface: spotlight, task row, time pill, cord, hanging thing
 * and event panel. Each test adds them to the bare Root, acts on them by a tap or by calling them,
 * and compares what they show or which callbacks ran. Tests about time replace World.WallClock, so
 * the time of day moves only when the test changes it, while Run still lets frames pass.
 */
using SkiaSharp;

namespace WindingKeep.Tests;

public sealed class KitTests : BareInterface
{
    static readonly Prize[] pay = [new("icons/Gem", "10")];

    /// <summary>
    /// An event panel is added to a popup, so the colour test needs one, however empty.
    /// </summary>
    sealed class SomePopup : PopupBase;

    /// <summary>
    /// Takes the distance from the top, as the Add methods do, and turns it into the canvas's Y,
    /// which grows upwards.
    /// </summary>
    void Press(float x, float top) => Finger.Tap(new Vector2(x, Canvas.FromTop(top)));

    [Fact]
    public void Only_what_the_spotlight_shows_can_be_pressed_also_when_it_shows_something_else()
    {
        var pressed = new List<string>();
        var first = Root.AddButton("First", 100, 100, 300, 150, clicked: () => pressed.Add("first"));
        var second = Root.AddButton("Second", 600, 900, 300, 150, clicked: () => pressed.Add("second"));
        // Until Show names a target, the spotlight covers everything, so even the first button
        // can't be pressed. The presses aim at the middles: 100 + 300 / 2 = 250 and 100 + 150 / 2
        // = 175 for the first, 750 and 975 for the second.
        var light = Root.AddSpotlight();
        Press(250, 175);
        Assert.Empty(pressed);
        light.Show(Spotlight.Around(first.Object));
        Press(250, 175);
        Press(750, 975);
        Assert.Equal(["first"], pressed);
        light.Show(Spotlight.Around(second.Object));
        // The light has moved on, so the first button is covered again and this press must add
        // nothing.
        Press(250, 175);
        Press(750, 975);
        Assert.Equal(["first", "second"], pressed);
    }

    [Fact]
    public void A_prize_is_claimed_once_however_often_one_presses_before_the_answer()
    {
        var row = Root.AddTaskRow(0, 0);
        var claims = 0;
        Show();
        Press(0.1);
        Press(0.1);
        Assert.Equal(1, claims);
        // The answer brings the next stage, which can be claimed at once.
        Show();
        Press(3);
        Assert.Equal(2, claims);
        // No answer has come meanwhile, so the button works again.
        Press(0);
        Assert.Equal(3, claims);

        void Show() => row.Show([], "", 1, 1, TaskState.Done, () => claims++);

        // The pause follows the click, so it is the gap before the next one. After 0.1 seconds the
        // button still ignores a press, after 3 seconds it takes one again.
        void Press(double pause)
        {
            row.Button.Button.Click();
            Run(pause);
        }
    }

    [Fact]
    public void A_task_has_the_button_that_its_state_asks_for()
    {
        var answers = new List<string>();
        var row = Root.AddTaskRow(0, 0);
        Show(TaskState.Done);
        row.Button.Button.Click();
        Show(TaskState.Running);
        row.Button.Button.Click();
        Show(TaskState.Claimed);
        row.Button.Button.Click();
        // Three clicks but two answers: a claimed task calls neither callback.
        Assert.Equal(["claim", "go"], answers);
        var besideButton = row.Bar.Object.Rect!.Width;
        // Without a second callback a running task has nowhere to go, so its button disappears and
        // the bar takes over the room, more than 200 units.
        row.Show(pay, "Task", 1, 5, TaskState.Running, () => { });
        Assert.False(row.Button.Object.Active);
        Assert.True(row.Bar.Object.Rect.Width > besideButton + 200);

        void Show(TaskState state) => row.Show(pay, "Task", 5, 5, state, () => answers.Add("claim"), () => answers.Add("go"));
    }

    /// <summary>The example text that measures the width must never be shown, not even until the next second.</summary>
    [Fact]
    public void A_clock_never_shows_another_time_when_it_is_set_again()
    {
        var now = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        World.WallClock = () => now;
        // Half a second more than five hours. Remaining time is rounded up, so after one frame the
        // pill shows 05:00:01. The wall clock stands still, so setting the pill again must give
        // the same text.
        var end = now.AddHours(5).AddSeconds(0.5);
        var pill = Root.AddTimePill("New in", end, 100, 100);
        Run(Clock.UsualFrame);
        Assert.Equal("05:00:01", pill.Time.Text);
        pill.Show("New in", end);
        Run(Clock.UsualFrame);
        Assert.Equal("05:00:01", pill.Time.Text);
    }

    [Fact]
    public void A_cord_holds_five_things_and_a_few_keep_to_the_middle()
    {
        var things = Enumerable.Range(0, 6).Select(i => Root.AddHangingThing("Gift", $"{i}", () => { })).ToArray();
        var (full, other) = (Root.AddCord(100), Root.AddCord(290));
        full.Hang(things);
        // The sixth thing is left out, without an error.
        Assert.Equal(things[..5], full.Things);
        other.Hang([things[5]]);
        Assert.Equal(Canvas.Width / 2, things[5].Object.Position.X, 50f);
        // Hanging again replaces what was there and follows the order of the array: things[4] is
        // now the first and hangs on the left.
        full.Hang([things[4], things[0], things[1]]);
        Assert.True(things[4].Object.Position.X < things[0].Object.Position.X);
        // Things in the middle hang lower, as the cord does.
        Assert.True(things[0].Object.Position.Y < things[4].Object.Position.Y);
    }

    [Fact]
    public void A_caption_stays_when_it_comes_after_a_countdown()
    {
        var now = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        World.WallClock = () => now;
        var thing = Root.AddHangingThing("Gift", "", () => { });
        foreach (var (text, ends, shown) in new (string, DateTime?, string)[] { ("", now.AddHours(5), "HourRemainsLabel"), ("Open", null, "Open"), ("", now.AddHours(9), "HourRemainsLabel") })
        {
            thing.Say(text, ends);
            Run(Clock.UsualFrame);
            // A second passes on the wall clock, so a countdown left over from the previous round
            // would write its text over "Open".
            now = now.AddSeconds(1);
            Run(Clock.UsualFrame);
            Assert.Equal(shown, thing.Caption.Text);
        }
    }

    [Theory, InlineData("8A2C7E", 0x8A2C7E), InlineData("#8A2C7E", 0x8A2C7E), InlineData("#8A2C7EFF", 0x8A2C7E), InlineData("purple",
        0x800080), InlineData("purple!", 0x4A2590), InlineData("", 0x4A2590), InlineData(null, 0x4A2590)]
    public void An_event_keeps_its_colour_when_a_new_one_cannot_be_read(string? written, int shown)
    {
        var panel = Root.CreateChild("popup").Add<SomePopup>().AddEventPanel("Patron", "Patron", "4A2590");
        // Six or eight digits with or without "#" and names of colours are understood. Anything
        // else leaves 4A2590, the colour the panel was made with.
        panel.Paint(written);
        // The cases give red, green and blue only; the upper byte makes the colour opaque.
        Assert.Equal(new SKColor(0xFF000000 | (uint)shown), panel.Colour);
    }
}
