namespace WindingKeep.Shop;

/// <summary>
/// The menu's place for the shop, on the far left: today's packages, deals that change at noon and at midnight, chests, gold and gems.
/// All times are server time.
/// </summary>
public sealed class GroupShop : MenuPlace
{
    const int PerLine = 3;
    const float TitleHeight = 96, DealsTitleHeight = 168, ColumnStep = 344, LineStep = 424, Margin = 32, Gap = 24;
    /// <summary>How long to wait after a failed request for new deals.</summary>
    const double SecondsUntilNextTry = 20;

    readonly List<ButtonInShop> deals = [], chests = [], gold = [];
    readonly List<GemPack> gems = [];
    OfferCarousel offers = null!;
    TarvikScrollRect scroll = null!;
    SceneObject dailyDealGroup = null!, chestTitle = null!, goldTitle = null!, gemTitle = null!;
    TimePill countDownRefreshTime = null!;
    DealRefresh dealRefresh = null!;
    DateTime nextRefresh, nextFree;
    double nextTry;

    static DateTime Now => GameClient.Instance!.ServerTime;

    protected override void OnWake()
    {
        scroll = Object.AddScroll(0, Above, Canvas.Width, Canvas.Height - Above - Below);
        var content = scroll.content!.Object;
        content.Add<ReadingOrder>();
        offers = new OfferCarousel(content);
        dailyDealGroup = AddTitle("Shop_DailyDeals", height: DealsTitleHeight);
        countDownRefreshTime = dailyDealGroup.AddTimePill(Localization.Get("New_card_reset"), TimeUtils.Now, 0, 124, isAroundX: false);
        dealRefresh = DealRefresh.Build(dailyDealGroup, 716, 300, DealsTitleHeight / 2);
        chestTitle = AddTitle("Shop_Chests");
        goldTitle = AddTitle("Shop_Gold");
        gemTitle = AddTitle("Shop_Gems", 560);
        gemTitle.AddPurse(Canvas.Width - 2 * Margin, TitleHeight / 2, TextAlign.End);
    }

    /// <summary>Server time of the account's data, and so of its deals. They may have changed since.</summary>
    static DateTime LastNews => UserInfo.Current.ServerTimeTick > 0 ? new DateTime(UserInfo.Current.ServerTimeTick, DateTimeKind.Utc) : Now;

    SceneObject AddTitle(string text, float width = 680, float height = TitleHeight)
    {
        var title = scroll.content!.Object.AddBox(text, Margin, 0, Canvas.Width - 2 * Margin, height);
        title.AddText(Localization.Get(text), 0, 0, width, TitleHeight, Letters.Bright(56, TextAlign.Start));
        return title;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
    }

    public override void OnPanelSelected() => SyncNetworkData();

    /// <summary>Scrolls back to the top for the next visit.</summary>
    public override void OnPanelLeft() => scroll.verticalNormalizedPosition = 1;

    public override void SyncNetworkData()
    {
        if (UserInfo.Current is not { gamer: not null, listTower: not null, chapterDatas: not null } account) return;
        dealRefresh.Show();
        nextRefresh = DealToday.NextChange(LastNews);
        if (Now < nextRefresh) nextTry = 0;
        countDownRefreshTime.Show(Localization.Get("New_card_reset"), GameClient.Instance!.ToDeviceTime(nextRefresh));
        var top = offers.Show(Offered(account, OfferType.BoosterOffer, OfferType.ChapterOffer));
        top = LoadNewDailyDeal(account, top);
        top = ShowShelf(chestTitle, chests, ConfigManager.shopConfig.chestInfos, top, NewEntry,
            (entry, chest) => entry.Show(ShopOffer.Of(chest, account), null, account.FreeAgain(chest)));
        top = ShowShelf(goldTitle, gold, ConfigManager.shopConfig.goldInfos, top, NewEntry, (entry, pack) => entry.Show(ShopOffer.Of(pack, account), null, DateTime.MaxValue));
        top = ShowShelf(gemTitle, gems, Offered(account, OfferType.GemOffer), top, static shelf => new GemPack(shelf), static (pack, offer) => pack.SetIAP(offer));
        scroll.content!.SetSize(Canvas.Width, top);
        ShowFreeChests(account);
    }

    static List<OfferStoreData> Offered(UserInfo account, params OfferType[] types) => (account.ListOffers ?? []).FindAll(offer => types.Contains(offer.Type));

