/*
 * Supplies a festival's contents to the shared paged event popup: a garland that shows task
 * progress, a market for exchanging gifts, and a shop. Build creates the groups without data, and
 * ShowMarket and ShowOffers fill them from the record they are given. The extra button asks for
 * confirmation and then requests a reset of the market.
 */
namespace WindingKeep.Events;

/// <summary>A festival: each claimed task lights a lantern and brings gifts, which are exchanged for prizes.</summary>
public sealed class PopupEventsLimit : PagedEventPopup<PopupEventsLimit, GamerEventData>
{
    const float Top = 206, BannerTop = 108;

    LanternGarland garland = null!;
    GameEventGroupDoithuong grpExchanged = null!;
    GameEventGroupOffer<OfferEventLimit> grpShop = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        BarAbove = BarState.Normal;
        var (market, offers) = Build("LanternFestival", "4A2590", Localization.Get("Event_Exchange"), Top, BannerTop,
            ("LabelTimeEndExchangeEvent", "LabelTimeEndExchangeEventOver"), $"<sprite name=\"Refresh\"> {Localization.Get("Event_Reset")}", OnBtnResetDoiThuongClick);
        // Answers a press while the button is disabled, which ShowMarket does when there is no
        // room to refill.
        Extra.Refused = static () => PopupMessage.Refuse("Event_NothingToRefill");
        var cord = Panel.Object.AddBox("Garland", 26, 20, 964, 180);
        // Places the garland directly after the banner in drawing order: in front of it, but
        // behind whatever comes later.
        cord.SiblingIndex = Panel.Banner.Object.SiblingIndex + 1;
        garland = cord.Add<LanternGarland>();
        (grpExchanged, grpShop) = (new(market), new(offers));
    }

    public static PopupEventsLimit Create(GamerEventData data) => Open(popup => popup.Begin(data));

    protected override EventFace FaceOf(GamerEventData shown) => new(shown.Localization, shown.BGColor, shown.VPName, shown.Tasks, shown.Shops);
    protected override List<GamerEventData>? Known => UserInfo.Current.ListEvents;

    protected override void ShowMarket(GamerEventData shown)
    {
        // Null tasks count as lanterns but stay dark: seven tasks, one of them null and three
        // claimed, give three lights out of seven.
        garland.Show(shown.Tasks.Length, shown.Tasks.Count(static task => task?.claimed > 0));
        grpExchanged.Init(shown);
        Extra.Interactable = shown.HasRoomToRefill(UserInfo.Current);
    }

    protected override void ShowOffers(GamerEventData shown) => grpShop.Init(shown.Shops, shown.ID);

    /// <summary>True once the tasks are over and the player can afford a prize. Before that the player may still be saving up.</summary>
    protected override bool HasMarketAlert(GamerEventData shown) => IsOver && shown.HaveExchangeAvailable(UserInfo.Current);

    protected override bool IsShopSeen => GameClient.Instance!.IsOpenedShopEvent(GetEventID());
    protected override void SeeShop() => GameClient.Instance!.OnOpenShopEvent(GetEventID());
    protected override void ClaimTask(int place) => GameClient.Instance!.RequestClaimNhiemVuEvent(GetEventID(), place);

    /// <summary>
    /// The price is read when the button is pressed. The request goes out from the callback, once
    /// the player has confirmed.
    /// </summary>
    void OnBtnResetDoiThuongClick() => PopupConfirmUseVP.Create(Localization.Get("ConfirmResetExchangeEvent"), data!.VPName, data.GetCostReset(), () =>
    {
        // Set before the request, so the mark is in place whenever the answer refreshes the
        // market.
        grpExchanged.IsRenewed = true;
        GameClient.Instance!.RequestResetDoiThuongGameEvent(GetEventID());
    }, null);
}
