namespace WindingKeep.Server.Tests;

/// <summary>Whatever happens to a purchase on its way, what was paid and what was got agree on both sides.</summary>
public sealed class PurchasePlayTests : OnTheRoad
{
    const decimal Left = PocketMoney.Start - 0.99m;

    static decimal Purse => PlayedGame.Account.pocketMoney!.Money;
    static long Gems => PlayedGame.Account.GetCurrentGem();

    void BuyGems()
    {
        ScreenMain.instance!.ShowGemShop();
        game.Run(1);
        game.Tap("BuyGemPack_1");
        game.Tap("PayWithPocketMoney");
    }

    /// <summary>As the server has it, and not only the game.</summary>
    void AssertBought(long gemsBefore, int times = 1)
    {
        var isKnown = false;
        GameClient.Instance!.SendRequest<UserInfoResponse>("RequestGetUserInfo",
            Json.Write(new GetUserInfoRequest { GID = PlayedGame.Account.GID, Props = ["gamer", "pocketmoney"] }), _ => isKnown = true);
        game.Until(() => isKnown);
        GameClient.Instance.RequestGetUserInfo(["gamer", "pocketmoney"], isRunInBackground: true);
        game.Settle();
        Assert.Equal((PocketMoney.Start - times * 0.99m, gemsBefore + times * 100, times), (Purse, Gems, PlayedGame.Account.gamer!.PurchaseCount));
    }

    [Theory]
    [InlineData(Weather.Refused, "TimeOutDisconnect")]
    [InlineData(Weather.AnswerLost, "TimeOutDisconnect")]
    [InlineData(Weather.Garbage, "NetworkError")]
    public void A_purchase_that_was_lost_is_sent_again_and_paid_once(Weather weather, string text)
    {
        var gems = Gems;
        road.Weather = weather;
        BuyGems();
        game.Answer(text, "Yes");
        game.Until(() => Finger.Reads(text));
        road.Weather = Weather.Fair;
        game.Answer(text, "Yes");
        game.Until(static () => PopupNhanThuongChung.Instance is not null);
        game.Run(2);
        PopupNhanThuongChung.Instance!.OnPressContinue();
        Assert.Equal((Left, gems + 100), (Purse, Gems));
        AssertBought(gems);
    }

    [Theory]
    [InlineData(Weather.Refused, 0)]
    [InlineData(Weather.AnswerLost, 1)]
    public void Who_gives_up_finds_out_what_the_server_has_done(Weather weather, int bought)
    {
        var gems = Gems;
        road.Weather = weather;
        BuyGems();
        game.Until(static () => Finger.Reads("TimeOutDisconnect"));
        road.Weather = Weather.Fair;
        game.Answer("TimeOutDisconnect", "No");
        game.Run(0.2);
        game.Settle();
        Assert.Equal((PocketMoney.Start - bought * 0.99m, gems + bought * 100), (Purse, Gems));
        AssertBought(gems, bought);
    }

    [Theory]
    [InlineData(Weather.Refused, 0)]
    [InlineData(Weather.AnswerLost, 1)]
    public void A_game_that_is_killed_meanwhile_loses_neither_money_nor_goods(Weather weather, int bought)
    {
        var gems = Gems;
        road.Weather = weather;
        BuyGems();
        game.Until(static () => Finger.Reads("TimeOutDisconnect"));
        game.Dispose();
        road.Weather = Weather.Fair;
        game = new PlayedGame(road.Access);
        Assert.Equal((PocketMoney.Start - bought * 0.99m, gems + bought * 100), (Purse, Gems));
    }

    [Fact]
    public void What_is_in_a_chest_is_there_also_when_the_game_is_killed_while_it_opens()
    {
        var before = Cards;
        GameClient.Instance!.RequestBuyChest("Chest_Common", ShopOffer.FreeChest);
        game.Until(static () => PopupOpenChest.Instance is not null);
        Assert.Equal(before, Cards);
        game.Dispose();
        game = new PlayedGame(road.Access);
        Assert.Equal(before + 12, Cards);
        Assert.True(PlayedGame.Account.FreeAgain(ConfigManager.shopConfig.FindChest("Chest_Common")!) > GameClient.Instance!.ServerTime);
    }

    static int Cards => PlayedGame.Account.listTower!.Sum(static card => card.currentTowerCards);

    [Fact]
    public void Who_declines_or_meets_a_closed_store_pays_nothing()
    {
        var (gems, store) = (Gems, new TestStore { Agrees = false, Price = "0,99 €" });
        GameClient.Instance!.Store = store;
        NetworkDataSync.SyncAll();
        ScreenMain.instance!.ShowGemShop();
        game.Run(1);
        game.Tap("BuyGemPack_1");
        Assert.Equal(["GemPack_1"], store.Asked);
        store.IsReady = false;
        game.Tap("BuyGemPack_1");
        game.Until(static () => Finger.Reads("iap_not_init"));
        Assert.Equal((1, 1), (store.Asked.Count, store.TimesPrepared));
        AssertBought(gems, times: 0);

        (store.IsReady, store.Agrees) = (true, true);
        game.Tap("BuyGemPack_1");
        game.Until(static () => PopupNhanThuongChung.Instance is not null);
        AssertBought(gems);
    }
}
