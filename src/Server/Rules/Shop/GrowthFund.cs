/*
 * Pays one chapter of the growth fund per request. Purchases.Hand unlocks the fund and sets its
 * name, which selects the chapters and rewards in the tables.
 */
namespace WindingKeep.Server;

/// <summary>Pays players who have bought the growth fund for each of its chapters that they have cleared.</summary>
static class GrowthFund
{
    public static RewardChapterGrowthResponse Claim(Visit visit, RewardChapterGrowthRequest request)
    {
        var (fund, design) = (visit.Account.growthInfor!, ConfigManager.chapterGrowthFund);
        if (!fund.isUnLock) return Refusal.Of<RewardChapterGrowthResponse>("BuyGrowthFunds");
        // Places count from the fund's first chapter. If that is 5, chapter 7 has place 2, while
        // chapter 4 gives -1 and is refused.
        var place = request.chapter - design.GetStartChapterInConfig(fund.nameGrowthFund);
        if (place < 0 || place >= fund.isChapterClamp.Count || visit.Account.chapterDatas!.Find(chapter => chapter.chapterID == request.chapter) is not { } chapter
            || !UserInfo.HasCleared(chapter)
            || design.GetRewardInConfig(design.GetIndexRewardInConfig(request.chapter, fund.nameGrowthFund, cap: true), fund.nameGrowthFund) is not { } promised)
            return Refusal.Of<RewardChapterGrowthResponse>("InvalidRequest");
        if (fund.isChapterClamp[place]) return Refusal.Of<RewardChapterGrowthResponse>("Claimed");
        // Marked before paying, so that the check above refuses this chapter next time.
        fund.UpdateChapterClaimed(place, claimed: true);
        return new() { reward = Rewards.Give(visit, promised).GetGem() };
    }
}
