namespace WindingKeep.Battle;

/// <summary>The items that a merchant sells for silver, and one for watching a video.</summary>
public sealed class PopupMerchantItem : OfferPopup<PopupMerchantItem, MerchantOffer>
{
    const float CounterWidth = 204, CounterHeight = 68, ListTop = 84, Gap = 16, MostList = 1230, HighestTop = 206, MerchantWidth = 230;

    readonly List<MerchantItem> listMerchanItems = [];
    PopupPanel panel = null!;
    SceneObject list = null!;
    KitButton? refresh;
    Label currentGold = null!;
    VideoExtra video = null!;
    int shownGold;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("Merchant"), ListTop + MostList, isWide: true, ribbon: Tint.Purple, hasClose: false, highestTop: HighestTop);
        panel.Object.AddIcon("Merchant", 508, -90, MerchantWidth).Object.SiblingIndex = 0;
        popup.currentGold = panel.Content.AddCounter("Silver", "", 0, 0, CounterWidth);
        panel.Content.AddText(Localization.Get("itemInfo_unlock_skills"), CounterWidth, 0, 920 - CounterWidth, CounterHeight, Letters.Soft(34, TextAlign.End));
        popup.video = new VideoExtra(popup, "merchan_item");
        popup.AddPreviewButton();
    });

    protected override void LoadPopup()
    {
        TrackingEvent.LogEventAdRewardOffer("popup_merchant_item");
        list = panel.AddColumn(Gap, ListTop).content!.Object;
        AddButtons(Localization.Get("Btn_Continue"));
        LayGoods();
        shownGold = Gold;
        currentGold.Text = Write(shownGold);
        UpdateRefreshAvail();
    }

    void AddButtons(string goOn)
    {
        KitButton leave;
        if (Offer.RefreshPrice is { } price)
        {
            (refresh, leave) = panel.AddPair($"{Localization.Get("Btn_Refresh")} {Prices.Write("Silver", Write(price))}", Refresh, goOn, Leave);
            refresh.Object.Name = "Refresh";
        }
        else leave = panel.AddMainButton(goOn, Leave);
        leave.Object.Name = "Continue";
    }

    void Leave() => OnCloseBtnClick(false);

    void LayGoods()
    {
        var height = -Gap;
        foreach (var good in Offer.Goods)
        {
            var item = MerchantItem.Create(list, good, listMerchanItems.Count, Take);
            listMerchanItems.Add(item);
            height += item.Object.Rect!.Height + Gap;
        }
        panel.ContentHeight = ListTop + MathF.Min(MostList, height);
    }

    /// <summary>Exchanges the goods and shows the new ones.</summary>
    void Refresh()
    {
        if (!Offer.Refresh()) return;
        foreach (var item in listMerchanItems) item.Object.Destroy();
        listMerchanItems.Clear();
        LayGoods();
        listMerchanItems.ConvertAll(static item => item.Object).ComeIn();
        ShowCurrentGold();
    }

    static int Gold => BattleController.Instance!._goldController.currentGold;

    static string Write(long gold) => gold.ToString();

    void Take(MerchantItem item)
    {
        if (item.Good.IsExtra) video.Ask(() => Hand(item, Offer.TakeExtra(item.Good)));
        else Hand(item, Offer.Buy(item.Good));
    }

    void Hand(MerchantItem item, bool isTaken)
    {
        if (!isTaken) return;
        item.Leave();
        ShowCurrentGold();
    }

    void ShowCurrentGold()
    {
        currentGold.CountTo(shownGold, Gold, Write);
        shownGold = Gold;
        UpdateRefreshAvail();
    }

    /// <summary>Updates which goods the player can still afford.</summary>
    void UpdateRefreshAvail()
    {
        foreach (var item in listMerchanItems) item.UpdateStats(Offer.CanBuy(item.Good));
        refresh?.Interactable = Offer.CanRefresh;
    }
}
