/*
 * Remembers in the device's settings which events, offers and passes were opened, one flag for
 * each kind, account and id. An OnOpen method sets the flag that its IsOpened partner reads, so
 * both must pass the same kind.
 */
namespace WindingKeep.Network;

/// <summary>What the player has already looked at on this device. Until then its button has a red dot.</summary>
public sealed partial class GameClient
{
    public bool IsOpenedShopEvent(string idEv) => IsSeen("ShopEvent", idEv);
    public void OnOpenShopEvent(string idEv) => See("ShopEvent", idEv);

    public bool IsOpenedPurchaseEvent(string idEv) => IsSeen("PurchaseEvent", idEv);
    public void OnOpenPurchaseEvent(string idEv) => See("PurchaseEvent", idEv);

    public bool IsOpenedDapTrungEvent(string idEv) => IsSeen("DapTrungEvent", idEv);
    public void OnOpenShopDapTrungEvent(string idEv) => See("DapTrungEvent", idEv);

    public bool IsOpenedManualOffer(string idEv) => IsSeen("ManualOffer", idEv);
    public void OnOpenManualOffer(string idEv) => See("ManualOffer", idEv);

    public bool IsOpenedBattlePass(string idEv) => IsSeen("BattlePass", idEv);
    public void OnOpenBattlePass(string idEv) => See("BattlePass", idEv);

    bool IsSeen(string kind, string id) => World.Settings.GetInt(SeenKey(kind, id)) != 0;

    void See(string kind, string id) => World.Settings.Set(SeenKey(kind, id), 1);

    /// <summary>
    /// The GID keeps accounts on one device apart. With GID 42, the event "spring" gets the key
    /// ShopEvent_42_spring. Changing the format makes everything count as unseen again.
    /// </summary>
    string SeenKey(string kind, string id) => FormattableString.Invariant($"{kind}_{UInfo.GID}_{id}");
}
