using System.Numerics;
using Tarvik.GUI;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Interface;
using WindingKeep.Interface.Kit;

namespace WindingKeep.Tests;

public sealed class ScreenTests : IDisposable
{
    sealed class TestScreen : ScreenBase, IPausedByBackKey
    {
        public List<string> Told { get; } = [];
        public bool CanPause { get; set; }
        public override void OnActive() => Told.Add("active");
        public override void OnDeactive() => Told.Add("left");
        /// <summary>
        /// A refusal leaves no trace in Told, so a missing "pause" can mean that nobody asked or
        /// that CanPause was false. A test has to set CanPause to tell the two apart.
        /// </summary>
        public bool TryPause()
        {
            if (CanPause) Told.Add("pause");
            return CanPause;
        }
    }

    readonly World world;
    readonly World.Scope scope;

    public ScreenTests()
    {
        var resources = GameContent.Load(ContentFolder.Path);
        // Added before the world is made, so that SetScreen builds these bare templates: a filling
        // Rect and the recorder, with nothing of the real screens' behaviour.
        foreach (var name in (string[])["Main", "Battle"])
            resources.Add(new Template("Screens/Screen" + name, screen =>
            {
                screen.Add<Rect>().Fill();
                screen.Add<TestScreen>();
            }));
        world = new World(resources: resources);
        scope = world.Enter();
        ConfigManager.LoadConfigs_Client();
        WindingKeepGame.Begin(world);
        Run(0.1);
    }

    public void Dispose()
    {
        scope.Dispose();
        world.Dispose();
    }

    void Run(double seconds)
    {
        // Rounds up to whole frames: Run(Clock.UsualFrame) plays exactly one, and Run(0) none.
        for (var passed = 0d; passed < seconds; passed += Clock.UsualFrame) world.Frame(Clock.UsualFrame);
    }

    void PressBack()
    {
        world.Input.KeyDown(Key.Escape);
        world.Input.KeyUp(Key.Escape);
        Run(Clock.UsualFrame);
    }

    static GUIManager Interface => GUIManager.Instance!;

    [Fact]
    public void Screens_are_kept_and_told_and_an_unknown_one_changes_nothing()
    {
        var entered = new List<string>();
        Interface.ScreenEntered += entered.Add;
        var main = (TestScreen)Interface.SetScreen(GUIManager.Main)!;
        var battle = Interface.SetScreen(GUIManager.Battle)!;
        Assert.False(main.Object.Active);
        Assert.Same(main, Interface.SetScreen(GUIManager.Main));
        Assert.Same(main, Interface.SetScreen(GUIManager.Main));
        // Setting the screen that is already current tells it "active" again without a "left"
        // before it, and LastScreen stays "Battle" rather than becoming "Main".
        Assert.Equal(["active", "left", "active", "active"], main.Told);
        Assert.Equal(["Main", "Battle", "Main", "Main"], entered);
        Assert.Equal(("Battle", "Main"), (Interface.LastScreen, Interface.CurrentScreen));
        Assert.True(Interface.topGroup.Active && !battle.Object.Active);

        world.Log.Written += (_, _) => { };
        Assert.Null(Interface.SetScreen("Nowhere"));
        Assert.True(main.Object.Active);
    }

    [Fact]
    public void The_back_key_asks_before_it_quits_and_pauses_a_battle_only_below_no_popup()
    {
        Interface.SetScreen(GUIManager.Main);
        PressBack();
        Assert.NotNull(PopupConfirm.Instance);
        // The second press closes the question instead of answering it. The third asks again, and
        // only the yes quits.
        PressBack();
        Assert.False(PopupManager.instance!.HasBackStackPopup || world.HasQuit);
        PressBack();
        PopupConfirm.Instance!.OnYesClick();
        Assert.True(world.HasQuit);

        var battle = (TestScreen)Interface.SetScreen(GUIManager.Battle)!;
        PressBack();
        battle.CanPause = true;
        // The battle would now allow a pause, but the first press goes to the popup. Only the
        // second one reaches TryPause.
        PopupConfirm.Create("", null, hasNoBtn: true);
        PressBack();
        Assert.Equal(["active"], battle.Told);
        PressBack();
        Assert.Equal(["active", "pause"], battle.Told);
    }

    [Fact]
    public void A_popup_shields_the_board_and_a_toast_does_not()
    {
        PopupMessage.Create(MessagePopupType.TEXT, "hello");
        Run(0.1);
        Assert.False(Interface.IsTouchHoverPopup(Canvas.Centre));
        PopupConfirm.Create("", null);
        Run(0.1);
        // A point far from the middle counts as covered too, so the shield reaches beyond the
        // popup's own box.
        Assert.True(Interface.IsTouchHoverPopup(new Vector2(5, 5)));
    }

    [Fact]
    public void A_text_that_is_cut_is_shown_whole_where_the_pointer_rests()
    {
        var button = PopupManager.instance!.Object.AddButton(string.Join(' ', Enumerable.Repeat("many", 40)), 100, 100, 240, 120);
        // The button spans 100 to 340 across and 100 to 220 from the top, so (220, 155) lies on
        // it. Its text has 199 characters, too many for that space.
        world.Input.PointerMove(new Vector2(220, Canvas.FromTop(155)));
        Run(1);
        Assert.Contains(world.Roots.SelectMany(AllLabels), l => l.Text == button.Text && !ReferenceEquals(l, button.Label));
        world.Input.PointerMove(new Vector2(5, 5));
        Run(0.1);
        Assert.Single(world.Roots.SelectMany(AllLabels), l => l.Text == button.Text);
    }

    static List<Label> AllLabels(SceneObject root)
    {
        var found = new List<Label>();
        root.GetAllInChildren(found);
        return found;
    }

    [Fact]
    public void Only_whole_web_addresses_are_opened()
    {
        Assert.True(WebPage.IsSafe("https://example.org/terms?a=1"));
        // "example.org" fails for want of a scheme, while "file:" and "javascript:" have one that
        // doesn't belong to a web page.
        foreach (var unsafeOne in (string?[])[null, "", "example.org", "file:///etc/passwd", "javascript:alert(1)", "--help", "/bin/sh"]) Assert.False(WebPage.IsSafe(unsafeOne));
    }
}
