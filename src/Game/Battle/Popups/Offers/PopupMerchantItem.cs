using System.Globalization;

namespace WindingKeep.Battle;

/// <summary>The merchant's table: items for silver, and one for a video.</summary>
public sealed class PopupMerchantItem : OfferPopup<PopupMerchantItem, MerchantOffer>
{
    const float CounterWidth = 204, ListTop = 84, Gap = 16, MostList = 1230, HighestTop = 206, MerchantWidth = 230;

    readonly List<MerchantItem> listMerchanItems = [];
    PopupPanel panel = null!;
    Label currentGold = null!;
    VideoExtra video = null!;
    int shownGold;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.panel = popup.AddPanel(Localization.Get("Merchant"), ListTop + MostList, isWide: true, ribbon: Tint.Purple, hasClose: false, highestTop: HighestTop);
        panel.Object.AddIcon("Merchant", 508, -90, MerchantWidth).Object.SiblingIndex = 0;
        popup.currentGold = panel.Content.AddCounter("Silver", "", (920 - CounterWidth) / 2, 0, CounterWidth);
        panel.AddMainButton(Localization.Get("Btn_Continue"), () => popup.OnCloseBtnClick(false)).Object.Name = "Continue";
        popup.video = new VideoExtra(popup, "merchan_item");
        popup.AddPreviewButton();
    });

    protected override void Load()
    {
        var height = -Gap;
        var list = panel.AddColumn(Gap, ListTop).content!.Object;
        foreach (var good in Offer.Goods)
        {
            var item = MerchantItem.Create(list, good, listMerchanItems.Count, Take);
            listMerchanItems.Add(item);
            height += item.Object.Rect!.Height + Gap;
        }
        panel.ContentHeight = ListTop + MathF.Min(MostList, height);
        shownGold = Gold;
        currentGold.Text = Write(shownGold);
        Refresh();
    }

    static int Gold => BattleController.Instance!._goldController.currentGold;

    static string Write(long gold) => gold.ToString(CultureInfo.InvariantCulture);

    void Take(MerchantItem item)
    {
        if (item.Good.IsExtra) video.Ask(() => Hand(item, Offer.TakeExtra(item.Good)));
        else Hand(item, Offer.Buy(item.Good));
    }

    void Hand(MerchantItem item, bool isTaken)
    {
        if (!isTaken) return;
        item.Leave();
        currentGold.CountTo(shownGold, Gold, Write);
        shownGold = Gold;
        Refresh();
    }

    /// <summary>What has been spent may be missing for the rest.</summary>
    void Refresh()
    {
        foreach (var item in listMerchanItems) item.Show(Offer.CanBuy(item.Good));
    }
}
