namespace WindingKeep.Events;

/// <summary>The data of an event that its popup shows.</summary>
public sealed record EventFace(Dictionary<string, LocalizedConfig>? Texts, string Colour, string Money, NhiemVuEventConfig[] Tasks, EventShopConfig[] Offers);

/// <summary>The popup of a live event with three pages: tasks that bring the event's own money, the market where it is spent, and offers.</summary>
public abstract class PagedEventPopup<T, TEvent> : Popup<T> where T : PagedEventPopup<T, TEvent>, new() where TEvent : LiveEvent
{
    public const int Tasks = 0, Market = 1, Offers = 2;
    protected const float PurseBelow = 216;
    const int Pages = 3;
    const float Left = 48, Frame = 25, PageWidth = 966, Lip = 44, ListWidth = 920, EndsBelow = 124, TabsBelow = 300, PagesBelow = 424, Gap = 12,
        Foot = 14, TasksSeen = 6, ExtraWidth = 420, ExtraHeight = 152, ExtraRise = 88, OnEdge = 14;

    GameEventGroupNhiemVu grpNhiemVu = null!;
    KitTabs tabs = null!;
    PagedScroller pagingSnap = null!;
    Countdown lbEventEndTime = null!, lbEventEndTimeExchange = null!;
    SceneObject pocketMoney = null!;

    public TEvent? data { get; private set; }

    protected EventPanel Panel { get; private set; } = null!;
    protected EventPurse Purse { get; private set; } = null!;
    /// <summary>A button on the panel's lower edge, visible only on the market page.</summary>
    protected KitButton Extra { get; private set; } = null!;

    protected abstract EventFace FaceOf(TEvent shown);
    protected abstract List<TEvent>? Known { get; }
    protected abstract void ClaimTask(int place);
    protected abstract void ShowMarket(TEvent shown);
    protected abstract void ShowOffers(TEvent shown);
    protected abstract bool HasMarketAlert(TEvent shown);
    protected abstract bool IsShopSeen { get; }
    protected abstract void SeeShop();

    public string GetEventID() => data?.ID ?? "";

    /// <summary>Builds the popup and returns its market and offers pages, which each event fills itself.</summary>
    private protected (SceneObject Market, SceneObject Offers) Build(string banner, string colour, string marketName, float top, float bannerTop,
        (string Running, string Over) prizes, string extraText, Action extraPressed)
    {
        Panel = this.AddEventPanel(banner, "", colour, top, bannerTop: bannerTop);
        var panel = Panel.Object;
        lbEventEndTime = Panel.AddEnds("", bannerTop + EndsBelow + 13).CountDown("LabelTimeEndEvent", "LabelTimeEndTaskEventOver");
        lbEventEndTimeExchange = Panel.AddEnds("", bannerTop + EndsBelow - 4, 340, isLong: true).CountDown(prizes.Running, prizes.Over);
        lbEventEndTime.Over = Refill;
        Purse = EventPurse.Create(panel, 60, bannerTop + PurseBelow, 236);
        tabs = panel.AddTabs(Left, bannerTop + TabsBelow, ListWidth, [Localization.Get("Event_Tasks"), marketName, Localization.Get("Event_Offers")],
            page => pagingSnap.GoToPanel(PlaceOf(page)), onColour: true);
        var pages = AddPages(panel, bannerTop + PagesBelow);
        var height = pages[Tasks].Rect!.Height;
        grpNhiemVu = new GameEventGroupNhiemVu(pages[Tasks].AddColumn(Left - Frame, 0, ListWidth, height, Gap).content!.Object,
            ClaimTask, MathF.Floor((height - Foot + Gap) / TasksSeen) - Gap);
        Extra = panel.AddButton(extraText, (panel.Rect!.Width - ExtraWidth) / 2, panel.Rect.Height - ExtraRise, ExtraWidth, ExtraHeight, Tint.Blue, extraPressed, size: 46);
        Extra.Object.Name = "Extra";
        pocketMoney = Object.AddPurse(Canvas.Width / 2, top + panel.Rect.Height - OnEdge).Object;
        Object.Add<AccountView>().Changed = Refill;
        ShowPage(Tasks);
        return (pages[Market], pages[Offers]);
    }

    /// <summary>Adds the three pages. In languages written from right to left the first page is the rightmost.</summary>
    SceneObject[] AddPages(SceneObject panel, float top)
    {
        var window = panel.AddBox("Window", Frame, top, PageWidth, panel.Rect!.Height - top - Lip);
        window.Add<ReadingOrder>().Follows = false;
        window.Add<Mask>();
        (pagingSnap, var pages) = window.AddPages(0, 0, PageWidth, window.Rect!.Height, Pages);
        foreach (var page in pages) page.Add<ReadingOrder>();
        pagingSnap.GoToPanel(PlaceOf(Tasks), atOnce: true);
        pagingSnap.PanelSelected += place => ShowPage(PlaceOf(place));
        return [pages[PlaceOf(Tasks)], pages[PlaceOf(Market)], pages[PlaceOf(Offers)]];
    }

    int PlaceOf(int page) => ReadingOrder.IsMirrored(Panel.Object) ? Pages - 1 - page : page;

    void ShowPage(int page)
    {
        tabs.Selected = page;
        lbEventEndTime.Object.Parent!.SetActive(page == Tasks);
        lbEventEndTimeExchange.Object.Parent!.SetActive(page != Tasks);
        Extra.Object.SetActive(page == Market);
        pocketMoney.SetActive(page == Offers);
        if (page == Market) Extra.Object.DropIn();
        if (page != Offers || data is null) return;
        SeeShop();
        UpdateAlert();
    }

    public void Show(int page) => tabs.Selected = page;

    /// <summary>Fills the popup when it opens. If the tasks are over, it opens on the market page.</summary>
    protected void Begin(TEvent shown)
    {
        Init(shown);
        if (!IsOver) return;
        pagingSnap.GoToPanel(PlaceOf(Market), atOnce: true);
        ShowPage(Market);
    }

    void Init(TEvent shown)
    {
        data = shown;
        var face = FaceOf(shown);
        Panel.Present(face.Texts, face.Colour);
        var client = GameClient.Instance!;
        (lbEventEndTime.End, lbEventEndTimeExchange.End) = (client.ToDeviceTime(shown.ETime), client.ToDeviceTime(shown.GetTimeEndDoiThuong()));
        Purse.Show(face.Money);
        grpNhiemVu.InitNhiemVu(EventTask.Of(face.Tasks), IsOver);
        ShowMarket(shown);
        ShowOffers(shown);
        UpdateAlert();
    }

    protected bool IsOver => data!.ETime < GameClient.Instance!.ServerTime;

    /// <summary>Called when the account has changed, as it may hold a new record of the event. If the event is gone, the last record stays.</summary>
    void Refill()
    {
        if (data is not null) Init(Known?.Find(live => live.ID == data.ID) ?? data);
    }

    void UpdateAlert()
    {
        tabs.SetDot(Tasks, !IsOver && FaceOf(data!).Tasks.Any(static task => task?.CanClaim() == true));
        tabs.SetDot(Market, HasMarketAlert(data!));
        tabs.SetDot(Offers, !IsShopSeen);
    }
}
