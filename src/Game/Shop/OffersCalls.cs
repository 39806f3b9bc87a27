namespace WindingKeep.Shop;

/// <summary>What comes with a purchase.</summary>
public static class OffersCalls
{
    extension(GameClient client)
    {
        /// <summary>The gems of the growth fund for a chapter fly up from where they were.</summary>
        public void RequestGetRewardChapterGrowth(int chapter, Vector2 from) =>
            client.Ask(ShopRequests.ClaimChapterGrowth, new RewardChapterGrowthRequest { chapter = chapter }, answer =>
        {
            SpawnResourceController.Instance?.SpawnGem(answer.reward, from);
            client.UpdateUserInfo(answer.UInfo);
        }, showLoading: true);

        public void RequestNhanFirstPurchase() => client.Ask(ShopRequests.ClaimFirstPurchase, new GIDRequest(), static answer =>
        {
            PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "SeasonReward");
            PopupNhanThuongFirstPurchase.Instance?.OnCloseBtnClick(false);
        }, showLoading: true);
    }
}
