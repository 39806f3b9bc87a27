namespace Tarvik.GUI;

public sealed partial class PopupManager
{
    internal const string LoseHintSetting = "LoseHint";

    readonly List<FeatureType> popupQueue = [];

    /// <summary>For each feature of the queue, the action that opens its popup.</summary>
    internal IReadOnlyDictionary<FeatureType, Action<PopupManager>> Features { get; set; } = new Dictionary<FeatureType, Action<PopupManager>>();

    /// <summary>The reward shown by the queued popup about the towers' mastery.</summary>
    public GeneralReward? plusMasteryReward { get; private set; }

    /// <summary>The number of the hint that the queued popup shows after a defeat. 0 when there is none.</summary>
    public int loseHint { get; private set; }

    public IReadOnlyList<FeatureType> Queue => popupQueue;

    public void AddNewFeature(FeatureType type)
    {
        if (!popupQueue.Contains(type)) popupQueue.Add(type);
    }

    public void SetNewPlusMaster(GeneralReward rewards) => plusMasteryReward = new GeneralReward(rewards);

    /// <summary>Opens the next popup of the queue. Features whose popup doesn't open are skipped.</summary>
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

    /// <summary>Opens the popup of a feature. Returns false when there is none, or when it has decided not to open or failed.</summary>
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
            // If the exception went on, the popup whose closing has asked for this one would stay open too.
            World.Log.Error(failure, $"The popup of {type}");
        }
        return timesShown > before;
    }

    /// <summary>Must be called when a popup of the queue closes, so that the next one can open.</summary>
    public void ClosePopupInQueue(FeatureType type)
    {
        if (type == FeatureType.NewChapter) QueueLoseHint();
        // The popups of the other features open the next one from their own buttons, and the hint always comes last.
        if (type is FeatureType.ReviewApp or FeatureType.PlusMastery or FeatureType.NewChapter or FeatureType.GrowthFund or FeatureType.NewOffer) CheckQueuePopup();
    }

    /// <summary>Queues the hint about the last defeat, if there is one. It comes after the popup of a new chapter.</summary>
    void QueueLoseHint()
    {
        var hint = World.Settings.GetInt(LoseHintSetting);
        if (hint == 0) return;
        loseHint = hint;
        popupQueue.Add(FeatureType.LoseHint);
        World.Settings.Set(LoseHintSetting, 0);
    }
}
