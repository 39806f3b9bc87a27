namespace WindingKeep.Server;

/// <summary>Teaches towers the next step of one of their two mastery branches.</summary>
static class MasteryRules
{
    public static UserInfoResponse Learn(Visit visit, UpgradeMasteryRequest request)
    {
        if (request.masteryAttribute is not { } asked || visit.Account.IsLockedEventMode(EventModeType.Mastery) || CardRules.Owned(visit, request.codeName) is not { } card
            || ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) is not { } design || ConfigManager.towerConfig.GetQuality(design.cardQuality) is not { } quality)
            return Refusal.Of<UserInfoResponse>("InvalidRequest");
        var learned = asked.isLeft ? card.masteryLeftLevel : card.masteryRightLevel;
        var step = (asked.isLeft ? design.masteryAttributesLeft : design.masteryAttributesRight)?.Find(s => s.id == learned);
        if (step is null || asked.id != learned) return Refusal.Of<UserInfoResponse>("UnlockPreviousMastery");
        if (quality.MasteryLevel(card.currentTowerMasteryExp) < step.masteryLevelRequire) return Refusal.Of<UserInfoResponse>("MasteryInsufficient");
        if (Payment.Take(visit.Wallet, step.resourceTieuHao) is { } missing) return Refusal.Of<UserInfoResponse>(missing);
        if (asked.isLeft) card.masteryLeftLevel++;
        else card.masteryRightLevel++;
        QuestProgress.Count(visit, asked.isLeft ? NhiemVuFunction.UPGRADE_HERO_MASTERY_LEFT : NhiemVuFunction.UPGRADE_HERO_MASTERY_RIGHT);
        return new UserInfoResponse();
    }
}
