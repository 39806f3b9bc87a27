namespace WindingKeep.Account;

/// <summary>What the player has taken today for watching videos, or for gems instead.</summary>
public class AdsData
{
    /// <summary>Empty once the day is over, because the server has begun to count anew.</summary>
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
