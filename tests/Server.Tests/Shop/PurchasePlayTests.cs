/*
 * Buys the first gem pack while the connection fails in different ways, and checks that money,
 * gems and purchase count still fit together. Road.Weather decides what happens to requests, and
 * the tests change it at set moments between taps. Refused means the server did nothing, while
 * AnswerLost means it sold the pack and the game does not know. AssertBought closes most purchase
 * tests by asking the server again, so that an error in the game's own bookkeeping cannot hide.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Whatever happens to a purchase on its way, game and server agree on what was paid and what was bought.</summary>
public sealed class PurchasePlayTests : OnTheRoad
{
    /// <summary>
    /// What remains after one gem pack: 4.01 from a start of 5.
    /// </summary>
    const decimal Left = PocketMoney.Start - 0.99m;

    static decimal Purse => PlayedGame.Account.pocketMoney!.Money;
    static long Gems => PlayedGame.Account.GetCurrentGem();

    void BuyGems()
    {
        ScreenMain.instance!.ShowGemShop();
        Game.Run(1);
        Game.Tap("BuyGemPack_1");
        Game.Tap("PayWithPocketMoney");
    }

    /// <summary>Checks money, gems and purchases as the server has them, not only the game.</summary>
    void AssertBought(long gemsBefore, int times = 1)
    {
        // The first request just proves that an answer gets through, as its content is ignored.
        // The second goes through the client's own refresh, and the game settles before its
        // account is compared.
        var isKnown = false;
        GameClient.Instance!.SendRequest<UserInfoResponse>("RequestGetUserInfo",
            Json.Write(new GetUserInfoRequest { GID = PlayedGame.Account.GID, Props = ["gamer", "offers"] }), _ => isKnown = true);
        Game.Until(() => isKnown);
        GameClient.Instance.RequestGetUserInfo(["gamer", "offers"], isRunInBackground: true);
        Game.Settle();
        Assert.Equal((PocketMoney.Start - times * 0.99m, gemsBefore + times * 100, times), (Purse, Gems, PlayedGame.Account.gamer!.PurchaseCount));
    }

    /// <summary>
    /// The first Yes sends the request again in the same bad weather, so the message has to come
    /// back. The second Yes is given in fair weather and succeeds. With AnswerLost the server has
    /// then seen the purchase several times and must still charge it once.
    /// </summary>
    [Theory]
    [InlineData(Weather.Refused, "TimeOutDisconnect")]
    [InlineData(Weather.AnswerLost, "TimeOutDisconnect")]
    [InlineData(Weather.Garbage, "NetworkError")]
    public void A_purchase_that_was_lost_is_sent_again_and_paid_once(Weather weather, string text)
    {
        var gems = Gems;
        Road.Weather = weather;
        BuyGems();
        Game.Answer(text, "Yes");
        Game.Until(() => Finger.Reads(text));
        Road.Weather = Weather.Fair;
        Game.Answer(text, "Yes");
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        Game.Run(2);
        PopupNhanThuongChung.Instance!.OnPressContinue();
        Assert.Equal((Left, gems + 100), (Purse, Gems));
        AssertBought(gems);
    }

    /// <summary>
    /// The second value is the number of purchases the server has made: none when it refused, one
    /// when its answer was lost. In that case the game must show 4.01 and 100 more gems although
    /// the player gave up.
    /// </summary>
    [Theory]
    [InlineData(Weather.Refused, 0)]
    [InlineData(Weather.AnswerLost, 1)]
    public void Who_gives_up_finds_out_what_the_server_has_done(Weather weather, int bought)
    {
        var gems = Gems;
        Lose(weather, BuyGems);
        GiveUp();
        Assert.Equal((PocketMoney.Start - bought * 0.99m, gems + bought * 100), (Purse, Gems));
        AssertBought(gems, bought);
    }

    [Theory]
    [InlineData(Weather.Refused, 0)]
    [InlineData(Weather.AnswerLost, 1)]
    public void A_game_that_is_killed_meanwhile_loses_neither_money_nor_goods(Weather weather, int bought)
    {
        var gems = Gems;
        Lose(weather, BuyGems);
        // The old game ends before the new one starts with the same access, so the new one gets
        // the same account from the server.
        Game.Dispose();
        Road.Weather = Weather.Fair;
        Game = new PlayedGame(Road.Access);
        Assert.Equal((PocketMoney.Start - bought * 0.99m, gems + bought * 100), (Purse, Gems));
    }

    [Fact]
    public void What_is_in_a_chest_is_there_also_when_the_game_is_killed_while_it_opens()
    {
        var before = Cards;
        GameClient.Instance!.RequestBuyChest("Chest_Common", ShopOffer.FreeChest);
        Game.Until(static () => PopupOpenChest.Instance is not null);
        // The cards are not yet counted while the chest is opening. After the kill the new game
        // has all 12, so the server had already stored them.
        Assert.Equal(before, Cards);
        Game.Dispose();
        Game = new PlayedGame(Road.Access);
        Assert.Equal(before + 12, Cards);
        // The free chest is used up as well, as its next free time lies ahead.
        Assert.True(PlayedGame.Account.FreeAgain(ConfigManager.shopConfig.FindChest("Chest_Common")!) > GameClient.Instance!.ServerTime);
    }

    static int Cards => PlayedGame.Account.listTower!.Sum(static card => card.currentTowerCards);

    /// <summary>
    /// The store first declines, then is not ready, then agrees. When it is not ready it is
    /// prepared once but not asked, so Asked stays at one entry. Neither failure may change the
    /// purse, and the final purchase costs 0.99 of pocket money although the store shows a price of
    /// its own.
    /// </summary>
    [Fact]
    public void Who_declines_or_meets_a_closed_store_pays_nothing()
    {
        var (gems, store) = (Gems, new TestStore { Agrees = false, Price = "0,99 €" });
        GameClient.Instance!.Store = store;
        NetworkDataSync.SyncAll();
        ScreenMain.instance!.ShowGemShop();
        Game.Run(1);
        Game.Tap("BuyGemPack_1");
        Assert.Equal(["GemPack_1"], store.Asked);
        store.IsReady = false;
        Game.Tap("BuyGemPack_1");
        Game.Until(static () => Finger.Reads("iap_not_init"));
        Assert.Equal((1, 1), (store.Asked.Count, store.TimesPrepared));
        AssertBought(gems, times: 0);

        (store.IsReady, store.Agrees) = (true, true);
        Game.Tap("BuyGemPack_1");
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        AssertBought(gems);
    }
}
