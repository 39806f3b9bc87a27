namespace WindingKeep.Shop;

static class PriceTag
{
    /// <summary>Shows an offer's price, in a currency of the game or in pocket money.</summary>
    public static void ShowPrice(this KitButton button, ShopOffer offer, bool isEnough = true, string colour = Tint.Yellow)
    {
        button.ShowPrice(offer.Currency, offer.Price, isEnough, colour);
        if (offer.Currency == ShopOffer.Money) button.Text = PocketMoney.Write(offer.Price / 100m);
    }
}
