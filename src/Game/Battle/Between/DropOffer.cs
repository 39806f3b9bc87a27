namespace WindingKeep.Battle;

/// <summary>What goblins have dropped. The last chest can be one for those who watch an advertisement.</summary>
public sealed class DropOffer(EventInforInBattle planned) : BattleOffer(planned)
{
    bool takesExtra;

    public bool HasExtra => Planned.isShowAds && PlannedItems.Count > 0;
    public IReadOnlyList<ItemType> Items => PlannedItems;

    public bool IsExtra(int item) => HasExtra && item == PlannedItems.Count - 1;

    /// <summary>Everything, the extra chest included.</summary>
    public void CloseWithExtra()
    {
        takesExtra = true;
        Close();
    }

    protected override void OnClose()
    {
        for (var i = 0; i < PlannedItems.Count; i++)
            if (takesExtra || !IsExtra(i)) Give(PlannedItems[i]);
    }
}
