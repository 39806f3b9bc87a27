namespace WindingKeep.Network;

/// <summary>What can be bought.</summary>
public static class ShopRequests
{
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForGems = new("RequestGemBuyTheLuc");
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForVideo = new("RequestAdsBuyTheLuc");
}
