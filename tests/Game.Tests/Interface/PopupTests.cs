/*
 * Drives popups through a running interface: each test opens dialogs, toasts or queued features,
 * sends in keys, clicks or time, and then reads the manager's list of active popups and the notes
 * its callbacks left. PressBack and Run come from the fixture, and World is the game that both act
 * on. Dialogs and toasts share that one list, so a count covers both, while the back key and Enter
 * concern only the dialogs.
 */
namespace WindingKeep.Tests;

public sealed class PopupTests : InterfaceFixture
{
    /// <summary>
    /// Read anew at each use, so no test holds on to a manager from another test's world.
    /// </summary>
    static PopupManager Popups => PopupManager.instance!;

    [Fact]
    public void The_back_key_closes_the_newest_dialog_that_may_be_refused()
    {
        var answers = new List<string>();
        var first = PopupConfirm.Create("first", () => answers.Add("yes"), () => answers.Add("no"))!;
        var middle = PopupConfirm.Create("middle", null, hasNoBtn: true)!;
        var last = PopupConfirm.Create("last", null, hasNoBtn: true)!;
        Assert.Equal([first, middle, last], Popups.activePopups);

        // Taking one out of the middle must leave the order of the rest intact: the back key then
        // finds last at the end of the list and leaves first.
        PopupConfirm.Dismiss(middle);
        PressBack();
        Assert.Equal([first], Popups.activePopups);
        // With neither a no callback nor hasNoBtn this dialog can't be refused. It blocks the key
        // rather than passing it on to first, so two presses leave all three: first, this one and
        // the toast.
        PopupConfirm.Create("only to be read", null);
        PopupMessage.Create(MessagePopupType.TEXT, "a toast does not take the key");
        PressBack();
        PressBack();
        Assert.Equal(3, Popups.activePopups.Count);

        PopupConfirm.Instance!.OnYesClick();
        PressBack();
        // The variable first was never reassigned, so its == null is an overloaded comparison that
        // is true for a destroyed popup. The toast may still be open, but it doesn't count as a
        // back stack popup.
        Assert.True(first == null && !Popups.HasBackStackPopup);
        // The back key closed first without running its no callback, so closing that way is not
        // the same as answering no.
        Assert.Empty(answers);
    }

    [Fact]
    public void The_Enter_key_agrees_to_the_dialog_on_top_but_never_to_a_price()
    {
        var answers = new List<string>();
        PopupConfirm.Create("first", () => answers.Add("agreed"));
        PopupConfirmUseVP.Create("worth it?", "Gem", 50, () => answers.Add("paid"), null);
        Run(0.5);
        World.Input.KeyDown(Key.Enter);
        Run(0.5);
        // Enter neither pays nor falls through to the free dialog below the price. Only once the
        // back key has removed the price does the same key agree to first.
        Assert.Empty(answers);
        PressBack();
        World.Input.KeyDown(Key.Enter);
        Run(0.5);
        Assert.Equal(["agreed"], answers);
        Assert.Empty(Popups.activePopups);
    }

    [Fact]
    public void The_Enter_key_takes_the_answer_that_ends_nothing()
    {
        var answers = new List<string>();
        // PreferNo turns Enter towards the no callback, so a player who presses it without reading
        // doesn't leave.
        PopupConfirm.Create("leave?", () => answers.Add("left"), () => answers.Add("stayed"))!.PreferNo();
        Run(0.5);
        World.Input.KeyDown(Key.Enter);
        Run(0.5);
        Assert.Equal(["stayed"], answers);
    }

    /// <summary>As when the server can't be reached while the player types a name.</summary>
    [Fact]
    public void A_dialog_takes_the_keys_from_the_field_below_it()
    {
        var answers = new List<string>();
        var field = GUIManager.Instance!.Object.AddInput("name", 0, 240, 600);
        field.Submitted += _ => answers.Add("written");
        // The field stays selected for the whole test. Enter reaches it under a toast, but under a
        // dialog the key goes to the dialog alone, otherwise "written" would be noted twice.
        PointerRouter.Instance.Selected = field.Object;
        PopupMessage.Create(MessagePopupType.TEXT, "a toast takes none");
        World.Input.KeyDown(Key.Enter);
        Run(0.5);
        PopupConfirm.Create("again?", () => answers.Add("agreed"));
        Run(0.5);
        World.Input.KeyDown(Key.Enter);
        Run(0.5);
        Assert.Equal(["written", "agreed"], answers);
    }

    [Fact]
    public void A_dialog_is_gone_before_its_answer_opens_the_next()
    {
        PopupConfirm? next = null;
        var first = PopupConfirm.Create("first", () =>
        {
            // The dialog must be off the back stack before its callback runs, so that closing it
            // can't touch the dialog which the callback opens.
            Assert.False(Popups.HasBackStackPopup);
            next = PopupConfirm.Create("second", null);
        });
        first!.OnYesClick();
        Run(0.1);
        Assert.True(first == null && next != null);
        Assert.Same(next, PopupConfirm.Instance);
    }

