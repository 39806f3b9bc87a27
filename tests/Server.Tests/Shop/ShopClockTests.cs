/*
 * Checks that deals, events and daily money follow the server's time while the device's clock is
 * right or wrong. The server and the game both read the field now, the game with an offset set by
 * SetDeviceAhead. Frames do not move that field, so a test can hold the time at one second while
 * the game runs on. Tests set the time, let the game notice, and compare the deal numbers before
 * and after.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The shop goes by the server's clock, whatever time the device shows.</summary>
public sealed class ShopClockTests : ServedFixture
{
    readonly PlayedGame game;
    /// <summary>
    /// Ten seconds before noon, when the deals change.
    /// </summary>
    DateTime now = new(2040, 5, 1, 11, 59, 50, DateTimeKind.Utc);

    public ShopClockTests()
    {
        // Set before the game is created, so that its login already happens at this time.
        Server.World.WallClock = () => now;
        game = new PlayedGame(Server.Access);
    }

    public override void Dispose()
    {
        game.Dispose();
        base.Dispose();
    }

    static int[] Deals => [.. PlayedGame.Account.dailyTodays!.Select(static deal => deal.dealId)];

    /// <summary>Sets the device's clock this many hours ahead of the server's while the game runs, and waits until the game has noticed.</summary>
    void SetDeviceAhead(double hours)
    {
        // Reads now on each call, so later changes of the field move the device's clock too and
        // the offset stays the same.
        game.World.WallClock = () => now.AddHours(hours);
        game.Until(() => GameClient.Instance!.ServerTime == now);
        game.Settle();
    }

    /// <summary>
    /// The offsets cover a right clock, one that is hours ahead and one that is more than a day
    /// behind.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7.5)]
    [InlineData(-31)]
    public void Deals_change_at_the_right_second_while_the_shop_is_open(double hours)
    {
        SetDeviceAhead(hours);
        ScreenMain.instance!.mainScroll.GoToPanel(ScreenMain.Shop, atOnce: true);
        var old = Deals;
        // It is now 11:59:59 and the deals must stay. One second later none of the old ones may
        // remain.
        now = now.AddSeconds(9);
        game.Run(1);
        game.Settle();
        Assert.Equal(old, Deals);
        now = now.AddSeconds(1);
        game.Until(() => Deals.Intersect(old).Count() == 0);

        var noon = Deals;
        // From 12:00:00 this leads to 23:59:59, the last second before the next change at
        // midnight.
        now = now.AddHours(12).AddSeconds(-1);
        game.Run(1);
        game.Settle();
        Assert.Equal(noon, Deals);
        now = now.AddSeconds(1);
        game.Until(() => Deals.Intersect(noon).Count() == 0);
    }

    [Fact]
    public void A_game_that_wakes_after_weeks_has_new_deals_and_its_free_chests()
    {
        SetDeviceAhead(-3);
        var old = Deals;
        now = now.AddDays(24);
        game.Until(() => Deals.Intersect(old).Count() == 0);
        // The 24 days away bring one day's pocket money, not 24.
        Assert.Equal(PocketMoney.Start + 1, PlayedGame.Account.pocketMoney!.Money);
    }

    /// <summary>A game that stays open on a Sunday evening gets the festival, the new pass and the new day.</summary>
    [Fact]
    public void What_begins_at_midnight_comes_to_a_game_that_stays_open()
    {
        // The constructor logged in on 1 May. With this evening and the day after midnight that
        // makes three days played, which is the number checked at the end.
        now = new(2040, 5, 6, 23, 59, 50, DateTimeKind.Utc);
        SetDeviceAhead(0);
        Assert.Equal((0, 1), (PlayedGame.Account.ListEvents!.Count, PlayedGame.Account.ListManulOffers!.Count));
        var old = PlayedGame.Account.BattlePass!;
        var pass = PopupBattlePass.Create(old);
        now = now.AddSeconds(10);
        game.Until(static () => PlayedGame.Account.ListEvents!.Count == 1);
        Assert.Empty(PlayedGame.Account.ListManulOffers!);
        // The popup was opened with the old pass and stays open, yet it must show the new one.
        Assert.NotEqual(old.ID, pass.GetEventID());
        Assert.Equal(3, PlayedGame.Account.gamer!.loginAchievementData!.dayLogin);
    }

    /// <summary>
    /// It is 12:00:50 and the deals are due, but they wait while the popup for confirming is open.
    /// They change once it is closed.
    /// </summary>
    [Fact]
    public void Nothing_changes_under_the_hands_of_a_customer()
    {
        SetDeviceAhead(1);
        var old = Deals;
        PopupConfirmPurchase.Creat(ShopOffer.OfDeal(PlayedGame.Account.dailyTodays![0], PlayedGame.Account)!, old[0]);
        now = now.AddMinutes(1);
        game.Run(1);
        game.Settle();
        Assert.Equal(old, Deals);
        PopupConfirmPurchase.Instance!.OnCloseBtnClick(true);
        game.Until(() => Deals.Intersect(old).Count() == 0);
    }

    [Fact]
    public void Who_takes_too_long_reads_so_keeps_the_money_and_sees_what_has_come()
    {
        SetDeviceAhead(0);
        var (old, gems, gold) = (Deals, PlayedGame.Account.GetCurrentGem(), PlayedGame.Account.GetCurrentGold());
        var deal = PlayedGame.Account.dailyTodays![0];
        var offer = ShopOffer.OfDeal(deal, PlayedGame.Account)!;
        PopupConfirmPurchase.Creat(offer, deal.dealId);
        now = now.AddMinutes(1);
        game.Run(0.5);
        // Sent directly with the number of the old deal, after noon has passed. The server refuses
        // it, and gems and gold stay as they were.
        GameClient.Instance!.RequestBuyCard(offer.Name, deal.dealId);
        game.Until(static () => Finger.Reads("Shop_DealOver"));
        game.Until(() => Deals.Intersect(old).Count() == 0);
        Assert.Equal((gems, gold), (PlayedGame.Account.GetCurrentGem(), PlayedGame.Account.GetCurrentGold()));
    }
}
