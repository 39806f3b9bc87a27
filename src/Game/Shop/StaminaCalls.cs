/*
 * Buys stamina for gems or a video; both ways share BuyTheLuc and differ only in the request and
 * the amount shown.
 */
namespace WindingKeep.Shop;

public static class StaminaCalls
{
    extension(GameClient client)
    {
        public void RequestGemBuyTheLuc() => client.BuyTheLuc(ShopRequests.StaminaForGems, ConfigManager.GetTheLucByGem());

        /// <summary>Gets stamina for a watched video. Premium players don't have to watch one.</summary>
        public void RequestAdsBuyTheLuc() => client.BuyTheLuc(ShopRequests.StaminaForVideo, ConfigManager.GetTheLucByWatchAd());

        void BuyTheLuc(Request<WatchAdsRequest, UserInfoResponse> offer, int stamina) => client.Ask(offer, new WatchAdsRequest { adsId = Guid.NewGuid().ToString() }, answer =>
        {
            // The animation's amount comes from the local config, whereas the account's real
            // stamina comes with the answer.
            SpawnResourceController.Instance?.SpawnTheLuc(stamina);
            client.UpdateUserInfo(answer.UInfo);
        }, showLoading: true);
    }
}
