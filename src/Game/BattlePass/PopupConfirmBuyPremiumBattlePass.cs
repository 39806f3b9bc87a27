/*
 * Shows the premium ticket of a battle pass with a store button, and closes itself once the
 * account holds that pass as premium. The template builds the controls with a blank title and a
 * main button that does nothing yet. Create then opens the popup, and Init fills in the event, the
 * store offer, the title and the purchase action. AccountView's Changed callback runs
 * LeaveWhenBought.
 */
namespace WindingKeep.BattlePass;

/// <summary>Offers the ticket that unlocks the season's premium rewards.</summary>
public sealed class PopupConfirmBuyPremiumBattlePass : Popup<PopupConfirmBuyPremiumBattlePass>
{
    const float Width = 744, StageHeight = 400, Height = 690, Tilt = -7, TicketWidth = 520;

    static readonly SKColor above = new(0xFF7A3CCB), below = new(0xFF4A1F9E);

    PopupPanel panel = null!;
    KitButton price = null!;

    public string EventID { get; private set; } = "";
    public EventShopConfig? evCfg { get; private set; }
    public OfferStoreData? offerData { get; private set; }

    public static readonly Template Template = Define(static popup =>
    {
        popup.panel = popup.AddPanel(" ", Height, ribbon: Tint.Gold);
        var content = popup.panel.Content;
        var ticket = content.AddStage(0, 0, Width, StageHeight, above, below, 1).AddPicture("ui/ticket", Width / 2, StageHeight / 2 + 2, TicketWidth).Object;
        ticket.AddPicture("ui/ticket", TicketWidth / 2, ticket.Rect!.Height / 2, TicketWidth, parts: "glint0").Object.Add<TicketGlint>();
        // The tilt changes sign in a mirrored reading order, from -7 to 7 degrees. The glint was
        // added to the ticket itself, so it turns with it.
        ticket.LocalRotation = new(0, 0, ReadingOrder.IsMirrored(content) ? -Tilt : Tilt);
        content.AddText(Localization.Get("PopupConfirmBuyPremiumBattlePass_Text"), 20, 420, Width - 40, 190, Letters.Dark(38, TextAlign.Centre), wraps: true);
        content.AddPurse(Width / 2, 640);
        popup.price = popup.panel.AddMainButton("", static () => { }, Tint.Yellow);
        popup.Object.Add<AccountView>().Changed = popup.LeaveWhenBought;
    });

    public static PopupConfirmBuyPremiumBattlePass Create(EventShopConfig offerPremium, string evId) => Open(popup => popup.Init(offerPremium, evId));

    void Init(EventShopConfig cfg, string evId)
    {
        (evCfg, EventID, offerData) = (cfg, evId, OfferGoods.Find(OfferType.BattlePassOffer, cfg.PackageName));
        panel.TitleText = Localization.Get($"{cfg.PackageName}_NAME");
        // Without an offer for the package there is nothing to sell, so the button is hidden and
        // gets no ButtonIAP. The title and the text still show.
        price.Object.SetActive(offerData is not null);
        if (offerData is { } offer) price.Object.Add<ButtonIAP>(static button => button.IsTold = true).SetDataIAP(offer);
    }

    void LeaveWhenBought()
    {
        // The ID must match too, so a premium pass of another event leaves the popup open.
        if (UserInfo.Current.BattlePass is { Premium: true } pass && pass.ID == EventID) OnCloseBtnClick(false);
    }
}
