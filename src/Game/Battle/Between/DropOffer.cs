namespace WindingKeep.Battle;

/// <summary>The loot that goblins have dropped. The last chest can be an extra one, for watching a video.</summary>
public sealed class DropOffer(EventInforInBattle planned) : BattleOffer(planned)
{
    bool takesExtra;

    public bool HasExtra => HasExtras && Items.Count > 0;
    public IReadOnlyList<ItemType> Items => Planned.isShowAds && !HasExtras ? [.. PlannedItems.SkipLast(1)] : PlannedItems;

    public bool IsExtra(int item) => HasExtra && item == Items.Count - 1;

    /// <summary>Closes the offer and gives everything, including the extra chest.</summary>
    public void CloseWithExtra()
    {
        takesExtra = true;
        Close();
    }

    protected override void OnClose()
    {
        for (var i = 0; i < Items.Count; i++)
            if (takesExtra || !IsExtra(i)) Give(Items[i]);
    }
}
