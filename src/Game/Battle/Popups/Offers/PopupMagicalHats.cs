namespace WindingKeep.Battle;

/// <summary>A shell game: items disappear under hats that swap places. The player opens one, and can open a second for watching a video.</summary>
public sealed class PopupMagicalHats : OfferPopup<PopupMagicalHats, HatsOffer>
{
    const float HatStep = 254, HatTop = 740, InfoTop = 1110, InfoLeft = 80, InfoWidth = 920, ButtonTop = 1500;
    const float CoverStep = 0.08f, CoverSeconds = 0.6f, FirstCrossing = 0.36f, LastCrossing = 0.2f, OthersAfter = 0.5f, PeekSeconds = 1, NodStep = 0.16f, BetweenNods = 1.8f;

    Vector3[] places = [];
    SceneObject infoRow = null!;
    ItemInfo _inforItemPannel = null!;
    Label description = null!;
    KitButton shuffleBtn = null!, completeBtn = null!;
    VideoExtra video = null!;
    bool isMixing;

    /// <summary>The hats in the order in which they stood at first.</summary>
    public MagicalHatItem[] Hats { get; private set; } = [];

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.AddGround(closes: false);
        popup.Object.AddLight(860).Opacity = 0.5f;
        popup.Object.AddRibbon(Localization.Get("MagicalHats"), 540, 300, 860, Tint.Purple, 1.4f, 72);
        popup.description = popup.Object.AddText($"<color=#F6C063>{Localization.Get("ValuableRewads")}</color> {Localization.Get("descHatsEvent")}",
            90, 380, 900, 130, Letters.Bright(44), wraps: true);
        popup.infoRow = popup.Object.AddRow(InfoLeft, InfoTop, InfoWidth, 250);
        popup._inforItemPannel = popup.infoRow.AddItemInfo(0, 0, InfoWidth);
        popup.infoRow.SetActive(false);
        popup.shuffleBtn = popup.AddButton("Shuffle", Localization.Get("PopupMagicalHats_Shuffle"), popup.RandomItems);
        popup.completeBtn = popup.AddButton("Continue", Localization.Get("Btn_Continue"), () => popup.OnCloseBtnClick(false));
        popup.completeBtn.Object.SetActive(false);
        popup.video = new VideoExtra(popup, "popup_magical_hats");
    });

    KitButton AddButton(string name, string text, Action clicked)
    {
        var button = Object.AddButton(text, 330, ButtonTop, 420, 160, clicked: clicked);
        button.Object.Name = name;
        return button;
    }

    protected override void LoadPopup()
    {
        TrackingEvent.LogEventAdRewardOffer("popup_magical_hats");
        var (stands, table) = (AddTable("Stands"), AddTable("Hats"));
        for (var i = 0; i < Offer.Hats.Count; i++) MagicalHatItem.AddStand(stands, LeftOf(i));
        Hats = [.. Offer.Hats.Select((_, i) => MagicalHatItem.Create(table, i, LeftOf(i), 0, ChooseItem))];
        places = Array.ConvertAll(Hats, static h => h.Object.LocalPosition);
        foreach (var hat in Hats) hat.SetStats(Offer.Hats[hat.Place].Item);
        this.AddPreviewButton();
    }

    /// <summary>Adds a layer for stands or hats, which is drawn below the description of items.</summary>
    SceneObject AddTable(string name)
    {
        var table = Object.AddBox(name, 0, HatTop, Canvas.Width, MagicalHatItem.Height);
        table.SiblingIndex = infoRow.SiblingIndex;
        return table;
    }

    static float LeftOf(int place) => (Canvas.Width - MagicalHatItem.Width) / 2 + (place - (HatsOffer.Count - 1) / 2f) * HatStep;

    public void RandomItems()
    {
        if (Offer.IsShuffled) return;
        var before = ItemsNow();
        Offer.Shuffle();
        shuffleBtn.Object.SetActive(false);
        infoRow.SetActive(false);
        StartRoutine(Mix(HatCrossings.Plan(HatCrossings.EndsOf(before, ItemsNow()), World.LooksRandom)));
    }

    ItemType?[] ItemsNow() => [.. Offer.Hats.Select(static h => h.Item)];

    IEnumerator<Wait> Mix(List<(int One, int Other)> crossings)
    {
        isMixing = true;
        foreach (var hat in Hats) hat.ShowHat(hat.Place * CoverStep);
        yield return Wait.Real(CoverSeconds);
        for (var i = 0; i < crossings.Count; i++)
        {
            var seconds = float.Lerp(FirstCrossing, LastCrossing, i / (float)crossings.Count);
            Cross(At(crossings[i].One), At(crossings[i].Other), seconds);
            yield return Wait.Real(seconds + 0.02f);
        }
        isMixing = false;
        ShowEmpty("OpenHat");
        while (!Offer.Hats.Any(static h => h.IsOpen))
        {
            foreach (var hat in Hats) hat.Nod(hat.Place * NodStep);
            yield return Wait.Real(BetweenNods);
        }
    }

    MagicalHatItem At(int place) => Array.Find(Hats, h => h.Place == place)!;

    void Cross(MagicalHatItem one, MagicalHatItem other, float seconds)
    {
        (one.Place, other.Place) = (other.Place, one.Place);
        QuarnTools.PlaySound("hats_cross");
        other.MoveTo(places[other.Place], seconds, isInFront: false);
        one.MoveTo(places[one.Place], seconds, isInFront: true);
    }

    public void ChooseItem(MagicalHatItem item)
    {
        if (isMixing) return;
        var hat = Offer.Hats[item.Place];
        if (!Offer.IsShuffled || hat.IsOpen) ShowInfor(hat);
        else if (Offer.Open(hat)) Reveal(item);
        else if (Offer.CanOpenExtra) video.Ask(() =>
        {
            if (Offer.OpenExtra(hat)) Reveal(item);
        });
    }

    void Reveal(MagicalHatItem item)
    {
        var hat = Offer.Hats[item.Place];
        item.SetStats(hat.Item);
        item.Show(isFade: false, isTaken: hat.Item is not null);
        QuarnTools.PlaySound(hat.Item is null ? "refused" : "reward_screen");
        ShowInfor(hat);
        completeBtn.Object.SetActive(true);
        Delay.Real(this, OthersAfter, ShowOthers);
    }

    /// <summary>Shows what the player has missed under the other hats, or for a moment what a second hat could bring.</summary>
    void ShowOthers()
    {
        foreach (var other in Hats)
        {
            var hat = Offer.Hats[other.Place];
            if (hat.IsTaken) continue;
            other.SetStats(hat.Item);
            other.Show(isFade: hat.IsOpen);
            if (!hat.IsOpen) Delay.Real(other, PeekSeconds, () => CoverAgain(other, hat));
        }
        description.Text = Offer.CanOpenExtra ? Localization.Get(BattleController.Instance!.isPremium ? "PremiumToOpenHat" : "WatchAdsToOpenChest") : "";
    }

    static void CoverAgain(MagicalHatItem item, Hat hat)
    {
        if (!hat.IsOpen) item.ShowHat(icon: VideoExtra.Icon);
    }

    void ShowInfor(Hat hat)
    {
        if (hat.Item is not { } item)
        {
            ShowEmpty("PopupMagicalHats_Empty");
            return;
        }
        infoRow.SetActive(true);
        _inforItemPannel.ShowInfor(item);
        infoRow.PutAt(InfoLeft, InfoTop, InfoWidth, _inforItemPannel.Height);
    }

    void ShowEmpty(string text)
    {
        infoRow.SetActive(true);
        _inforItemPannel.ShowEmpty("icons/Hat", Localization.Get(text));
        infoRow.PutAt(InfoLeft, InfoTop, InfoWidth, 250);
    }

    public override void OnCleanUp()
    {
        foreach (var item in Hats)
            if (Offer.Hats[item.Place] is { IsTaken: true, Item: not null }) item.Picture.FlyToHand(item.Place * CoverStep);
    }
}
