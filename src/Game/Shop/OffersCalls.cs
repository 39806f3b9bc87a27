namespace WindingKeep.Shop;

/// <summary>The calls for rewards that come with purchases.</summary>
public static class OffersCalls
{
    extension(GameClient client)
    {
        /// <summary>Claims the growth fund's gems for a chapter. They fly to the bar from the given place.</summary>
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
