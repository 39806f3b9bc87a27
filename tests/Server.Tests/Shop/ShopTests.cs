/*
 * Sends purchase requests straight to a test server and compares the account before and after with
 * what ShopOffer works out for the same goods. Buy builds every plain request, and its deal id
 * chooses the way of buying: a deal of the day, the ordinary price (ShopOffer.Always) or the free
 * chest (ShopOffer.FreeChest). Time is moved by setting Server.Now, so waiting costs nothing. One
 * test starts a second server with altered tables, and the last one draws rewards directly,
 * without any request.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The shop sells at its own prices, each deal once, and gives away a free chest from time to time.</summary>
public sealed class ShopTests() : RuleFixture(static player => (player.Account.gamer!.currentGolds, player.Account.gamer.currentGems) = (100_000, 5_000))
{
    const string FreeChest = "Chest_Common";
    const int Opened = 10_000;

    /// <summary>
    /// The name of the Goods member becomes part of the request's name, so Goods.Chest asks
    /// "BuyChestRequest". Renaming a member changes what is sent.
    /// </summary>
    ShopResponse Buy(Goods goods, string name, int deal = ShopOffer.Always) => Server.Ask<ShopResponse>($"Buy{goods}Request", new ShopRequest { Name = name, dealId = deal });

    [Fact]
    public void Each_deal_is_sold_once_for_what_the_shop_shows()
    {
        foreach (var deal in Server.Account.dailyTodays!)
        {
            // Read anew for each deal, since what one purchase leaves is the start of the next.
            var before = Server.Account;
            var offer = ShopOffer.OfDeal(deal, before)!;
            var answer = Buy(offer.Goods, offer.Name, deal.dealId);
            Assert.Null(Why(answer));
            var (after, got) = (Server.Account, answer.generalReward!.ShortenToRewardChung());
            // A purchase can take gold and bring gold at once, so the gold received is added back.
            // A deal paid in gems takes 0 here, and one paid in gold takes 0 in the next check.
            Assert.Equal(before.GetCurrentGold() - (offer.Currency == "Gold" ? offer.Price : 0) + got.GetGold(), after.GetCurrentGold());
            Assert.Equal(before.GetCurrentGem() - (offer.Currency == "Gem" ? offer.Price : 0), after.GetCurrentGem());
            // The contents of a chest are drawn at random, so only its name can be foretold. Other
            // goods must match the offer completely.
            if (offer.Goods == Goods.Chest) Assert.Equal(offer.Name, Assert.Single(answer.generalReward.Chests!).Name);
            else Assert.Equal(offer.Contents, answer.generalReward);
            Assert.Equal("Item already purchased", Why(Buy(offer.Goods, offer.Name, deal.dealId)));
            Assert.Equal(after.GetCurrentGem(), Server.Account.GetCurrentGem());
        }
    }

    [Fact]
    public void Deals_change_at_noon_and_midnight_and_old_ones_are_gone()
    {
        var old = Server.Account.dailyTodays!;
        var offer = ShopOffer.OfDeal(old[0], Server.Account)!;
        Server.Now = Server.Now.Date.AddHours(24).AddSeconds(-1);
        // If deals also change at noon, the old ones can still be there only when the fixture's
        // clock starts at noon or later.
        Assert.Equal(old.Select(deal => deal.dealId), Check());
        Server.Now = Server.Now.AddSeconds(1);
        // No old id may return, or a late request for an old deal would buy a new one.
        Assert.Empty(old.Select(deal => deal.dealId).Intersect(Check()));
        Assert.Equal("Shop_DealOver", Why(Buy(offer.Goods, offer.Name, old[0].dealId)));

        IEnumerable<int> Check() => Server.Ask<ShopResponse>("CheckDailyDealRequest", new GIDRequest()).UInfo!.dailyTodays!.Select(deal => deal.dealId);
    }

    [Fact]
    public void Gold_costs_gems_and_grows_with_the_chapters()
    {
        var pack = ConfigManager.shopConfig.goldInfos[0];
        Assert.Equal(ConfigManager.CalculateBaseGold(0, pack.count), Buy(Goods.Gold, pack.name).generalReward!.GetGold());
        Assert.Equal(5_000 - pack.price, Server.Account.GetCurrentGem());
    }

    [Fact]
    public void Who_can_not_pay_gets_nothing()
    {
        Server.Edit(static player => (player.Account.gamer!.currentGolds, player.Account.gamer.currentGems) = (0, 0));
        Assert.Equal("NotEnoughGem", Why(Buy(Goods.Gold, "GoldPack_1")));
        Assert.Equal("NotEnoughGold", Why(Buy(Goods.Chest, "Chest_Common")));
        var deal = Server.Account.dailyTodays![0];
        var offer = ShopOffer.OfDeal(deal, Server.Account)!;
        // The first deal may cost gold or gems, so only the common beginning of the two reasons is
        // compared.
        Assert.StartsWith("NotEnough", Why(Buy(offer.Goods, offer.Name, deal.dealId)));
        // A refused purchase must not use up the deal.
        Assert.False(Server.Account.dailyTodays![0].isBought);
    }

    /// <summary>The tables of another server may contain such offers.</summary>
    [Fact]
    public void Goods_can_cost_pocket_money_and_a_chest_can_be_among_the_deals_only()
    {
        // The tables in ConfigManager are static, so the changes go into a copy and don't reach
        // other tests.
        var shop = Json.Copy(ConfigManager.shopConfig);
        // With chests as the only kind of deal there is exactly one deal, which Single relies on
        // below.
        shop.dailyDealInfos = [new DailyDealInfo { dealType = nameof(Goods.Chest) }];
        (shop.dailyChestInfos[0].codeName, shop.dailyChestInfos[0].price) = ("Chest_Travelling", 0);
        (shop.goldInfos[0].currency, shop.goldInfos[0].price) = (ShopOffer.Money, 499);
        using var elsewhere = new TestServer(TablesTests.Zip(("Configs/ShopConfig.json", Json.Write(shop))));

        var gold = new ShopRequest { Name = shop.goldInfos[0].name, dealId = ShopOffer.Always };
        Assert.True(elsewhere.Ask<ShopResponse>("BuyGoldRequest", gold).generalReward!.GetGold() > 0);
        Assert.Equal(0.01m, elsewhere.Account.pocketMoney!.Money);
        // The 0.01 left over can't pay for the same pack again.
        Assert.Equal("PocketMoney_Short", Why(elsewhere.Ask<ShopResponse>("BuyGoldRequest", gold)));

        var chest = elsewhere.Ask<ShopResponse>("BuyChestRequest", new ShopRequest { Name = "Chest_Travelling", dealId = elsewhere.Account.dailyTodays!.Single().dealId });
        Assert.NotEmpty(Assert.Single(chest.generalReward!.Chests!));
    }

    /// <summary>
    /// Each row fits no offer: cards and materials outside the deals, an unknown pack, gold asked
    /// for as a free chest, a chest that isn't given away, a deal id that isn't among today's, and
    /// a missing name.
    /// </summary>
    [Theory]
    [InlineData(Goods.Card, "Crossbow", ShopOffer.Always)]
    [InlineData(Goods.Material, "Shard", ShopOffer.Always)]
    [InlineData(Goods.Gold, "GoldPack_9", ShopOffer.Always)]
    [InlineData(Goods.Gold, "GoldPack_1", ShopOffer.FreeChest)]
    [InlineData(Goods.Chest, "Chest_Legendary", ShopOffer.FreeChest)]
    [InlineData(Goods.Chest, "Chest_Legendary", 0)]
    [InlineData(Goods.Chest, null, ShopOffer.Always)]
    public void What_is_not_on_sale_can_not_be_had(Goods goods, string? name, int deal) => Assert.Equal("InvalidRequest", Why(Buy(goods, name!, deal)));

    [Fact]
    public void A_free_chest_comes_back_after_its_hours()
    {
        var hours = ConfigManager.shopConfig.chestInfos.Find(chest => chest.codeName == FreeChest)!.rewardCountdownTime;
        var gold = Server.Account.GetCurrentGold();
        var first = Buy(Goods.Chest, FreeChest, ShopOffer.FreeChest);
        Assert.Equal(gold + first.generalReward!.GetTotalGoldInChest(), Server.Account.GetCurrentGold());
        Server.Now = Server.Now.AddHours(hours).AddSeconds(-1);
        Assert.Equal("InvalidRequest", Why(Buy(Goods.Chest, FreeChest, ShopOffer.FreeChest)));
        // Buying a chest doesn't delay the next free one.
        Assert.Null(Why(Buy(Goods.Chest, FreeChest)));
        // Exactly the full number of hours after the first free chest, although one was bought a
        // second ago.
        Server.Now = Server.Now.AddSeconds(1);
        Assert.Null(Why(Buy(Goods.Chest, FreeChest, ShopOffer.FreeChest)));
    }

    /// <summary>The number of cards may differ from the expected one by five standard deviations.</summary>
    [Fact]
    public void Chests_hold_what_the_tables_promise()
    {
        // A visit made by hand lets RewardDraw be called directly, so thousands of chests need
        // neither requests nor money.
        var visit = new Visit(new PlayerState { Account = Server.Account }, Server.Now, World.Random);
        foreach (var chest in ConfigManager.shopConfig.chestInfos)
        {
            var cards = new Dictionary<string, long>();
            for (var i = 0; i < Opened; i++)
                foreach (var (code, count) in RewardDraw.Resolve(visit, ShopOffer.Of(chest, visit.Account).Contents).Chests!.Single())
                    if (code.StartsWith(RewardChung.CardPrefix))
                    {
                        var quality = ConfigManager.towerConfig.GetTowerConfigInfor(code[RewardChung.CardPrefix.Length..])!.cardQuality;
                        cards[quality] = cards.GetValueOrDefault(quality) + count;
                    }
            // Together with the lookup by quality below, this proves that the listed qualities
            // came up and no others.
            Assert.Equal(chest.cardsInChest.Count, cards.Count);
            foreach (var line in chest.cardsInChest)
            {
                // A line that is drawn gives line.count cards at once, so cards divided by that
                // count are the hits, and nothing may remain.
                var (chance, draws, (drawn, rest)) = ((double)line.rate, Opened * chest.chestCount, Math.DivRem(cards[line.quality], line.count));
                // The standard deviation of a binomial distribution is the root of n * p * (1 -
                // p). With 10,000 draws at a chance of 0.5 it is 50, so 4,750 to 5,250 hits pass.
                // A chance of 1 leaves no room: every draw must hit.
                var deviation = 5 * Math.Sqrt(draws * chance * (1 - chance));
                Assert.Equal(0, rest);
                Assert.InRange(drawn, draws * chance - deviation, draws * chance + deviation);
            }
        }
    }
}
