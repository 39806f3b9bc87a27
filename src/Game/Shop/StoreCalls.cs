/*
 * Sells packages for money through the world's store. Purchase lets the store ask the player
 * first, and only the store's callback sends the request to the server. The answer then either
 * opens a reward popup or updates the account directly.
 */
namespace WindingKeep.Shop;

public static class StoreCalls
{
    /// <summary>
    /// The store is kept per world, so setting client.Store in one world leaves the others alone.
    /// </summary>
    static readonly WorldLocal<Till> tills = new(static () => new Till());

    sealed class Till
    {
        public IStore Store = new PocketMoneyStore();
    }

    extension(GameClient client)
    {
        public IStore Store { get => tills.In(client.World).Store; set => tills.In(client.World).Store = value; }

        /// <summary>
        /// Sells one of the account's offers if the player agrees. The server takes the money and grants the package together, or does
        /// neither.
        /// </summary>
        public void Purchase(OfferStoreData offer, bool isTold = false)
        {
            if (client.Store.IsReady) client.Store.Ask(offer, isTold, () => client.RequestPurchase(offer));
            else
            {
                // The offer isn't remembered while the store prepares, so the player has to press
                // again.
                PopupMessage.Say("iap_not_init");
                client.Store.Prepare();
            }
        }

        void RequestPurchase(OfferStoreData offer) => client.Ask(StoreRequests.Purchase, new PurchaseRequest { PackageName = offer.PackageName, Type = offer.Type }, answer =>
        {
            QuarnTools.PlaySound("purchase_anything");
            PurchaseReports.Completed(offer);
            // Chests are checked separately from Count, so a package of nothing but chests still
            // gets the popup. A package that only unlocks something ends in the other branch.
            if (answer.generalReward is { } reward && (reward.Count > 0 || reward.Chests is { Length: > 0 }))
                PopupNhanThuongChung.Create(answer.UInfo, reward, SourceOf(offer.Type));
            else
            {
                client.UpdateUserInfo(answer.UInfo);
                PopupMessage.Say("Purchased");
            }
        }, showLoading: true);
    }

    static string SourceOf(OfferType type) => type switch
    {
        OfferType.ServerEventOffer or OfferType.DapTrungEventOffer or OfferType.ManualOffer => "EventOffer",
        OfferType.BattlePassOffer => "BattlePassPremium",
        _ => "purchase_booster",
    };
}
