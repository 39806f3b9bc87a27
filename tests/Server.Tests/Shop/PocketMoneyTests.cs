/*
 * Puts requests straight to the server, without a game, and checks how pocket money grows and what
 * it buys. Each test moves Server.Now or edits the stored player, sends purchases through Buy, and
 * reads the account back. Refusals are compared by the text that Why takes from the answer, and a
 * null there means the purchase went through.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Packages are paid with pocket money, which grows by the day.</summary>
public sealed class PocketMoneyTests : RuleFixture
{
    decimal Purse => Server.Account.pocketMoney!.Money;

    /// <summary>
    /// Requests with the same stamp count as one request sent again. Without a stamp each call is a
    /// purchase of its own.
    /// </summary>
    PurchaseResponse Buy(string package, OfferType type = OfferType.GemOffer, string? stamp = null) =>
        Server.Ask<PurchaseResponse>("RequestPurchase", new PurchaseRequest { PackageName = package, Type = type }, stamp);

    /// <summary>
    /// The purse starts at 5, is still 5 one second before midnight and 6 at midnight. Thirty days
    /// without play then add 1, not 30.
    /// </summary>
    [Fact]
    public void It_grows_on_days_that_are_played_and_never_beyond_its_most()
    {
        Assert.Equal(5, Purse);
        Server.Now = Server.Now.Date.AddDays(1).AddSeconds(-1);
        Assert.Equal(5, Purse);
        Server.Now = Server.Now.AddSeconds(1);
        // Read twice because reading must not pay the day's money again.
        Assert.Equal((6, 6), (Purse, Purse));
        Server.Now = Server.Now.AddDays(30);
        Assert.Equal(7, Purse);
        // One day would bring 99.5 to 100.5, but the purse stops at 100.
        Server.Edit(static player => player.Account.pocketMoney!.Money = 99.5m);
        Server.Now = Server.Now.AddDays(1);
        Assert.Equal(100, Purse);
        // Pocket money goes on growing after the clock was turned back.
        Server.Now = Server.Now.AddDays(-10);
        Assert.Equal(100, Purse);
        Server.Edit(static player => player.Account.pocketMoney!.Money = 1);
        // The clock is now nine days behind the latest day seen, and the new day still pays: 1
        // becomes 2.
        Server.Now = Server.Now.AddDays(1);
        Assert.Equal(2, Purse);
    }

    [Fact]
    public void A_package_costs_its_price_once_however_often_the_request_arrives()
    {
        var gems = Server.Account.GetCurrentGem();
        // Each of the three answers reports the 100 gems, but money is taken once: 5 - 0.99 =
        // 4.01.
        for (var i = 0; i < 3; i++) Assert.Equal(100, Buy("GemPack_1", stamp: "sent again").generalReward!.GetGem());
        Assert.Equal((4.01m, gems + 100, 1), (Purse, Server.Account.GetCurrentGem(), Server.Account.gamer!.PurchaseCount));
        // An unknown package may be answered with or without an account. Either way the purse must
        // still hold 4.01.
        Assert.Equal(4.01m, Buy("GemPack_9").UInfo?.pocketMoney?.Money ?? Purse);
        Assert.Equal("PocketMoney_Short", Why(Buy("GemPack_2")));
        // The package exists, but under another type, so the pair is refused.
        Assert.Equal("InvalidRequest", Why(Buy("GemPack_1", OfferType.PremiumOffer)));
        Assert.Equal((4.01m, gems + 100, 1), (Purse, Server.Account.GetCurrentGem(), Server.Account.gamer!.PurchaseCount));
    }

    /// <summary>If the offer ended while the clock was ahead, it comes back once the clock is right.</summary>
    [Fact]
    public void A_package_comes_once_or_again_after_a_week()
    {
        Server.Edit(static player => (player.Account.pocketMoney!.Money, player.Account.chapterDatas![0].hardModeDatas[0].highestWave) = (50, 1000));
        Assert.Null(Why(Buy("ChapterPack_1", OfferType.ChapterOffer)));
        Assert.Null(Why(Buy("Booster_Hydra", OfferType.BoosterOffer)));
        // The days are steps from the previous row, not from the purchase. Counted from the
        // purchase they are 0, 6.9, 7.1, 10.1, 70.1, 73.1 and 13.1. The booster returns after
        // seven days, is gone again three days later although nobody bought it, and returns once
        // more when the clock goes back by 60 days. The chapter pack stays away throughout.
        foreach (var (days, isBack) in ((double, bool)[])[(0, false), (6.9, false), (0.2, true), (3, false), (60, true), (3, false), (-60, true)])
        {
            Server.Now = Server.Now.AddDays(days);
            Assert.Equal((false, isBack), (Has("ChapterPack_1"), Has("Booster_Hydra")));
        }

        bool Has(string package) => Server.Account.ListOffers!.Exists(offer => offer.PackageName == package);
    }

    [Fact]
    public void Tickets_for_gems_are_sold_a_few_times_every_day()
    {
        Server.Edit(static player => player.Account.gamer!.AddGem(5000));
        // The clock moves on a day after each pass, so the second pass shows that the daily count
        // starts afresh. The 5000 gems must last for both days, or a ticket would fail for want of
        // gems.
        for (var day = 0; day < 2; day++, Server.Now = Server.Now.AddDays(1))
        {
            for (var times = 0; times < ConfigManager.pvpConfig.BonusTicketPerDay; times++) Assert.Null(Why(BuyTicket()));
            Assert.Equal("OutOfAttempt", Why(BuyTicket()));
        }

        UserInfoResponse BuyTicket() => Server.Ask<UserInfoResponse>(ShopRequests.BonusTicket.Name, new RequestGetBonusPvPTicket { Source = "Gem" });
    }

    /// <summary>
    /// The second premium offer adds its 30 days to the 7 of the first, which makes 37. The three
    /// purchases cost 21.97 together and leave 28.03, so the refused fund costs nothing.
    /// </summary>
    [Fact]
    public void Premium_days_add_up_and_the_fund_opens_once()
    {
        Server.Edit(static player => player.Account.pocketMoney!.Money = 50);
        Assert.Equal(250, Buy("PremiumOffer_1", OfferType.PremiumOffer).generalReward!.GetGem());
        Buy("PremiumOffer_2", OfferType.PremiumOffer);
        Assert.Equal(Server.Now.AddDays(37), Server.Account.premiumData!.expireTime);
        Assert.Null(Why(Buy("Growth_Fund_1x10", OfferType.TruongThanhOffer)));
        Assert.Equal((true, "Growth_Fund_1x10"), (Server.Account.growthInfor!.isUnLock, Server.Account.growthInfor.nameGrowthFund));
        // Another package of the fund is refused too, since the fund is already open.
        Assert.Equal("InvalidRequest", Why(Buy("Growth_Fund", OfferType.TruongThanhOffer)));
        Assert.Equal(50 - 2.99m - 8.99m - 9.99m, Purse);
    }

    /// <summary>
    /// Of the two patron events one is running and the other ended 23 hours ago. The price of 1.99
    /// counts as 2 for the first and as nothing for the second.
    /// </summary>
    [Fact]
    public void Patrons_and_events_count_what_is_spent_while_they_are_here()
    {
        Server.Edit(player =>
        {
            var (account, began, ends) = (player.Account, Server.Now.AddDays(-1), Server.Now.AddDays(1));
            account.pocketMoney!.Money = 50;
            account.ListPurchaseEvents = [new() { ID = "now", STime = began, ETime = ends }, new() { ID = "before", STime = began.AddDays(-1), ETime = began.AddHours(1) }];
            account.ListEvents = [new() { ID = "festival", STime = began, ETime = ends, HourExtendDoiThuong = 0,
                Shops = [new() { PackageName = "EventOffer_1", StockCount = 1, Content = new() { ["Gem"] = 70 } }] }];
        });
        Assert.Equal(70, Buy("EventOffer_1", OfferType.ServerEventOffer).generalReward!.GetGem());
        // The stock is 1, so a second purchase is refused even while the event runs. Two days
        // later the event itself is over and the refusal is a different one.
        Assert.Equal("Item already purchased", Why(Buy("EventOffer_1", OfferType.ServerEventOffer)));
        Assert.Equal([2, 0], Server.Account.ListPurchaseEvents!.Take(2).Select(static patron => patron.SoTienDaNap));
        Server.Now = Server.Now.AddDays(2);
        Assert.Equal("InvalidRequest", Why(Buy("EventOffer_1", OfferType.ServerEventOffer)));
    }

    /// <summary>
    /// The second restart brings the purse back and the same account can buy again, so being
    /// switched off does not stick to the player.
    /// </summary>
    [Fact]
    public void A_server_without_a_purse_sells_nothing()
    {
        Server.Restart(hasPurse: false);
        Assert.True(Server.Account.pocketMoney!.IsOff);
        Assert.Equal("iap_not_init", Why(Buy("GemPack_1")));
        Server.Restart();
        Assert.Null(Why(Buy("GemPack_1")));
    }
}
