/*
 * Shows the current deck above a scrolling collection and lets the player put a tower into the
 * deck. SyncNetworkData redraws both from UserInfo.Current, reusing the cards made before. Holding
 * an owned card opens the shortcut, whose use button calls UseCard; this swaps the collection for
 * the replace view. A press on a deck card, or a drop of the new card onto one, then leads through
 * ReplaceCard to a server request, and the answer ends the mode with DoneReplace. Whether
 * replaceContainer is active is the only record of that mode.
 */
namespace WindingKeep.Cards;

/// <summary>The menu's place for cards: the current deck, and below it the collection with all owned and missing towers.</summary>
public sealed class GroupCard : MenuPlace
{
    const int PerLine = 4;
    const float DeckTop = 148, DeckHeight = 306, DeckCardWidth = 190, DeckCardHeight = 268;
    const float ListTop = 478, HeaderTop = 530, CardsTop = 606, CardWidth = 242, CardHeight = 324, ColumnStep = 258, LineStep = 340, TitleHeight = 84;
    const float Aside = 16, HoverFrom = 0.85f, HoverSeconds = 0.15f, ChosenWidth = 360, MoveInSeconds = 0.35f;

    /// <summary>
    /// These lists only grow. Cards that the collection no longer needs are hidden, not removed, so
    /// an entry may be inactive and still hold an earlier tower.
    /// </summary>
    readonly List<TowerCard> towerInDecks = [], towerCardInCollection = [], towerCardNotFound = [];
    SceneObject bottomRect = null!, replaceContainer = null!, missingTitle = null!;
    TarvikScrollRect scroll = null!;
    Label towerCountText = null!, allCritRate = null!, allCritDamage = null!;
    TowerCard newReplaceCard = null!;
    HoverCard hoverCard = null!;
    /// <summary>
    /// Keeps its last value after replacing ends, so it has a meaning only while IsReplacing is
    /// true.
    /// </summary>
    string newReplaceCardName = "";

    /// <summary>
    /// Searched in the current world on each call. Null when there is no world or it has no such
    /// place.
    /// </summary>
    public static GroupCard? Instance => World.CurrentOrNull?.Find<GroupCard>();

    public bool IsReplacing => replaceContainer.Active;

    protected override void OnWake()
    {
        Object.Add<ReadingOrder>();
        Object.AddShade(16, DeckTop, 1048, DeckHeight, Ink.Outline.WithAlpha(130), 44);
        Object.AddFrame("panel", -30, ListTop, 1140, Canvas.Height - ListTop + 80, Tint.Night);
        // Holds all of the collection, so that UseCard and DoneReplace can hide and show it with
        // one call. The deck lies outside and stays visible.
        bottomRect = Object.AddFilled("Collection");
        towerCountText = AddFigure(48, "Cards");
        bottomRect.AddButton(Localization.Get("GroupCard_EditDeck"), 262, HeaderTop - 12, 260, 90, Tint.Blue,
            static () => PopupChonDoiHinh.Creat(UserInfo.Current.GetCurrentDeck()), size: 34).Object.Name = "EditDeck";
        allCritRate = AddFigure(556, "CritRATE", "GroupCard_CritRate");
        allCritDamage = AddFigure(858, "CritDMG", "GroupCard_CritDamage");
        scroll = bottomRect.AddScroll(0, CardsTop, Canvas.Width, Canvas.Height - CardsTop - Below);
        missingTitle = scroll.content!.Object.AddBox("Missing", 32, 0, 1016, TitleHeight);
        missingTitle.AddText(Localization.Get("GroupCard_Missing"), 8, 0, 1000, TitleHeight, Letters.Bright(42, TextAlign.Start));
        BuildReplace();
        hoverCard = Object.AddBox("Hover", 0, 0, HoverCard.Width, HoverCard.Height).Add<HoverCard>();
        hoverCard.Build();
        HideHover();
    }

