/*
 * Raises a talent only after the price of its next level is paid, so a refusal leaves the level as
 * it was.
 */
namespace WindingKeep.Server;

/// <summary>Raises talents, which help all towers, by one level for gold.</summary>
static class TalentRules
{
    public static TalentInfoResponse Learn(Visit visit, TalentInfoRequest request)
    {
        if (visit.Account.IsLockedEventMode(EventModeType.Talent) || visit.Account.GetTalentInfo(request.talentInfo?.codeName ?? "") is not { } talent)
            return Refusal.Of<TalentInfoResponse>("InvalidRequest");
        // The list is indexed by level: at currentLv 2 the price comes from entry 3. Without such
        // an entry the answer is "Max".
        if (ConfigManager.GetTalentConfigInfo(talent.codeName)?.talentLvInfos.ElementAtOrDefault(talent.currentLv + 1) is not { } next)
            return Refusal.Of<TalentInfoResponse>("Max");
        if (Payment.Take(visit.Wallet, new(RewardChung.GOLD, next.goldUnlock)) is { } missing) return Refusal.Of<TalentInfoResponse>(missing);
        talent.currentLv++;
        QuestProgress.Count(visit, NhiemVuFunction.UPGRADE_TALENT);
        return new TalentInfoResponse { talentInfo = talent };
    }
}
