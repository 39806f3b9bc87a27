using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>A chest that stands at a wave of a chapter.</summary>
    public void RequestNhanThuongChapter(int chapter, int hardMode, int chest) =>
        Ask(ChapterRequests.OpenChapterChest, new GetChapterRewardRequest { chapterId = chapter, hardMode = hardMode, chestId = chest },
            static answer => PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "chapter").onPopupClosed += static () =>
            {
                GroupChapter.Reload();
                PopupSelectHardMode.Instance?.LoadAfterTakeReward();
            }, showLoading: true);

    public void RequestGemBuyTheLuc() => BuyTheLuc(ShopRequests.StaminaForGems, ConfigManager.GetTheLucByGem());

    /// <summary>For a video that was watched, or none for premium players.</summary>
    public void RequestAdsBuyTheLuc() => BuyTheLuc(ShopRequests.StaminaForVideo, ConfigManager.GetTheLucByWatchAd());

    void BuyTheLuc(Request<WatchAdsRequest, UserInfoResponse> offer, int stamina) => Ask(offer, new WatchAdsRequest { adsId = Guid.NewGuid().ToString() }, answer =>
    {
        SpawnResourceController.Instance?.SpawnTheLuc(stamina);
        UpdateUserInfo(answer.UInfo);
    }, showLoading: true);
}
