/*
 * Supplies stamina's prices, amounts and daily limits to PopupTopUp, which builds the panel,
 * checks the attempts and calls the two request methods here. Creat must finish with Init, because
 * the offers and buttons are added there.
 */
namespace WindingKeep.Shop;

/// <summary>Offers more stamina for gems or for a video.</summary>
public sealed class PopupPurchaseTheLuc : PopupTopUp<PopupPurchaseTheLuc>
{
    public static readonly Template Template = DefineTopUp("PurchaseEnergy");

    protected override string Icon => RewardChung.THELUC;
    protected override string Placement => "Buy_TheLuc";
    protected override int GemPrice => ConfigManager.GetTheLucGemPrice();
    protected override (int ForGems, int Free) Amounts => (ConfigManager.GetTheLucByGem(), ConfigManager.GetTheLucByWatchAd());
    /// <summary>
    /// Gems and videos each have their own limit and their own list of today's purchases, so using
    /// up one leaves the other.
    /// </summary>
    protected override (int ForGems, int Free) Attempts =>
        (Left(ConfigManager.GetMaxGemTheLucPerDay(), AdsData.Today.listBuyEnergyByGemIDs), Left(ConfigManager.GetMaxAdsTheLucPerDay(), AdsData.Today.listAdsBuyEnergyIDs));

    /// <summary>
    /// A limit of 3 with 5 entries gives 0, not -2.
    /// </summary>
    static int Left(int most, List<string> today) => Math.Max(0, most - today.Count);

    public static PopupPurchaseTheLuc Creat(bool isNotEnoughEnergy)
    {
        var popup = OpenAbove();
        if (isNotEnoughEnergy) popup.Panel.TitleText = Localization.Get("EnergyInsufficient");
        popup.Init();
        return popup;
    }

    public void BuyTheLucByGem() => BuyForGems();

    public void BuyTheLucByAd() => BuyByAd();

    protected override void RequestForGems()
    {
        Client.RequestGemBuyTheLuc();
        // Reported when the request is sent, without waiting for the answer.
        KorvanTarvikSDKInit.Spent("energy", "energy", "gem", GemPrice);
    }

    protected override void RequestFree() => Client.RequestAdsBuyTheLuc();
}
