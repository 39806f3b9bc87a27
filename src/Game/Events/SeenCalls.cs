/*
 * Keeps one integer flag per account, kind and event ID in the world's settings. The OnOpen
 * methods write 1 through See and the IsOpened methods read it through IsSeen, so both halves of a
 * pair must pass the same kind.
 */
namespace WindingKeep.Events;

/// <summary>Remembers on this device which events and offers the player has opened. Until then their buttons have a red dot.</summary>
public static class SeenCalls
{
    extension(GameClient client)
    {
        public bool IsOpenedShopEvent(string idEv) => client.IsSeen("ShopEvent", idEv);
        public void OnOpenShopEvent(string idEv) => client.See("ShopEvent", idEv);

        public bool IsOpenedPurchaseEvent(string idEv) => client.IsSeen("PurchaseEvent", idEv);
        public void OnOpenPurchaseEvent(string idEv) => client.See("PurchaseEvent", idEv);

        public bool IsOpenedDapTrungEvent(string idEv) => client.IsSeen("DapTrungEvent", idEv);
        public void OnOpenShopDapTrungEvent(string idEv) => client.See("DapTrungEvent", idEv);

        public bool IsOpenedManualOffer(string idEv) => client.IsSeen("ManualOffer", idEv);
        public void OnOpenManualOffer(string idEv) => client.See("ManualOffer", idEv);

        public bool IsOpenedBattlePass(string idEv) => client.IsSeen("BattlePass", idEv);
        public void OnOpenBattlePass(string idEv) => client.See("BattlePass", idEv);

        bool IsSeen(string kind, string id) => client.World.Settings.GetInt(client.SeenKey(kind, id)) != 0;

        void See(string kind, string id) => client.World.Settings.Set(client.SeenKey(kind, id), 1);

        // Account 7 opening Gardens_3 in the shop gives ShopEvent_7_Gardens_3; round Gardens_4
        // gets a new key and so counts as unopened. Changing this format or a kind loses sight of
        // flags already stored.
        string SeenKey(string kind, string id) => $"{kind}_{client.UInfo.GID}_{id}";
    }
}
