namespace WindingKeep.Battle;

/// <summary>The loot of the last wave in a duel.</summary>
public sealed class PopupDropItemPVP : OfferPopup<PopupDropItemPVP, DropOffer>
{
    PopupPanel pannel = null!;

    public static readonly Template Template = Define(static popup => popup.pannel = popup.AddLoot(Localization.Get("DropItemPVP"), Tint.Gold, () => popup.OnCloseBtnClick(false)));

    protected override void LoadPopup()
    {
        pannel.ShowLoot(Offer.Items);
        Delay.Real(this, DuelLoot.Seconds, this, static popup => popup.OnCloseBtnClick(false));
    }

    /// <summary>Closes the popup when the next wave begins, because a duel doesn't wait for the player.</summary>
    protected override void OnUpdate()
    {
        if (Offer.IsClosed) OnCloseBtnClick(false);
    }

    public override void OnCleanUp() => pannel.Content.FlyItemsToHand();
}
