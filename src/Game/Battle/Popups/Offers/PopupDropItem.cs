namespace WindingKeep.Battle;

/// <summary>What goblins have dropped: chests that open one after another. The last can be an extra one for a video.</summary>
public sealed class PopupDropItem : OfferPopup<PopupDropItem, DropOffer>
{
    const float FirstTop = 600, Step = 344, ExtraTop = 1000, ExtraTextWidth = 440, ButtonTop = 1410, ButtonWidth = 420, ButtonHeight = 152, ButtonGap = 24;
    const float FirstOpens = 1, NextOpens = 0.5f;
    const int Columns = 3;

    readonly List<DropItemUI> listDropItems = [];
    bool takesExtra;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.AddGround(closes: false, forPrizes: true);
        popup.Object.AddPicture("ui/rays", 540, 880, 1700);
        popup.Object.AddRibbon(Localization.Get("DropItem"), 540, 430, 720, Tint.Gold, 1.4f, 76);
    });

    protected override void Load()
    {
        var count = Offer.Items.Count - (Offer.HasExtra ? 1 : 0);
        for (var i = 0; i < Offer.Items.Count; i++)
        {
            var item = Offer.IsExtra(i) ? AddExtra(Offer.Items[i]) : AddItem(Offer.Items[i], i, count);
            listDropItems.Add(item);
            Delay.Real(item, FirstOpens + i * NextOpens, item, static opened => opened.OpenChest());
        }
        AddButtons();
        this.AddPreviewButton();
    }

    DropItemUI AddItem(ItemType item, int number, int count)
    {
        var inRow = Math.Min(Columns, count - number / Columns * Columns);
        var left = 540 - (inRow - 1) * Step / 2 - DropItemUI.Width / 2 + number % Columns * Step;
        return DropItemUI.Create(Object, item, left, FirstTop + number / Columns * (DropItemUI.Height + 20), needOpenChest: true);
    }

    DropItemUI AddExtra(ItemType item)
    {
        const float Left = 540 - (DropItemUI.Width + ExtraTextWidth) / 2;
        Object.AddText(Localization.Get(BattleController.Instance!.isPremium ? "PremiumToOpenChest" : "WatchAdsToOpenChest"), Left + DropItemUI.Width + 24, ExtraTop, ExtraTextWidth - 24, DropItemUI.Height, Letters.Bright(44), wraps: true);
        return DropItemUI.Create(Object, item, Left, ExtraTop, needOpenChest: true);
    }

    void AddButtons()
    {
        var (plain, all) = (Localization.Get("PopupDropItem_Take"), $"<sprite name=\"{VideoExtra.Icon}\"> {Localization.Get("PopupDropItem_TakeAll")}");
        var video = new VideoExtra(this, "drop_item");
        if (!Offer.HasExtra) AddButton("Take", plain, 0, Tint.Green, () => OnCloseBtnClick(false));
        else if (BattleController.Instance!.isPremium) AddButton("TakeAll", all, 0, Tint.Green, () => video.Ask(TakeAll));
        else
        {
            AddButton("Take", plain, -(ButtonWidth + ButtonGap) / 2, Tint.Blue, () => OnCloseBtnClick(false));
            AddButton("TakeAll", all, (ButtonWidth + ButtonGap) / 2, Tint.Green, () => video.Ask(TakeAll));
        }
    }

    void AddButton(string name, string text, float x, string colour, Action clicked) =>
        Object.AddButton(text, 540 + x - ButtonWidth / 2, ButtonTop, ButtonWidth, ButtonHeight, colour, clicked).Object.Name = name;

    void TakeAll()
    {
        if (this == null) return;
        takesExtra = true;
        Offer.CloseWithExtra();
        OnCloseBtnClick(false);
    }

    public override void OnCleanUp()
    {
        for (var i = 0; i < listDropItems.Count; i++)
            if (takesExtra || !Offer.IsExtra(i)) listDropItems[i].Picture.FlyToHand(i * 0.08f);
    }
}
