/*
 * Holds the records of the live events as plain data, without logic of their own. Each Server
 * class describes an event, and the Gamer class derived from it adds the account's part, so a
 * popup needs just one object for both. Strings and arrays start empty instead of null, while
 * Localization starts as null and has to be checked.
 */
namespace WindingKeep.Events;

/// <summary>An event of a few days with tasks, exchanges and a shop.</summary>
public class ServerEventConfig
{
    public string ID = "";
    public DateTime STime;
    /// <summary>
    /// In server time: popups compare it with the client's ServerTime and convert it to device time
    /// for countdowns.
    /// </summary>
    public DateTime ETime;
    public Dictionary<string, LocalizedConfig>? Localization;
    /// <summary>
    /// A task is claimed by its index here, so sorting or filtering must not change that index.
    /// Entries can be null, although the type doesn't say so.
    /// </summary>
    public NhiemVuEventConfig[] Tasks = [];
    /// <summary>
    /// The index of an entry is what the exchange card is given along with the event's ID, so it
    /// has to be kept when the cards are reordered.
    /// </summary>
    public ExchangeItemConfig[] Exchanges = [];
    public string[] Skins = [];
    public int[] QuantityExchangeCard = [];
    public int[] StockExchangeCard = [];
    public int[] StockSkin = [];
    public int[] NumSlotExchangeCard = [];
    public int[] CostForCard = [];
    public int[] CostForSkin = [];
    public int[] NumSlotSkinCard = [];
    public int[] CostReset = [];
    public EventShopConfig[] Shops = [];
    public string VPName = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 72;
}

public class GamerEventData : ServerEventConfig
{
    public long GID;
    public int LuotReset;
}

/// <summary>An event in which eggs are opened for prizes.</summary>
public class ServerDapTrungEventConfig
{
    public string ID = "";
    public DateTime STime;
    public DateTime ETime;
    public Dictionary<string, LocalizedConfig>? Localization;
    public NhiemVuEventConfig[] Tasks = [];
    public DapTrungConfig[] DapTrungCfg = [];
    public EventShopConfig[] Shops = [];
    public string VPName = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 72;
    public int CanOpenEggs = 5;
    public int MaxEggs = 20;
    public int[] CostOpenEggs = [];
}

/// <summary>
/// The board takes its number of eggs from the length of DapTrungDatas, not from MaxEggs.
/// </summary>
public class GamerDapTrungEventData : ServerDapTrungEventConfig
{
    public long GID;
    public int OpenedEggs;
    /// <summary>A place per egg, empty until it is opened.</summary>
    public DapTrungConfig?[] DapTrungDatas = [];
}

/// <summary>An event whose milestones are reached by what was spent.</summary>
public class ServerPurchaseEventConfig
{
    public string ID = "";
    public DateTime STime;
    public DateTime ETime;
    public Dictionary<string, LocalizedConfig>? Localization;
    public ExchangeItemConfig[] Exchanges = [];
    public string IconEv = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 24;
    public string IconSkin = "";
}

public class GamerPurchaseEventData : ServerPurchaseEventConfig
{
    public long GID;
    public float SoTienDaNap;
}

/// <summary>Offers for a few days.</summary>
public class ServerManualOfferStoreConfig
{
    public string ID = "";
    public DateTime STime;
    public DateTime ETime;
    public ManualOfferShopConfig[] Shops = [];
    public string IconEv = "";
    public string IconSkin = "";
}

public class GamerManualOfferStoreData : ServerManualOfferStoreConfig
{
    public long GID;
}

public class LocalizedConfig
{
    public string Name = "";
    /// <summary>A web address, or the name of a picture of the game.</summary>
    public string UrlBanner = "";
}

/// <summary>
/// A task counts as claimed when claimed is above 0, otherwise as done once progress reaches stat.
/// Progress 3 of 3 with claimed 0 is therefore ready to claim.
/// </summary>
public class NhiemVuEventConfig
{
    public NhiemVuFunction function;
    public RewardChung reward = new();
    public int progress;
    public int stat;
    public int claimed;
}

public class ExchangeItemConfig
{
    public float VPRequired;
    public RewardChung Reward = new();
    public int Attempt;
    public int Exchanged;
    public string BgImg = "";
}

/// <summary>
/// In the workshop, a package with a PurchaseCount of 2 and a StockCount of 2 is sold out and its
/// card goes away.
/// </summary>
public class EventShopConfig
{
    public string PackageName = "";
    public GeneralReward Content = new();
    public int PurchaseCount;
    public int StockCount;
}

public class ManualOfferShopConfig : EventShopConfig
{
    /// <summary>
    /// Counts from 1 and selects the card height in ManualOfferItem. The default 0, or a number
    /// above the heights known there, means that the offer isn't shown.
    /// </summary>
    public int IdxPrefab;
}

public class DapTrungConfig
{
    public string Name = "";
    public float RandomRate;
    public RewardChung Reward = new();
}
