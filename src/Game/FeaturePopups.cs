using WindingKeep.Battle;
using WindingKeep.Menu;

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
        [FeatureType.PlusMastery] = manager => PopupPlusMasteryExp.Creat(manager.plusMasteryReward ?? new GeneralReward()),
        [FeatureType.LoseHint] = manager => PopupSmartHint.Creat((HintType)manager.loseHint, null),
    };
}
