namespace WindingKeep.TableMaker;

/// <summary>
/// What things cost in gems where the shop sells them one by one, always at their lowest price. So no package claims a larger saving than
/// is true.
/// </summary>
static class GemPrices
{
    static readonly ShopConfig shop = Shop.Table;

    /// <summary>The price of one base amount of gold, in gems. Most gold is counted in base amounts.</summary>
    static readonly decimal gold = shop.goldInfos.Min(static pack => (decimal)pack.price / -pack.count);

    /// <summary>Returns by how many per cent a package costs less than its contents, rounded down to fives.</summary>
    public static int Sale(string price, GeneralReward content)
    {
        var money = decimal.Parse(price.TrimStart('$'));
        var elsewhere = content.Sum(static thing => thing.Key == RewardChung.GOLD ? -thing.Value * gold : thing.Value * GemsEach(thing.Key));
        var gems = money * Shop.GemPacks.Where(pack => pack.Money <= money).Max(static pack => pack.Content.GetGem() / pack.Money!.Value);
        return (int)((1 - gems / elsewhere) * 20) * 5;
    }

    static decimal GemsEach(string code) => code == RewardChung.GEM ? 1 : new[]
    {
        from chest in shop.chestInfos.Concat(shop.dailyChestInfos) where chest.codeName == code select InGems(chest.currency, chest.price, 1),
        from thing in shop.dailyMaterialInfos where thing.codeName == code select InGems(thing.currency, thing.price, thing.count),
        from card in shop.dailyCardInfos where RewardChung.CardPrefix + card.name == code select InGems(card.currency, card.price, card.count),
    }.SelectMany(static prices => prices).Min();

    static decimal InGems(string currency, long price, long count) => (currency == RewardChung.GEM ? price : -price * gold) / count;
}
