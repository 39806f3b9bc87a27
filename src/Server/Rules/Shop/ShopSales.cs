namespace WindingKeep.Server;

/// <summary>Sells what the shop shows: each deal once, chests and gold at any time, and now and then a free chest.</summary>
static class ShopSales
{
    /// <summary>
    /// Answers a game that has stayed open past noon or midnight. The calendar has already brought new deals, events, quests and mail into
    /// the account, and the answer carries all of it.
    /// </summary>
    public static ShopResponse CheckDeals(Visit visit, GIDRequest request) => new() { UInfo = visit.Everything() };

    public static ShopResponse Buy(Visit visit, ShopRequest request, Goods goods)
    {
        if (request.dealId == ShopOffer.FreeChest) return goods == Goods.Chest ? TakeFreeChest(visit, request.Name) : Refusal.Outdated<ShopResponse>("InvalidRequest");
        if (request.dealId == ShopOffer.Always) return Sell(visit, ShopOffer.Find(goods, request.Name, visit.Account));

        var deal = visit.Account.dailyTodays!.Find(deal => deal.dealId == request.dealId);
        if (deal is null) return Refusal.Outdated<ShopResponse>("Shop_DealOver");
        if (ShopOffer.OfDeal(deal, visit.Account) is not { } offer || offer.Goods != goods || offer.Name != request.Name) return Refusal.Outdated<ShopResponse>("InvalidRequest");
        if (deal.isBought) return Refusal.Outdated<ShopResponse>("Item already purchased");
        var answer = Sell(visit, offer);
        if (answer.ErrorCode != ERROR_CODE.OK) return answer;
        (deal.isBought, answer.dealID) = (true, deal.dealId);
        QuestProgress.Count(visit, NhiemVuFunction.BUY_DAILY_DEAL);
        return answer;
    }

    static ShopResponse Sell(Visit visit, ShopOffer? offer)
    {
        if (offer is not { Price: >= 0, Currency: RewardChung.GEM or RewardChung.GOLD or ShopOffer.Money }) return Refusal.Outdated<ShopResponse>("InvalidRequest");
        var missing = offer.Currency == ShopOffer.Money ? Payment.Take(visit.Account.pocketMoney!, offer.Price / 100m)
            : Payment.Take(visit.Wallet, new(offer.Currency, offer.Price));
        if (missing is not null) return Refusal.Outdated<ShopResponse>(missing);
        if (offer.Goods == Goods.Chest) NoteOpening(visit, offer.Name);
        return new ShopResponse { generalReward = Rewards.Give(visit, offer.Contents), dealID = ShopOffer.Always };
    }

    static ShopResponse TakeFreeChest(Visit visit, string name)
    {
        if (ConfigManager.shopConfig.chestInfos.Find(chest => chest.codeName == name) is not { } design || visit.Account.FreeAgain(design) > visit.Now)
            return Refusal.Outdated<ShopResponse>("InvalidRequest");
        NoteOpening(visit, name).LastClaimFreeChest = visit.Now;
        return new ShopResponse { generalReward = Rewards.Give(visit, ShopOffer.Of(design, visit.Account).Contents), dealID = ShopOffer.FreeChest };
    }

    /// <summary>Counts a chest of this kind that the player opens now, and returns the record of that kind.</summary>
    static ChestData NoteOpening(Visit visit, string name)
    {
        var books = visit.Account.chestDatas!;
        if (books.Find(chest => chest.Name == name) is not { } book) books.Add(book = new ChestData { GID = visit.Account.GID, Name = name });
        book.LastOpened = visit.Now;
        book.OpenCount++;
        return book;
    }
}
