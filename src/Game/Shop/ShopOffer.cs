namespace WindingKeep.Shop;

public enum Goods { Card, Chest, Gold, Material }

/// <summary>One thing on sale: what a player gets, and what it costs him. The shop shows it, and the server sells it, by the same words.</summary>
public sealed record ShopOffer(Goods Goods, string Name, string Title, string Icon, GeneralReward Contents, string Currency, long Price)
{
    /// <summary>In place of a deal's number: goods that are always there, and the chest that costs nothing now and then.</summary>
    public const int Always = -1, FreeChest = -100;

    /// <summary>In place of a currency of the game: pocket money, in cents.</summary>
    public const string Money = "Iap";

    public ERarity Rarity { get; init; }
    public string Promo { get; init; } = "";

    public string Picture => Goods == Goods.Card ? RewardPictures.PictureOf(RewardChung.CardPrefix + Name) : ConfigManager.GetShopSprite(Icon) ?? "";
    public string Colour => Goods is Goods.Card or Goods.Chest && Rarity != ERarity.None ? Rarity.ToString() : Tint.Night;
    /// <summary>Chests keep it to themselves.</summary>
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

    /// <summary>What is always there: chests and gold.</summary>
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

    /// <summary>Prices in gold below zero grow with the chapters.</summary>
    static long PriceFor(UserInfo account, string currency, long price) =>
        price < 0 && currency == RewardChung.GOLD ? ConfigManager.CalculateBaseGold(account.GetHighestChapter(), price) : price;

    /// <summary>Free chests are for a video. Whoever still learns how the shop works is given the first one.</summary>
    public static bool IsFreeForVideo(UserInfo account) =>
        account.tutorialInfors?.infor.Find(static lesson => lesson.stage == TutorialStage.ShopTutorial) is null or { stats: TutorialStats.Done };
}