    /// <summary>Adds a number about the whole collection beside its icon. If a meaning is given, a press shows it as a message.</summary>
    Label AddFigure(float left, string icon, string meaning = "")
    {
        var place = bottomRect.AddBox("Figure", left, HeaderTop, 206, 60);
        var (picture, number) = (place.AddIcon(icon, 26, 30, 56), place.AddText("", 64, 0, 142, 60, Letters.Bright(40, TextAlign.Start)));
        // Picture and number take the pointer only when there is a meaning to show.
        picture.CatchesPointer = number.CatchesPointer = meaning.Length > 0;
        // The number's text is read at the press, so the message shows the value of that moment
        // and not the empty text from the start.
        if (meaning.Length > 0) place.Add<Button>().OnClick(() => PopupMessage.Create(MessagePopupType.TEXT, Localization.Format(meaning, number.Text)));
        return number;
    }

    /// <summary>
    /// Builds the replace view once and leaves it inactive; UseCard fills and shows it.
    /// </summary>
    void BuildReplace()
    {
        replaceContainer = Object.AddFilled("Replace");
        replaceContainer.AddText(Localization.Get("GroupCard_Replace"), 80, 560, 920, 90, Letters.Bright(54));
        // A press on the waiting card does nothing. It is meant to be dragged, and its drop is
        // handled by ReplaceCardAt.
        newReplaceCard = replaceContainer.AddTowerCard(360, 700, ChosenWidth, 482, static _ => { });
        newReplaceCard.Object.Name = "Waiting";
        newReplaceCard.Object.Get<KitCard>()!.Enliven();
        newReplaceCard.Object.Add<PulledCard>().Dropped = ReplaceCardAt;
        replaceContainer.AddButton(Localization.Get("PopupRankTrophy_Cancel"), 350, 1290, 380, 140, Tint.Red, DoneReplace).Object.Name = "CancelReplace";
        replaceContainer.SetActive(false);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
    }

    public override void SyncNetworkData()
    {
        // Does nothing until the account has its towers, its decks and the player's data, since
        // the loading below reads them.
        if (UserInfo.Current is not { listTower: not null, listDoiHinh: not null, gamer: { } gamer }) return;
        LoadTowerInDeck(gamer.currentDeck);
        LoadCardCollection();
        // Comes after the deck is loaded, because the mark on the menu depends on whether a deck
        // card is ripe, as just shown.
        ScreenMain.instance?.ShowNotify(ScreenMain.Cards, towerInDecks.Exists(static card => card.IsRipe));
    }

    public override void OnPanelSelected() => SyncNetworkData();

    /// <summary>
    /// Both calls do no harm when nothing is open, so this also serves PutAway.
    /// </summary>
    public override void OnPanelLeft()
    {
        HideHover();
        DoneReplace();
    }

    public override bool PutAway()
    {
        // Must be read before OnPanelLeft closes both; the result tells the caller whether there
        // was anything to close.
        var wasOpen = IsReplacing || hoverCard.Object.Active;
        OnPanelLeft();
        return wasOpen;
    }

    public void LoadTowerInDeck(int deckNumber)
    {
        var deck = UserInfo.Current.GetTowerInDeck(deckNumber);
        // Creates cards only for places that have none yet. Later calls find them in the list and
        // skip this loop.
        for (var i = towerInDecks.Count; i < deck.Count; i++)
        {
            var made = Object.AddTowerCard(36 + i * 204.5f, DeckTop + 18, DeckCardWidth, DeckCardHeight, OnDeckPressed);
            made.Object.Name = $"Deck{i}";
            towerInDecks.Add(made);
        }
        for (var i = 0; i < deck.Count; i++)
        {
            // Compared before the card is shown anew, while towerSave still tells which tower was
            // here. Without the last condition, each refresh during replacing would start the
            // flight again.
            var isNew = IsReplacing && deck[i] == newReplaceCardName && towerInDecks[i].towerSave?.codeName != deck[i];
            towerInDecks[i].ShowTowerInDeck(deck[i]);
            if (isNew) MoveIn(towerInDecks[i].Object);
        }
    }

    /// <summary>Lets the chosen card fly from where it was shown to its new place in the deck.</summary>
    void MoveIn(SceneObject card)
    {
        var rest = card.LocalPosition;
        // The way from the resting place back to the waiting card. At t = 0 the card lies there,
        // at t = 1 it is at rest.
        var way = newReplaceCard.Object.Position - card.Position;
        Tween.Share(card, MoveInSeconds, t =>
        {
            card.LocalPosition = rest + way * (1 - t);
            // Begins at the waiting card's size, 360 / 190 or about 1.89 times the deck card's,
            // and ends at 1.
            card.LocalScale = new Vector3(1 + (ChosenWidth / DeckCardWidth - 1) * (1 - t));
        }).Ease(Ease.OutBack).InRealTime();
        QuarnTools.PlaySound("merge_upgrade");
    }

