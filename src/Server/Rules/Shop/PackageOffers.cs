namespace WindingKeep.Server;

/// <summary>
/// Decides which packages a player can buy with pocket money: those of the tables once he is far enough, and those of running events.
/// </summary>
static class PackageOffers
{
    static readonly OfferType[] ofTables = [OfferType.GemOffer, OfferType.TruongThanhOffer, OfferType.BoosterOffer, OfferType.ChapterOffer, OfferType.PremiumOffer];
    /// <summary>How long an offer with a time limit stays away before it comes again.</summary>
    static readonly TimeSpan pause = TimeSpan.FromDays(7);

    public static void Renew(Visit visit)
    {
        var offers = visit.Account.ListOffers!;
        foreach (var over in offers.FindAll(offer => offer.ExpireTime <= visit.Now)) Withdraw(visit, over);
        var shelves = Shelves(visit).Select(static shelf => (shelf.Type, shelf.Shop.PackageName)).ToHashSet();
        if (offers.RemoveAll(offer => !ofTables.Contains(offer.Type) && !shelves.Contains((offer.Type, offer.PackageName))) > 0) visit.HasTurned = true;
        foreach (var (type, package) in shelves) Add(type, package, new OfferStoreConfig());
        foreach (var type in ofTables)
            foreach (var (package, design) in CashShopUtils.Section(type))
                if (IsDue(visit, package, type, design)) Add(type, package, design);

        void Add(OfferType type, string package, OfferStoreConfig design)
        {
            if (offers.Exists(offer => offer.Type == type && offer.PackageName == package)) return;
            offers.Add(new OfferStoreData
            {
                ID = $"{type}.{package}", GID = visit.Account.GID, PackageName = package, Type = type, BonusRate = design.Bonus, StockCount = design.Stock,
                ExpireTime = design.MinuteOnStock > 0 ? visit.Now.AddMinutes(design.MinuteOnStock) : DateTime.MaxValue,
            });
            visit.HasTurned = true;
        }
    }

    /// <summary>Returns what the running events sell. They count by themselves how often it was bought.</summary>
    public static IEnumerable<(OfferType Type, EventShopConfig Shop)> Shelves(Visit visit)
    {
        var (account, now) = (visit.Account, visit.Now);
        foreach (var live in account.ListEvents!.Where(live => live.IsOpen(now)))
            foreach (var shop in live.Shops) yield return (OfferType.ServerEventOffer, shop);
        foreach (var live in account.ListDapTrungEvents!.Where(live => live.IsOpen(now)))
            foreach (var shop in live.Shops) yield return (OfferType.DapTrungEventOffer, shop);
        foreach (var live in account.ListManulOffers!.Where(live => live.IsRunning(now)))
            foreach (var shop in live.Shops) yield return (OfferType.ManualOffer, shop);
        if (account.BattlePass is { } pass && pass.IsOpen(now)) yield return (OfferType.BattlePassOffer, pass.Shops);
    }

    /// <summary>Removes an offer that is over or sold out, and notes the time.</summary>
    public static void Withdraw(Visit visit, OfferStoreData offer)
    {
        visit.Account.ListOffers!.Remove(offer);
        visit.Wallet.SetOfferData(offer.PackageName, visit.Now.ToString("O"));
        visit.HasTurned = true;
    }

    static bool IsDue(Visit visit, string package, OfferType type, OfferStoreConfig design)
    {
        if (type == OfferType.TruongThanhOffer && visit.Account.growthInfor!.isUnLock) return false;
        if (design.condition?.GetValueOrDefault("Chapter") is { } cleared && visit.Account.chapterDatas!.Count(UserInfo.HasCleared) < int.Parse(cleared)) return false;
        if (visit.Wallet.offerDataForCheckOffer?.GetValueOrDefault(package) is not { } gone) return true;
        // The noted time may lie in the future because the clock was ahead, so only the distance counts.
        return design.MinuteOnStock > 0 && (visit.Now - DateTime.Parse(gone, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind)).Duration() >= pause;
    }
}
