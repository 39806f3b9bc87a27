namespace Tarvik.GUI;

public sealed partial class PopupManager
{
    internal const string LoseHintSetting = "LoseHint";

    readonly List<FeatureType> popupQueue = [];

    /// <summary>Which popup shows a feature of the queue.</summary>
    internal IReadOnlyDictionary<FeatureType, Action<PopupManager>> Features { get; set; } = new Dictionary<FeatureType, Action<PopupManager>>();

    /// <summary>The reward that the queued popup of the towers' mastery shows.</summary>
    public GeneralReward? plusMasteryReward { get; private set; }

    /// <summary>Why the last battle was lost, for the queued hint; 0 when there is nothing to say.</summary>
    public int loseHint { get; private set; }

    public IReadOnlyList<FeatureType> Queue => popupQueue;

    public void AddNewFeature(FeatureType type)
    {
        if (!popupQueue.Contains(type)) popupQueue.Add(type);
    }

    public void SetNewPlusMaster(GeneralReward rewards) => plusMasteryReward = new GeneralReward(rewards);

    /// <summary>Opens the next one. What cannot be shown does not hold up the others.</summary>
    public void CheckQueuePopup()
    {
        while (popupQueue.Count > 0)
        {
            popupQueue.Sort();
            var next = popupQueue[0];
            popupQueue.RemoveAt(0);
            if (ShowPopupInQueue(next)) return;
            if (next == FeatureType.NewChapter) QueueLoseHint();
        }
    }

    /// <summary>False when the game has no popup for it, or the popup has decided not to open or failed.</summary>
    public bool ShowPopupInQueue(FeatureType type)
    {
        if (!Features.TryGetValue(type, out var open)) return false;
        var before = timesShown;
        try
        {
            open(this);
        }
        catch (Exception failure)
        {
            // It would also keep open the popup whose closing has asked for this one.
            World.Log.Error(failure, $"The popup of {type}");
        }
        return timesShown > before;
    }

    /// <summary>A popup of the queue has been closed.</summary>
    public void ClosePopupInQueue(FeatureType type)
    {
        if (type == FeatureType.NewChapter) QueueLoseHint();
        // The buttons of the others open the next one themselves, and the hint is the last.
        if (type is FeatureType.ReviewApp or FeatureType.PlusMastery or FeatureType.NewChapter or FeatureType.GrowthFund or FeatureType.NewOffer) CheckQueuePopup();
    }

    /// <summary>After whatever there is to say about a new chapter.</summary>
    void QueueLoseHint()
    {
        var hint = World.Settings.GetInt(LoseHintSetting);
        if (hint == 0) return;
        loseHint = hint;
        popupQueue.Add(FeatureType.LoseHint);
        World.Settings.Set(LoseHintSetting, 0);
    }
}
