/*
 * Wins a first wave that is followed by an event, then plays the player's presses on its popup and
 * compares the items and the silver with what they should be. AfterAWaveWith sets up the battle,
 * and Do turns a word into a key or a tap on the button of that name. Both, and the offered items,
 * also serve the tests of the other events. The tests on pauses and on quitting make the wave end
 * very early, so that the last enemy is still falling when the player acts.
 */
using static WindingKeep.Tests.ChapterBattle;

namespace WindingKeep.Tests;

/// <summary>The popups of drops, merchants and forges: what presses and the back key bring and cost.</summary>
public sealed class OfferPopupTests
{
    /// <summary>
    /// The silver each test starts with once the wave is won. Costs are counted from here.
    /// </summary>
    const int Gold = 20;

    /// <summary>Their prices are 6, 12 and 10 silver.</summary>
    internal static readonly ItemType[] offered = [new(ITEMTYPE.item_atk, 1), new(ITEMTYPE.item_atkspd, 2), new(ITEMTYPE.item_range, 2)];

    /// <summary>
    /// The second wave is there so that the battle can go on after the event. A very small
    /// groupSeconds lets the popup fall due while the last enemy is still falling.
    /// </summary>
    internal static ChapterBattle AfterAWaveWith(EventTypeNum kind, bool hasAds, bool isPremium, float groupSeconds = 1)
    {
        var battle = new ChapterBattle().WithWaves([Group(delay: groupSeconds)], [Group()]);
        // The offered items are copied, because the array is shared by all tests. Of the extra
        // ones, the merchant sells the star and the forge shows attack 3 and 2 after the exchange.
        battle.WithEvent(new EventInforInBattle { wave = 1, type = kind, listItems = [.. offered], isShowAds = hasAds,
            adsItems = [new(ITEMTYPE.item_up_star, 1), new(ITEMTYPE.item_atk, 3), new(ITEMTYPE.item_atk, 2)] });
        if (isPremium) battle.Account.premiumData = new PremiumData { expireTime = battle.World.UtcNow.AddDays(1) };
        WindingKeepGame.Begin(battle.World);
        battle.Run(0.1f);
        // No video can be shown from here on, so without premium the extras stay out of reach even
        // if the event has them.
        TarvikAdsManager.instance.Service = null;
        battle.Begin();
        battle.Battle.CheckPremium();
        GUIManager.Instance!.SetScreen(GUIManager.Battle);
        // Winning the wave brings the missing 5.
        battle.Gold.UpdateGold(Gold - 5);
        battle.Win();
        return battle;
    }

    /// <summary>
    /// If no enabled button has the name, nothing is pressed but time still passes. Tests use this
    /// for presses that must have no effect, so a misspelled name goes unnoticed here too.
    /// </summary>
    internal static void Do(ChapterBattle battle, string action)
    {
        var input = battle.World.Input;
        if (action is "Back" or "Enter")
        {
            var key = action == "Back" ? Key.Escape : Key.Enter;
            input.KeyDown(key);
            input.KeyUp(key);
        }
        else if (Find(action) is { } button) new Finger(battle.World).Tap(Finger.Middle(button.Object));
        battle.Run(0.1f);
    }

    /// <summary>
    /// Looks only in the popups, not on the screen of the battle behind them, and leaves out
    /// disabled buttons.
    /// </summary>
    static Button? Find(string name) => PopupManager.instance!.Object.GetAllInChildren<Button>().Find(b => b.Object.Name == name && b.Enabled);

