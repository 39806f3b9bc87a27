namespace WindingKeep.Workbench.Careers;

/// <summary>Finds out by what share something would make an account stronger: adds it, measures the strength, and takes it away again.</summary>
sealed class Worth
{
    /// <summary>The worth of things that bring nothing now but may do so later.</summary>
    const double Someday = 0.0005;
    /// <summary>The worth of a rune and of a shard, as shares of the chapter's base gold.</summary>
    const double RuneInGold = 1 / 25.0, ShardInGold = 1 / 4.0;

    readonly UserInfo account;
    readonly double now;
    readonly Dictionary<string, double> towers;
    readonly Dictionary<string, double> levels = [];

    public Worth(UserInfo account)
    {
        (this.account, now) = (account, Strength.Of(account));
        var builder = new BattleDataBuilder(account);
        towers = account.listTower!.ToDictionary(static card => card.codeName, card => card.towerCardLevel > 0 ? Strength.Of(account, builder, card.codeName) : 0);
    }

    /// <summary>The worth of a piece of gold and of a gem: that of the best thing that can be had for them.</summary>
    public double PerGold { get; set; }
    public double PerGem { get; set; }

    /// <summary>The player's towers, the strongest first.</summary>
    public IEnumerable<string> Ranking => towers.Where(static tower => tower.Value > 0).OrderByDescending(static tower => tower.Value).Select(static tower => tower.Key);

    public double Of(string tower) => towers[tower];

    public double Of(Action put, Action takeOff)
    {
        put();
        var then = Strength.Of(account);
        takeOff();
        return then / now - 1;
    }

    public double OfLevel(TowerData card)
    {
        if (!levels.TryGetValue(card.codeName, out var gain)) levels[card.codeName] = gain = Of(() => card.towerCardLevel++, () => card.towerCardLevel--);
        return gain;
    }

    double OfCards(string tower, double count)
    {
        var (card, design) = (account.FindTower(tower)!, ConfigManager.towerConfig.GetTowerConfigInfor(tower)!);
        if (card.towerCardLevel == 0)
        {
            var deck = account.GetTowerInDeck(account.GetCurrentDeck());
            return Math.Max(0, Strength.OfNew(tower) - deck.Min(t => towers[t])) / deck.Sum(t => towers[t]) + Someday;
        }
        // Cards for more than a level and a half at once are of little use today.
        return card.towerCardLevel >= design.requireTowerCardPerLevel.Length ? 0 : OfLevel(card) * Math.Min(count / design.requireTowerCardPerLevel[card.towerCardLevel], 1.5);
    }

    long BaseGold => ConfigManager.GetBaseGold(account.GetHighestChapter());

    /// <summary>Returns what the runes and shards of a price are worth in gold.</summary>
    public double InGold(TruResourceInfo price) => BaseGold * (price.runeTieuHao * RuneInGold + price.shardTieuHao * ShardInGold);

    public double Of(GeneralReward bag) => Of((RewardChung)bag) + (bag.Chests?.Sum(chest => OfChest(chest.Name)) ?? 0);

    public double Of(RewardChung bag)
    {
        return bag.Sum(thing => thing.Key switch
        {
            RewardChung.GOLD => PerGold * account.GetTotalGoldRewardByBaseVal(thing.Value),
            RewardChung.GEM => PerGem * thing.Value,
            RewardChung.RUNE => PerGold * BaseGold * RuneInGold * thing.Value,
            RewardChung.SHARD => PerGold * BaseGold * ShardInGold * thing.Value,
            var code when code.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal) => OfCards(code[RewardChung.CardPrefix.Length..], thing.Value),
            var code when code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) => OfSkin(code),
            var code when code.Contains(RewardChung.ChestPrefix, StringComparison.Ordinal) => OfChest(code) * thing.Value,
            var code when code.StartsWith(RewardChung.ItemPrefix, StringComparison.Ordinal) => OfEventMoney(code) * thing.Value,
            _ => Someday,
        });
    }

    /// <summary>Values the money of an event by the best prize that it can be swapped for.</summary>
    double OfEventMoney(string money) => account.ListEvents!.Where(live => live.VPName == money)
        .SelectMany(static live => live.Exchanges).Where(static prize => prize.Exchanged < prize.Attempt)
        .Select(prize => Of(prize.Reward) / prize.VPRequired).DefaultIfEmpty(0).Max();

    public double OfSkin(string name) =>
        account.ListSkins!.Find(skin => skin.Name == name) is not { GetOwnned: 0 } skin ? 0 : Of(() => skin.GetOwnned = 1, () => skin.GetOwnned = 0);

    double OfChest(string name)
    {
        if ((ConfigManager.shopConfig.chestInfos.Find(chest => chest.codeName == name)
            ?? ConfigManager.shopConfig.dailyChestInfos.Find(chest => chest.codeName == name)) is not { } design) return 0;
        return design.cardsInChest.Sum(line => line.rate * line.count * Math.Max(1, design.chestCount) is var count
            && towers.Keys.Where(tower => Quality(tower) == line.quality).ToList() is { Count: > 0 } choice
            ? choice.Average(tower => OfCards(tower, count)) : 0);
    }

    static string Quality(string tower) => ConfigManager.towerConfig.GetTowerConfigInfor(tower)!.cardQuality;
}
