namespace WindingKeep.Shop;

/// <summary>Lets a button sell an offer. It shows the store's price, and a press starts the purchase.</summary>
public sealed class ButtonIAP : Component
{
    public OfferStoreData? offerData { get; private set; }

    /// <summary>True when the store's price is shown, so that the store isn't asked again.</summary>
    public bool isLocalizePriceText { get; private set; }

    /// <summary>True when the page around the button already tells what the offer holds and costs, so that the store needn't repeat it.</summary>
    public bool IsTold { get; set; }

    protected override void OnWake() => Object.Get<Button>()!.Clicked = OnIAPButtonClick;

    public void SetDataIAP(OfferStoreData offer)
    {
        (offerData, isLocalizePriceText) = (offer, false);
        Object.Name = "Buy" + offer.PackageName;
        SetPriceText();
    }

    /// <summary>Shows the store's price, or the one from the tables until the store knows its own.</summary>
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