    /// <summary>
    /// The first merchant case pays 6 and 12, which leaves 2 silver. The item for 10 is then too
    /// dear, and Buy3 needs premium. In the second case the star is free and only the 10 are paid.
    /// At the forge, premium makes the first Again exchange the row, so Item1 is attack 3 and not
    /// the item for speed.
    /// </summary>
    [Theory]
    // Chests must be taken. Without a video the extra one stays closed; premium players get it at once.
    [InlineData(EventTypeNum.DropItem, false, false, "Back Take", "atk1 atkspd2 range2", 0)]
    [InlineData(EventTypeNum.DropItem, true, false, "TakeAll Back Take Take", "atk1 atkspd2", 0)]
    [InlineData(EventTypeNum.DropItem, true, true, "Back TakeAll TakeAll", "atk1 atkspd2 range2", 0)]
    // The merchant sells each thing once and nothing on credit. A press on the row only shows the thing.
    [InlineData(EventTypeNum.Merchant, true, false, "Row Buy0 Buy0 Row Buy1 Buy2 Buy3 Continue", "atk1 atkspd2", 18)]
    [InlineData(EventTypeNum.Merchant, true, true, "Buy3 Buy3 Buy2 Back Buy0", "up_star1 range2", 10)]
    [InlineData(EventTypeNum.Merchant, false, true, "Back", "", 0)]
    // The wheel of fortune comes first. One item is always selected at the forge, and the row can be exchanged once.
    [InlineData(EventTypeNum.Forge, false, false, "Back Back Enter Enter", "atk1", 0)]
    [InlineData(EventTypeNum.Forge, true, false, "Back Item1 Again Item2 Back Take", "range2", 0)]
    [InlineData(EventTypeNum.Forge, true, true, "Back Item2 Again Again Item1 Take", "atk3", 0)]
    public void What_is_clicked_is_given_and_paid_and_the_next_wave_comes(EventTypeNum kind, bool hasAds, bool isPremium, string actions, string given, int paid)
    {
        // The same presses must lead to the same result at any moment of the popup's appearance.
        foreach (var wait in new[] { 0, 0.4f, 1.2f, 3 })
        {
            using var battle = AfterAWaveWith(kind, hasAds, isPremium);
            battle.Run(wait);
            foreach (var action in actions.Split(' '))
            {
                // The next wave must not be prepared further while an offer is open.
                if (battle.Offer is not null) Assert.Equal(GAMESTATE.PREPARENEXTWAVE, battle.Game.gameState);
                Do(battle, action);
            }
            battle.Run(1);
            Assert.Equal((given, Gold - paid), (battle.Items, battle.Gold.currentGold));
            Assert.Equal((2, GAMESTATE.CHOOSETOWER), (battle.Waves.stageNum, battle.Game.gameState));
            Assert.True(PopupManager.instance!.activePopups.All(static p => p is PopupMessage));
            Assert.Equal(0, battle.World.Log.Errors);
        }
    }

    [Theory]
    [InlineData(false, false, 0, "atk1 atkspd2 range2")]
    [InlineData(true, false, 1, "atk1 atkspd2")]
    [InlineData(true, true, 0, "atk1 atkspd2 range2")]
    public void Who_presses_the_chests_opens_them_and_later_takes_what_he_has_seen(bool hasAds, bool isPremium, int chest, string given)
    {
        using var battle = AfterAWaveWith(EventTypeNum.DropItem, hasAds, isPremium);
        battle.Run(1.2f);
        var item = PopupDropItem.Instance!.Object.GetAllInChildren<DropItemUI>()[chest];
        // Five quick presses only open the chest. The items are taken by a press that comes two
        // seconds later, when the player has had time to see them.
        for (var press = 0; press < 5; press++) Press();
        Assert.Equal((true, ""), (item.isOpened, battle.Items));
        battle.Run(2);
        Press();
        battle.Run(1);
        Assert.Equal(given, battle.Items);

        void Press()
        {
            new Finger(battle.World).Tap(Finger.Middle(item.Object));
            battle.Run(0.1f);
        }
    }

