/*
 * Shows a spending event: two countdowns, the event's figure and a list of milestones. Create
 * opens the popup, fills it through Init and then tells the client that the event was opened. When
 * the account changes, Refill looks up the live record and runs Init again, so Init and
 * ShowMilestones have to work repeatedly on the same objects. The milestone rows receive this
 * popup and can read the price per unit from it.
 */
namespace WindingKeep.Events;

/// <summary>A patron event: it rewards the money that the player spends while it runs. The patron stands on the panel's upper edge.</summary>
public sealed class PopupPurchaseEvents : Popup<PopupPurchaseEvents>
{
    const float Top = 200, Bottom = 1690, ListTop = 352, Gap = 16, HostX = 196, HostGround = 10, HostScale = 1.55f, OnEdge = 14;
    const string Known = "EventOffer_1";
    /// <summary>The price of the package above in units of money, as the milestones count them.</summary>
    const int KnownUnits = 5;

    /// <summary>
    /// Rows are kept and reused between refreshes; surplus ones are hidden, not removed.
    /// </summary>
    readonly List<DoiThuongPurchaseEvent> listDoiThuong = [];
    EventPanel panel = null!;
    SceneObject containerDoiThuong = null!;
    FigureImage IconSkinContainer = null!;
    Countdown lbEventEndTime = null!, lbEventEndTimeExchange = null!;
    /// <summary>
    /// The number of claims at the last display. -1 means nothing has been shown yet, so the figure
    /// doesn't hop when the popup opens.
    /// </summary>
    int claimed = -1;

    public GamerPurchaseEventData? data { get; private set; }

    /// <summary>The price of one unit of money in the store's currency. 0 when the store doesn't tell.</summary>
    public decimal localizedPriceBase { get; private set; }
    public string isoCurrencyCode { get; private set; } = "";

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddEventPanel("Patron", "", "8A2C7E", Top, Bottom);
        lbEventEndTime = panel.AddEnds("", 150).CountDown("LabelTimeEndPurchases", "LabelTimeEndPurchasesOver");
        lbEventEndTimeExchange = panel.AddEnds("", 210, colour: Ink.White).CountDown("LabelTimeEndPrizes", "LabelTimeEndPrizesOver");
        IconSkinContainer = panel.Object.AddFigure("", HostX, HostGround, HostScale);
        // The list gets the height left under the header: 1690 - 200 - 352 - 44 = 1094.
        containerDoiThuong = panel.Object.AddColumn(48, ListTop, 920, Bottom - Top - ListTop - 44, Gap).content!.Object;
        Object.AddPurse(Canvas.Width / 2, Bottom - OnEdge);
        Object.Add<AccountView>().Changed = Refill;
    }

    public static PopupPurchaseEvents Create(GamerPurchaseEventData data)
    {
        var popup = Open();
        popup.Init(data);
        GameClient.Instance!.OnOpenPurchaseEvent(data.ID);
        return popup;
    }

    public string GetEventID() => data?.ID ?? "";

    void Refill()
    {
        // Matches by ID because the account may hold a new record of the event. If it is no longer
        // listed, the last known record stays on show.
        if (data is not null) Init(UserInfo.Current.ListPurchaseEvents?.Find(live => live.ID == data.ID) ?? data);
    }

    void Init(GamerPurchaseEventData shown)
    {
        data = shown;
        panel.Present(shown.Localization, shown.BGColor);
        var client = GameClient.Instance!;
        (lbEventEndTime.End, lbEventEndTimeExchange.End) = (client.ToDeviceTime(shown.GetTimeEndEvents()), client.ToDeviceTime(shown.GetTimeEndDoiThuong()));
        IconSkinContainer.SetPicture(ConfigManager.GetTowerSkeleton(shown.IconSkin) ?? "");
        // A known package worth 5 units gives the price of one: 4.95 in the store makes 0.99.
        // Without a price from the store, the earlier values stay.
        if (client.Store.MoneyFor(Known) is { } known) (localizedPriceBase, isoCurrencyCode) = (known.Amount / KnownUnits, known.Currency);
        ShowMilestones(shown);
    }

    void ShowMilestones(GamerPurchaseEventData shown)
    {
        // Numbers the milestones before sorting, so a row still passes on its place in the event's
        // own list. Finished ones go last and the order is otherwise kept: if the first of three
        // is finished, the places read 1, 2, 0.
        var milestones = shown.Exchanges.Index().OrderBy(static entry => entry.Item.Exchanged >= entry.Item.Attempt).ToList();
        // Runs to the larger of the two counts, so missing rows are created and leftover ones
        // hidden. With five rows and three milestones, the last two rows are switched off.
        for (var i = 0; i < Math.Max(milestones.Count, listDoiThuong.Count); i++)
        {
            if (i == listDoiThuong.Count) listDoiThuong.Add(DoiThuongPurchaseEvent.Create(containerDoiThuong, this));
            listDoiThuong[i].Object.SetActive(i < milestones.Count);
            if (i < milestones.Count) listDoiThuong[i].SetInfo(milestones[i].Item, milestones[i].Index, shown.ID, shown.SoTienDaNap);
        }
        var taken = shown.Exchanges.Sum(static milestone => milestone.Exchanged);
        // A higher total than last time means that a milestone has just been claimed.
        if (claimed >= 0 && taken > claimed) IconSkinContainer.Hop();
        claimed = taken;
    }
}
