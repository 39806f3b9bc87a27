/*
 * Follows a grant from the popup that shows it to the account and the gold counter.
 * PopupNhanThuongChung gets the server's answer together with the rewards and holds the answer
 * back until the player goes on, a newer answer comes or the popup is cut short. Chests in the
 * grant then open one after another in PopupOpenChest. The account and the counter are checked
 * separately, because the counter follows later, when the gold arrives. The account starts with
 * 100 gold, so 100 means that nothing has been received yet.
 */
namespace WindingKeep.Tests;

/// <summary>The player sees what the server grants before owning it, whatever they press.</summary>
public sealed class GrantTests : MenuFixture
{
    public GrantTests()
    {
        Player.gamer!.currentGolds = 100;
        Run(0.5);
    }

    static UserInfo Player => GameClient.Instance!.UInfo;
    /// <summary>
    /// The text on the screen, which may lag behind currentGolds.
    /// </summary>
    static string GoldInBar => GUIManager.Instance!.topGroup.Get<TopGroup>()!.CounterOf(RewardChung.GOLD)!.Object.Get<Label>()!.Text;

    /// <summary>Creates an answer of the server that leaves the player with this much gold.</summary>
    static UserInfo Answer(long gold) => new() { GID = Player.GID, gamer = new GamerData { GID = Player.GID, currentGolds = gold, TheLuc = Player.gamer!.TheLuc } };

    /// <summary>The rewards on the popup in their order, with "!" after new ones.</summary>
    static string Shown(PopupBase popup) => string.Join(" ", popup.Object.GetAllInChildren<ItemChung>().Select(static item =>
        $"{item.codeName}={item.Get<KitTile>()!.Label.Text}{(Finger.Read(item.Object).Contains(Localization.Get("New")) ? "!" : "")}"));

    /// <summary>
    /// Without arguments the chest is empty but still counts as a reward.
    /// </summary>
    static ChestReward Chest(params (string Code, long Count)[] things)
    {
        var chest = new ChestReward { Name = "Chest_Epic" };
        foreach (var (code, count) in things) chest[code] = count;
        return chest;
    }

    [Fact]
    public void Things_come_in_their_order_and_only_what_is_there()
    {
        var reward = new GeneralReward
        {
            ["MasteryExp_Magic"] = 30, ["Card_Sniper"] = 1, ["TheLuc"] = 5, ["Gem"] = 0, ["Skin_SniperNight"] = 1, ["Card_Crossbow"] = 24, ["Quality_Rare"] = 2,
            ["VP_PVPTicket"] = 1, ["MasteryExp_Hydra"] = 12, ["Gold"] = -2, ["Shard"] = 6, Chests = [Chest()],
        };
        var popup = PopupNhanThuongChung.Create(null, reward, "mail");
        Run(4);
        // Gem has no tile because its count is 0, and Quality_Rare has none either. The two kinds
        // of mastery experience share one tile, 30 + 12 = 42. A negative amount of gold is
        // converted by CalculateBaseGold first. The chest comes last.
        Assert.Equal($"Gold={ConfigManager.CalculateBaseGold(0, -2)} Shard=6 TheLuc=5 Card_Sniper=x1! Skin_SniperNight=! Card_Crossbow=x24 VP_PVPTicket=x1 MasteryExpAll=+42 Chest_Epic=x1", Shown(popup));
    }

    [Fact]
    public void A_press_beside_the_prizes_hurries_them_up_and_a_later_one_goes_on()
    {
        PopupNhanThuongChung.Create(Answer(777), new GeneralReward { ["Gold"] = 677, ["Gem"] = 1 }, "mail");
        Run(0.2);
        // Both presses come before the prizes are all out, so they may hurry them but must not
        // hand over the answer.
        for (var press = 0; press < 2; press++)
        {
            Finger.Tap(new Vector2(540, 100));
            Assert.Equal(100, Player.gamer!.currentGolds);
        }
        Run(1);
        // The prizes are there now, so the same press goes on and the account gets 100 + 677 =
        // 777.
        Finger.Tap(new Vector2(540, 100));
        Assert.Equal(777, Player.gamer!.currentGolds);
    }

    [Fact]
    public void Gold_is_owned_after_Continue_and_the_bar_counts_it_as_it_arrives()
    {
        PopupNhanThuongChung.Create(Answer(2600), new GeneralReward { ["Gold"] = 2500 }, "mail");
        Run(2);
        Assert.Equal(100, Player.gamer!.currentGolds);
        Finger.Tap("Continue");
        // No time has run since the press: the account has the gold at once, while the bar waits
        // for it to arrive.
        Assert.Equal((2600, "100"), (Player.gamer.currentGolds, GoldInBar));
        Run(2);
        Assert.Equal("2600", GoldInBar);
        Assert.Empty(PopupManager.instance!.activePopups);
        Assert.Equal(0, World.Log.Errors);
    }

