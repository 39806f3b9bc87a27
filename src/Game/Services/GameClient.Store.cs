/*
 * Takes a purchase from the store's question to the reward: Purchase asks through Store, agreement
 * leads to RequestPurchase, and its answer either opens the reward popup or updates the account
 * directly.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public IStore Store { get; set; } = new PocketMoneyStore();

    /// <summary>Sells one of the account's offers, if the customer agrees. The server takes the money and grants the package at once, or neither.</summary>
    public void Purchase(OfferStoreData offer)
    {
        // An offer that meets an unready store isn't queued: Prepare is only started, and the
        // player has to buy again.
        if (Store.IsReady) Store.Ask(offer, () => RequestPurchase(offer));
        else
        {
            PopupMessage.Say("iap_not_init");
            Store.Prepare();
        }
    }

    void RequestPurchase(OfferStoreData offer) => Ask(StoreRequests.Purchase, new PurchaseRequest { PackageName = offer.PackageName, Type = offer.Type }, answer =>
    {
        QuarnTools.PlaySound("purchase_anything");
        PurchaseReports.Completed(offer);
        // Count doesn't include the chests, so a reward of chests alone needs the second test to
        // get its popup, which receives the new account.
        if (answer.generalReward is { } reward && (reward.Count > 0 || reward.Chests is { Length: > 0 })) PopupNhanThuongChung.Create(answer.UInfo, reward, SourceOf(offer.Type));
        else
        {
            UpdateUserInfo(answer.UInfo);
            PopupMessage.Say("Purchased");
        }
    }, showLoading: true);

    static string SourceOf(OfferType type) => type switch
    {
        OfferType.ServerEventOffer or OfferType.DapTrungEventOffer or OfferType.ManualOffer => "EventOffer",
        OfferType.BattlePassOffer => "BattlePassPremium",
        _ => "purchase_booster",
    };
}
