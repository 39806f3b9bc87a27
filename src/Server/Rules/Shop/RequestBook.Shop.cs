/*
 * Ties the shop's requests to the methods that answer them. Chests, gold, material and cards share
 * ShopSales.Buy, and differ only in the Goods passed to it.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    /// <summary>
    /// The kind of goods is fixed by the entry and not read from the request, so ShopSales.Buy can
    /// refuse a deal of another kind.
    /// </summary>
    static KeyValuePair<string, Entry>[] Shop() =>
    [
        Serve(ShopRequests.StaminaForGems, StaminaSales.ForGems),
        Serve(ShopRequests.StaminaForVideo, StaminaSales.ForVideo),
        Serve(ShopRequests.OtherDeals, DailyDeals.RenewForVideo),
        Serve(ShopRequests.CheckDeals, ShopSales.CheckDeals, changes: false),
        Serve(ShopRequests.BuyChest, static (visit, request) => ShopSales.Buy(visit, request, Goods.Chest)),
        Serve(ShopRequests.BuyGold, static (visit, request) => ShopSales.Buy(visit, request, Goods.Gold)),
        Serve(ShopRequests.BuyMaterial, static (visit, request) => ShopSales.Buy(visit, request, Goods.Material)),
        Serve(ShopRequests.BuyCard, static (visit, request) => ShopSales.Buy(visit, request, Goods.Card)),
        Serve(ShopRequests.BonusTicket, TicketSales.Sell),
        Serve(StoreRequests.Purchase, Purchases.Buy),
        Serve(ShopRequests.ClaimFirstPurchase, FirstPurchase.Claim),
        Serve(ShopRequests.ClaimChapterGrowth, GrowthFund.Claim),
    ];
}
