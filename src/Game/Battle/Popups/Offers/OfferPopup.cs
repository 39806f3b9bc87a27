namespace WindingKeep.Battle;

/// <summary>
/// Shows an offer between two waves. However the popup is closed, the offer is closed with it, so the next wave always comes.
/// </summary>
public abstract class OfferPopup<T, TOffer> : Popup<T> where T : OfferPopup<T, TOffer>, new() where TOffer : BattleOffer
{
    protected TOffer Offer { get; private set; } = null!;

    /// <summary>An older offer is closed first: nothing that it gives is lost.</summary>
    public static T Create(TOffer offer)
    {
        CloseInstance();
        var popup = Open();
        popup.Offer = offer;
        popup.LoadPopup();
        return popup;
    }

    protected abstract void LoadPopup();

    public override void OnCloseBtnClick(bool playSound)
    {
        Offer.Close();
        base.OnCloseBtnClick(playSound);
    }
}
