namespace WindingKeep.Battle;

/// <summary>A row of items, of which the player gets one. The row can be exchanged once, for watching a video.</summary>
public sealed class ForgeOffer(EventInforInBattle planned) : BattleOffer(planned)
{
    bool isExchanged;
    int selected;

    public IReadOnlyList<ItemType> Row => isExchanged ? Planned.adsItems! : PlannedItems;
    public bool CanExchange => !IsClosed && !isExchanged && HasExtras && Planned.adsItems is { Count: > 0 };

    public override EventInforInBattle? Rest => isExchanged ? RestOf(Planned.adsItems!, null) : Planned;

    public int Selected
    {
        get => selected;
        set => selected = Math.Clamp(value, 0, Math.Max(0, Row.Count - 1));
    }

    /// <summary>Exchanges the row. Called after the player has watched the video.</summary>
    public void Exchange()
    {
        if (!CanExchange) return;
        (isExchanged, selected) = (true, 0);
    }

    protected override void OnClose()
    {
        if (Row.Count > 0) Give(Row[selected]);
    }
}