    [Fact]
    public void Nothing_covers_the_last_enemy_while_he_falls_and_a_pause_loses_nothing()
    {
        using var battle = AfterAWaveWith(EventTypeNum.Merchant, hasAds: false, isPremium: false, groupSeconds: 0.01f);
        battle.Run(0.8f);
        Do(battle, "Back");
        battle.Run(2);
        // The offer already exists, but its popup waits behind the pause.
        Assert.Equal((true, null, true), (PopupPause.Instance is not null, PopupMerchantItem.Instance, battle.Offer is { IsClosed: false }));
        Do(battle, "Back");
        battle.Run(0.3f);
        Assert.NotNull(PopupMerchantItem.Instance);
    }

    [Theory]
    [InlineData(EventTypeNum.Merchant)]
    [InlineData(EventTypeNum.Forge)]
    public void Whoever_leaves_while_the_last_enemy_falls_has_cleared_the_wave_and_is_offered_nothing_more(EventTypeNum kind)
    {
        using var battle = AfterAWaveWith(kind, hasAds: false, isPremium: false, groupSeconds: 0.01f);
        battle.Run(0.3f);
        // The pause button belongs to the screen and not to a popup, so Do wouldn't find it.
        new Finger(battle.World).Tap("Pause");
        battle.Run(0.5f);
        Do(battle, "Quit");
        battle.Run(2);
        // The battle ends just once and counts the wave as cleared, although its event was never
        // shown.
        Assert.Equal(1, Assert.Single(battle.Ends).WaveClear);
        Assert.Empty(PopupManager.instance!.activePopups);
    }

    [Fact]
    public void In_a_duel_drops_come_by_themselves_once()
    {
        using var battle = AfterAWaveWith(EventTypeNum.Merchant, hasAds: false, isPremium: false);
        Do(battle, "Back");
        var planned = new EventInforInBattle { type = EventTypeNum.DropItemPVP, listItems = [.. offered] };
        ShowInDuel();
        Do(battle, "Back");
        battle.Run(4);
        // The back key has not taken the drop, and the five seconds are not over yet.
        Assert.Equal("", battle.Items);
        battle.Run(1);
        Assert.Equal("atk1 atkspd2 range2", battle.Items);
        planned.listItems = [offered[0]];
        ShowInDuel();
        ShowInDuel();
        Do(battle, "Claim");
        battle.Run(6);
        // Two drops were shown one after the other. One is claimed and the other comes by itself,
        // so there are two more items and not three.
        Assert.Equal("atk1 atkspd2 range2 atk1 atk1", battle.Items);
        // As when the next wave begins before the player has claimed the drop.
        ShowInDuel().Close();
        battle.Run(0.1f);
        Assert.Equal("atk1 atkspd2 range2 atk1 atk1 atk1", battle.Items);
        Assert.Empty(PopupManager.instance!.activePopups);

        // Each call makes a new offer from the shared plan, so a change of planned.listItems
        // counts for the later drops.
        DropOffer ShowInDuel()
        {
            var drop = new DropOffer(planned);
            battle.Battle.Hud.ShowOffer(drop);
            return drop;
        }
    }

    [Fact]
    public void The_board_is_seen_as_long_as_the_eye_is_held()
    {
        using var battle = AfterAWaveWith(EventTypeNum.Merchant, hasAds: true, isPremium: false);
        battle.Run(1);
        var cover = PopupMerchantItem.Instance!.Object.GetInChildren<OpacityGroup>()!;
        var (min, size) = Find("Preview")!.Object.Rect!.OnCanvas;
        battle.World.Input.PointerMove(min + size / 2);
        battle.World.Input.PointerDown(min + size / 2);
        battle.Run(0.5f);
        // The cover must be invisible while the eye is held, so that the board can be seen through
        // the popup.
        Assert.Equal(0, cover.Opacity);
        battle.World.Input.PointerUp(min + size / 2);
        battle.Run(0.1f);
        // Letting go brings the popup back and doesn't count as leaving the merchant.
        Assert.Equal((1, true), (cover.Opacity, battle.Offer is { IsClosed: false }));
    }
}
