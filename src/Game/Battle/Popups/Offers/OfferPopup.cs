namespace WindingKeep.Battle;

/// <summary>
/// The base of popups that show an offer between two waves. However the popup is closed, it closes the offer
/// too, so that the next wave always comes.
/// </summary>
public abstract class OfferPopup<T, TOffer> : Popup<T> where T : OfferPopup<T, TOffer>, new() where TOffer : BattleOffer
{
    protected TOffer Offer { get; private set; } = null!;

    /// <summary>Opens the popup. If an older offer is still open it is closed first, so that the player gets what it gives.</summary>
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
