namespace Tarvik.GUI;

/// <summary>The popups for the features that are queued to be announced in the menu.</summary>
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

    /// <summary>
    /// Shows the gained mastery. While the list of hard levels is open, the large form is used, because the small one would cover the
    /// list.
    /// </summary>
    static void ShowGains(GeneralReward reward)
    {
        if (PopupSelectHardMode.Instance is null) PopupPlusMasteryExp.CreatInPassing(reward);
        else PopupPlusMasteryExp.Creat(reward);
    }
}
