namespace WindingKeep.Events;

/// <summary>The merchant, who announces each new offer once.</summary>
public sealed class PopupNewOffer : Popup<PopupNewOffer>
{
    const int BattlesToSettleIn = 5;
    const string Done = "Done", Leveling = "Leveling_Pack";
    const float CardLeft = 80, CardTop = 846, MerchantY = 540, MerchantRise = 200, MerchantSeconds = 0.3f, FirstScale = 0.01f, GrowSeconds = 0.5f, LeaveSeconds = 0.1f;

    SceneObject bigIAPContainer = null!, merchant = null!;
    PackCard? pack;
    ManualOfferItem? item;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        Object.Add<ReadingOrder>();
        this.AddGround(forPrizes: true);
        Object.AddLight(960);
        merchant = Object.AddIcon("Merchant", 540, MerchantY, 340).Object;
        Object.AddRibbon(Localization.Get("PopupNewOffer_Title"), 540, 716, 820, Tint.Gold, 1.4f, 72);
        bigIAPContainer = Object.AddBox("Offer", 0, 0, Canvas.Width, Canvas.Height);
        Object.AddPurse(540, 1370);
        Object.AddIconButton("Close", 964, 784, 104, 112, Tint.Red, OnCloseButtonClick, 58).Object.Name = "CloseOffer";
        Object.Add<AccountView>().Changed = LeaveWhenSold;
    }

    /// <summary>
    /// Announces a new offer, but only to players who have played a few battles, come from one, are on the home screen and have no
    /// other popup open or waiting. So no visit begins with an offer: it would hide what waits for the player. Otherwise the next call
    /// tries again. Does nothing when the server sells nothing.
    /// </summary>
    public static void CreatInQuiet(PopupManager popups)
    {
        var battles = UserInfo.Current.chapterDatas?.Sum(static chapter => chapter.numPlays) ?? 0;
        if (battles >= BattlesToSettleIn && UserInfo.Current.pocketMoney is not { IsOff: true } && popups is { activePopups.Count: 0, Queue.Count: 0 }
            && GUIManager.Instance is { LastScreen: GUIManager.Battle } && ScreenMain.instance?.IsShowingChapterPanel() == true) Creat();
    }

    /// <summary>Announces the first new offer. Returns null when there is none, during the tutorial, and while a question is open.</summary>
    public static PopupNewOffer? Creat()
    {
        var account = UserInfo.Current;
        if (!TutorialHelper.IsCompletedStage(account, TutorialStage.BattleTraining) || PopupConfirm.Instance is not null) return null;
        return account.ListOffers?.Find(offer => IsNew(offer, account)) is { } offer ? ShowOffer(offer, account) : ShowEventOffer(account);
    }

    static PopupNewOffer ShowOffer(OfferStoreData offer, UserInfo account)
    {
        MarkAsSeen(AnnouncedKey(offer, account));
        return Show(popup =>
        {
            popup.pack = popup.bigIAPContainer.AddPack(CardLeft, CardTop);
            popup.pack.SetIAP(offer);
            return popup.pack.Object;
        });
    }

    static PopupNewOffer? ShowEventOffer(UserInfo account)
    {
        foreach (var store in account.ListManulOffers ?? [])
            for (var i = 0; i < store.Shops.Length; i++)
            {
                var (entry, number, key) = (store.Shops[i], i, EntryKey(store, i, account));
                if (World.Current.Settings.GetString(key) == Done || !ManualOfferItem.CanShow(entry)
                    || !IsInReach(OfferGoods.Find(OfferType.ManualOffer, entry.PackageName), account)) continue;
                MarkAsSeen(key);
                return Show(popup =>
                {
                    popup.item = EventOfferCard.Create<ManualOfferItem>(popup.bigIAPContainer, CardTop, ManualOfferItem.HeightOf(entry)!.Value, CardLeft);
                    popup.item.SetInfo(entry, number, store.ID);
                    return popup.item.Object;
                });
            }
        return null;
    }

    static PopupNewOffer Show(Func<PopupNewOffer, SceneObject> addCard)
    {
        var popup = Open();
        var card = addCard(popup);
        card.LocalScale = new(FirstScale);
        Tween.ScaleTo(card, 1, GrowSeconds).Ease(Ease.OutBack).After(MerchantSeconds).InRealTime();
        var place = popup.merchant.LocalPosition;
        popup.merchant.LocalPosition = place - new System.Numerics.Vector3(0, MerchantRise, 0);
        Tween.LocalMoveTo(popup.merchant, place, MerchantSeconds).Ease(Ease.OutBack).InRealTime();
        return popup;
    }

    public static bool IsOfferShouldShow(OfferStoreData offer) => offer.Type is OfferType.BoosterOffer or OfferType.ChapterOffer;

    /// <summary>
    /// True when the player can pay for the offer. Offers that are too expensive are announced later, when the player has enough
    /// money.
    /// </summary>
    static bool IsInReach(OfferStoreData? offer, UserInfo account) => account.pocketMoney is not { IsOff: false } purse || !(offer?.GetConfig()?.Money > purse.Money);

    /// <summary>
    /// True when the offer hasn't been announced yet. A tower's levelling package also waits until that tower has been taken into a battle.
    /// </summary>
    static bool IsNew(OfferStoreData offer, UserInfo account) =>
        IsOfferShouldShow(offer) && IsInReach(offer, account) && World.Current.Settings.GetString(AnnouncedKey(offer, account)) != Done
        && (!offer.PackageName.Contains(Leveling, StringComparison.Ordinal) || World.Current.Settings.GetInt(PlayePrefKey.GetPlayedKey(offer.PackageName, account)) == 1);

    static string AnnouncedKey(OfferStoreData offer, UserInfo account) => PlayePrefKey.Of(offer.PackageName, account) + "_Count1";

    /// <summary>Marks all current offers as announced, so that the merchant stays away.</summary>
    public static void MarkAllAsSeen(UserInfo account)
    {
        foreach (var offer in account.ListOffers ?? []) MarkAsSeen(AnnouncedKey(offer, account));
        foreach (var store in account.ListManulOffers ?? [])
            for (var i = 0; i < store.Shops.Length; i++) MarkAsSeen(EntryKey(store, i, account));
    }

    static string EntryKey(GamerManualOfferStoreData store, int entry, UserInfo account) => $"NewManualOfferID_{store.ID}{entry}_{account.GID}";

    static void MarkAsSeen(string key) => World.Current.Settings.Set(key, Done);

    /// <summary>Closes the popup once its offer is bought or gone.</summary>
    void LeaveWhenSold()
    {
        var isThere = pack?.Buy.offerData is { } offer ? OfferGoods.Find(offer.Type, offer.PackageName) is not null
            : item?.evCfg is not { } shown
                || UserInfo.Current.ListManulOffers?.Exists(store =>
                    store.ID == item.EventID && store.Shops.Any(entry => entry.PackageName == shown.PackageName && entry.PurchaseCount < entry.StockCount)) == true;
        if (!isThere) OnCloseBtnClick(false);
    }

    public void OnCloseButtonClick()
    {
        Tween.ScaleTo((pack?.Object ?? item?.Object)!, 0, LeaveSeconds).InRealTime();
        Delay.Real(this, LeaveSeconds, () => OnCloseBtnClick(true));
    }

    public override void OnBackBtnClick() => OnCloseBtnClick(true);

    public override void OnCloseBtnClick(bool playSound)
    {
        base.OnCloseBtnClick(playSound);
        PopupManager.instance?.ClosePopupInQueue(FeatureType.NewOffer);
    }
}
