namespace WindingKeep.Tables;

/// <summary>Kinds of offers. Each name is also a section of the offer table.</summary>
public enum OfferType
{
    GemOffer, TruongThanhOffer, BoosterOffer, ChapterOffer, PremiumOffer, ServerEventOffer, DapTrungEventOffer, ManualOffer, BattlePassOffer,
}

/// <summary>A package of the offer table.</summary>
public class OfferStoreConfig
{
    public GeneralReward Content = new();
    public int MinuteOnStock;
    public string StoreId = "";
    /// <summary>The names by language, in the order of the table.</summary>
    public OrderedDictionary<string, string>? Names;
    public Dictionary<string, string>? Promo;
    /// <summary>
    /// The discount in percent. On the cards of events, it is how many times its price a package is worth, and 0 lets the
    /// game work that out.
    /// </summary>
    public int PromoSale;
    public ERarity PromoRarity;
    public string Price = "";
    /// <summary>The price as a number. Null when the table names no amount of money.</summary>
    [JsonIgnore]
    public decimal? Money => decimal.TryParse(Price.TrimStart('$'), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var money) && money > 0 ? money : null;
    public int Cost;
    public short Bonus;
    /// <summary>How often a player can buy the package. 0 means as often as he likes.</summary>
    public int Stock;
    public bool IsNonConsum;
    /// <summary>What the player must have done before. "Chapter" is the number of chapters cleared.</summary>
    public Dictionary<string, string>? condition;

    /// <summary>Returns the name in a language, else in the first one given, else the text for the package.</summary>
    public string GetName(string language, string packageName) =>
        Names is not { Count: > 0 } ? Localization.Get($"Offer_{packageName}_name")
        : Names.TryGetValue(language, out var name) ? name : Names.GetAt(0).Value;
}

/// <summary>One player's state of an offer: how much was bought, how much is left, and until when.</summary>
public class OfferStoreData
{
    public string ID = "";
    public long GID;
    public string PackageName = "";
    public short BonusRate;
    public int BuyCount;
    public int StockCount;
    public OfferType Type;
    public int AllTimeBuyCount;
    public DateTime ExpireTime;
    public OfferStoreConfig? config;

    public OfferStoreConfig? GetConfig() => config ?? ConfigManager.GetOfferConfig(PackageName, Type);

    public int GetCost() => GetConfig()?.Cost ?? 0;
}
