/*
 * Sends one completed purchase to two statistics services, under the same product name and price.
 */
namespace WindingKeep.Shop;

/// <summary>Reports purchases to the statistics services.</summary>
public static class PurchaseReports
{
    const string Currency = "USD";

    public static void Completed(OfferStoreData offer)
    {
        // An offer without a config or a price isn't reported at all.
        if (offer.GetConfig() is not { Money: { } price } design) return;
        var account = UserInfo.Current;
        // The store's id comes first, and the package name is used when that is empty.
        var product = design.StoreId.Length > 0 ? design.StoreId : offer.PackageName;
        KorvanTarvikSDKInit.InappLog(product, Currency, price, Guid.NewGuid().ToString(), null, account.GetHighestClearChapter(), offer.Type.ToString());
        // One less than the count, so a count of 1 is reported as 0.
        KorvanTarvikSDKInit.FunnelLog(KorvanTarvikSDKInit.IAPPurchaseFunnel, "purchase_" + product, KPlayerInfoRepo.InApp.InAppCount - 1);
        AppFlyerManager.AppsFlyerPurchaseEvent(product, price, Currency);
    }
}
