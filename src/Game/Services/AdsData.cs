/*
 * Holds five lists of strings and their next reset time as plain data; emptying them after that
 * time is left to the code that uses it.
 */
namespace WindingKeep.Account;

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
