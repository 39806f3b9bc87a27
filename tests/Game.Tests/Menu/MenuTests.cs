/*
 * Plays the menu as a player would: elements are found by name, tapped, and given time to react.
 * The constructor loads the game and runs it until the main screen stands, which the tests take
 * for granted. Many tests then write straight into the live account. The screen doesn't notice
 * this by itself, so they follow with NetworkDataSync.SyncAll, SetScreen or the opening of a
 * popup, which read the account again. Errors in the log count as failures where a test walks
 * through a whole battle.
 */
namespace WindingKeep.Tests;

/// <summary>The main screen and what it opens, played by pressing what can be seen.</summary>
public sealed class MenuTests : InterfaceFixture
{
    public MenuTests()
    {
        // Blocks until loading has finished, since a constructor can't await. The three seconds
        // after it bring up the main screen.
        WindingKeepGame.Load(World).Wait();
        Run(3);
    }

    static string Screen => GUIManager.Instance!.CurrentScreen;
    /// <summary>
    /// Asks the client at each use instead of keeping a reference, so the tests see the account
    /// that the game is using at that moment.
    /// </summary>
    static UserInfo Player => GameClient.Instance!.UInfo;

    /// <summary>
    /// The wait is part of the test: it lets popups and scrolling settle. Pass a shorter one to
    /// catch something while it still moves, and a longer one for a change of screen.
    /// </summary>
    void Tap(string element, double wait = 0.6)
    {
        Finger.Tap(element);
        Run(wait);
    }

    /// <summary>
    /// Leaves a running battle. Each button appears only after the one before it, so the order and
    /// the longer waits matter. It ends on the main screen.
    /// </summary>
    void GiveUp()
    {
        Tap("Pause");
        Tap("Quit", wait: 2);
        Tap("Continue", wait: 2);
        Tap("NextBattle");
    }

    [Fact]
    public void The_title_leads_to_the_main_screen_and_that_into_a_battle_and_back()
    {
        Assert.Equal(GUIManager.Main, Screen);
        var stamina = Player.gamer!.TheLuc!.Val;
        // Pressed twice with no time between. The second press must not start another battle or
        // take stamina again, as the sum below shows.
        Finger.Tap("Play");
        Tap("Play", wait: 4);
        Assert.Equal((GUIManager.Battle, stamina - ConfigManager.GetTheLucPlayCost()), (Screen, Player.gamer.TheLuc.Val));
        GiveUp();
        Assert.Equal((GUIManager.Main, 0), (Screen, Player.currentChapter));
        Assert.Equal(0, World.Log.Errors);
    }

    /// <summary>
    /// The chapter is an index from 0 and is included: from a new account with one entry, 3 adds
    /// the entries 1, 2 and 3. Entries that exist are left as they are.
    /// </summary>
    static void ReachChapter(int chapter)
    {
        while (Player.chapterDatas!.Count <= chapter) Player.chapterDatas.Add(new() { chapterID = Player.chapterDatas.Count, numPlays = 9 });
    }

    /// <summary>Prizes wait behind two buttons and, for some time, in a chest. New players see a red dot on only one of them.</summary>
    [Fact]
    public void Newcomers_are_called_by_one_thing_at_a_time()
    {
        // All quests are finished and a prize of the first days is reached, so both buttons have a
        // reason to call from the start. What follows decides who may.
        foreach (var quest in Player.listNhiemVu!) quest.Luot = 9999;
        Player.gamer!.loginAchievementData = new() { RegisterTime = TimeUtils.Now, dayLogin = 1, missionProgress = 99 };
        var first = Player.chapterDatas![0];
        Assert.Equal("", Calling());
        // Before the first battle nothing calls. One play is enough for the quests.
        first.numPlays = 1;
        Assert.Equal("Quests", Calling());
        // The first chest can now be opened, and it takes the dot from the quests. Once it is
        // taken, the quests get it back.
        first.hardModeDatas[0].highestWave = 3;
        Assert.Equal("Chest1-1", Calling());
        first.hardModeDatas[0].isTake[0] = true;
        Assert.Equal("Quests", Calling());
        ReachChapter(3);
        // The chapters share one list, in which the first chest is taken and the others aren't
        // reached. So no chest calls, and the two buttons may now do so together.
        foreach (var chapter in Player.chapterDatas) chapter.hardModeDatas = first.hardModeDatas;
        Assert.Equal("LoginCalendar Quests", Calling());

        // Brings the screen up to date and names what has a visible red dot. The chests are loaded
        // again separately, and a chest gets a fixed name in place of its object's. Sorting keeps
        // the result independent of the order on the screen.
        string Calling()
        {
            NetworkDataSync.SyncAll();
            ScreenMain.instance!.grpChapter.Object.GetInChildren<NormalChestGroup>()!.LoadChestGroup();
            return string.Join(' ', ScreenMain.instance!.grpChapter.Object.GetAllInChildren<ButtonAlert>()
                .Where(static dot => dot.alert.ActiveInHierarchy && dot.alert.Get<Image>()!.PictureName == "icons/RedDot")
                .Select(static dot => dot.Object.Get<RewardChestButton>() is null ? dot.Object.Name : "Chest1-1").Order());
        }
    }

