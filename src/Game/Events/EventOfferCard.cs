namespace WindingKeep.Events;

/// <summary>
/// A package in an event's shop: its contents, the remaining stock and the price. The card is shown only while the account holds the
/// offer.
/// </summary>
public abstract class EventOfferCard : Component
{
    const int MostThings = 4;

    static readonly string[] colours = [Tint.Rare, Tint.Epic, Tint.Legendary];

    ButtonIAP buy = null!;

    public string EventID { get; private set; } = "";
    public int ItemIdx { get; private set; } = -1;
    public EventShopConfig? evCfg { get; private set; }
    public OfferStoreData? offerData { get; private set; }

    protected OfferCard Card { get; private set; } = null!;

    protected abstract OfferType Kind { get; }

    /// <summary>True when the card is to be shown.</summary>
    protected virtual bool IsThere => offerData is not null;

    internal static T Create<T>(SceneObject list, float top, float height = 324, float left = 0) where T : EventOfferCard, new()
    {
        var card = list.AddOfferCard(left, top, static () => { }, height);
        return card.Object.Add<T>(made =>
        {
            made.Card = card;
            made.buy = card.Button.Object.Add<ButtonIAP>();
            card.Button.Refused = made.OnBtnClaimedClick;
        });
    }

    /// <summary>Shows an offer of the event's shop. The card's colour depends on its place in the list.</summary>
    public void SetInfo(EventShopConfig cfg, int idx, string evId)
    {
        (evCfg, ItemIdx, EventID, offerData) = (cfg, idx, evId, OfferGoods.Find(Kind, cfg.PackageName));
        Object.SetActive(IsThere);
        if (offerData is not { } offer) return;
        var things = OfferContents.Of(OfferGoods.ContentsOf(offer));
        Card.Show(Localization.Get($"{cfg.PackageName}_NAME"), things.Count > MostThings ? things.GetRange(0, MostThings) : things,
            colours[Math.Clamp(idx, 0, colours.Length - 1)]);
        var design = offer.GetConfig() ?? new OfferStoreConfig();
        Card.ShowFactor(design.PromoSale > 0 ? $"x{design.PromoSale}" : OfferWorth.Factor(OfferGoods.ContentsOf(offer), design.Money));
        buy.SetDataIAP(offer);
        ShowStock(cfg);
    }

    protected virtual void ShowStock(EventShopConfig cfg)
    {
        var left = Math.Max(0, cfg.StockCount - cfg.PurchaseCount);
        Card.Stock.Text = GameClient.Instance is { } client && client.IsSubmitVersion() ? "" : Localization.Format("LuotMuaEventOffer", left, cfg.StockCount);
        if (left > 0) return;
        Card.MarkAsTaken(Localization.Get("Purchased"));
        Card.ShowFactor("");
    }

    /// <summary>Shows the store's price as soon as it is known.</summary>
    public void SetPriceText() => buy.SetPriceText();

    public void OnBtnClaimClick() => buy.OnIAPButtonClick();

    public void OnBtnClaimedClick() => PopupMessage.Say("Purchased");
}

/// <summary>A package in a festival's shop.</summary>
public sealed class OfferEventLimit : EventOfferCard
{
    protected override OfferType Kind => OfferType.ServerEventOffer;
}

/// <summary>A package in the egg house's shop.</summary>
public sealed class OfferDapTrungEvent : EventOfferCard
{
    protected override OfferType Kind => OfferType.DapTrungEventOffer;
}
