namespace WindingKeep.Account;

/// <summary>What was taken today for videos, and for gems in their place.</summary>
public class AdsData
{
    /// <summary>Nothing yet when that day is over: the server has begun to count anew.</summary>
    public static AdsData Today => UserInfo.Current.adsData is { } today && ServerClock.Now < today.nextResetTime ? today : new AdsData();

    public string? ID { get; set; }
    public long GID;
    public List<string> listAdsRefeshShopIDs = [];
    public List<string> listAdsBuyEnergyIDs = [];
    public List<string> listBuyEnergyByGemIDs = [];
    public List<string> listAdsExtraAFKIDs = [];
    public List<string> listAdsPvPTicket = [];
    public DateTime nextResetTime;
}
