/*
 * Checks how GUIManager changes screens and how the back key, popups, notch and pointer behave on
 * top of them. The constructor puts two recording screens in place of Main and Battle, so tests
 * can read from Told what a screen was told and in which order. The tests then move between
 * screens with SetScreen, press keys or let time pass, and look at the manager's state.
 */
namespace WindingKeep.Tests;

public sealed class ScreenTests : InterfaceFixture
{
    sealed class TestScreen : ScreenBase, IPausedByBackKey
    {
        public List<string> Told { get; } = [];
        public bool CanPause { get; set; }
        public override void OnActive() => Told.Add("active");
        public override void OnDeactive() => Told.Add("left");
        public bool TryPause()
        {
            // Only a pause that succeeds is noted, so "pause" in Told means that the key reached
            // the battle and was accepted.
            if (CanPause) Told.Add("pause");
            return CanPause;
        }
    }

    /// <summary>
    /// The world is built in the base constructor, so the templates must be in its resources before
    /// that. This is why they come from a static method.
    /// </summary>
    public ScreenTests() : base(new World(resources: WithTestScreens())) { }

    static Resources WithTestScreens()
    {
        var resources = GameContent.Load(ContentFolder.Path);
        // Added after the content is loaded so that these templates are the ones found under their
        // names; the casts to TestScreen in the tests depend on it.
        foreach (var name in (string[])["Main", "Battle"])
            resources.Add(new Template("Screens/Screen" + name, screen =>
            {
                screen.Add<Rect>().Fill();
                screen.Add<TestScreen>();
            }));
        return resources;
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
        // Setting the current screen again calls OnActive and ScreenEntered once more, but not
        // OnDeactive, and LastScreen stays "Battle" instead of becoming "Main".
        Assert.Same(main, Interface.SetScreen(GUIManager.Main));
        Assert.Equal(["active", "left", "active", "active"], main.Told);
        Assert.Equal(["Main", "Battle", "Main", "Main"], entered);
        Assert.Equal(("Battle", "Main"), (Interface.LastScreen, Interface.CurrentScreen));
        Assert.True(Interface.topGroup.Active && !battle.Object.Active);

        World.Log.Written += (_, _) => { };
        Assert.Null(Interface.SetScreen("Nowhere"));
        Assert.True(main.Object.Active);
    }

    [Fact]
    public void The_back_key_asks_before_it_quits_and_pauses_a_battle_only_below_no_popup()
    {
        Interface.SetScreen(GUIManager.Main);
        PressBack();
        Assert.NotNull(PopupConfirm.Instance);
        PressBack();
        Assert.False(PopupManager.instance!.HasBackStackPopup || World.HasQuit);
        // The back key alone can't quit: the second press refused the question, and this third one
        // asks it again so that yes can be tested.
        PressBack();
        PopupConfirm.Instance!.OnYesClick();
        Assert.True(World.HasQuit);

        var battle = (TestScreen)Interface.SetScreen(GUIManager.Battle)!;
        PressBack();
        battle.CanPause = true;
        // The battle could pause now, but the dialog above it takes the next press. Only the press
        // after that arrives at TryPause.
        PopupConfirm.Create("", null, hasNoBtn: true);
        PressBack();
        Assert.Equal(["active"], battle.Told);
        PressBack();
        Assert.Equal(["active", "pause"], battle.Told);
    }

    [Fact]
    public void The_bar_above_the_menu_keeps_clear_of_a_notch_also_of_one_that_came_during_a_battle()
    {
        // The notch grows and then shrinks, each time while the battle is shown, so the bar must
        // be placed afresh on return and not keep or add up earlier offsets.
        foreach (var notch in (int[])[0, 120, 60])
        {
            Interface.SetScreen(GUIManager.Battle);
            World.Screen.SafeArea = (Vector2.Zero, Canvas.Size - new Vector2(0, notch));
            Run(0.1);
            Interface.SetScreen(GUIManager.Main);
            var (min, size) = Interface.topGroup.Rect!.OnCanvas;
            Assert.Equal(Canvas.Height - notch, min.Y + size.Y, 0.1f);
        }
    }

    [Fact]
    public void A_popup_shields_the_board_and_a_toast_does_not()
    {
        PopupMessage.Create(MessagePopupType.TEXT, "hello");
        Run(0.1);
        Assert.False(Interface.IsTouchHoverPopup(Canvas.Centre));
        PopupConfirm.Create("", null);
        Run(0.1);
        // A point in the corner, far from the middle, counts as covered too: the dialog shields
        // the whole screen and not just its own box.
        Assert.True(Interface.IsTouchHoverPopup(new Vector2(5, 5)));
    }

    [Fact]
    public void A_feature_whose_popup_fails_keeps_nothing_open()
    {
        UserInfo.Current = NewAccount.Create(1, TimeUtils.Now);
        UserInfo.Current.FindTower("Pirate")!.towerCardLevel = 1;
        var failures = 0;
        World.Log.Written += (level, _) => failures += level == LogLevel.Error ? 1 : 0;
        // Takes the place of the real hint, so that opening it throws while the popups are being
        // worked through.
        World.Resources.Add(new Template("Popups/PopupSmartHint", _ => throw new InvalidOperationException("no picture")));
        World.Settings.Set("LoseHint", (int)HintType.UpgradeCard);
        var feedback = PopupFeedBack.Create();
        PopupManager.instance!.ClosePopupInQueue(FeatureType.NewChapter);
        feedback.OnCloseBtnClick(true);
        // The failure is to end in the log, not in the caller's click, and the popup just closed
        // must still be destroyed; feedback == null is true for a destroyed object.
        Assert.True(failures > 0 && feedback == null);
        Assert.Empty(PopupManager.instance!.Queue);
    }

    [Fact]
    public void A_text_that_is_cut_is_shown_whole_where_the_pointer_rests()
    {
        // Forty words make 199 characters, far too many for 240 x 120, so the button has to cut
        // them.
        var button = PopupManager.instance!.Object.AddButton(string.Join(' ', Enumerable.Repeat("many", 40)), 100, 100, 240, 120);
        World.Input.PointerMove(new Vector2(220, Canvas.FromTop(155)));
        Run(1);
        // The button's own label holds the full text as well, so it is left out by reference; what
        // remains must be the label opened by the resting pointer.
        Assert.Contains(World.Roots.SelectMany(static root => root.GetAllInChildren<Label>()), l => l.Text == button.Text && !ReferenceEquals(l, button.Label));
        World.Input.PointerMove(new Vector2(5, 5));
        Run(0.1);
        Assert.Single(World.Roots.SelectMany(static root => root.GetAllInChildren<Label>()), l => l.Text == button.Text);
    }

    [Fact]
    public void Only_whole_web_addresses_are_opened()
    {
        Assert.True(WebPage.IsSafe("https://example.org/terms?a=1"));
        // An address without a scheme, other schemes, and texts that read like an option or a path
        // are refused just like null and empty.
        foreach (var unsafeOne in (string?[])[null, "", "example.org", "file:///etc/passwd", "javascript:alert(1)", "--help", "/bin/sh"]) Assert.False(WebPage.IsSafe(unsafeOne));
    }
}