    /// <summary>The button of a card that can level up now, for the tutorial to point at. Null when there is none.</summary>
    public Button? CardToLookAt => towerCardInCollection.Find(static card => card is { IsRipe: true, Object.Active: true })?.Object.Get<Button>();

    /// <summary>
    /// The same press means two things: during replacing it chooses the card to give up, otherwise
    /// it opens the tower's page.
    /// </summary>
    void OnDeckPressed(TowerCard card)
    {
        if (IsReplacing) ReplaceCard(card.towerConfigInfo.codeName);
        else ShowCardInfo(card);
    }

    static void Show(TowerCard card, TowerConfigInfo tower)
    {
        if (UserInfo.Current.FindTower(tower.codeName) is { } own) card.ShowTowerInCollection(tower, own, ConfigManager.towerConfig.GetQuality(tower.cardQuality)!);
        else card.ShowTowerNotFound(tower);
    }

    /// <summary>Shows the owned cards, then the missing ones as silhouettes.</summary>
    public void LoadCardCollection()
    {
        // Goes through all configured towers, not the account's, so that missing ones appear too
        // and the order follows the configuration.
        var (account, towers) = (UserInfo.Current, ConfigManager.towerConfig.towerConfigInfos);
        var (owned, missing) = (0, 0);
        foreach (var tower in towers)
            if (account.FindTower(tower.codeName) is { towerCardLevel: > 0 }) Show(Take(towerCardInCollection, owned++), tower);
            else Take(towerCardNotFound, missing++).ShowTowerNotFound(tower);
        // An account may show fewer cards in a list than before, for example when a missing tower
        // becomes owned, so the rest must be hidden.
        HideRest(towerCardInCollection, owned);
        HideRest(towerCardNotFound, missing);

        // Each part begins where the one before ends. With 9 owned and 3 missing towers, the owned
        // ones take 3 lines and end at 16 + 3 * 340 = 1036, the title stands there, the missing
        // ones begin at 1120 and the content is 1460 high.
        var top = Arrange(towerCardInCollection, owned, 16);
        missingTitle.SetActive(missing > 0);
        missingTitle.PutAt(32, top, 1016, TitleHeight);
        scroll.content!.Place(0, 0, Canvas.Width, missing > 0 ? Arrange(towerCardNotFound, missing, top + TitleHeight) : top);
        towerCountText.Text = $"{owned}/{towers.Count}";
        allCritRate.Text = string.Create(Localization.Numbers, $"{account.GetCritRate():0.##}%");
        allCritDamage.Text = $"{account.GetCritDamage():0}%";
    }

    /// <summary>Returns the card at a place, and creates it the first time. Cards are reused whenever the collection is shown again.</summary>
    TowerCard Take(List<TowerCard> cards, int place)
    {
        // Creates a card only when the place is the next free one, so callers must ask for places
        // in order from 0. A skipped place would fail at the index below.
        if (place == cards.Count)
        {
            var made = scroll.content!.Object.AddTowerCard(0, 0, CardWidth, CardHeight, ShowCardInfo);
            // Catches this very card, which is reused for other towers; ShowHover reads the tower
            // that it holds at that time.
            made.Object.Add<HoldListener>().Held = () => ShowHover(made);
            cards.Add(made);
        }
        cards[place].Object.SetActive(true);
        return cards[place];
    }

    static void HideRest(List<TowerCard> cards, int used)
    {
        for (; used < cards.Count; used++) cards[used].Object.SetActive(false);
    }

    /// <summary>Places the cards in lines. Returns where the last line ends.</summary>
    static float Arrange(List<TowerCard> cards, int count, float top)
    {
        for (var i = 0; i < count; i++)
        {
            cards[i].Object.Name = cards[i].towerConfigInfo.codeName;
            cards[i].Object.PutAt(32 + i % PerLine * ColumnStep, top + i / PerLine * LineStep, CardWidth, CardHeight);
        }
        // Rounds up to full lines: 8 cards give 2 and 9 give 3. With no cards it returns top
        // unchanged.
        return top + (count + PerLine - 1) / PerLine * LineStep;
    }

