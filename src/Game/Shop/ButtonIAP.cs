namespace WindingKeep.Shop;

/// <summary>Makes a button sell an offer: it shows what the store asks for it, and a press begins the purchase.</summary>
public sealed class ButtonIAP : Component
{
    public OfferStoreData? offerData { get; private set; }

    /// <summary>The store has said its price, so that it isn't asked again.</summary>
    public bool isLocalizePriceText { get; private set; }

    /// <summary>Stands where the customer reads all that there is to know, so that nothing has to say it again.</summary>
    public bool IsTold { get; set; }

    protected override void OnWake() => Object.Get<Button>()!.Clicked = OnIAPButtonClick;

    public void SetDataIAP(OfferStoreData offer)
    {
        (offerData, isLocalizePriceText) = (offer, false);
        Object.Name = "Buy" + offer.PackageName;
        SetPriceText();
    }

    /// <summary>Until the store knows its price, that of the table stands there.</summary>
    public void SetPriceText()
    {
        if (isLocalizePriceText || offerData is null) return;
        var price = GameClient.Instance?.Store.PriceOf(offerData);
        isLocalizePriceText = price is not null;
        Object.Get<KitButton>()!.Text = price ?? offerData.GetConfig()?.Price ?? "";
    }

    public void OnIAPButtonClick()
    {
        if (offerData is not null) GameClient.Instance?.Purchase(offerData, IsTold);
    }
}
