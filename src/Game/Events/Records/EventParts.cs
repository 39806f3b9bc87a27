namespace WindingKeep.Events;

/// <summary>Name and banner of an event in one language.</summary>
public class LocalizedConfig
{
    /// <summary>The name itself, or its key in the game's texts.</summary>
    public string Name = "";
    /// <summary>A web address, or the name of one of the game's pictures.</summary>
    public string UrlBanner = "";

    /// <summary>Returns the entry in the game's language, else the English one, else null.</summary>
    public static LocalizedConfig? Find(Dictionary<string, LocalizedConfig>? texts) =>
        texts?.GetValueOrDefault(Localization.language) ?? texts?.GetValueOrDefault("English");

    public string GetName() => Localization.Get(Name);
}

public class NhiemVuEventConfig
{
    public NhiemVuFunction function;
    public RewardChung reward = new();
    public int progress;
    public int stat;
    public int claimed;

    public NhiemVuEventConfig() { }

    /// <summary>Copies a task without its progress.</summary>
    public NhiemVuEventConfig(NhiemVuEventConfig design) => (function, reward, stat) = (design.function, new RewardChung(design.reward), design.stat);

    public bool CanClaim() => claimed == 0 && progress >= stat;
}

/// <summary>A prize for event money, or a milestone of money spent.</summary>
public class ExchangeItemConfig
{
    public float VPRequired;
    public RewardChung Reward = new();
    public int Attempt;
    public int Exchanged;
    public string BgImg = "";

    public ExchangeItemConfig() { }

    /// <summary>Copies an exchange without its use.</summary>
    public ExchangeItemConfig(ExchangeItemConfig design) =>
        (VPRequired, Reward, Attempt, BgImg) = (design.VPRequired, new RewardChung(design.Reward), design.Attempt, design.BgImg);

    /// <summary>True when some are left and the amount covers the price.</summary>
    public bool Reached(float amount) => Exchanged < Attempt && amount >= VPRequired;
}

/// <summary>An offer in an event's shop.</summary>
public class EventShopConfig
{
    public string PackageName = "";
    public GeneralReward Content = new();
    public int PurchaseCount;
    public int StockCount;

    public EventShopConfig() { }

    /// <summary>Copies an offer without its purchases.</summary>
    public EventShopConfig(EventShopConfig design) => (PackageName, Content, StockCount) = (design.PackageName, new GeneralReward(design.Content), design.StockCount);
}
