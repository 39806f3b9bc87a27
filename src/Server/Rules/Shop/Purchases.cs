/*
 * Lets the player buy packages with pocket money, which grows by the day up to a maximum. Buy
 * looks for the offer among those that PackageOffers.Renew has put into the account, takes the
 * price, counts the purchase in Book and hands out the contents in Hand. Packages of events are
 * also on a shelf, which keeps its own count and can replace the contents.
 */
namespace WindingKeep.Server;

/// <summary>Sells packages for pocket money.</summary>
static class Purchases
{
    public static void GrowPocketMoney(Visit visit)
    {
        var purse = visit.Account.pocketMoney!;
        // One call adds PerDay once, however many days have passed since LastDay. If the clock
        // shows an earlier day, nothing is added.
        if (purse.LastDay >= visit.Now.Date) return;
        (purse.Money, purse.LastDay) = (Math.Min(PocketMoney.Most, purse.Money + PocketMoney.PerDay), visit.Now.Date);
        visit.HasTurned = true;
    }

    public static PurchaseResponse Buy(Visit visit, PurchaseRequest request)
    {
        var purse = visit.Account.pocketMoney!;
        if (purse.IsOff) return Refusal.Of<PurchaseResponse>("iap_not_init");
        if (visit.Account.ListOffers!.Find(offer => offer.Type == request.Type && offer.PackageName == request.PackageName) is not { } offer
            || offer.GetConfig() is not { Money: { } price } design)
            return Refusal.Of<PurchaseResponse>("InvalidRequest");
        // Offers of the tables are on no shelf. FirstOrDefault then returns a default tuple, whose
        // Shop is null.
        var shelf = PackageOffers.Shelves(visit).FirstOrDefault(shelf => shelf.Type == offer.Type && shelf.Shop.PackageName == offer.PackageName).Shop;
        if (shelf is not null && shelf.PurchaseCount >= shelf.StockCount) return Refusal.Of<PurchaseResponse>("Item already purchased");
        // Payment comes after all other checks, because nothing below can refuse the purchase any
        // more.
        if (Payment.Take(purse, price) is { } missing) return Refusal.Of<PurchaseResponse>(missing);

        Book(visit, offer, price);
        if (shelf is not null) shelf.PurchaseCount++;
        return new PurchaseResponse { generalReward = Hand(visit, offer, shelf is { Content.Count: > 0 } ? shelf.Content : design.Content) };
    }

    /// <summary>Counts a purchase. Patrons who are there get the price rounded up, so that no missing cent keeps a player from a reward.</summary>
    static void Book(Visit visit, OfferStoreData offer, decimal price)
    {
        visit.Wallet.PurchaseCount++;
        foreach (var patron in visit.Account.ListPurchaseEvents!)
            if (patron.IsRunning(visit.Now)) patron.SoTienDaNap = (float)((decimal)patron.SoTienDaNap + decimal.Ceiling(price));
        offer.BuyCount++;
        offer.AllTimeBuyCount++;
        // Only a stock above 0 is counted down, so an offer that starts with 0 has no limit here.
        // When 1 becomes 0, Withdraw also notes the time, from which PackageOffers measures the
        // pause.
        if (offer.StockCount > 0 && --offer.StockCount == 0) PackageOffers.Withdraw(visit, offer);
    }

    /// <summary>
    /// Gives the player the contents of a package. Some packages also open something: the growth fund, the pass, or premium for some days.
    /// </summary>
    static GeneralReward Hand(Visit visit, OfferStoreData offer, GeneralReward contents)
    {
        var account = visit.Account;
        if (offer.Type == OfferType.TruongThanhOffer)
        {
            (account.growthInfor!.isUnLock, account.growthInfor.nameGrowthFund) = (true, offer.PackageName);
            // An account holds one fund name, so buying one fund removes the offers of all.
            // PackageOffers.IsDue keeps them away while the fund is unlocked.
            account.ListOffers!.RemoveAll(static fund => fund.Type == OfferType.TruongThanhOffer);
        }
        if (offer.Type == OfferType.BattlePassOffer) account.BattlePass!.Premium = true;
        if (contents.GetValueOrDefault(PremiumData.Days) is > 0 and var days)
        {
            var premium = account.premiumData!;
            // Days add up: with 3 days left, 7 more make 10. Premium that has run out counts from
            // now.
            premium.expireTime = (premium.expireTime > visit.Now ? premium.expireTime : visit.Now).AddDays(days);
        }
        var bonus = offer.BonusRate / 100;
        if (bonus == 0) return Rewards.Give(visit, contents);
        // The bonus goes into a new reward, because contents belongs to the shelf or the tables.
        // Only the first entry grows: a BonusRate of 200 adds 100 to a count of 50.
        var more = new GeneralReward(contents);
        if (contents.FirstOrDefault() is { Key: { } first, Value: var count }) more.AddReward(first, count * bonus);
        return Rewards.Give(visit, more);
    }
}
