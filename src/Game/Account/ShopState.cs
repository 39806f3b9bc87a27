namespace WindingKeep.Account;

public class DealToday
{
    public string? ID;
    public long GID;
    public int dealId;
    public int dailyDealId;
    public bool isBought;
}

public class ChestData
{
    public string? ID { get; set; }
    public long GID;
    public string Name = "";
    public DateTime LastOpened;
    public DateTime LastClaimFreeChest;
    public int OpenCount;
    public int CountToNextReward;
    public int[] randomCount = [];
}

/// <summary>What was taken for advertisements today.</summary>
public class AdsData
{
    public string? ID { get; set; }
    public long GID;
    public List<string> listAdsRefeshShopIDs = [];
    public List<string> listAdsBuyEnergyIDs = [];
    public List<string> listBuyEnergyByGemIDs = [];
    public List<string> listAdsExtraAFKIDs = [];
    public List<string> listAdsPvPTicket = [];
    public DateTime nextResetTime;
}

public class AFKRewardData
{
    public string? ID { get; set; }
    public long GID;
    public GeneralReward? afkRewards;
    public DateTime lastClaimTime;
    public int crCountDropMaterial;
    public GeneralReward? afkRewardExtra;
    public DateTime lastClaimTimeExtra;
    public int crCountDropMaterialExtra;
}

public class PremiumData
{
    public long GID;
    public DateTime expireTime;
    public bool isClaimFree;
}

/// <summary>A player's state of a side mode.</summary>
public class ModePhuData
{
    public string modePhuName = "";
    public bool canUnlock;
    public bool payPlay;
    /// <summary>Tries used today.</summary>
    public int numPlay;
}
