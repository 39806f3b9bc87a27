/*
 * Pays a chapter's chest once the player's best wave at that difficulty reaches it, and notes this
 * in isTake, so that a repeated request is refused.
 */
namespace WindingKeep.Server;

/// <summary>Opens the reward chests that stand at some waves of each chapter.</summary>
static class ChapterChests
{
    public static TraThuongResponse Open(Visit visit, GetChapterRewardRequest request)
    {
        var level = visit.Account.FindChapter(request.chapterId)?.hardModeDatas.ElementAtOrDefault(request.hardMode);
        var chest = ConfigManager.chapterConfigs.Find(request.chapterId)?.rewardInMode.ElementAtOrDefault(request.hardMode)?.rewardInWaves.ElementAtOrDefault(request.chestId);
        // A chest with requireWave 10 opens from highestWave 9. An index outside the design has
        // already given null here.
        if (level is null || chest is null || level.highestWave < chest.requireWave - 1) return Refusal.Outdated<TraThuongResponse>("InvalidRequest");
        while (level.isTake.Count <= request.chestId) level.isTake.Add(false);
        if (level.isTake[request.chestId]) return Refusal.Outdated<TraThuongResponse>("Claimed");

        level.isTake[request.chestId] = true;
        QuestProgress.Count(visit, NhiemVuFunction.OPEN_BATTLE_CHEST, 1, request.chapterId + 1);
        return new TraThuongResponse { generalReward = Rewards.Give(visit, chest.generalReward) };
    }
}
