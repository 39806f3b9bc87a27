namespace WindingKeep.Workbench.Careers;

/// <summary>Spends a player's money as his habits say.</summary>
sealed class Purse(OwnServer server, Habit habit, Day day)
{
    /// <summary>How many times better a tower has to be to take another one's place in the deck.</summary>
    const double Better = 1.12;
    /// <summary>The player saves for things that cost up to so many times the gold he has. Anything dearer is days away.</summary>
    const int Within = 3;
    const int MostAtOnce = 100;
    /// <summary>
    /// What a card level counts against a step of quality for players who like what shines. So a new legendary tower doesn't replace an old
    /// one that is much stronger.
    /// </summary>
    const double ShineOfLevel = 0.25;

    UserInfo Account => server.Account;
    GamerData Wallet => server.Wallet;

    /// <summary>Returns what things are worth to the player now, gold and gems included.</summary>
    public Worth Worth()
    {
        var worth = new Worth(Account);
        var wishes = new Wishes(server, worth);
        wishes.ForGold();
        worth.PerGem = wishes.ForGems().Select(static wish => wish.PerCost).DefaultIfEmpty(0).Max();
        return worth;
    }

    public void ChooseDeck()
    {
        var (deck, worth) = (Account.GetTowerInDeck(Account.GetCurrentDeck()).ToList(), new Worth(Account));
        var isChanged = false;
        foreach (var tower in habit.LikesShiny ? Shiniest() : worth.Ranking)
        {
            if (deck.Contains(tower)) continue;
            var worst = deck.MinBy(Value)!;
            if (Value(tower) < Value(worst) * Better) break;
            (deck[deck.IndexOf(worst)], isChanged) = (tower, true);
        }
        if (isChanged) server.Ask(CardRequests.ChangeDeck, new() { deckId = Account.GetCurrentDeck(), towerCodeName = [.. deck] });

        double Value(string tower) => habit.LikesShiny ? Shine(tower) : worth.Of(tower);
        IEnumerable<string> Shiniest() => worth.Ranking.OrderByDescending(Shine);
        double Shine(string tower) =>
            (int)Enum.Parse<ERarity>(ConfigManager.towerConfig.GetTowerConfigInfor(tower)!.cardQuality) + ShineOfLevel * Account.FindTower(tower)!.towerCardLevel;
    }

    public void SpendGold()
    {
        for (var bought = 0; bought < MostAtOnce; bought++)
        {
            var wishes = new Wishes(server, new Worth(Account)).ForGold();
            var affordable = wishes.FindAll(wish => wish.Gain > 0 && wish.Price.goldTieuHao <= Wallet.currentGolds);
            if (bought == 0 && affordable.Count(static wish => wish.Kind != WishKind.Goods) > 1) day.Choices++;
            if (Prefer(wishes, affordable) is not { } chosen) return;
            Get(chosen);
        }
    }

    Wish? Prefer(List<Wish> wishes, List<Wish> affordable)
    {
        if (affordable.Count == 0) return null;
        if (habit.LikesShiny)
            return affordable.Find(wish => wish.Kind == WishKind.Card && Account.IsInCurrentDeck(wish.Name)) ?? affordable.Find(static wish => wish.Kind != WishKind.Goods);
        var best = affordable.MaxBy(static wish => wish.PerCost)!;
        var isWorthSaving = wishes.Exists(wish => wish.PerCost * habit.Patience > best.PerCost && wish.Price.goldTieuHao <= Wallet.currentGolds * Within);
        return isWorthSaving ? null : best;
    }

    void Get(Wish wish)
    {
        wish.Get();
        if (wish.Kind == WishKind.Card) day.Bought++;
        else if (wish.Kind != WishKind.Goods) day.Learned++;
    }

    public void SpendGems()
    {
        for (var bought = 0; bought < MostAtOnce; bought++)
        {
            var worth = new Worth(Account);
            var wishes = new Wishes(server, worth);
            wishes.ForGold();
            var all = wishes.ForGems();
            var best = habit.LikesShiny ? all.Where(wish => wish.Price.gemTieuHao <= Wallet.currentGems).MaxBy(static wish => wish.Price.gemTieuHao)
                : all.MaxBy(static wish => wish.PerCost);
            if (best is not { Gain: > 0 } || best.Price.gemTieuHao > Wallet.currentGems) return;
            Get(best);
        }
    }

    /// <summary>Buys the package that gives the most for its price, or saves for it.</summary>
    public void SpendPocketMoney()
    {
        for (var bought = 0; bought < MostAtOnce; bought++)
        {
            var worth = Worth();
            var best = Account.ListOffers!.Select(offer => (Offer: offer, Price: offer.GetConfig()?.Money, Gain: OfOffer(offer, worth)))
                .Where(static o => o.Price is not null && o.Gain > 0).MaxBy(static o => o.Gain / (double)o.Price!);
            if (best.Offer is not { } wanted || best.Price > Account.pocketMoney!.Money) return;
            if (!server.Ask(StoreRequests.Purchase, new() { PackageName = wanted.PackageName, Type = wanted.Type }).IsOk) return;
            day.News.Add(wanted.PackageName);
        }
    }

    double OfOffer(OfferStoreData offer, Worth worth) => offer.Type switch
    {
        _ when IsSoldOut(offer) => 0,
        OfferType.TruongThanhOffer => worth.PerGem * ConfigManager.chapterGrowthFund.totalGemReward_1x10 / 2,
        OfferType.BattlePassOffer =>
            Account.BattlePass is { Premium: false } pass ? pass.RewardsPremium.Take(Math.Max(pass.CurrentLevel, 1)).Sum(cell => worth.Of(cell.Reward)) : 0,
        _ => worth.Of(offer.GetConfig()!.Content),
    };

    /// <summary>True for an event's package that is sold out. It stays in the player's list of offers.</summary>
    bool IsSoldOut(OfferStoreData offer)
    {
        IEnumerable<EventShopConfig> shelves = offer.Type switch
        {
            OfferType.ServerEventOffer => Account.ListEvents!.SelectMany(static live => live.Shops),
            OfferType.DapTrungEventOffer => Account.ListDapTrungEvents!.SelectMany(static live => live.Shops),
            OfferType.ManualOffer => Account.ListManulOffers!.SelectMany(static live => live.Shops),
            _ => [],
        };
        return shelves.FirstOrDefault(shelf => shelf.PackageName == offer.PackageName) is { } found && found.PurchaseCount >= found.StockCount;
    }
}
