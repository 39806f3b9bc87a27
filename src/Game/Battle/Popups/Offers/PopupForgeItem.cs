namespace WindingKeep.Battle;

/// <summary>Lets the player choose one of the items that a smith offers. One is always selected. For a video the smith offers others.</summary>
public sealed class PopupForgeItem : OfferPopup<PopupForgeItem, ForgeOffer>
{
    const float CardHeight = 470, InfoLeft = 80, InfoTop = 1176, InfoWidth = 920, ButtonTop = 1596, ButtonWidth = 420, ButtonHeight = 152, ButtonGap = 24;

    ChoiceCard[] cards = [];
    SceneObject infoRow = null!;
    ItemInfo itemInfo = null!;
    KitButton take = null!, reroll = null!;

    public static readonly Template Template = Define(popup => popup.isModal = true);

    protected override void LoadPopup()
    {
        TrackingEvent.LogEventAdRewardOffer("popup_forget_item");
        cards = this.AddChoices(Localization.Get("PopupForgeItem_Text"), Offer.Row.Count, ShowInfor, CardHeight);
        for (var i = 0; i < cards.Length; i++) cards[i].Object.Name = $"Item{i}";
        Object.AddIcon("Forge", 540, 316, 260);
        infoRow = Object.AddRow(InfoLeft, InfoTop, InfoWidth, 250);
        itemInfo = infoRow.AddItemInfo(0, 0, InfoWidth);
        reroll = Object.AddButton(VideoExtra.Offer("PopupForgeItem_Again"), 540 - ButtonWidth - ButtonGap / 2, ButtonTop, ButtonWidth, ButtonHeight, Tint.Blue);
        take = Object.AddButton(Localization.Get("PopupDropItem_Take"), 540 + ButtonGap / 2, ButtonTop, ButtonWidth, ButtonHeight, clicked: () => OnCloseBtnClick(false));
        (reroll.Object.Name, take.Object.Name) = ("Again", "Take");
        take.Object.Add<PressedByEnter>();
        var video = new VideoExtra(this, "popup_foreget_item");
        reroll.Clicked = () => video.Ask(RequestReceiveReward);
        this.AddPreviewButton();
        ShowRow();
    }

    void ShowRow()
    {
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.SetActive(i < Offer.Row.Count);
            if (i < Offer.Row.Count && ConfigManager.itemConfigs.GetItemInfor(Offer.Row[i]) is { } design)
                cards[i].Show(ConfigManager.GetIconSprite(design.sprite) ?? "", ItemInfo.NameOf(design));
        }
        reroll.Object.SetActive(Offer.CanExchange);
        take.Object.PutAt(Offer.CanExchange ? 540 + ButtonGap / 2 : 540 - ButtonWidth / 2, ButtonTop, ButtonWidth, ButtonHeight);
        ShowInfor(Offer.Selected);
    }

    void ShowInfor(int number)
    {
        Offer.Selected = number;
        for (var i = 0; i < cards.Length; i++) cards[i].Choose(i == Offer.Selected);
        if (Offer.Row.Count == 0) return;
        itemInfo.ShowInfor(Offer.Row[Offer.Selected]);
        infoRow.PutAt(InfoLeft, InfoTop, InfoWidth, itemInfo.Height);
    }

    void RequestReceiveReward()
    {
        if (!Offer.CanExchange) return;
        Offer.Exchange();
        QuarnTools.PlaySound("merge_upgrade");
        ShowRow();
        foreach (var card in cards) card.Object.DropIn();
    }

    public override void OnCleanUp()
    {
        if (Offer.Row.Count > 0) itemInfo.Picture.FlyToHand();
    }
}
