namespace WindingKeep.Shop;

/// <summary>Compares a package with what the same money buys elsewhere in the shop.</summary>
static class OfferWorth
{
    /// <summary>Returns "x3" for a package worth three times its price. Empty when it is worth less than twice its price.</summary>
    public static string Factor(GeneralReward contents, decimal? money)
    {
        var elsewhere = money is { } price ? GemsFor(price) : 0;
        var times = elsewhere > 0 ? (int)(contents.Sum(static thing => thing.Value * GemsEach(thing.Key)) / elsewhere) : 0;
        return times < 2 ? "" : $"x{times}";
    }

    /// <summary>
    /// The gems that this money buys at the best rate it can get. Less money than the smallest pack costs counts at that pack's rate.
    /// </summary>
    static decimal GemsFor(decimal money)
    {
        var packs = CashShopUtils.GetGemOfferConfigs().Values.Where(static pack => pack.Money is not null).OrderBy(static pack => pack.Money).ToList();
        return packs.Count == 0 ? 0 : money * packs.Where((pack, number) => number == 0 || pack.Money <= money).Max(static pack => pack.Content.GetGem() / pack.Money!.Value);
    }

    /// <summary>The lowest gem price of a thing. 0 when the shop doesn't sell it for gems, so that a package is never praised too much.</summary>
    static decimal GemsEach(string code)
    {
        var shop = ConfigManager.shopConfig;
        return code == RewardChung.GEM ? 1 : Prices().Where(static price => price > 0).DefaultIfEmpty().Min();

        IEnumerable<decimal> Prices() =>
        [
            .. from chest in shop.chestInfos.Concat(shop.dailyChestInfos) where chest.codeName == code && chest.currency == RewardChung.GEM select (decimal)chest.price,
            .. from ten in shop.chestInfos where ten.codeName == RewardChung.Tenfold + code && ten.currency == RewardChung.GEM select (decimal)ten.price / 10,
            .. from thing in shop.dailyMaterialInfos where thing.codeName == code && thing.currency == RewardChung.GEM select (decimal)thing.price / thing.count,
            .. from card in shop.dailyCardInfos where RewardChung.CardPrefix + card.name == code && card.currency == RewardChung.GEM select (decimal)card.price / card.count,
        ];
    }
}
