namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestGemBuyTheLuc() => BuyTheLuc(ShopRequests.StaminaForGems, ConfigManager.GetTheLucByGem());

    /// <summary>For a video that was watched, or none for premium players.</summary>
    public void RequestAdsBuyTheLuc() => BuyTheLuc(ShopRequests.StaminaForVideo, ConfigManager.GetTheLucByWatchAd());

    void BuyTheLuc(Request<WatchAdsRequest, UserInfoResponse> offer, int stamina) => Ask(offer, new WatchAdsRequest { adsId = Guid.NewGuid().ToString() }, answer =>
    {
        SpawnResourceController.Instance?.SpawnTheLuc(stamina);
        UpdateUserInfo(answer.UInfo);
    }, showLoading: true);
}
