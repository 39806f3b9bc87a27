/*
 * Lays out a chest for each dropped item, opens them in turn and ends the offer with or without
 * the extra item. LoadPopup creates the chests, their timers and the buttons below. Take closes
 * the popup directly, while TakeAll goes through the video helper, whose callback
 * CloseDropItemPopupAds claims the extra item first. OnCleanUp then sends the items that the
 * player got to the hand, using takesExtra to decide about the extra one.
 */
namespace WindingKeep.Battle;

/// <summary>The loot that goblins have dropped, in chests that open one after another. The last can be an extra one, for watching a video.</summary>
public sealed class PopupDropItem : OfferPopup<PopupDropItem, DropOffer>
{
    const int Columns = 3;
    const float FirstTop = 610, Across = 344, Down = 440, MarkWidth = 104;
    const float TextHeight = 96, ButtonWidth = 420, ButtonHeight = 152, ButtonGap = 24;
    const float FirstOpens = 1, NextOpens = 0.5f, NextLeaves = 0.08f;

    readonly List<DropItemUI> listDropItems = [];
    VideoExtra video = null!;
    bool takesExtra;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.Object.Add<ReadingOrder>();
        popup.AddGround(closes: false, forPrizes: true);
        popup.Object.AddLight(880);
        popup.Object.AddRibbon(Localization.Get("DropItem"), 540, 470, 720, Tint.Gold, 1.4f, 76);
    });

    static bool IsPremium => BattleController.Instance!.isPremium;

    protected override void LoadPopup()
    {
        TrackingEvent.LogEventAdRewardOffer("popup_drop_item");
        video = new VideoExtra(this, "drop_item");
        for (var i = 0; i < Offer.Items.Count; i++)
        {
            var item = AddItem(i, Offer.Items.Count);
            listDropItems.Add(item);
            // The chests open 1, 1.5, 2 seconds and so on after loading. If the player has already
            // pressed one open, the timer's call does nothing.
            Delay.Real(item, FirstOpens + i * NextOpens, item, static opened => opened.OpenChest());
        }
        // Rounds the number of rows up: 5 items give (5 + 2) / 3 = 2 rows, so the buttons start at
        // 610 + 880 + 10 = 1500.
        AddButtons(FirstTop + (Offer.Items.Count + Columns - 1) / Columns * Down + 10);
        this.AddPreviewButton();
    }

    DropItemUI AddItem(int number, int count)
    {
        // A last row that isn't full is centred by itself. With 5 items, number 3 starts a row of
        // 2, so its left is 540 - (344 + 328) / 2 = 204, and number 4 follows at 548.
        var inRow = Math.Min(Columns, count - number / Columns * Columns);
        var left = 540 - ((inRow - 1) * Across + DropItemUI.Width) / 2 + number % Columns * Across;
        var item = DropItemUI.Create(Object, Offer.Items[number], left, FirstTop + number / Columns * Down,
            Offer.IsExtra(number) || Offer.HasExtra && IsPremium ? TakeAll : Take);
        if (Offer.IsExtra(number)) item.Object.AddIcon(VideoExtra.Icon, DropItemUI.Width - 40, 22, MarkWidth);
        return item;
    }

    void AddButtons(float top)
    {
        if (!Offer.HasExtra)
        {
            AddTake(top, 0, Tint.Green);
            return;
        }
        Object.AddText(Localization.Get(IsPremium ? "PremiumToOpenChest" : "WatchAdsToOpenChest"), 100, top, 880, TextHeight, Letters.Bright(44), wraps: true);
        // Premium players get the extra chest anyway, so the button that leaves it behind would only harm them.
        if (!IsPremium) AddTake(top + TextHeight, -(ButtonWidth + ButtonGap) / 2, Tint.Blue);
        // With two buttons, their middles lie 222 to each side of 540, which leaves the gap of 24
        // between them.
        AddButton("TakeAll", VideoExtra.Offer("PopupDropItem_TakeAll"), top + TextHeight, IsPremium ? 0 : (ButtonWidth + ButtonGap) / 2,
            Tint.Green, TakeAll);
    }

    void AddTake(float top, float x, string colour) => AddButton("Take", Localization.Get("PopupDropItem_Take"), top, x, colour, Take);

    void Take() => OnCloseBtnClick(false);

    void TakeAll() => video.Ask(CloseDropItemPopupAds);

    void AddButton(string name, string text, float top, float x, string colour, Action clicked) =>
        Object.AddButton(text, 540 + x - ButtonWidth / 2, top, ButtonWidth, ButtonHeight, colour, clicked).Object.Name = name;

    void CloseDropItemPopupAds()
    {
        // The battle may have ended during the video.
        if (this == null || Offer.IsClosed) return;
        // Set before closing, because OnCleanUp reads it to decide whether the extra item flies
        // too.
        takesExtra = true;
        Offer.CloseWithExtra();
        OnCloseBtnClick(false);
    }

    public override void OnCleanUp()
    {
        // The list was filled in the order of the offer's items, so the same index fits both. An
        // extra item left behind stays without a flight.
        for (var i = 0; i < listDropItems.Count; i++)
            if (takesExtra || !Offer.IsExtra(i)) listDropItems[i].Leave(i * NextLeaves);
    }
}
