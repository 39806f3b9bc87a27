namespace Tarvik.GUI;

/// <summary>Which popup shows a feature of the queue.</summary>
static class FeaturePopups
{
    public static readonly IReadOnlyDictionary<FeatureType, Action<PopupManager>> All = new Dictionary<FeatureType, Action<PopupManager>>
    {
        [FeatureType.ReviewApp] = _ =>
        {
            if (ConfigManager.GetShowReview5Sao()) PopupReviewApp.Create();
            else PopupFeedBack.Create();
        },
        [FeatureType.UnlockEvent] = static _ => PopupUnlockNewFeature.Creat(FeatureType.UnlockEvent),
        [FeatureType.UnlockTalent] = static _ => PopupUnlockNewFeature.Creat(FeatureType.UnlockTalent),
        [FeatureType.UnlockMastery] = static _ => PopupUnlockNewFeature.Creat(FeatureType.UnlockMastery),
        [FeatureType.NewChapter] = static _ => PopupNewChapter.Creat(),
        [FeatureType.GrowthFund] = static _ => PopupTruongThanh.Creat(),
        [FeatureType.NewOffer] = static manager => PopupNewOffer.CreatInQuiet(manager),
        [FeatureType.PlusMastery] = static manager => ShowGains(manager.plusMasteryReward ?? new GeneralReward()),
        [FeatureType.LoseHint] = static manager => LossAdvice.Show((HintType)manager.loseHint),
    };

    /// <summary>In passing they would cover the list of hard levels, which has just opened again.</summary>
    static void ShowGains(GeneralReward reward)
    {
        if (PopupSelectHardMode.Instance is null) PopupPlusMasteryExp.CreatInPassing(reward);
        else PopupPlusMasteryExp.Creat(reward);
    }
}
