namespace WindingKeep.Menu;

/// <summary>The shop, leftmost in the menu: deals that change at noon and at midnight, chests, and gold.</summary>
public sealed class GroupShop : MenuPlace
{
    const int PerLine = 3, HoursOpen = 12;
    const float TitleHeight = 96, ColumnStep = 344, LineStep = 424, Margin = 32, Gap = 24;

    readonly List<ShopEntry> deals = [], chests = [], gold = [];
    TarvikScrollRect scroll = null!;
    SceneObject dailyDealGroup = null!, chestTitle = null!, goldTitle = null!;
    TimePill countDownRefreshTime = null!;
    DealRefresh dealRefresh = null!;
    DateTime nextRefresh, nextFree;

    protected override void OnWake()
    {
        scroll = Object.AddScroll(0, Above, Canvas.Width, Canvas.Height - Above - Below);
        scroll.content!.Object.Add<ReadingOrder>();
        dailyDealGroup = AddTitle("Shop_DailyDeals", 420);
        nextRefresh = NextRefresh(TimeUtils.Now);
        countDownRefreshTime = dailyDealGroup.AddTimePill("", nextRefresh, 880, TitleHeight / 2);
        dealRefresh = DealRefresh.Build(dailyDealGroup, 440, 270, TitleHeight / 2);
        chestTitle = AddTitle("Shop_Chests");
        goldTitle = AddTitle("Shop_Gold");
    }

    SceneObject AddTitle(string text, float width = 680)
    {
        var title = scroll.content!.Object.AddBox(text, Margin, 0, Canvas.Width - 2 * Margin, TitleHeight);
        title.AddText(Localization.Get(text), 0, 0, width, TitleHeight, Letters.Bright(56, TextAlign.Start));
        return title;
    }

    /// <summary>Noon or midnight, whichever comes first.</summary>
    public static DateTime NextRefresh(DateTime now) => now.Date.AddHours((now.Hour / HoursOpen + 1) * HoursOpen);

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
    }

    public override void OnPanelSelected() => SyncNetworkData();

    public override void SyncNetworkData()
    {
        if (UserInfo.Current is not { gamer: not null, listTower: not null, chapterDatas: not null } account) return;
        dealRefresh.Show();
        var top = LoadNewDailyDeal(account);
        top = ShowShelf(chestTitle, chests, ConfigManager.shopConfig.chestInfos, top, (entry, chest) => entry.Show(ShopOffer.Of(chest, account), null, ShopOffer.FreeAgain(chest, account)));
        top = ShowShelf(goldTitle, gold, ConfigManager.shopConfig.goldInfos, top, (entry, pack) => entry.Show(ShopOffer.Of(pack, account), null, DateTime.MaxValue));
        scroll.content!.SetSize(Canvas.Width, top);
        ShowFreeChests(account);
    }

    float LoadNewDailyDeal(UserInfo account)
    {
        var today = (account.dailyTodays ?? []).FindAll(deal => ShopOffer.OfDeal(deal, account) is not null);
        return ShowShelf(dailyDealGroup, deals, today, 0, (entry, deal) => entry.Show(ShopOffer.OfDeal(deal, account)!, deal, DateTime.MaxValue));
    }

    /// <summary>A title and what is sold under it. Answers where the shelf ends; an empty one takes no room.</summary>
    float ShowShelf<T>(SceneObject title, List<ShopEntry> entries, List<T> goods, float top, Action<ShopEntry, T> show)
    {
        title.SetActive(goods.Count > 0);
        for (var i = goods.Count; i < entries.Count; i++) entries[i].Object.SetActive(false);
        if (goods.Count == 0) return top;
        title.PutAt(Margin, top, Canvas.Width - 2 * Margin, TitleHeight);
        for (var i = 0; i < goods.Count; i++)
        {
            if (i == entries.Count) entries.Add(new ShopEntry(scroll.content!.Object));
            entries[i].Object.SetActive(true);
            entries[i].Object.PutAt(Margin + i % PerLine * ColumnStep, top + TitleHeight + i / PerLine * LineStep, Offers.Width, Offers.Height);
            show(entries[i], goods[i]);
        }
        return top + TitleHeight + (goods.Count + PerLine - 1) / PerLine * LineStep + Gap;
    }

    /// <summary>The tab tells of a free chest, also from elsewhere.</summary>
    void ShowFreeChests(UserInfo account)
    {
        var (now, isAny) = (TimeUtils.Now, false);
        nextFree = DateTime.MaxValue;
        foreach (var chest in ConfigManager.shopConfig.chestInfos)
        {
            var free = ShopOffer.FreeAgain(chest, account);
            if (free <= now) isAny = true;
            else if (free < nextFree) nextFree = free;
        }
        ScreenMain.instance?.ShowNotify(ScreenMain.Shop, isAny);
    }

    protected override void OnUpdate()
    {
        var now = TimeUtils.Now;
        if (now >= nextFree) SyncNetworkData();
        if (now < nextRefresh || IsBuying) return;
        nextRefresh = NextRefresh(now);
        countDownRefreshTime.Show("", nextRefresh);
        GameClient.Instance?.RequestCheckDailyDeal();
    }

    /// <summary>Nothing is taken out of a customer's hands.</summary>
    static bool IsBuying => PopupConfirmPurchase.Instance is not null || PopupOpenChest.Instance is not null || PopupNhanThuongChung.Instance is not null;

    public void ShowGold() => ScrollTo(goldTitle);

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
