/*
 * Sells six kinds of offers through their popups and checks price, goods and purse. The fixture
 * prepares an account with a given purse and three offers of its own, and maps each package name
 * to the popup that sells it and to the sign that it is owned. Approach opens a popup, Choose also
 * presses the price button, and Has reads the result from the game's account. One class of tests
 * has a purse of 50, the other an empty one.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Offers for money outside the shop. Each says what it is, costs the price shown and gives what it shows.</summary>
public abstract class OfferFixture(decimal purse) : RichPlayerFixture(account =>
{
    var now = TimeUtils.Now;
    account.pocketMoney!.Money = purse;
    // The shelf has its own contents, which override those of the tables.
    account.ListManulOffers = [new() { ID = "Smith", STime = now.AddDays(-1), ETime = now.AddDays(1),
        Shops = [new() { PackageName = "ManualOffer_1", IdxPrefab = 1, StockCount = 1, Content = new() { ["Gem"] = 77 } }] }];
    /// <summary>
    /// Put in front of the events that are already there. A stock of 2 leaves room for a second
    /// purchase, so one that was wrongly counted twice would show as a PurchaseCount of 2 and Has
    /// would stay false.
    /// </summary>
    account.ListEvents!.Insert(0, new() { ID = "Feast", STime = now.AddDays(-1), ETime = now.AddDays(1),
        Shops = [new() { PackageName = "EventOffer_1", StockCount = 2, Content = new() { ["Gem"] = 66 } }] });
    account.ListDapTrungEvents!.Insert(0,
        new() { ID = "Barn", STime = now.AddDays(-1), ETime = now.AddDays(1), Shops = [new() { PackageName = "EventOffer_2", StockCount = 2, Content = new() { ["Gem"] = 55 } }] });
})
{
    // These names serve as package names, as parts of button names and as cases in Approach and
    // Has. A new one needs a case in both, since the default there is the golden pass.
    public const string Premium = "PremiumOffer_1", Fund = "Growth_Fund", Pass = "BattlePass_Premium", Workshop = "ManualOffer_1", Festival = "EventOffer_1", Eggs = "EventOffer_2";

    // Looked up anew on each use, as are Feast and Barn, so the checks see the current account
    // even if an answer from the server has replaced it.
    static UserInfo Account => PlayedGame.Account;

    static GamerEventData Feast => Account.ListEvents!.Find(static live => live.ID == "Feast")!;

    static GamerDapTrungEventData Barn => Account.ListDapTrungEvents!.Find(static live => live.ID == "Barn")!;

    protected static decimal Purse => Account.pocketMoney!.Money;

    /// <summary>Opens the offer and presses the button with its price.</summary>
    protected void Choose(string package)
    {
        Approach(package);
        Tap("Buy" + package);
    }

    // Stops before the price button. For the golden pass it takes one step more than for the
    // others, because the pass popup must first lead to the popup that sells it.
    protected void Approach(string package)
    {
        switch (package)
        {
            case Premium: PopupPremiumOffer.Create(); break;
            case Fund: PopupTruongThanh.Creat(); break;
            case Workshop: PopupManualOffers.Create(Account.ListManulOffers!.Find(static store => store.ID == "Smith")!); break;
            case Festival: PopupEventsLimit.Create(Feast).Show(PopupEventsLimit.Offers); break;
            case Eggs: PopupDapTrungEvents.Create(Barn).Show(PopupDapTrungEvents.Offers); break;
            default:
                PopupBattlePass.Create(Account.BattlePass!);
                Tap("BuyGoldenPass");
                break;
        }
    }

    // Offers with a stock count as owned at exactly one purchase, the others by their own flag or
    // state.
    protected static bool Has(string package) => package switch
    {
        Premium => Account.IsHavePremium(),
        Fund => Account.growthInfor!.isUnLock,
        Workshop => Account.ListManulOffers!.Find(static store => store.ID == "Smith")!.Shops[0].PurchaseCount == 1,
        Festival => Feast.Shops[0].PurchaseCount == 1,
        Eggs => Barn.Shops[0].PurchaseCount == 1,
        _ => Account.BattlePass!.Premium,
    };
}

/// <summary>
/// Customers with 50 in the purse, which is enough for any single offer here.
/// </summary>
public sealed class CustomerTests() : OfferFixture(50)
{
    /// <summary>
    /// Each row holds the package, its price, a name that must be readable and the gems it brings.
    /// Zero gems means that no amount is looked for and no reward popup is awaited.
    /// </summary>
    [Theory]
    [InlineData(Premium, "$2.99", "Premium 7 days", 250)]
    [InlineData(Fund, "$9.99", "Growth fund", 0)]
    [InlineData(Pass, "$4.99", "Golden pass", 0)]
    [InlineData(Workshop, "$2.99", "Tool belt", 77)]
    [InlineData(Festival, "$1.99", "Little helper", 66)]
    [InlineData(Eggs, "$4.99", "Good helper", 55)]
    public void Who_pays_gets_what_was_shown_once_also_when_the_answer_is_lost(string package, string price, string name, long gems)
    {
        // Taken before the purchase, as the final check compares against them. For the premium
        // offer, 50 becomes 47.01, the gems rise by 250 and the purchase count is 1.
        var (money, owned) = (Purse, PlayedGame.Account.GetCurrentGem());
        Approach(package);
        // The popup of the golden pass shows all this already, and its button buys at once.
        if (package != Pass) Tap("Buy" + package);
        Game.Run(0.5);
        Assert.True(Finger.Reads(price) && Finger.Reads(name) && (gems == 0 || Finger.Reads($"{gems}")));
        // The server carries out the purchase but its answer does not arrive, so the game has to
        // ask again. The weather must turn bad before the paying tap and fair before the player
        // answers Yes, or the repeated request would be lost as well.
        Road.Weather = Weather.AnswerLost;
        Tap(package == Pass ? "Buy" + package : "PayWithPocketMoney");
        Game.Until(static () => Finger.Reads("TimeOutDisconnect"));
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "Yes");
        if (gems > 0)
        {
            Game.Until(static () => PopupNhanThuongChung.Instance is not null);
            Game.Run(2);
            PopupNhanThuongChung.Instance!.OnPressContinue();
        }
        Game.Until(() => Has(package));
        // The dollar sign is cut off before the price is parsed. A repeated request that was
        // charged again would show in the purse, the gems or the count.
        Assert.Equal((money - decimal.Parse(price[1..]), owned + gems, 1), (Purse, PlayedGame.Account.GetCurrentGem(), PlayedGame.Account.gamer!.PurchaseCount));
    }

    [Theory]
    [InlineData(Premium)]
    [InlineData(Fund)]
    [InlineData(Pass)]
    [InlineData(Workshop)]
    [InlineData(Festival)]
    [InlineData(Eggs)]
    public void Without_a_purse_nothing_is_sold(string package)
    {
        // Switched off in the game's account before the offer is opened. The price button then
        // leads to a message, and the popup for paying never appears.
        PlayedGame.Account.pocketMoney!.IsOff = true;
        Choose(package);
        Assert.Equal((true, false), (Finger.Reads("iap_not_init"), Has(package)));
        Assert.Null(PopupPocketMoney.Instance);
    }

    /// <summary>The first purchase of any kind brings a gift. The growth fund pays only for cleared chapters, so it brings nothing yet.</summary>
    [Fact]
    public void A_thank_you_waits_for_the_first_purchase()
    {
        // The gift is asked for twice. Before any purchase the button answers with a message, and
        // after the fund is bought the same button leads to the reward popup.
        PopupNhanThuongFirstPurchase.Create();
        Tap("ClaimFirstPurchase");
        Assert.True(Finger.Reads("MakeFirstPurchaseToClaimMessage"));
        Choose(Fund);
        Tap("PayWithPocketMoney");
        Game.Until(static () => Has(Fund));
        Game.Run(0.5);
        Assert.Null(Finger.Find("ClaimChapter0"));
        PopupTruongThanh.Instance!.OnCloseBtnClick(false);
        PopupNhanThuongFirstPurchase.Create();
        Tap("ClaimFirstPurchase");
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
    }
}

/// <summary>
/// The same six offers with an empty purse, so each price is too high.
/// </summary>
public sealed class PennilessCustomerTests() : OfferFixture(0)
{
    [Theory]
    [InlineData(Premium)]
    [InlineData(Fund)]
    [InlineData(Pass)]
    [InlineData(Workshop)]
    [InlineData(Festival)]
    [InlineData(Eggs)]
    public void Who_has_too_little_learns_how_it_grows(string package)
    {
        var money = Purse;
        Choose(package);
        Tap("PayWithPocketMoney");
        Assert.True(Finger.Reads(Localization.Format("PocketMoney_Grows", PocketMoney.Write(PocketMoney.PerDay))));
        // Lets the game come to rest before comparing, so that a purchase still under way would be
        // noticed.
        Game.Settle();
        Assert.Equal((money, false, 0), (Purse, Has(package), PlayedGame.Account.gamer!.PurchaseCount));
    }
}
