/*
 * Turns the account's present state into wishes, each with its gain, its price and the request
 * that buys it. ForGold first lists card levels, talents and mastery steps, and the best of them
 * sets the value of gold in the shared Worth. With that value the shop's goods can be priced,
 * since many hold gold, runes or shards. ForGems builds on the same value, so it has to follow
 * ForGold on the same Worth. Gold and gems at hand are not checked here, so that Purse can also
 * see what is worth saving for.
 */
namespace WindingKeep.Workbench.Careers;

/// <summary>Lists what the player could buy for gold and gems at this moment if he had the money.</summary>
sealed class Wishes(OwnServer server, Worth worth)
{
    UserInfo Account => server.Account;
    GamerData Wallet => server.Wallet;

    public List<Wish> ForGold()
    {
        List<Wish> wishes = [.. Cards(), .. Talents(), .. Masteries()];
        // This must come before Goods, which values gold, runes and shards through PerGold. Max
        // would throw on an empty list, hence the 0.
        worth.PerGold = wishes.Count == 0 ? 0 : wishes.Max(static wish => wish.PerCost);
        return [.. wishes, .. Goods(RewardChung.GOLD)];
    }

    /// <summary>
    /// While PerGold is still 0, the gold, runes and shards in these goods count for nothing.
    /// </summary>
    public List<Wish> ForGems() => [.. Goods(RewardChung.GEM), .. Skins()];

    IEnumerable<Wish> Cards()
    {
        foreach (var card in Account.listTower!)
        {
            var (design, level) = (ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!, card.towerCardLevel);
            // The arrays are indexed by the present level: with 10 entries, level 9 reads the last
            // one and level 10 has no further step. The length test therefore has to stand before
            // the lookups. Missing cards or shards rule a wish out, missing gold does not.
            if (level < 1 || level >= design.requireTowerCardPerLevel.Length || card.currentTowerCards < design.requireTowerCardPerLevel[level]
                || Wallet.currentShards < design.requireShardPerLevel[level]) continue;
            var price = new TruResourceInfo(design.requireGoldPerLevel[level], design.requireShardPerLevel[level]);
            yield return new(WishKind.Card, card.codeName, worth.OfLevel(card), price,
                () => server.Ask(CardRequests.LevelUp, new() { towerCodeName = card.codeName })) { Extras = worth.InGold(price) };
        }
    }

    IEnumerable<Wish> Talents()
    {
        if (Account.IsLockedEventMode(EventModeType.Talent)) yield break;
        // The next step is at currentLv + 1. Past the end of the list ElementAtOrDefault gives
        // null, and a fully learned talent yields no wish.
        foreach (var talent in Account.talentData!.talentInfos)
            if (ConfigManager.GetTalentConfigInfo(talent.codeName)?.talentLvInfos.ElementAtOrDefault(talent.currentLv + 1) is { } next)
                yield return new(WishKind.Talent, talent.codeName, worth.Of(() => talent.currentLv++, () => talent.currentLv--), new(RewardChung.GOLD, next.goldUnlock),
                    () => server.Ask(CardRequests.LearnTalent, new() { talentInfo = talent }));
    }

    IEnumerable<Wish> Masteries()
    {
        if (Account.IsLockedEventMode(EventModeType.Mastery)) yield break;
        foreach (var card in Account.listTower!.Where(static card => card.towerCardLevel > 0))
        {
            var design = ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!;
            var learned = ConfigManager.towerConfig.GetQuality(design.cardQuality)!.MasteryLevel(card.currentTowerMasteryExp);
            // Each branch offers at most its next step, the one whose id equals the number already
            // reached: at level 2 it is the step with id 2. Both branches can yield a wish for the
            // same card.
            foreach (var isLeft in new[] { true, false })
                if ((isLeft ? design.masteryAttributesLeft
                    : design.masteryAttributesRight)?.Find(s => s.id == (isLeft ? card.masteryLeftLevel : card.masteryRightLevel)) is { } step
                    && learned >= step.masteryLevelRequire && Wallet.currentRunes >= step.resourceTieuHao.runeTieuHao && Wallet.currentShards >= step.resourceTieuHao.shardTieuHao)
                    yield return new(WishKind.Mastery, card.codeName,
                        isLeft ? worth.Of(() => card.masteryLeftLevel++, () => card.masteryLeftLevel--) : worth.Of(() => card.masteryRightLevel++, () => card.masteryRightLevel--),
                        step.resourceTieuHao, () => server.Ask(CardRequests.LearnMastery, new() { codeName = card.codeName, masteryAttribute = step }))
                        { Extras = worth.InGold(step.resourceTieuHao) };
        }
    }

    IEnumerable<Wish> Goods(string currency)
    {
        var shop = ConfigManager.shopConfig;
        foreach (var offer in shop.chestInfos.Select(chest => ShopOffer.Of(chest, Account)).Concat(shop.goldInfos.Select(gold => ShopOffer.Of(gold, Account))))
            if (offer.Currency == currency) yield return Good(offer, ShopOffer.Always);
        // Deals carry their own dealId into the request, while the standing offers above share
        // ShopOffer.Always.
        foreach (var deal in Account.dailyTodays!)
            if (!deal.isBought && ShopOffer.OfDeal(deal, Account) is { } offer && offer.Currency == currency) yield return Good(offer, deal.dealId);
    }

    /// <summary>
    /// The enum needs its full name because Goods alone means the method above.
    /// </summary>
    Wish Good(ShopOffer offer, int deal) => new(WishKind.Goods, offer.Name, worth.Of(offer.Contents), new(offer.Currency, offer.Price), () => server.Ask(offer.Goods switch
    {
        WindingKeep.Shop.Goods.Card => ShopRequests.BuyCard,
        WindingKeep.Shop.Goods.Chest => ShopRequests.BuyChest,
        WindingKeep.Shop.Goods.Gold => ShopRequests.BuyGold,
        _ => ShopRequests.BuyMaterial,
    }, new() { Name = offer.Name, dealId = deal }));

    IEnumerable<Wish> Skins()
    {
        if (!Account.IsUnlockHeroSkin()) yield break;
        // Skins without a gem price are left out. The kind is Goods, so Purse counts a skin
        // neither as a card bought nor as something learned.
        foreach (var skin in Account.ListSkins!)
            if (skin.GetOwnned == 0 && ConfigManager.heroSkinConfigs.GetValueOrDefault(skin.Name) is { GemPurchase: > 0 } design)
                yield return new(WishKind.Goods, skin.Name, worth.OfSkin(skin.Name), new(RewardChung.GEM, design.GemPurchase),
                    () => server.Ask(CardRequests.BuySkin, new() { skin = skin.Name }));
    }
}
