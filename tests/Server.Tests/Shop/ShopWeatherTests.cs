/*
 * Plays purchases and claims through the game client while the road to the server loses or delays
 * messages. Do sends the request for a named deed, PriceOf tells its cost in gems, and Times reads
 * from the account how often it was done. A new deed needs an entry in Deeds and a branch in all
 * three, because unknown names do nothing in Do, cost 0 in PriceOf and are counted as the chapter
 * chest in Times. Everything is a snapshot of what the player sees, and AssertTrue compares it
 * with what the server sends.
 */
namespace WindingKeep.Server.Tests;

/// <summary>
/// Whatever happens to a request or its answer, what costs money, time or a video is paid and received once or not at all, and
/// the player sees what the server has.
/// </summary>
public sealed class ShopWeatherTests : RichPlayerFixture
{
    /// <summary>
    /// The constructor hands out these amounts, and the tests and Times reckon from them, so both
    /// must change together.
    /// </summary>
    const int Gold = 100_000, Gems = 5_000;

    public ShopWeatherTests() : base(static account =>
    {
        (account.gamer!.currentGolds, account.gamer.currentGems) = (Gold, Gems);
        // More than the limit up to which stamina grows back, so that it doesn't change by itself.
        account.gamer.TheLuc!.Val = 500;
        // A day of idling leaves something to claim, and lies outside the twelve hours within
        // which Times takes a claim for a new one.
        account.afkRewardData!.lastClaimTime = account.afkRewardData.lastClaimTimeExtra = TimeUtils.Now.AddDays(-1);
        account.chapterDatas![0].hardModeDatas[0].highestWave = 100;
    }) { }

    static UserInfo Account => PlayedGame.Account;

    /// <summary>
    /// A deal doesn't show its kind of goods directly, so each is turned into an offer first. The
    /// first match counts; the day's deals must include the kind asked for, or the callers get
    /// null.
    /// </summary>
    static DealToday Deal(Goods goods) => Account.dailyTodays!.Find(deal => ShopOffer.OfDeal(deal, Account)!.Goods == goods)!;

    /// <summary>
    /// Sends the request without waiting for its answer, so the caller decides what happens on the
    /// way, or sends a second one before the first is answered.
    /// </summary>
    static void Do(string deed)
    {
        var client = GameClient.Instance!;
        switch (deed)
        {
            case "FreeChest": client.RequestBuyChest("Chest_Epic", ShopOffer.FreeChest); break;
            case "Chest": client.RequestBuyChest("Chest_Epic", ShopOffer.Always); break;
            case "Gold": client.RequestBuyGoldPack("GoldPack_1", ShopOffer.Always); break;
            case "DealChest": Buy(Goods.Chest, client.RequestBuyChest); break;
            case "Cards": Buy(Goods.Card, client.RequestBuyCard); break;
            case "Material": Buy(Goods.Material, client.RequestBuyDailyMaterial); break;
            case "Stamina": client.RequestGemBuyTheLuc(); break;
            case "StaminaForVideo": client.RequestAdsBuyTheLuc(); break;
            case "Ticket": client.RequestGetBonusPvPTicket(isAds: false); break;
            case "TicketForVideo": client.RequestGetBonusPvPTicket(isAds: true); break;
            case "OtherDeals": client.RequestAdsRefeshShop(); break;
            case "Idle": client.RequestClaimAFKReward(); break;
            case "MoreIdle": client.RequestClaimAFKRewardExtra("Gem-"); break;
            case "ChapterChest": client.RequestNhanThuongChapter(0, 0, 0); break;
        }

        // Name and id are taken from the same deal, as the server is asked for both.
        static void Buy(Goods goods, Action<string, int> buy) => buy(ShopOffer.OfDeal(Deal(goods), Account)!.Name, Deal(goods).dealId);
    }

    public static TheoryData<string> Deeds =>
        ["FreeChest", "Chest", "Gold", "DealChest", "Cards", "Material", "Stamina", "StaminaForVideo", "Ticket",
            "TicketForVideo", "OtherDeals", "Idle", "MoreIdle", "ChapterChest"];

