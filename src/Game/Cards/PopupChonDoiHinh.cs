namespace WindingKeep.Cards;

/// <summary>The deck editor. The player drags towers into the deck or taps them in and out. It can only be closed when the deck is full.</summary>
public sealed class PopupChonDoiHinh : Popup<PopupChonDoiHinh>
{
    const int PerLine = 4;
    const float Height = 1386, SlotWidth = 172, SlotHeight = 243, SlotStep = 187, ListTop = 300, Column = 234, Line = 288;
    const double HoldSeconds = 0.05;

    readonly List<TowerCard> towerInDecks = [];
    readonly List<TowerSelectButton> listTowers = [];
    PopupPanel panel = null!;
    TarvikScrollRect scrollRect = null!;
    KitCard holdingCard = null!;
    DeckDraft draft = new([]);
    int currentDeck;
    double pressTime;
    Vector2 pressPlace;
    string holdingCodename = "";
    bool isHoldTower, isTap;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupChonDoiHinh_Title"), Height, isWide: true, highestTop: 206);
        panel.Content.AddShade(-12, -8, 944, SlotHeight + 32, Ink.Outline.WithAlpha(60), 34);
        scrollRect = panel.Content.AddScroll(0, ListTop, 920, Height - ListTop + 20);
        holdingCard = Object.AddCard(0, 0, TowerSelectButton.Width, TowerSelectButton.Height);
        holdingCard.Object.Name = "Lifted";
        holdingCard.Object.SetActive(false);
    }

    public IReadOnlyList<string> Deck => draft.Towers;

    public static PopupChonDoiHinh Creat(int deckId) => Open(popup => popup.Init(deckId));

    void Init(int deckId)
    {
        (currentDeck, draft) = (deckId, new DeckDraft(UserInfo.Current.GetTowerInDeck(deckId)));
        for (var i = 0; i < draft.Towers.Count; i++)
        {
            towerInDecks.Add(panel.Content.AddTowerCard(i * SlotStep, 8, SlotWidth, SlotHeight, ShowInfo));
            towerInDecks[i].Object.Name = $"Place{i}";
        }
        foreach (var card in UserInfo.Current.listTower!)
            if (card.towerCardLevel > 0) AddTower(card.codeName);
        scrollRect.content!.Place(0, 0, 920, (listTowers.Count + PerLine - 1) / PerLine * Line + 20);
        LoadTowerInDeck();
    }

    void AddTower(string tower)
    {
        var place = listTowers.Count;
        var button = scrollRect.content!.Object.AddBox(tower, 9 + place % PerLine * Column, 12 + place / PerLine * Line, TowerSelectButton.Width, TowerSelectButton.Height)
            .Add<TowerSelectButton>();
        button.InitButton(tower);
        listTowers.Add(button);
    }

    static void ShowInfo(TowerCard card)
    {
        if (card.towerSave is { } own) PopupCardInfo.Creat(own, canShowUseBtn: false);
    }

    public void LoadTowerInDeck()
    {
        for (var i = 0; i < towerInDecks.Count; i++) towerInDecks[i].ShowTowerInDeck(draft.Towers[i]);
        foreach (var button in listTowers) button.SetTowerStatus(draft.Has(button.codeName));
    }

    public void LoadListCardLevel()
    {
        foreach (var button in listTowers) button.LoadTowerLevel();
    }

    /// <summary>Takes a tower out of the deck, or puts it into the first empty place.</summary>
    public void OnPressTowerSelect(string codename)
    {
        if (draft.Has(codename)) draft.RemoveTowerFromDeck(codename);
        else if (!draft.Add(codename)) PopupMessage.Refuse("DeckIsFull");
        LoadTowerInDeck();
    }

    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.Pressed) (pressTime, pressPlace, isTap, holdingCodename) = (World.Time.RealTime, input.Position, true, HoldingTowerCodeName(input.Position));
        if (holdingCodename.Length == 0) return;
        isTap &= Vector2.Distance(input.Position, pressPlace) <= PointerRouter.TapReach;
        if (input.Held && !isHoldTower && World.Time.RealTime - pressTime > HoldSeconds) ShowHoldTower();
        if (isHoldTower) holdingCard.Object.Position = new Vector3(input.Position, 0);
        if (!input.Held) LetGo(input.Position);
    }

    /// <summary>The tower of the list that lies under the pointer. Empty when there is none, or when another popup covers the list.</summary>
    string HoldingTowerCodeName(Vector2 at)
    {
        for (var hit = HitTest.Top(World, at); hit != null; hit = hit!.Parent)
            if (hit!.Get<TowerSelectButton>() is { } pressed) return pressed.codeName;
        return "";
    }

    /// <summary>Ends a press. A tap adds or removes the tower; a press that has moved away isn't a tap, even if it ends where it began.</summary>
    void LetGo(Vector2 at)
    {
        var tower = holdingCodename;
        if (isHoldTower) HideHoldTower(at);
        holdingCodename = "";
        if (isTap) OnPressTowerSelect(tower);
    }

    void ShowHoldTower()
    {
        isHoldTower = true;
        // Hides the message, which may have just told the player to fill the deck and would now cover it.
        PopupMessage.Hush();
        scrollRect.Enabled = false;
        var design = ConfigManager.towerConfig.GetTowerConfigInfor(holdingCodename)!;
        holdingCard.Show(holdingCodename, design.cardQuality, 0, 0, 0);
        holdingCard.ShowDetails(false);
        holdingCard.Object.SetActive(true);
        ShowLifted(true);
    }

    /// <summary>Drops the dragged tower. Outside of the deck's places nothing changes.</summary>
    void HideHoldTower(Vector2 at)
    {
        if (towerInDecks.FindIndex(card => card.Object.Rect!.Contains(at)) is >= 0 and var place) draft.ChangeTower(place, holdingCodename);
        ShowLifted(false);
        (isHoldTower, scrollRect.Enabled) = (false, true);
        holdingCard.Object.SetActive(false);
        LoadTowerInDeck();
    }

    void ShowLifted(bool isLifted)
    {
        listTowers.Find(button => button.codeName == holdingCodename)!.ShowLifted(isLifted);
        foreach (var card in towerInDecks) card.ShowPingPong(isLifted);
    }

    /// <summary>Closes the editor when the player goes elsewhere in the game. A deck with empty places isn't saved.</summary>
    public override void GiveWay()
    {
        if (draft.FullDeck) base.GiveWay();
        else Hide();
    }

    /// <summary>
    /// Saves the deck and closes the editor. Refuses while the deck has empty places, because only a full one can be taken into
    /// battle.
    /// </summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        if (!draft.FullDeck)
        {
            QuarnTools.PlaySound("button_click");
            PopupMessage.Say("MessFillDeckComplete");
            return;
        }
        if (draft.HasChanged) GameClient.Instance!.SaveDeck(currentDeck, draft.Towers);
        base.OnCloseBtnClick(true);
    }
}
