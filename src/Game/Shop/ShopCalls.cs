/*
 * Sends the shop's purchases and deal refreshes to the server and shows what comes back. The
 * purchases all go through Buy, which fills in the ShopRequest, plays the sound and then hands the
 * answer to the caller's own step for showing it. That step must pass on the answer's UInfo,
 * either to UpdateUserInfo or to the popup that presents the reward, or the new account state
 * would be lost.
 */
namespace WindingKeep.Shop;

public static class ShopCalls
{
    extension(GameClient client)
    {
        /// <summary>Asks for new deals in the background, at noon and at midnight. The answer also brings new events.</summary>
        public void RequestCheckDailyDeal() =>
            client.Ask(ShopRequests.CheckDeals, new GIDRequest(), answer => client.UpdateUserInfo(answer.UInfo), static _ => NetworkDataSync.SyncAll(), ignoreError: true);

        /// <summary>Replaces today's deals for a video.</summary>
        public void RequestAdsRefeshShop() => client.Ask(ShopRequests.OtherDeals, new WatchAdsRequest { adsId = Guid.NewGuid().ToString() }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            QuarnTools.PlaySound("purchase_anything");
        }, showLoading: true);

        public void RequestBuyChest(string chestName, int dealId) => client.Buy(ShopRequests.BuyChest, chestName, dealId, static (client, answer) =>
        {
            // Only the first chest is opened. The pattern also fails for a null reward and for a
            // null or empty chest list, and then the account is just updated.
            if (answer.generalReward?.Chests is [{ } chest, ..])
            {
                PopupOpenChest.Creat(answer.UInfo, chest);
                KorvanTarvikSDKInit.Gained("chest", "chest", "gold", chest.GetGold());
            }
            else client.UpdateUserInfo(answer.UInfo);
        });

        public void RequestBuyGoldPack(string goldName, int dailyDealId) => client.Buy(ShopRequests.BuyGold, goldName, dailyDealId, TakeMoney);

        public void RequestBuyDailyMaterial(string materialName, int dailyDealId) => client.Buy(ShopRequests.BuyMaterial, materialName, dailyDealId, TakeMoney);

        public void RequestBuyCard(string cardName, int dailyDealId) => client.Buy(ShopRequests.BuyCard, cardName, dailyDealId, static (client, answer) =>
        {
            // Without a matching card, LastOrDefault gives an empty pair, so code is null.
            var (code, count) = (answer.generalReward ?? [])
                .LastOrDefault(static thing => thing.Value > 0 && thing.Key.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal));
            // The tower config knows the card by its name without the prefix. FindTower still
            // searches the account from before this purchase, because the answer hasn't been
            // applied yet.
            if (code is null || ConfigManager.towerConfig.GetTowerConfigInfor(code[RewardChung.CardPrefix.Length..]) is not { } tower) client.UpdateUserInfo(answer.UInfo);
            else PopupPlusCard.Creat(answer.UInfo, tower, client.UInfo.FindTower(tower.codeName), count);
        });

        void Buy(Request<ShopRequest, ShopResponse> what, string name, int deal, Action<GameClient, ShopResponse> show) =>
            client.Ask(what, new ShopRequest { Name = name, dealId = deal }, answer =>
            {
                QuarnTools.PlaySound("purchase_anything");
                show(client, answer);
            }, showLoading: true);
    }

    static void TakeMoney(GameClient client, ShopResponse answer)
    {
        // Without a spawner only the animation is skipped; the account is updated all the same.
        foreach (var (code, amount) in answer.generalReward ?? []) SpawnResourceController.Instance?.FlyToBar(code, amount);
        client.UpdateUserInfo(answer.UInfo);
    }
}