    /// <summary>The account takes over an answer that was held back as soon as a newer one comes.</summary>
    [Theory]
    [InlineData("a newer answer", "Continue")]
    [InlineData("a look at the card", "Continue")]
    [InlineData("a newer answer", "cleared")]
    public void Money_that_is_owned_early_is_counted_once_and_as_it_arrives(string early, string end)
    {
        // The answer contains the gold of the chest too: 100 + 2000 + 500 = 2600.
        PopupNhanThuongChung.Create(Answer(2600), new GeneralReward { ["Gold"] = 2000, Chests = [Chest(("Gold", 500))] }, "chapter");
        Run(2);
        if (early == "a newer answer") GameClient.Instance!.UpdateUserInfo(Answer(2600));
        else
        {
            // Looking at a card makes the account take over the held answer as well.
            CardPages.ShowCard("Crossbow");
            PopupCardInfo.Instance!.OnCloseBtnClick(false);
        }
        Run(1);
        // The gold is owned but hasn't been shown arriving, so the bar must not move yet.
        Assert.Equal((2600, "100"), (Player.gamer!.currentGolds, GoldInBar));
        // With the popups gone nothing is left to arrive on the screen, yet the bar must still
        // reach the full amount.
        if (end == "cleared") PopupManager.instance!.ClearAll();
        else
        {
            Finger.Tap("Continue");
            Finger.Tap("Skip");
            Run(2);
            // Even the 2000 from outside the chest waits until the chest is closed.
            Assert.Equal("100", GoldInBar);
            Finger.Tap("CloseChest");
            Assert.Equal("100", GoldInBar);
        }
        Run(2);
        Assert.Equal("2600", GoldInBar);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Small_prizes_jump_out_of_what_was_pressed_in_the_order_in_which_one_reads(string language)
    {
        Label.Reading.In(World).RightToLeft = language == "Arabic";
        var pressed = new Vector2(500, 900);
        // The last touch is far from the place handed to the popup, so tiles near that place show
        // that the argument decides.
        Finger.Tap(new Vector2(40, 1900));
        var popup = PopupNhanThuongChung.Create(null, new GeneralReward { ["Gold"] = 20, ["Gem"] = 5 }, "watch_ads", pressed);
        Run(0.5);
        var tiles = popup.Object.GetAllInChildren<KitTile>().ConvertAll(static tile => Finger.Middle(tile.Object));
        Assert.Equal(2, tiles.Count);
        Assert.All(tiles, tile => Assert.True(Vector2.Distance(tile, pressed) < 250));
        // The first tile lies to the right of the second when reading goes from right to left.
        Assert.Equal(language == "Arabic", tiles[0].X > tiles[1].X);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chest_opens_by_itself_unless_the_player_looks_at_something_else(bool looks)
    {
        PopupNhanThuongChung.Create(Answer(900), new GeneralReward { ["Card_Crossbow"] = 8, Chests = [Chest(("Gold", 500))] }, "chapter");
        // Long enough to show the prizes but too short for the chest to open by itself.
        Run(1.5);
        Assert.Null(PopupOpenChest.Instance);
        if (looks) CardPages.ShowCard("Crossbow");
        Run(3);
        // An open card holds the chest back; otherwise it has opened by now.
        Assert.Equal(looks, PopupOpenChest.Instance is null);
    }

    [Fact]
    public void The_chests_of_a_grant_open_one_after_another_and_a_tower_is_new_only_once()
    {
        var answer = Answer(900);
        // The three cards are the sum of both chests, 1 + 2. The tower is already in this answer
        // when the first chest opens, and must still be marked as new there.
        answer.listTower = [new TowerData { codeName = "Sniper", towerCardLevel = 1, currentTowerCards = 3 }];
        PopupNhanThuongChung.Create(answer, new GeneralReward { Chests = [Chest(("Gold", 500), ("Card_Sniper", 1)), Chest(("Gold", 300), ("Card_Sniper", 2))] }, "chapter");
        Run(2);
        Finger.Tap("Continue");
        Finger.Tap("Skip");
        Run(2);
        Assert.Equal("Gold=500 Card_Sniper=x1!", Shown(PopupOpenChest.Instance!));
        Finger.Tap("CloseChest");
        // The answer is taken over by the end of the first chest, although the second is still to
        // come.
        Assert.Equal(900, Player.gamer!.currentGolds);

        // The end of the grant doesn't undo what the player has spent or won meanwhile.
        Player.gamer.currentGolds = 950;
        Finger.Tap("Skip");
        Run(2);
        Assert.Equal("Gold=300 Card_Sniper=x2", Shown(PopupOpenChest.Instance!));
        Finger.Tap("CloseChest");
        Run(2);
        // Taking over the answer once more at the end would put the gold back to 900.
        Assert.Equal((950, "950"), (Player.gamer.currentGolds, GoldInBar));
        Assert.Empty(PopupManager.instance!.activePopups);
    }

    [Fact]
    public void A_chest_that_nobody_hurries_shows_its_gold_and_its_cards_the_best_last()
    {
        // The order here differs from the expected one, so the popup has to sort: gold first, then
        // the cards up to the best.
        var chest = Chest(("Card_Pirate", 5), ("Card_Crossbow", 24), ("Card_Hydra", 9), ("Card_Magic", 3), ("Gold", 950));
        var popup = PopupOpenChest.Creat(null, chest);
        var names = new List<string>();
        // Small steps catch each card while it is shown, and 400 of them end the loop if the
        // summary never comes.
        for (var i = 0; i < 400 && !popup.isShowSummaries; i++)
        {
            Run(0.05);
            // The first text on the card is its name, noted once however many steps it stays.
            if (Finger.Find("ChestCard") is { } card && Finger.Read(card)[0] is var name && !names.Contains(name)) names.Add(name);
        }
        Assert.Equal([.. new[] { "Gold", "Crossbow_TowerName", "Magic_TowerName", "Hydra_TowerName", "Pirate_TowerName" }.Select(Localization.Get)], names);
        Run(3);
        Assert.Equal("Gold=950 Card_Crossbow=x24 Card_Magic=x3 Card_Hydra=x9 Card_Pirate=x5!", Shown(popup));
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void A_press_on_the_first_prize_of_a_chest_brings_the_others_and_opens_nothing()
    {
        var popup = PopupOpenChest.Creat(null, Chest(("Card_Crossbow", 24), ("Card_Hydra", 9), ("Card_Pirate", 5)));
        Finger.Tap("Skip");
        Run(0.4);
        Assert.Equal("Card_Crossbow=x24", Shown(popup));
        // This is where the first tile lies. While prizes are still missing, a press there must
        // bring them and not open the card.
        Finger.Tap(new Vector2(258, Canvas.FromTop(870)));
        Assert.Equal("Card_Crossbow=x24 Card_Hydra=x9 Card_Pirate=x5", Shown(popup));
        Assert.Equal([popup], PopupManager.instance!.activePopups);
        Run(1);
        // With all prizes out, a press beside them closes the chest.
        Finger.Tap(new Vector2(540, Canvas.FromTop(1700)));
        Assert.Empty(PopupManager.instance.activePopups);
    }

    [Fact]
    public void Every_kind_of_chest_springs_open_by_itself()
    {
        foreach (var kind in ConfigManager.shopConfig.chestInfos.Concat(ConfigManager.shopConfig.dailyChestInfos))
        {
            var popup = PopupOpenChest.Creat(null, new ChestReward { Name = kind.codeName, ["Card_Pirate"] = 1 });
            Run(5);
            // Names the kind of chest that failed, as one test runs through them all.
            Assert.True(popup.isShowSummaries, kind.codeName);
            // Closed before the next round, so that the kinds don't pile up.
            popup.OnCloseBtnClick(true);
        }
    }

    [Theory]
    [InlineData("back", 777)]
    [InlineData("replaced", 777)]
    [InlineData("cleared", 777)]
    [InlineData("spent meanwhile", 500)]
    [InlineData("signed out", 0)]
    public void Nothing_granted_gets_lost_when_it_is_cut_short_and_nobody_else_gets_it(string how, long gold)
    {
        PopupNhanThuongChung.Create(Answer(777), new GeneralReward { ["Gold"] = 677, ["Gem"] = 1 }, "mail");
        // Short enough that the popup is still busy with its prizes when it is cut off.
        Run(0.4);
        if (how == "back") PressBack();
        else if (how == "replaced") PopupNhanThuongChung.Create(null, [], "mail");
        else if (how == "cleared") PopupManager.instance!.ClearAll();
        else if (how == "spent meanwhile")
        {
            // The newer answer already reflects what was spent. Continue must then leave 500 and
            // not bring back the held 777.
            GameClient.Instance!.UpdateUserInfo(Answer(500));
            PopupNhanThuongChung.Instance!.OnPressContinue();
        }
        else GameClient.Instance!.LogOut();
        Run(0.1);
        // After signing out there may be no gamer, which counts as 0 gold, so the held answer must
        // not come back either.
        Assert.Equal(gold, Player.gamer?.currentGolds ?? 0);
    }

    /// <summary>
    /// Levels 0 and 1 ask for the same number, and 0 cards at level 15 means that nothing more is
    /// asked for.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 2)]
    [InlineData(3, 12)]
    [InlineData(15, 0)]
    public void A_level_asks_for_so_many_cards(int level, int cards) =>
        Assert.Equal(cards, ConfigManager.towerConfig.GetTowerConfigInfor("Crossbow")!.CardsForNextLevel(level));
}
