namespace WindingKeep.Events;

/// <summary>Name and banner of an event in one language.</summary>
public class LocalizedConfig
{
    /// <summary>A text, or the name of one in the texts of the game.</summary>
    public string Name = "";
    /// <summary>A web address, or the name of a picture of the game.</summary>
    public string UrlBanner = "";

    /// <summary>In the language of the game, else in English.</summary>
    public static LocalizedConfig? Find(Dictionary<string, LocalizedConfig>? texts) =>
        texts?.GetValueOrDefault(Localization.language) ?? texts?.GetValueOrDefault("English");

    public string GetName() => Localization.Get(Name);
}

/// <summary>A task of an event.</summary>
public class NhiemVuEventConfig
{
    public NhiemVuFunction function;
    public RewardChung reward = new();
    public int progress;
    public int stat;
    public int claimed;

    public NhiemVuEventConfig() { }

    /// <summary>The same task, not begun.</summary>
    public NhiemVuEventConfig(NhiemVuEventConfig design) => (function, reward, stat) = (design.function, new RewardChung(design.reward), design.stat);

    public bool CanClaim() => claimed == 0 && progress >= stat;
}

/// <summary>Something to get for event money, or a milestone of money spent.</summary>
public class ExchangeItemConfig
{
    public float VPRequired;
    public RewardChung Reward = new();
    public int Attempt;
    public int Exchanged;
    public string BgImg = "";

    public ExchangeItemConfig() { }

    /// <summary>The same exchange, not used yet.</summary>
    public ExchangeItemConfig(ExchangeItemConfig design) =>
        (VPRequired, Reward, Attempt, BgImg) = (design.VPRequired, new RewardChung(design.Reward), design.Attempt, design.BgImg);

    /// <summary>Some are left, and the amount suffices.</summary>
    public bool Reached(float amount) => Exchanged < Attempt && amount >= VPRequired;
}

/// <summary>An offer in the shop of an event.</summary>
public class EventShopConfig
{
    public string PackageName = "";
    public GeneralReward Content = new();
    public int PurchaseCount;
    public int StockCount;

    public EventShopConfig() { }

    /// <summary>The same offer, not bought yet.</summary>
    public EventShopConfig(EventShopConfig design) => (PackageName, Content, StockCount) = (design.PackageName, new GeneralReward(design.Content), design.StockCount);
}
