namespace WindingKeep.Tables;

/// <summary>Finds the offers for real money. Their table has a section for each kind, and in it a package for each name.</summary>
public static class CashShopUtils
{
    /// <summary>Returns a new record at each call, or null when there is no such package.</summary>
    public static OfferStoreConfig? GetOfferConfig(string packageName, OfferType type) =>
        Find(packageName, Find(type.ToString(), Table)) is { } offer ? Json.Read<OfferStoreConfig>(offer) : null;

    public static OrderedDictionary<string, OfferStoreConfig> GetGemOfferConfigs() => Section(OfferType.GemOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetTruongThanhOfferConfigs() => Section(OfferType.TruongThanhOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetBoosterOfferConfigs() => Section(OfferType.BoosterOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetChapterOfferConfigs() => Section(OfferType.ChapterOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetPremiumOfferConfigs() => Section(OfferType.PremiumOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetEventOfferConfigs() => Section(OfferType.ServerEventOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetDapTrungEventOfferConfigs() => Section(OfferType.DapTrungEventOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetManualOfferConfigs() => Section(OfferType.ManualOffer);
    public static OrderedDictionary<string, OfferStoreConfig> GetBattlePassOfferConfigs() => Section(OfferType.BattlePassOffer);

    /// <summary>Returns the name of a product in the store.</summary>
    public static string GetProductPackage(string productId) => $"{Find("PrefixIAP", Table)}.{productId}";

    static JsonElement? Table => ConfigManager.cashShopConfig;

    public static OrderedDictionary<string, OfferStoreConfig> Section(OfferType type) =>
        Find(type.ToString(), Table) is { } section ? Json.Read<OrderedDictionary<string, OfferStoreConfig>>(section)! : [];

    static JsonElement? Find(string name, JsonElement? table) => table is { } present && present.TryGetProperty(name, out var member) ? member : null;
}
