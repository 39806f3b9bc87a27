namespace WindingKeep.Battle;

/// <summary>
/// Something that is offered to the player between two waves. The popup that shows it only calls its methods. The next wave waits
/// until the offer is closed, which is possible at any time.
/// </summary>
public abstract class BattleOffer(EventInforInBattle planned)
{
    public EventTypeNum Kind => planned.type;
    public bool IsClosed { get; private set; }

    protected EventInforInBattle Planned => planned;
    protected IReadOnlyList<ItemType> PlannedItems => planned.listItems ?? [];
    /// <summary>
    /// True when there are extras, which premium players get and others get for watching a video. False when there is no video to
    /// watch, so that nothing is shown that the player can't get.
    /// </summary>
    protected bool HasExtras { get; } = planned.isShowAds && (Battle.isPremium || Battle.Stage is { HasVideos: true });
    protected static BattleController Battle => BattleController.Instance!;

    /// <summary>What the player still has to decide, saved in case the game is closed now. Null when nothing is left.</summary>
    public virtual EventInforInBattle? Rest => planned;

    protected EventInforInBattle RestOf(List<ItemType> items, List<ItemType>? extras) =>
        new() { wave = planned.wave, type = planned.type, isShowAds = planned.isShowAds, listItems = items, adsItems = extras };

    protected static void Give(ItemType item) => Battle._listItem.AddItem(item);

    public void Close()
    {
        if (IsClosed) return;
        IsClosed = true;
        try
        {
            OnClose();
        }
        finally
        {
            Battle.battleEvent.Release(this);
        }
    }

    /// <summary>Gives the player what is due when the offer closes.</summary>
    protected virtual void OnClose() { }

    /// <summary>Closes the offer because its battle is gone. A popup that still shows it can't give anything any more.</summary>
    internal void Withdraw() => IsClosed = true;
}