    /// <summary>
    /// A tower without saved data still gets its page, from new data that holds only its code name.
    /// </summary>
    static void ShowCardInfo(TowerCard card) =>
        PopupCardInfo.Creat(card.towerSave ?? new TowerData { codeName = card.towerConfigInfo.codeName });

    /// <summary>Shows the shortcut above the held card, moved so that it stays on the screen.</summary>
    void ShowHover(TowerCard card)
    {
        // Both buttons of the shortcut work with the saved data, so a card without it gets none.
        if (card.towerSave is not { } own) return;
        hoverCard.Show(card.towerConfigInfo, own, UserInfo.Current.IsInCurrentDeck(own.codeName));
        hoverCard.Object.SetActive(true);
        hoverCard.Object.SetAsLastSibling();
        var (least, size) = card.Object.Rect!.OnCanvas;
        var middle = least + size / 2;
        // The position is the shortcut's middle, so the limits include half its size. Sideways it
        // stays at least 300 / 2 + 16 = 166 from either edge, and up and down it also keeps clear
        // of the Below and Above strips.
        hoverCard.Object.Position = new Vector3(
            Math.Clamp(middle.X, HoverCard.Width / 2 + Aside, Canvas.Width - HoverCard.Width / 2 - Aside),
            Math.Clamp(middle.Y, Below + HoverCard.Height / 2 + Aside, Canvas.Height - Above - HoverCard.Height / 2), 0);
        hoverCard.Object.LocalScale = new Vector3(HoverFrom);
        Tween.ScaleTo(hoverCard.Object, 1, HoverSeconds).Ease(Ease.OutBack).InRealTime();
    }

    public void HideHover() => hoverCard.Object.SetActive(false);

    /// <summary>Closes the shortcut when the player presses elsewhere.</summary>
    protected override void OnUpdate()
    {
        // A press inside is left alone, or the shortcut would vanish before its own buttons could
        // answer.
        if (hoverCard.Object.Active && World.Input.Pressed && !hoverCard.Object.Rect!.Contains(World.Input.PressedAt)) HideHover();
    }

    /// <summary>Starts to put a tower into the deck: the player now chooses the card that it replaces.</summary>
    public void UseCard(TowerConfigInfo tower, TowerData towerSave)
    {
        HideHover();
        // Set before the view opens, since ReplaceCard and LoadTowerInDeck rely on it while
        // replacing is on.
        newReplaceCardName = tower.codeName;
        bottomRect.SetActive(false);
        replaceContainer.SetActive(true);
        replaceContainer.SetAsLastSibling();
        newReplaceCard.ShowTowerInCollection(tower, towerSave, ConfigManager.towerConfig.GetQuality(tower.cardQuality)!);
        foreach (var card in towerInDecks) card.ShowPingPong(true);
    }

    /// <summary>Replaces the card of the deck onto which the new one was dragged. Dropped elsewhere, the new card returns to its place.</summary>
    void ReplaceCardAt(Vector2 place)
    {
        // A drop outside of all deck cards finds nothing and sends nothing.
        if (towerInDecks.Find(card => card.Object.Rect!.Contains(place)) is { } old) ReplaceCard(old.towerConfigInfo.codeName);
    }

    void ReplaceCard(string oldCard)
    {
        // Only a request is sent here; the account and the view change when the answer comes. For
        // a deck A, B, C with A pressed, a new D gives D, B, C, while a new C gives C, B, A, so no
        // tower appears twice.
        var deck = UserInfo.Current.GetTowerInDeck(UserInfo.Current.GetCurrentDeck());
        GameClient.Instance!.RequestChangeTowerInDeck(UserInfo.Current.GetCurrentDeck(), Exchange(deck, oldCard, newReplaceCardName), true);
    }

    /// <summary>Returns the deck with the new card in place of the old one. If the new card was already in the deck, the two change places.</summary>
    public static List<string> Exchange(List<string> deck, string oldCard, string newCard) =>
        deck.ConvertAll(card => card == oldCard ? newCard : card == newCard ? oldCard : card);

    public void DoneReplace()
    {
        // Called on cancel, on leaving the panel and after each deck answer, so it often runs when
        // nothing is being replaced.
        if (!IsReplacing) return;
        replaceContainer.SetActive(false);
        bottomRect.SetActive(true);
        foreach (var card in towerInDecks) card.ShowPingPong(false);
    }
}