    /// <summary>Returns the price in gems. Negative where the deed brings gems.</summary>
    static long PriceOf(string deed) => deed switch
    {
        "Chest" => ShopOffer.Find(Goods.Chest, "Chest_Epic", Account)!.Price,
        "Gold" => ShopOffer.Find(Goods.Gold, "GoldPack_1", Account)!.Price,
        "DealChest" => PriceOfDeal(Goods.Chest),
        "Cards" => PriceOfDeal(Goods.Card),
        "Material" => PriceOfDeal(Goods.Material),
        "Stamina" => ConfigManager.GetTheLucGemPrice(),
        "Ticket" => ConfigManager.pvpConfig.GemPerTicket,
        "MoreIdle" => ConfigManager.GetExtraAFKGemCost(),
        "ChapterChest" => -ConfigManager.chapterConfigs.Find(0)!.rewardInMode[0].rewardInWaves[0].generalReward.GetGem(),
        _ => 0,
    };

    /// <summary>
    /// Only gems are compared after a deed, so a deal that costs gold counts as 0.
    /// </summary>
    static long PriceOfDeal(Goods goods) => ShopOffer.OfDeal(Deal(goods), Account) is { Currency: RewardChung.GEM } offer ? offer.Price : 0;

    /// <summary>Returns how often the deed was done, by what the account shows.</summary>
    static long Times(string deed)
    {
        var today = Account.adsData!;
        // The tests expect exactly 1 after a deed, so each of these counters has to start at 0 in
        // the fixture's account. Gold has no counter: the gain since the start is divided by what
        // one pack brings, which holds only while nothing else changes the gold.
        return deed switch
        {
            "FreeChest" or "Chest" or "DealChest" => Account.chestDatas!.Sum(static chest => chest.OpenCount),
            "Gold" => (Account.GetCurrentGold() - Gold) / ShopOffer.Find(Goods.Gold, "GoldPack_1", Account)!.Contents.GetGold(),
            "Cards" or "Material" => Account.dailyTodays!.Count(static deal => deal.isBought),
            "Stamina" => today.listBuyEnergyByGemIDs.Count,
            "StaminaForVideo" => today.listAdsBuyEnergyIDs.Count,
            "Ticket" or "TicketForVideo" => Account.rewardTrophy!.turnBonusTicket,
            "OtherDeals" => today.listAdsRefeshShopIDs.Count,
            "Idle" => Account.afkRewardData!.lastClaimTime > TimeUtils.Now.AddHours(-12) ? 1 : 0,
            "MoreIdle" => today.listAdsExtraAFKIDs.Count,
            _ => Account.chapterDatas![0].hardModeDatas[0].isTake.Count(static taken => taken),
        };
    }

    /// <summary>
    /// Holds the currencies, stamina, tickets, cards and deals as text, so that two states can be
    /// compared at once. A new kind of reward has to be added here to be noticed.
    /// </summary>
    static string Everything => $"""
        {Account.GetCurrentGold()} {Account.GetCurrentGem()} {Account.GetCurrentShard()} {Account.GetCurrentRune()} {Account.gamer!.TheLuc!.Val} {Account.GetVPQuantity(ConfigManager.pvpConfig.TicketName)}
        {string.Join(' ', Account.listTower!.Select(static card => card.currentTowerCards))} {string.Join(' ', Account.dailyTodays!.Select(static deal => (deal.dealId, deal.isBought)))}
        """;

    /// <summary>Closes chests, cards and rewards until no more open.</summary>
    void LookAtAll()
    {
        // One reward may open after another with a pause between them, so a single look that finds
        // nothing isn't enough. The loop ends after three such looks, which need not follow each
        // other directly.
        for (var closed = 0; closed < 3;)
        {
            Game.Run(0.5);
            if (PopupOpenChest.Instance is { } chest) chest.OnCloseBtnClick(true);
            else if (PopupPlusCard.Instance is { } cards) cards.OnPressContinue();
            else if (PopupNhanThuongChung.Instance is { } reward) reward.OnPressContinue();
            else closed++;
        }
    }