    [Theory]
    [InlineData(MessagePopupType.TEXT, 2.3)]
    [InlineData(MessagePopupType.FAST_TEXT, 1.05)]
    public void A_toast_starts_anew_with_each_text_and_goes_by_itself_even_while_the_battle_stands(MessagePopupType type, double seconds)
    {
        // Scale 0 stops the board's time, so a toast that still goes away counts unscaled time.
        World.Time.Scale = 0;
        PopupMessage.Create(MessagePopupType.ERROR, "old");
        Run(1);
        PopupMessage.Create(type, "new");
        // Counted from the second Create: a TEXT toast is still there after 2.2 s and gone by 2.45
        // s. The second that "old" had already used up must not shorten this, and the two texts
        // never make two popups.
        Run(seconds - 0.1);
        Assert.Single(Popups.activePopups);
        Run(0.25);
        Assert.Empty(Popups.activePopups);
    }

    [Fact]
    public void Features_come_one_after_another_and_what_has_no_popup_holds_up_nobody()
    {
        Popups.AddNewFeature(FeatureType.GrowthFund);
        Popups.AddNewFeature(FeatureType.ReviewApp);
        Popups.AddNewFeature(FeatureType.ReviewApp);
        // Three additions leave two entries, since a feature that is already waiting isn't queued
        // again.
        Assert.Equal(2, Popups.Queue.Count);
        // One check has to pass over the entry that opens nothing and reach the one that does;
        // otherwise the queue would stand still there.
        Popups.CheckQueuePopup();
        var open = Assert.Single(Popups.activePopups);
        open.OnCloseBtnClick(true);
        Assert.Empty(Popups.Queue);
    }

    [Fact]
    public void What_lost_the_last_battle_is_told_after_the_new_chapter()
    {
        UserInfo.Current = NewAccount.Create(1, TimeUtils.Now);
        UserInfo.Current.FindTower("Pirate")!.towerCardLevel = 1;
        World.Settings.Set("LoseHint", (int)HintType.UpgradeCard);
        Popups.AddNewFeature(FeatureType.ReviewApp);
        // NewChapter was never queued here, yet reporting it closed sets the queue going. The
        // waiting ReviewApp popup comes first, so the hint isn't there yet.
        Popups.ClosePopupInQueue(FeatureType.NewChapter);
        Assert.Null(PopupSmartHint.Instance);
        Assert.Single(Popups.activePopups).OnCloseBtnClick(true);
        Assert.NotNull(PopupSmartHint.Instance);
        // Showing the hint clears the setting, so the same loss isn't explained again later.
        Assert.Equal(0, World.Settings.GetInt("LoseHint"));
    }

    [Fact]
    public void The_back_key_leads_from_the_details_of_the_terms_to_their_question_and_then_accepts()
    {
        var terms = PopupToS.Create();
        terms.OnPolicyClick();
        PressBack();
        // Each pair is the number of open popups and the stored acceptance. The first press only
        // leaves the details, (1, 0); the second accepts the terms and closes them, (0, 1).
        Assert.Equal((1, 0), (Popups.activePopups.Count, PopupToS.GetTOSPref()));
        PressBack();
        Assert.Equal((0, 1), (Popups.activePopups.Count, PopupToS.GetTOSPref()));
    }

    [Fact]
    public void A_failed_sign_in_stays_open_while_it_is_tried_again()
    {
        var told = new List<string>();
        var popup = PopupLoginSocialFail.Create("", "", () => told.Add("again"), () => told.Add("given up"));
        popup.OnConfirmClick();
        // While the popup is open, Create hands back the same one with the new callbacks in place,
        // so the next confirm notes "once more" and not "again". Confirming leaves it open; only
        // no closes it.
        Assert.Same(popup, PopupLoginSocialFail.Create("", "", () => told.Add("once more"), () => told.Add("given up")));
        popup.OnConfirmClick();
        popup.OnNoClick();
        Assert.Equal(["again", "once more", "given up"], told);
        Assert.Empty(Popups.activePopups);
    }

    [Fact]
    public void A_message_stays_readable_above_what_opens_after_it()
    {
        PopupMessage.Create(MessagePopupType.ERROR, "Why");
        PopupConfirm.Create("What now?", null);
        // The last child is the topmost. The dialog is created later, so the message has to be
        // kept or put back behind it in the list of children.
        Assert.Same(PopupMessage.Instance!.Object, Popups.Object.Children[^1]);
    }

    [Fact]
    public void Quitting_is_offered_only_in_the_menu()
    {
        PressBack();
        Assert.Empty(Popups.activePopups);
        // The interface of this fixture stands on the Intro screen, where the back key neither
        // opens the question nor changes the screen.
        Assert.Equal(GUIManager.Intro, GUIManager.Instance!.CurrentScreen);
    }
}