    /// <summary>
    /// A negative way drags to the left, to the next place. The end lies 20 higher than the start,
    /// so a slightly slanted swipe must count too.
    /// </summary>
    void Swipe(float way)
    {
        Finger.Drag(new Vector2(540, 500), new Vector2(540 + way, 520));
        Run(0.6);
    }

    [Fact]
    public void A_swipe_leads_to_the_next_place_and_the_back_key_home()
    {
        var menu = ScreenMain.instance!;
        Swipe(-600);
        Assert.Equal((ScreenMain.Modes, true), (menu.mainScroll.CurrentPanel, menu.IsShowingEventPanel()));
        Swipe(-600);
        Swipe(-600);
        Assert.Equal(ScreenMain.Talents, menu.mainScroll.CurrentPanel);
        // Away from home, the back key only leads there and opens nothing. Pressed again at home,
        // it asks whether to quit.
        PressBack();
        Run(0.6);
        Assert.True(menu.IsShowingChapterPanel());
        Assert.Empty(PopupManager.instance!.activePopups);
        PressBack();
        Assert.NotNull(PopupConfirm.Instance);
    }

    [Fact]
    public void No_button_of_the_top_bar_reaches_under_another()
    {
        var buttons = World.Find<TopGroup>()!.Object.GetAllInChildren<Button>();
        // A button inside another button overlaps it by design, so only the outer ones are
        // compared. Sorted from left to right, it is enough to check neighbours: six places make
        // five pairs.
        var places = buttons.Where(static button => button.Object.ActiveInHierarchy && button.Object.Parent!.Get<Button>() is null)
            .Select(static button => button.Object.Rect!.OnCanvas).OrderBy(static place => place.Min.X).ToList();
        Assert.Equal(6, places.Count);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.First.Min.X + pair.First.Size.X <= pair.Second.Min.X));
    }

    /// <summary>A swipe shows a locked place. Its tab doesn't lead there, but says what opens it.</summary>
    [Fact]
    public void A_place_opens_with_progress()
    {
        var menu = ScreenMain.instance!;
        Tap("Talent");
        // The press leaves the player on the chapter, and the talents aren't even active.
        Assert.Equal((true, false), (menu.IsShowingChapterPanel(), menu.grpTalent.Object.ActiveInHierarchy));
        Assert.Equal(Localization.Format("TalentLocked", 1), PopupMessage.Instance!.Object.GetInChildren<Label>()!.Text);
        Player.OpenChapter(1);
        // Both are needed here: the next chapter is opened and also played once.
        Player.chapterDatas![1].numPlays = 1;
        // The starting panel works once: the main screen goes there and sets it back to -1, so a
        // later visit isn't led to the cards again.
        Player.startingPanel = ScreenMain.Cards;
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Assert.Equal((true, -1), (menu.IsShowingCardPanel(), Player.startingPanel));
        Tap("Talent");
        Assert.Equal((true, true), (menu.IsShowingTalentPanel(), menu.grpTalent.Object.ActiveInHierarchy));
    }

    /// <summary>Seven buttons need two cords. The second one opens on demand, and the island makes room for it.</summary>
    [Fact]
    public void Features_stand_around_the_chapter_and_locked_ones_say_what_opens_them()
    {
        var pressed = new List<string>();
        // Makes a button that notes its own name when pressed. Only "Quests" carries a dot, so a
        // dot found later can be traced to it.
        HomeButton Feature(string icon) => new(icon, icon, () => pressed.Add(icon)) { HasAlert = icon == "Quests" };
        var home = ScreenMain.instance!.grpChapter;
        home.ShowButtons([.. new[] { "Offers", "Egg", "Patron", "Workshop", "Gift", "Quests", "Key" }.Select(Feature)],
            [Feature("Hat") with { Opens = EventModeType.Premium }], []);
        Run(1);
        Tap("Hat");
        Assert.Equal(Localization.Format("PremiumLocked", 1), PopupMessage.Instance!.Object.GetInChildren<Label>()!.Text);
        // When the message has gone, the main screen looks again at what there is.
        Run(5);
        // That refresh builds the buttons from the account, so the ones given by the test are gone
        // and have to be given again.
        Assert.Null(Finger.Find("Hat"));
        home.ShowButtons([.. new[] { "Offers", "Egg", "Patron", "Workshop", "Gift", "Quests", "Key" }.Select(Feature)], [], []);
        Run(1);
        // "Quests" is the sixth button and hangs on the closed second cord. Its dot must still be
        // announced, so a red dot is found though the button isn't.
        Assert.Null(Finger.Find("Quests"));
        Assert.NotNull(Finger.Find("icons/RedDot"));
        Tap("MoreButtons");
        Tap("Quests");
        Tap("Offers");
        Assert.Equal(["Quests", "Offers"], pressed);
        // A single button needs no second cord, so the opener goes away and the open state is
        // reset with it.
        home.ShowButtons([Feature("Egg")], [], []);
        Assert.Equal((null, false), (Finger.Find("MoreButtons"), home.grpButtons.IsOpen));
    }

    /// <summary>At most two cords are shown: the third takes the place of the second.</summary>
    [Fact]
    public void However_much_is_on_nothing_hangs_before_the_chapter()
    {
        var home = ScreenMain.instance!.grpChapter;
        home.ShowButtons([.. Enumerable.Range(0, 13).Select(static number => new HomeButton("Gift", "", static () => { }) { Id = $"Event{number}" })], [], []);
        // The buttons 0, 5 and 10 each stand for one cord. Pressing goes from the first alone to
        // first and second, to first and third, and back to the first alone.
        foreach (var shown in (int[][])[[0], [0, 5], [0, 10], [0]])
        {
            Run(1);
            Assert.Equal(shown, ((int[])[0, 5, 10]).Where(number => Finger.Find($"Event{number}") is not null));
            // The lower cord, whether second or third, must begin less than 250 below the first.
            // Hung under the second, the third would fail here.
            Assert.True(shown.Length == 1 || Finger.PlaceOf($"Event{shown[1]}").Y > Finger.PlaceOf("Event0").Y - 250);
            Tap("MoreButtons");
        }
    }

    /// <summary>If the missing gold can be bought, the player is asked. Yes closes all popups and opens the shop.</summary>
    [Theory]
    [InlineData("NotEnoughGold", false, 100, 99)]
    [InlineData("NeedGoldsWantToBuy", true, 100, 99)]
    [InlineData(null, true, 100, 100)]
    public void Too_little_money_leads_to_the_shop(string? said, bool mayBuy, long price, long owned)
    {
        Player.gamer!.currentGolds = owned;
        // Opened beforehand so that the end of the test can tell whether Yes closes other popups
        // as well.
        PopupSetting.Create();
        Assert.Equal(said is null, GameClient.Instance!.VerifyEnoughGold(price, mayBuy));
        Run(0.6);
        // An offer to buy comes as a question and a plain refusal as a message, so whichever is
        // there is read.
        var spoken = (PopupBase?)PopupConfirm.Instance ?? PopupMessage.Instance;
        Assert.Equal(said is null, spoken is null);
        // With enough gold nothing is said and there is nothing to press. A refusal without an
        // offer ends below in the same way, as it has no "Yes".
        if (said is null) return;
        Assert.Contains(Localization.Get(said), Finger.Read(spoken!.Object));
        if (!mayBuy) return;
        Tap("Yes");
        Assert.Equal((true, null), (ScreenMain.instance!.IsShowingShopPanel(), PopupSetting.Instance));
    }

    /// <summary>There is no address for reports yet, so the game copies the report instead.</summary>
    [Fact]
    public void A_complaint_is_copied_where_it_cannot_be_sent()
    {
        PopupSetting.Create();
        Run(0.6);
        Tap("ReportBug");
        // The space after the number matters: without it, a longer ID that begins with the same
        // digits would match too.
        Assert.Contains($"UserID: {Player.GID} ", World.Current.Input.Clipboard.Text, StringComparison.Ordinal);
        Assert.Contains(Localization.Get("ReportCopied"), Finger.Read(PopupConfirm.Instance!.Object));
    }

    [Fact]
    public void What_was_looked_at_is_remembered_for_each_player()
    {
        var client = GameClient.Instance!;
        client.OnOpenShopEvent("E1");
        // An offer with the same ID is counted apart from a shop event, so the kind has to be part
        // of what is remembered.
        Assert.Equal((true, false, false), (client.IsOpenedShopEvent("E1"), client.IsOpenedShopEvent("E2"), client.IsOpenedManualOffer("E1")));
        // Another ID stands for another player on the same device, with the same settings.
        Player.GID++;
        Assert.False(client.IsOpenedShopEvent("E1"));
    }

    /// <summary>The bar appears above a popup that asks for shards, and shows the shards first.</summary>
    [Fact]
    public void The_bar_shows_what_is_paid_with()
    {
        var bar = World.Find<TopGroup>()!;
        PopupSetting.Create().BarAbove = BarState.Shard;
        Run(0.3);
        // While the popup is open the bar is drawn at 22 instead of its usual 10, which lifts it
        // above the popup. Closing the popup must restore both the order and the counters.
        Assert.Equal((BarState.Shard, 22), (bar.StateTopGrp, bar.Object.Get<InterfaceRoot>()!.Order));
        PressBack();
        Run(0.3);
        Assert.Equal((BarState.Normal, 10), (bar.StateTopGrp, bar.Object.Get<InterfaceRoot>()!.Order));
        Tap("GemCounter");
        Assert.True(ScreenMain.instance!.IsShowingShopPanel());
    }

    [Fact]
    public void The_bar_counts_in_the_language_that_was_just_chosen()
    {
        // Looks the label up at each call, so it reads what is shown after the screen was changed.
        string Gold() => GUIManager.Instance!.topGroup.Get<TopGroup>()!.CounterOf(RewardChung.GOLD)!.Object.GetInChildren<Label>()!.Text;
        Player.gamer!.currentGolds = 12_400;
        NetworkDataSync.SyncAll();
        Run(0.6);
        Assert.Equal("12.4K", Gold());
        ConfigManager.SetLanguage("Vietnamese");
        ConfigManager.LoadTexts();
        // Leaving for the title and coming back makes the bar write its numbers again. The amount
        // hasn't changed, so only the decimal sign tells the languages apart.
        GUIManager.Instance!.SetScreen(GUIManager.Intro);
        GUIManager.Instance.SetScreen(GUIManager.Main);
        Run(0.6);
        Assert.Equal("12,4K", Gold());
    }

    [Fact]
    public void A_guide_leads_to_the_place_that_it_speaks_of()
    {
        PopupSmartHint.Creat(HintType.UpgradeCard, null);
        Run(2);
        Tap("FollowHint");
        Assert.Equal((true, null), (ScreenMain.instance!.IsShowingCardPanel(), PopupSmartHint.Instance));
    }

    /// <summary>The battle has left a hint. The menu shows it once, and it leads to where it helps.</summary>
    [Fact]
    public void A_defeat_is_followed_by_a_hint_in_the_menu()
    {
        // Gives the player a tower to change to. Advice to change the deck is dropped for a player
        // who has only the first five.
        Player.FindTower("Pirate")!.towerCardLevel = 1;
        World.Settings.Set("LoseHint", (int)HintType.ChangeDeck);
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Run(2);
        Tap("FollowHint");
        Assert.True(ScreenMain.instance!.IsShowingCardPanel() && PopupChonDoiHinh.Instance is not null);
        // On the second visit the hint must be gone, so showing it also has to clear the stored
        // value.
        GUIManager.Instance.SetScreen(GUIManager.Main);
        Run(2);
        Assert.Null(PopupSmartHint.Instance);
    }

    /// <summary>The towers' experience is shown in passing, and the hint doesn't block the button.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public void Nothing_stands_between_a_defeat_and_the_next_battle(double after)
    {
        Player.FindTower("Pirate")!.towerCardLevel = 1;
        // Keeps the popup for a new chapter out of the way, as it could come between and upset the
        // times.
        PopupNewChapter.MarkAsSeen(Player);
        var popups = PopupManager.instance!;
        popups.SetNewPlusMaster(new GeneralReward { ["MasteryExp_Crossbow"] = 20 });
        popups.AddNewFeature(FeatureType.PlusMastery);
        World.Settings.Set("LoseHint", (int)HintType.UpgradeCard);
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Run(after);
        // The two follow each other: after 2 seconds the experience is shown, after 8 it has gone
        // and the hint is there.
        Assert.Equal((after == 2, after == 8), (PopupPlusMasteryExp.Instance is not null, PopupSmartHint.Instance is not null));
        Tap("Play", wait: 6);
        // The press must get through in both states and take the open popups away with it. Short
        // messages may remain, since they block nothing.
        Assert.Equal((GUIManager.Battle, 0), (Screen, popups.activePopups.Count(static popup => popup is not PopupMessage)));
    }

    /// <summary>A passing notice would cover the list of hard levels, which opens by itself.</summary>
    [Theory]
    [InlineData("Continue")]
    [InlineData("Ground")]
    public void After_a_hard_level_the_towers_gains_have_their_own_page_and_the_news_follow(string pressed)
    {
        var popups = PopupManager.instance!;
        popups.SetNewPlusMaster(new GeneralReward { ["MasteryExp_Crossbow"] = 20 });
        popups.AddNewFeature(FeatureType.PlusMastery);
        World.Settings.Set("LoseHint", (int)HintType.UpgradeCard);
        // Tells the main screen that the player comes from a hard level, which makes it open the
        // list of hard levels.
        Player.currentHardMode = 1;
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Run(4);
        Assert.NotNull(PopupSelectHardMode.Instance);
        // The button and the ground behind it must both lead on, so each is a case.
        Tap(pressed);
        // The passing notice is not used here. The hint reads 0, so it is no longer kept for a
        // later visit.
        Assert.Equal((null, 0), (PopupPlusMasteryExp.Instance, World.Settings.GetInt("LoseHint")));
    }

    [Fact]
    public void A_talent_stays_open_when_it_was_pressed_twice_and_closes_with_a_later_press()
    {
        ReachChapter(3);
        // The chapters were written past the screen, so it has to check the lock again before it
        // can go to the talents.
        ScreenMain.instance!.CheckUnlockTalent();
        ScreenMain.instance.GoTo(ScreenMain.Talents);
        Run(1);
        // A tenth of a second is short enough for the second tap to count as part of the first.
        // The third comes a second later and closes the window.
        Tap("ATK", wait: 0.1);
        Tap("ATK", wait: 1);
        Assert.NotNull(Finger.Find("UpgradeTalent"));
        Tap("ATK");
        Assert.Null(Finger.Find("UpgradeTalent"));
    }

    /// <summary>The game doesn't advise talents that the player can't pay, nor another deck if the player has only its five towers.</summary>
    [Theory]
    [InlineData(0, 3, HintType.UpgradeTalent, true, HintType.ChangeDeck)]
    [InlineData(0, 9, HintType.UpgradeTalent, false, HintType.None)]
    [InlineData(0, 9, HintType.HintShard, false, HintType.HintShard)]
    [InlineData(100_000, 0, HintType.ChangeDeck, false, HintType.UpgradeCard)]
    [InlineData(100_000, 0, HintType.UpgradeTalent, true, HintType.UpgradeCard)]
    [InlineData(100_000, 9, HintType.UpgradeTalent, true, HintType.UpgradeTalent)]
    public void Advice_after_a_defeat_can_be_followed_at_once(int gold, int chapter, HintType planned, bool hasSpareTower, HintType expected)
    {
        Player.gamer!.currentGolds = gold;
        ReachChapter(chapter);
        if (hasSpareTower) Player.listTower!.Add(new TowerData { codeName = "Slow", towerCardLevel = 1 });
        // Enough cards for an upgrade, so that gold alone decides whether towers can be improved.
        foreach (var card in Player.listTower!.Where(static card => card.towerCardLevel > 0)) card.currentTowerCards = 99;
        // With no gold, neither talents nor cards can be paid, which leaves another deck or
        // nothing. With gold but only chapter 0, talents are still locked and the cards step in. A
        // hint about shards passes unchanged.
        Assert.Equal(expected, LossAdvice.Of(planned));
    }

    [Fact]
    public void Whoever_is_out_of_breath_is_offered_more()
    {
        var stamina = Player.gamer!.TheLuc!;
        // One short of the price, so that a single point more at the end is just enough.
        stamina.Val = ConfigManager.GetTheLucPlayCost() - 1;
        Player.gamer.currentGems = 0;
        Tap("Play", wait: 4);
        Assert.Equal(GUIManager.Main, Screen);
        // Without gems the purchase can't go through: its popup closes and a question takes its
        // place.
        Tap("BuyForGems");
        Assert.Null(PopupPurchaseTheLuc.Instance);
        // The question whether to go to the shop.
        Assert.NotNull(PopupConfirm.Instance);
        Tap("No");
        stamina.Val++;
        Tap("Play", wait: 4);
        // The stamina was exactly the cost, so nothing is left and the limit itself is enough to
        // play.
        Assert.Equal((GUIManager.Battle, 0), (Screen, stamina.Val));
    }

    /// <summary>Yesterday's purchases don't count, even in a game that stayed open past midnight.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Stamina_can_be_bought_so_and_so_often_a_day(bool isOver)
    {
        var (today, most) = (Player.adsData!, ConfigManager.GetMaxGemTheLucPerDay());
        // The list below is filled to the daily limit in both cases. Only the time of the reset
        // decides whether it still counts: none are left before it and all of them after it.
        today.nextResetTime = TimeUtils.Now.AddHours(isOver ? -1 : 1);
        today.listBuyEnergyByGemIDs = [.. Enumerable.Repeat("bought", most)];
        PopupPurchaseTheLuc.Creat(isNotEnoughEnergy: false);
        Assert.Contains($"{Localization.Get("RemainingAttempts")} {(isOver ? most : 0)}", Finger.Read(PopupPurchaseTheLuc.Instance!.Object));
    }

    /// <summary>The device's clock is two hours behind the server's.</summary>
    [Fact]
    public void The_quests_of_the_day_end_when_the_servers_day_does()
    {
        // The server's time runs two hours ahead of the device from here on.
        GameClient.Instance!.UpdateUserInfo(new UserInfo { ServerTimeTick = TimeUtils.Now.AddHours(2).Ticks });
        Player.adsData!.nextResetTime = GameClient.Instance.ServerTime.AddHours(3);
        // The countdown runs on the device's clock. Three hours of server time must stay three
        // hours; if the reset time were taken over without conversion, five would be left. The
        // tolerance of 0.1 is six minutes.
        var left = PopupNhiemVuHangNgay.Creat().Object.GetInChildren<Countdown>()!.End - TimeUtils.Now;
        Assert.Equal(3, left.TotalHours, 0.1);
    }

    /// <summary>Three chests are always in sight. The first one that wasn't taken is in the middle, unless the row begins or ends there.</summary>
    [Theory]
    [InlineData(0, 0, "1-4 1-8 1-10")]
    [InlineData(0, 1, "1-4 1-8 1-10")]
    [InlineData(0, 2, "1-8 1-10 2-4")]
    [InlineData(1, 0, "1-10 2-4 2-8")]
    [InlineData(9, 2, "10-4 10-8 10-14")]
    [InlineData(9, 3, "10-4 10-8 10-14")]
    public void The_chests_begin_where_the_player_is(int chapter, int taken, string shown)
    {
        Player.chapterDatas = [.. Enumerable.Range(0, chapter + 1).Select(c => NewAccount.OpenChapter(Player.GID, c))];
        // Chests of earlier chapters are taken, so the first free one lies in the last chapter.
        // For chapter 0 with two taken it is 1-10, which stands between 1-8 and 2-4.
        foreach (var before in Player.chapterDatas.SkipLast(1)) before.hardModeDatas[0].isTake = [true, true, true];
        for (var chest = 0; chest < taken; chest++) Player.chapterDatas[^1].hardModeDatas[0].isTake[chest] = true;
        NetworkDataSync.SyncAll();
        Run(1.5);
        Assert.Equal(shown, ChestsInSight());
    }

    /// <summary>A player who opens one chest after the other finds the next one in its place.</summary>
    [Fact]
    public void Chests_stay_where_they_are_until_none_of_them_waits()
    {
        // The index is the number of chests taken. The row holds still for 0, 1 and 2 and moves
        // only when the third is taken, with 2-4 then in the middle.
        string[] shown = ["1-4 1-8 1-10", "1-4 1-8 1-10", "1-4 1-8 1-10", "1-10 2-4 2-8"];
        for (var taken = 0; taken < shown.Length; taken++)
        {
            Player.chapterDatas = [NewAccount.OpenChapter(Player.GID, 0), NewAccount.OpenChapter(Player.GID, 1)];
            var first = Player.chapterDatas[0].hardModeDatas[0];
            // The whole chapter is beaten, so the chests that aren't taken can be opened. That is
            // the difference from the test above, where two taken chests already move the row.
            first.highestWave = ConfigManager.chapterConfigs.Find(0)!.WaveCount - 1;
            for (var chest = 0; chest < taken; chest++) first.isTake[chest] = true;
            NetworkDataSync.SyncAll();
            Run(1.5);
            Assert.Equal(shown[taken], ChestsInSight());
        }
    }

    /// <summary>
    /// All chests exist at once and the row scrolls over them, so being there isn't enough: a chest
    /// is in sight if its middle lies within the row.
    /// </summary>
    string ChestsInSight()
    {
        var chests = World.Find<NormalChestGroup>()!.Object.GetAllInChildren<RewardChestButton>();
        var row = World.Find<NormalChestGroup>()!.Object.Rect!;
        return string.Join(' ', chests.Where(chest => row.Contains(Finger.Middle(chest.Object))).Select(static chest => chest.Object.GetInChildren<Label>()!.Text));
    }

    [Fact]
    public void A_chapter_can_be_chosen_as_soon_as_it_is_open()
    {
        Tap("Chapters");
        Assert.Null(Finger.Find("Choose2"));
        // Pressing the closed island itself explains why it can't be chosen, and the current
        // chapter stays.
        Tap("Island2");
        Assert.Equal(0, Player.currentChapter);
        Assert.NotNull(PopupMessage.Instance);
        Tap("Close");

        // Chapters count from 0 in the account and from 1 in the names, so chapter 1 is "Choose2".
        // The list was closed before this, so that opening it again shows the change.
        Player.OpenChapter(1);
        Tap("Chapters");
        Tap("Choose2");
        Tap("Play", wait: 4);
        Assert.Equal(1, BattleController.Instance!.BattleRecord!.chapter);
    }

    [Fact]
    public void Hard_levels_open_one_after_the_other()
    {
        Tap("HardModes");
        Assert.True(PopupSelectHardMode.Instance is null && PopupMessage.Instance is not null);
        // Beats the chapters 0 to 2 and opens the one after each. The fourth is open but not
        // beaten.
        for (var chapter = 0; chapter < 3; chapter++)
        {
            Player.chapterDatas![chapter].hardModeDatas[0].highestWave = ConfigManager.chapterConfigs.Find(chapter)!.WaveCount - 1;
            Player.OpenChapter(chapter + 1);
        }
        Player.chapterDatas![3].numPlays = 1;
        PopupNewChapter.MarkAsSeen(Player);
        GUIManager.Instance!.SetScreen(GUIManager.Main);

        Tap("HardModes");
        // Level 2 must wait for level 1 of the same chapter, and chapter 4 for its normal level.
        // Neither press may open the page from which a level is started.
        Tap("Chapter3Level2");
        Tap("Chapter4");
        Assert.Null(PopupHardModeInfo.Instance);
        Tap("Chapter3Level1");
        Tap("PlayHard", wait: 4);
        Assert.Equal((2, 1), (BattleController.Instance!.BattleRecord!.chapter, BattleController.Instance.BattleRecord.hardModeLevel));
        GiveUp();
        Assert.Equal((GUIManager.Main, 0), (Screen, Player.currentHardMode));
        // After a hard level the list opens again by itself, though the hard mode has been set
        // back to 0.
        Assert.NotNull(PopupSelectHardMode.Instance);
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void Settings_are_kept_and_another_language_is_seen_at_once()
    {
        Tap("Settings");
        Tap("MusicSwitch");
        // The default is 1, so a 0 was really written, and the sound must not change along with
        // the music.
        Assert.Equal((0, 1), (World.Settings.GetInt("MusicEnable", 1), World.Settings.GetInt("SoundEnable", 1)));
        Tap("ChangeLanguage");
        Tap("Vietnamese");
        Assert.Equal(Localization.Get("Btn_Play"), Finger.Find("Play")!.Get<Interface.Kit.KitButton>()!.Text);
        // The line above compares two results of the same tables. The literal word makes sure that
        // these tables are the new ones.
        Assert.Equal(("Vietnamese", "Chơi"), (ConfigManager.language, Localization.Get("Btn_Play")));
        Assert.Empty(PopupManager.instance!.activePopups);
    }

    [Fact]
    public void Gold_that_a_battle_has_won_flies_into_the_bar_and_stamina_one_by_one()
    {
        (Player.gamer!.currentGolds, Player.battleGoldsReward) = (500, 120);
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Run(0.1);
        string Shown() => Finger.Find("GoldCounter")!.GetInChildren<Label>()!.Text;
        // The bar starts at 500 - 120 = 380, so that the flying gold can fill it up. The reward is
        // cleared at once, which keeps it from flying again on the next visit.
        Assert.Equal(("380", 0), (Shown(), Player.battleGoldsReward));
        Run(2);
        Assert.Equal("500", Shown());
        SpawnResourceController.Instance!.SpawnTheLuc(25);
        // Each point of stamina gets its own piece, even for an amount of 25.
        Assert.Equal(25, SpawnResourceController.Instance!.Object.Children.Count(static piece => piece.Active));
    }

    [Fact]
    public void The_back_key_closes_what_is_open_in_a_place_before_it_leads_home()
    {
        ReachChapter(3);
        var menu = ScreenMain.instance!;
        menu.CheckUnlockTalent();
        menu.GoTo(ScreenMain.Talents);
        Run(1);
        Tap("ATK", wait: 1);
        PressBack();
        Run(1);
        Assert.Equal((null, true), (Finger.Find("UpgradeTalent"), menu.IsShowingTalentPanel()));

        menu.GoTo(ScreenMain.Cards);
        Run(1);
        // Starts the exchange of a card. The back key must first end that and stay with the cards;
        // only the next press leads home.
        menu.grpCard.UseCard(ConfigManager.towerConfig.GetTowerConfigInfor("Pirate")!, Player.FindTower("Pirate")!);
        PressBack();
        Run(1);
        Assert.Equal((false, true), (menu.grpCard.IsReplacing, menu.IsShowingCardPanel()));
        PressBack();
        Run(1);
        Assert.True(menu.IsShowingChapterPanel());
    }

    [Theory]
    [InlineData("Chest1-1", "Contents")]
    [InlineData("More", "Under")]
    public void The_back_key_puts_away_what_is_open_on_the_home_screen_before_it_asks_to_quit(string pressed, string opened)
    {
        Tap(pressed);
        Assert.NotNull(Finger.Find(opened));
        PressBack();
        // PressBack lets just one frame pass, so what was open must vanish right away, and the
        // question about quitting must not come with the same press.
        Assert.True(Finger.Find(opened) is null && PopupConfirm.Instance is null);
        PressBack();
        Assert.NotNull(PopupConfirm.Instance);
    }
}