    void AssertTrue()
    {
        // The snapshot has to come first, because the answer to the request overwrites the game's
        // account.
        var seen = Everything;
        GameClient.Instance!.RequestGetUserInfo(UserInfo.ALL_PROPS, isRunInBackground: true);
        Game.Settle();
        Assert.Equal(Everything, seen);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    [Theory, MemberData(nameof(Deeds))]
    public void It_is_paid_and_got_once_or_not_at_all(string deed)
    {
        // The price is read before the deed, since the deed changes the account from which it is
        // worked out.
        var (before, price) = (Everything, PriceOf(deed));

        // The request never arrives, and the player gives up.
        Lose(Weather.Refused, () => Do(deed));
        GiveUp();
        // The same deed follows again below, so this also makes sure that it starts from an
        // untouched account.
        Assert.Equal(before, Everything);

        // The request arrives, but the answer is lost. The player tries again, and the second answer is late.
        Lose(Weather.AnswerLost, () => Do(deed));
        // Held back before the player answers, so that the second answer is certain to be late.
        Road.HoldBack();
        Game.Answer("TimeOutDisconnect", "Yes");
        Game.Run(2);
        // The server did the deed at the first request, but the game can't know yet and must go on
        // showing the old state.
        Assert.Equal(before, Everything);
        Road.LetThrough();
        Game.Until(static () => PopupNetworkLoading.Instance is null);
        LookAtAll();
        // The request has reached the server twice and must count once. A negative price adds
        // gems: -30 would make 5,030 of 5,000.
        Assert.Equal((1, Gems - price), (Times(deed), Account.GetCurrentGem()));
        AssertTrue();
    }

    [Theory, MemberData(nameof(Deeds))]
    public void What_was_done_unseen_is_there_as_soon_as_the_server_is_back(string deed)
    {
        var price = PriceOf(deed);
        // Unlike above, the player never repeats the request, so the deed must show without it.
        Lose(Weather.AnswerLost, () => Do(deed));
        GiveUp();
        Assert.Equal((1, Gems - price), (Times(deed), Account.GetCurrentGem()));
        AssertTrue();
    }

    /// <summary>The game still offers what is already gone. The server refuses with a reason and sends the present state.</summary>
    [Theory]
    [InlineData("FreeChest")]
    [InlineData("DealChest")]
    [InlineData("Cards")]
    [InlineData("Material")]
    [InlineData("Idle")]
    [InlineData("ChapterChest")]
    public void Who_asks_twice_gets_it_once_and_sees_so(string deed)
    {
        var price = PriceOf(deed);
        Do(deed);
        // Sent before the first answer is handled, while the game still shows the deed as
        // possible.
        Do(deed);
        Game.Settle();
        Game.Until(static () => PopupMessage.Instance is not null);
        Game.Settle();
        LookAtAll();
        Assert.Equal((1, Gems - price), (Times(deed), Account.GetCurrentGem()));
        AssertTrue();
    }

    /// <summary>The very first chest is free without a video, even with a bad connection.</summary>
    [Fact]
    public void A_beginner_gets_his_first_chest_over_a_bad_line()
    {
        // Puts the lesson into its running state by hand, so the tutorial can open without the
        // lessons before it.
        Account.tutorialInfors!.infor.Find(static lesson => lesson.stage == TutorialStage.ShopTutorial)!.stats = TutorialStats.Doing;
        PopupMenuTutorial.Creat(PopupMenuTutorial.Shop);
        for (var button = 0; button < 3; button++)
        {
            Game.Run(2);
            // The line goes bad only when the purchase is being confirmed, so the steps before it
            // run undisturbed and the next tap sends the request whose answer is lost.
            if (PopupConfirmPurchase.Instance is not null) Road.Weather = Weather.AnswerLost;
            Tap("NextButton");
        }
        Game.Until(static () => Finger.Reads("TimeOutDisconnect"));
        Assert.Null(PopupMenuTutorial.Instance);
        Road.Weather = Weather.Fair;
        // The question may come up more than once, so it is answered inside the wait until the
        // chest opens.
        Game.Until(() =>
        {
            if (Finger.Reads("TimeOutDisconnect")) Game.Answer("TimeOutDisconnect", "Yes");
            return PopupOpenChest.Instance is not null;
        });
        LookAtAll();
        Assert.Equal(1, Times("FreeChest"));
        AssertTrue();
    }

    [Fact]
    public void Whoever_believes_in_too_much_money_is_told_and_sees_what_there_is()
    {
        // Changes only the game's copy of the account; the server still counts 5,000 gems.
        Account.gamer!.currentGems = 99_999;
        GameClient.Instance!.RequestBuyChest("X10Chest_Epic", ShopOffer.Always);
        Game.Settle();
        LookAtAll();
        // The server's number replaces the invented one: 5,000 - 2,700 = 2,300, not 99,999 - 2,700
        // = 97,299.
        Assert.Equal(Gems - 2_700, Account.GetCurrentGem());
        Account.gamer!.currentGems = 99_999;
        // The server has 2,300 gems left and refuses 2,700. Its refusal must also put the game's
        // number right again.
        GameClient.Instance!.RequestBuyChest("X10Chest_Epic", ShopOffer.Always);
        Game.Until(static () => Finger.Reads("NotEnoughGem"));
        Game.Settle();
        Assert.Equal(Gems - 2_700, Account.GetCurrentGem());
        AssertTrue();
    }
}