    static ButtonInShop NewEntry(SceneObject shelf) => new(shelf);

    /// <summary>Shows today's deals. They are hidden without a connection, because they may have changed.</summary>
    float LoadNewDailyDeal(UserInfo account, float top)
    {
        var isOpen = GameClient.Instance is { IsLastConnectTimeOut: false } && account.GetHighestChapter() >= ConfigManager.MinChapterToShowDailyDeal();
        var today = isOpen ? (account.dailyTodays ?? []).FindAll(deal => ShopOffer.OfDeal(deal, account) is not null) : [];
        return ShowShelf(dailyDealGroup, deals, today, top, NewEntry, (entry, deal) => entry.Show(ShopOffer.OfDeal(deal, account)!, deal, DateTime.MaxValue));
    }

    /// <summary>Shows a title with its offers below. Returns where the shelf ends. A shelf without offers is hidden and takes no room.</summary>
    float ShowShelf<TEntry, T>(SceneObject title, List<TEntry> entries, List<T> goods, float top, Func<SceneObject, TEntry> make, Action<TEntry, T> show) where TEntry : IShelfThing
    {
        title.SetActive(goods.Count > 0);
        for (var i = goods.Count; i < entries.Count; i++) entries[i].Object.SetActive(false);
        if (goods.Count == 0) return top;
        title.PutAt(Margin, top, Canvas.Width - 2 * Margin, title.Rect!.Height);
        top += title.Rect.Height;
        for (var i = 0; i < goods.Count; i++)
        {
            if (i == entries.Count) entries.Add(make(scroll.content!.Object));
            entries[i].Object.SetActive(true);
            entries[i].Object.PutAt(Margin + i % PerLine * ColumnStep, top + i / PerLine * LineStep, Offers.Width, Offers.Height);
            show(entries[i], goods[i]);
        }
        return top + (goods.Count + PerLine - 1) / PerLine * LineStep + Gap;
    }

    /// <summary>Puts a red dot on the shop's tab when a chest is free, and notes when the next one will be.</summary>
    void ShowFreeChests(UserInfo account)
    {
        var (now, isAny) = (Now, false);
        nextFree = DateTime.MaxValue;
        foreach (var chest in ConfigManager.shopConfig.chestInfos)
        {
            var free = account.FreeAgain(chest);
            if (free <= now) isAny = true;
            else if (free < nextFree) nextFree = free;
        }
        ScreenMain.instance?.ShowNotify(ScreenMain.Shop, isAny, isQuiet: !TutorialHelper.IsCompletedStage(account, TutorialStage.BattleTraining));
    }

    protected override void OnUpdate()
    {
        var now = Now;
        if (now >= nextFree) SyncNetworkData();
        if (now < nextRefresh || World.Time.RealTime < nextTry || IsBuying) return;
        nextTry = World.Time.RealTime + SecondsUntilNextTry;
        GameClient.Instance!.RequestCheckDailyDeal();
    }

    /// <summary>True while the player is buying or receiving something, so that the deals aren't replaced in the meantime.</summary>
    static bool IsBuying => PopupConfirmPurchase.Instance is not null || PopupOpenChest.Instance is not null
        || PopupPlusCard.Instance is not null || PopupNhanThuongChung.Instance is not null;

    /// <summary>The button of a chest that is free now. Null when there is none.</summary>
    public Button? woodenChest => chests.Find(static entry => entry.IsFree)?.Button;

    public void ShowDeals() => ScrollTo(dailyDealGroup);

    public void ShowGold() => ScrollTo(goldTitle);

    public void ShowGem() => ScrollTo(gemTitle);

    public void ShowChest() => ScrollTo(chestTitle);

    void ScrollTo(SceneObject title)
    {
        var (content, shelf) = (scroll.content!.OnCanvas, title.Rect!.OnCanvas);
        var hidden = content.Size.Y - scroll.Object.Rect!.Height;
        if (hidden <= 0) return;
        var above = content.Min.Y + content.Size.Y - shelf.Min.Y - shelf.Size.Y;
        scroll.verticalNormalizedPosition = 1 - Math.Clamp(above / hidden, 0, 1);
    }
}

/// <summary>An entry on a shelf of the shop.</summary>
interface IShelfThing
{
    SceneObject Object { get; }
}
