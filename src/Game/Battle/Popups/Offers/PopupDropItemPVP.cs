namespace WindingKeep.Battle;

/// <summary>What the last wave of a duel has dropped.</summary>
public sealed class PopupDropItemPVP : OfferPopup<PopupDropItemPVP, DropOffer>
{
    PopupPanel pannel = null!;

    public static readonly Template Template = Define(static popup => popup.pannel = popup.AddLoot(Localization.Get("DropItemPVP"), Tint.Gold, () => popup.OnCloseBtnClick(false)));

    protected override void LoadPopup()
    {
        pannel.ShowLoot(Offer.Items);
        Delay.Real(this, DuelLoot.Seconds, this, static popup => popup.OnCloseBtnClick(false));
    }

    /// <summary>The next wave doesn't wait for the player to look.</summary>
    protected override void OnUpdate()
    {
        if (Offer.IsClosed) OnCloseBtnClick(false);
    }

    public override void OnCleanUp() => pannel.Content.FlyItemsToHand();
}
