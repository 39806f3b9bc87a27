namespace WindingKeep.Events;

/// <summary>The workshop: a few packages, each larger than the one before.</summary>
public sealed class PopupManualOffers : Popup<PopupManualOffers>
{
    const float ListTop = 330, Gap = 16, PurseLeft = 66, PurseY = 246;

    SceneObject parentTrans = null!;
    readonly List<ManualOfferItem?> cards = [];

    public GamerManualOfferStoreData? data { get; private set; }

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddEventPanel("Workshop", Localization.Get("Event_Workshop"), "2E8E86", bannerTop: 26, colourBelow: "7A4A2E").Object;
        panel.AddPurse(PurseLeft, PurseY, TextAlign.Start);
        popup.parentTrans = panel.AddColumn(48, ListTop, 920, panel.Rect!.Height - ListTop - 44, Gap).content!.Object;
        popup.Object.Add<AccountView>().Changed = popup.LookAgain;
    });

    public static PopupManualOffers Create(GamerManualOfferStoreData data) => Open(popup => popup.Init(data));

    void Init(GamerManualOfferStoreData store)
    {
        data = store;
        foreach (var offer in store.Shops) cards.Add(ManualOfferItem.HeightOf(offer) is { } height ? EventOfferCard.Create<ManualOfferItem>(parentTrans, 0, height) : null);
        Refill();
    }

    /// <summary>Shows the offers again. After a purchase the account holds new records of the same store.</summary>
    void Refill()
    {
        if (data is null) return;
        data = UserInfo.Current.ListManulOffers?.Find(store => store.ID == data.ID) ?? data;
        for (var i = 0; i < cards.Count && i < data.Shops.Length; i++) cards[i]?.SetInfo(data.Shops[i], i, data.ID);
    }

    /// <summary>Refreshes the popup, and closes it when everything is sold or the event is over.</summary>
    void LookAgain()
    {
        Refill();
        if (!cards.Exists(static card => card?.Object.Active == true)) OnCloseBtnClick(false);
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        base.OnCloseBtnClick(playSound);
        if (data is not null) GameClient.Instance?.OnOpenManualOffer(data.ID);
    }
}
