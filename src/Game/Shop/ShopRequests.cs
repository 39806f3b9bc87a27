/*
 * Pairs each shop request's name with the types of its message and its answer, so that a call
 * through client.Ask is checked at compile time.
 */
namespace WindingKeep.Shop;

/// <summary>The requests of the shop.</summary>
public static class ShopRequests
{
    /// <summary>
    /// Both stamina requests have the same types, so StaminaCalls can send either through one
    /// method. The one for gems therefore carries an adsId too.
    /// </summary>
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForGems = new("RequestGemBuyTheLuc");
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForVideo = new("RequestAdsBuyTheLuc");
    public static readonly Request<WatchAdsRequest, NhiemVuResponse> OtherDeals = new("RequestAdsRefeshShop");
    public static readonly Request<RequestGetBonusPvPTicket, UserInfoResponse> BonusTicket = new("RequestGetBonusPvPTicket");
    public static readonly Request<GIDRequest, ShopResponse> CheckDeals = new("CheckDailyDealRequest");
    /// <summary>
    /// The four purchases share their types because ShopCalls.Buy accepts any of them.
    /// </summary>
    public static readonly Request<ShopRequest, ShopResponse> BuyChest = new("BuyChestRequest");
    public static readonly Request<ShopRequest, ShopResponse> BuyGold = new("BuyGoldRequest");
    public static readonly Request<ShopRequest, ShopResponse> BuyMaterial = new("BuyMaterialRequest");
    public static readonly Request<ShopRequest, ShopResponse> BuyCard = new("BuyCardRequest");
    public static readonly Request<GIDRequest, TraThuongResponse> ClaimFirstPurchase = new("RequestClaimFirstPurchase");
    public static readonly Request<RewardChapterGrowthRequest, RewardChapterGrowthResponse> ClaimChapterGrowth = new("RequestGetRewardChapterGrowth");
}
