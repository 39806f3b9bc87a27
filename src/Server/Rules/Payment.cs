namespace WindingKeep.Server;

/// <summary>Takes a price from the player, all of it or nothing.</summary>
static class Payment
{
    /// <summary>Returns the name of a text that says what is missing, or null when the price was paid.</summary>
    public static string? Take(GamerData wallet, TruResourceInfo price)
    {
        if (wallet.currentShards < price.shardTieuHao) return "Need more shards!";
        if (wallet.currentGolds < price.goldTieuHao) return "NotEnoughGold";
        if (wallet.currentGems < price.gemTieuHao) return "NotEnoughGem";
        if (wallet.currentRunes < price.runeTieuHao) return "NotEnoughRune";
        wallet.SubShard(price.shardTieuHao);
        wallet.SubGold(price.goldTieuHao);
        wallet.SubGem(price.gemTieuHao);
        wallet.SubRune(price.runeTieuHao);
        return null;
    }

    /// <summary>Pays with pocket money.</summary>
    /// <returns>The name of a text that says why not, or null when the price was paid.</returns>
    public static string? Take(PocketMoney purse, decimal price)
    {
        if (purse.IsOff) return "iap_not_init";
        if (purse.Money < price) return "PocketMoney_Short";
        purse.Money -= price;
        return null;
    }

    /// <summary>Pays with things from the bag, such as tickets.</summary>
    /// <returns>False when there are too few.</returns>
    public static bool Take(UserInfo account, string item, long count)
    {
        if (account.GetVPQuantity(item) < count) return false;
        if (count > 0) account.ListVPTT!.Find(held => held.Name == item)!.Quantity -= count;
        return true;
    }
}
