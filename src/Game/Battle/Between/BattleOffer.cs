namespace WindingKeep.Battle;

/// <summary>
/// Something that the player can have between two waves. Whoever shows it only calls its methods; the next wave waits until
/// it is closed, which is possible at any moment.
/// </summary>
public abstract class BattleOffer(EventInforInBattle planned)
{
    public EventTypeNum Kind => planned.type;
    public bool IsClosed { get; private set; }

    protected EventInforInBattle Planned => planned;
    protected IReadOnlyList<ItemType> PlannedItems => planned.listItems ?? [];
    /// <summary>There is more for premium players and for who watches a video. Nobody is shown what can't be had.</summary>
    protected bool HasExtras { get; } = planned.isShowAds && (Battle.isPremium || Battle.Stage is { HasVideos: true });
    protected static BattleController Battle => BattleController.Instance!;

    /// <summary>What there still is to decide, for a player who closes the game now; none when it would end with that.</summary>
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

    /// <summary>Hands over what the player has a right to.</summary>
    protected virtual void OnClose() { }

    /// <summary>The battle is gone: whoever still shows the offer gets nothing more out of it.</summary>
    internal void Withdraw() => IsClosed = true;
}
