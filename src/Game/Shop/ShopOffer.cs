namespace WindingKeep.Shop;

public enum Goods { Card, Chest, Gold, Material }

/// <summary>Something on sale: what the player gets and what it costs. The shop and the server both use this class, so that they agree.</summary>
public sealed record ShopOffer(Goods Goods, string Name, string Title, string Icon, GeneralReward Contents, string Currency, long Price)
{
    /// <summary>Used instead of a deal's number: Always for offers that are always there, FreeChest for a chest that is free at the moment.</summary>
    public const int Always = -1, FreeChest = -100;

    /// <summary>Used instead of a currency: pocket money, with the price in cents.</summary>
    public const string Money = "Iap";

    public ERarity Rarity { get; init; }
    public string Promo { get; init; } = "";

    public string Picture => Goods == Goods.Card ? RewardPictures.PictureOf(RewardChung.CardPrefix + Name) : ConfigManager.GetShopSprite(Icon) ?? "";
    public string Colour => Goods is Goods.Card or Goods.Chest && Rarity != ERarity.None ? Rarity.ToString() : Tint.Night;
    /// <summary>How many of it the player gets, as text. Empty for chests.</summary>
    public string Amount => Goods == Goods.Chest ? "" : (Goods == Goods.Card ? "x" : "+") + Contents.Values.First().ToString();

    public static ShopOffer? OfDeal(DealToday deal, UserInfo account)
    {
        var shop = ConfigManager.shopConfig;
        if (shop.dailyDealInfos.ElementAtOrDefault(deal.dailyDealId) is not { } design) return null;
        return design.dealType switch
        {
            nameof(Goods.Card) when shop.dailyCardInfos.ElementAtOrDefault(design.id) is { } card => Of(card, account),
            nameof(Goods.Chest) when shop.dailyChestInfos.ElementAtOrDefault(design.id) is { } chest => Of(chest, account),
            nameof(Goods.Material) when shop.dailyMaterialInfos.ElementAtOrDefault(design.id) is { } material => Of(material, account),
            _ => null,
        };
    }

    /// <summary>Finds an offer that is always there, a chest or gold. Null when there is none of that name.</summary>
    public static ShopOffer? Find(Goods goods, string name, UserInfo account) => goods switch
    {
        Goods.Chest when ConfigManager.shopConfig.chestInfos.Find(chest => chest.codeName == name) is { } chest => Of(chest, account),
        Goods.Gold when ConfigManager.shopConfig.goldInfos.Find(gold => gold.name == name) is { } gold => Of(gold, account),
        _ => null,
    };

    public static ShopOffer Of(CardInfo card, UserInfo account) =>
        new(Goods.Card, card.name, ConfigManager.towerConfig.GetTowerConfigInfor(card.name)?.towerName ?? card.name, card.name,
            new GeneralReward { [RewardChung.CardPrefix + card.name] = card.count }, card.currency,
            PriceFor(account, card.currency, card.price)) { Rarity = card.rarity, Promo = card.promo };

    public static ShopOffer Of(ChestInfo chest, UserInfo account) =>
        new(Goods.Chest, chest.codeName, chest.name, chest.icon,
            new GeneralReward(new ChestReward { Name = chest.codeName }), chest.currency,
            PriceFor(account, chest.currency, chest.price)) { Rarity = chest.rarity, Promo = chest.promo };

    public static ShopOffer Of(GoldInfo gold, UserInfo account) =>
        new(Goods.Gold, gold.name, gold.name, gold.icon,
            new GeneralReward { [RewardChung.GOLD] = ConfigManager.CalculateBaseGold(account.GetHighestChapter(), gold.count) }, gold.currency, gold.price);

    static ShopOffer Of(MaterialInfo material, UserInfo account) =>
        new(Goods.Material, material.codeName, material.name, material.icon,
            new GeneralReward { [material.codeName] = material.count }, material.currency,
            PriceFor(account, material.currency, material.price)) { Rarity = material.rarity, Promo = material.promo };

    /// <summary>The price for this player. A negative price in gold grows with the player's chapters.</summary>
    static long PriceFor(UserInfo account, string currency, long price) =>
        price < 0 && currency == RewardChung.GOLD ? ConfigManager.CalculateBaseGold(account.GetHighestChapter(), price) : price;

    /// <summary>True when the free chest requires a video. During the shop's tutorial it doesn't.</summary>
    public static bool IsFreeForVideo(UserInfo account) =>
        account.tutorialInfors?.infor.Find(static lesson => lesson.stage == TutorialStage.ShopTutorial) is null or { stats: TutorialStats.Done };
}
