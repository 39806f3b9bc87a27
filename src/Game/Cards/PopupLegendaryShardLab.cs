/*
 * Lets the player trade copies of a legendary card for shards. Fill builds one card for each
 * legendary tower with copies left; a press on a card runs SetSelectTowerInLegendaryShard, which
 * sets chosen and starts the amount at 1 through Count. Count keeps cardTieuHao, both previews,
 * the plus and minus buttons and the advice in step. OnClickDismantle sends the request while Cook
 * animates, and isWorking blocks the convert button until the request's last callback or
 * RefeshTowerCardData clears it.
 */
namespace WindingKeep.Cards;

/// <summary>A machine that turns spare legendary cards into shards.</summary>
public sealed class PopupLegendaryShardLab : Popup<PopupLegendaryShardLab>
{
    const int PerLine = 4;
    /// <summary>
    /// Column is CardWidth plus a gap of 16, and Line is CardHeight plus 20. Four cards from x = 16
    /// end at 16 + 3 * 234 + 218 = 936, which leaves 16 free in the list's width of 952, so
    /// PerLine, CardWidth and Column must change together.
    /// </summary>
    const float Height = 1376, SceneTop = 54, SceneHeight = 600, Unit = 894f / 900, Controls = 458, ListTop = 672, CardWidth = 218, CardHeight = 292, Column = 234, Line = 312;
    const float PressSeconds = 0.2f, PressDepth = 26, BubbleSeconds = 0.5f, DropSeconds = 0.5f, PopSeconds = 0.3f;
    const int Bubbles = 7;

    /// <summary>The way of the drop from the flask through the pipe to the cushion.</summary>
    static readonly Vector2[] pipe = [new(566, 226), new(614, 176), new(684, 152), new(744, 160), new(766, 200)];
    static readonly Vector2 flask = new(478, 318);

    /// <summary>
    /// Ties a tower's data to the card object and selection frame built for it, so that Fill can
    /// destroy them and a selection can switch the frames.
    /// </summary>
    sealed record Spare(TowerData Data, KitCard Card, Image Selection);

    readonly List<Spare> listTowerCardsItem = [];
    KitCard towerInDecksChoose = null!;
    TarvikScrollRect container = null!;
    SceneObject machine = null!, shards = null!;
    Label advice = null!, txtCardTieuHaoPreview = null!, txtShardNhanDuocPreview = null!;
    SceneObject emptyList = null!;
    KitButton dismantle = null!, fewer = null!, more = null!;
    Spare? chosen;
    int cardTieuHao;
    bool isWorking;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var panel = this.AddPanel(Localization.Get("PopupLegendaryShardLab_Title"), Height, isWide: true, ribbon: Tint.Purple, highestTop: 206);
        var content = panel.Content;
        advice = content.AddText("", 0, -10, 920, 52, Letters.Soft(36, TextAlign.Centre));
        BuildMachine(content.AddScene("scenes/ShardLab", 0, SceneTop, 920, SceneHeight).Object);
        container = content.AddScroll(-16, ListTop, 952, Height - ListTop + 10);
        emptyList = content.AddBox("Nobody", 0, 860, content.Rect!.Width, 300).AddEmpty("Cards", Localization.Get("PopupLegendaryShardLab_Empty"));
        dismantle = panel.AddMainButton(Localization.Get("PopupLegendaryShardLab_Convert"), OnClickDismantle, Tint.Yellow);
        dismantle.Object.Name = "Convert";
    }

    void BuildMachine(SceneObject lab)
    {
        machine = lab;
        towerInDecksChoose = lab.AddCard(13 + 54 * Unit + 4, 13 + 62 * Unit + 4, 226, 303);
        towerInDecksChoose.Enliven();
        shards = lab.AddIcon("Shard", 13 + 754 * Unit, 13 + 284 * Unit, 196).Object;
        txtShardNhanDuocPreview = lab.AddText("", 13 + 754 * Unit - 120, Controls + 4, 240, 104, Letters.Bright(76));
        fewer = lab.AddIconButton("Minus", 30, Controls, 112, 116, Tint.Blue, () => Count(cardTieuHao - 1), 56);
        txtCardTieuHaoPreview = lab.AddText("", 142, Controls + 4, 72, 104, Letters.Bright(56));
        more = lab.AddIconButton("Plus", 214, Controls, 112, 116, Tint.Blue, () => Count(cardTieuHao + 1), 56);
        (fewer.Object.Name, more.Object.Name) = ("FewerCards", "MoreCards");
    }

    public static PopupLegendaryShardLab Creat()
    {
        var popup = Open();
        popup.BarAbove = BarState.Shard;
        popup.Fill(null);
        return popup;
    }

    /// <summary>Lists the legendary towers that have cards left. The wanted one is selected, or else the first.</summary>
    void Fill(string? wanted)
    {
        foreach (var spare in listTowerCardsItem) spare.Card.Object.Destroy();
        listTowerCardsItem.Clear();
        foreach (var card in UserInfo.Current.listTower ?? [])
            if (card.currentTowerCards > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) is { cardQuality: Tint.Legendary } design) Add(card, design);
        // The integer division rounds up to full lines: 5 cards give (5 + 3) / 4 = 2 lines and a
        // height of 2 * 312 + 32 = 656.
        container.content!.Place(0, 0, 952, (listTowerCardsItem.Count + PerLine - 1) / PerLine * Line + 32);
        emptyList.SetActive(listTowerCardsItem.Count == 0);
        // A wanted tower without cards left is no longer in the list, so the first one takes its
        // place. An empty list selects null.
        SetSelectTowerInLegendaryShard(listTowerCardsItem.Find(spare => spare.Data.codeName == wanted) ?? listTowerCardsItem.FirstOrDefault());
    }

    void Add(TowerData data, TowerConfigInfo design)
    {
        var place = listTowerCardsItem.Count;
        var card = container.content!.Object.AddCard(16 + place % PerLine * Column, 16 + place / PerLine * Line, CardWidth, CardHeight);
        card.Object.Name = data.codeName;
        card.Show(design, data);
        var spare = new Spare(data, card, card.Object.AddSelection());
        card.Object.Add<Button>().OnClick(() => SetSelectTowerInLegendaryShard(spare));
        listTowerCardsItem.Add(spare);
    }

    void SetSelectTowerInLegendaryShard(Spare? spare)
    {
        chosen = spare;
        foreach (var other in listTowerCardsItem) other.Selection.Object.SetActive(other == spare);
        towerInDecksChoose.Object.SetActive(spare is not null);
        if (spare is not null) towerInDecksChoose.Show(ConfigManager.towerConfig.GetTowerConfigInfor(spare.Data.codeName)!, spare.Data);
        // The button also depends on chosen, which has just changed, so its state is worked out
        // again with isWorking kept as it was.
        Work(isWorking);
        Count(1);
    }

    /// <summary>Sets how many cards to convert, limited to what the player has.</summary>
    void Count(int cards)
    {
        // Math.Clamp throws when its upper limit is below 1, which is why Fill lists just towers
        // with more than 0 cards. With 3 cards, a wish for 4 becomes 3 and a wish for 0 becomes 1.
        cardTieuHao = chosen is null ? 0 : Math.Clamp(cards, 1, chosen.Data.currentTowerCards);
        (fewer.Interactable, more.Interactable) = (cardTieuHao > 1, cardTieuHao < (chosen?.Data.currentTowerCards ?? 0));
        txtCardTieuHaoPreview.Text = cardTieuHao.ToString();
        txtShardNhanDuocPreview.Text = $"x{cardTieuHao * ConfigManager.GetConvertCardLegendaryToShard()}";
        Advise();
    }

    /// <summary>Warns the player when the tower would need these cards for its next level. Converted cards can't be got back.</summary>
    void Advise()
    {
        var need = chosen is null ? 0 : ConfigManager.towerConfig.GetTowerConfigInfor(chosen.Data.codeName)!.CardsForNextLevel(chosen.Data.towerCardLevel);
        // With 12 cards and a need of 10, converting 2 gives no warning, but converting 3 leaves 9
        // and does. A need of 0 never warns, and it also keeps chosen from being read when it is
        // null.
        var isMissed = need > 0 && chosen!.Data.currentTowerCards - cardTieuHao < need;
        advice.Text = Localization.Get(isMissed ? "PopupLegendaryShardLab_Missed" : "PopupLegendaryShardLab_Text");
        advice.Style = advice.Style with { Colour = isMissed ? Ink.Loss : Ink.Soft };
    }

    /// <summary>Sends the request and plays the machine's animation meanwhile. The answer is shown when the animation has ended.</summary>
    void OnClickDismantle()
    {
        if (chosen is null) return;
        // Blocks the button before the request goes out, so that a second press can't send another
        // one meanwhile.
        Work(true);
        // An answer after 0.4 seconds waits for the remaining 1.1 of the animation's 1.5 seconds;
        // one that comes later than that is shown without delay.
        var ready = World.Time.RealTime + Cook();
        GameClient.Instance!.RequestConvertCardLegendaryToShard(chosen.Data.codeName, cardTieuHao,
            show => Delay.Real(this, MathF.Max(0, (float)(ready - World.Time.RealTime)), show, outliving: true), () => Work(false));
    }

    void Work(bool works)
    {
        isWorking = works;
        dismantle.Interactable = chosen is not null && !works;
    }

    /// <summary>Plays the machine's animation and returns its length in seconds.</summary>
    float Cook()
    {
        var card = towerInDecksChoose.Object;
        var rest = card.LocalPosition;
        // The sine goes from 0 to 1 and back, so the card is deepest after PressSeconds, just when
        // the first bubble starts, and ends where it began.
        Tween.Share(this, 2 * PressSeconds, t => card.LocalPosition = rest - new Vector3(0, PressDepth * MathF.Sin(t * MathF.PI), 0)).Ease(Ease.Linear).InRealTime();
        for (var i = 0; i < Bubbles; i++) Rise(i);
        var drop = machine.AddShade(0, 0, 30, 30, new(0xFF9BE8FF), 15).Object;
        drop.SetActive(false);
        Tween.Share(this, DropSeconds, t =>
        {
            drop.SetActive(t < 1);
            var at = t * (pipe.Length - 1);
            // For t = 0.6, at is 2.4: the drop is 0.4 of the way from pipe[2] to pipe[3]. At t = 1
            // the limit keeps from at 3, so that pipe[from + 1] is the last point and not beyond
            // the array.
            var from = Math.Min((int)at, pipe.Length - 2);
            var place = Vector2.Lerp(pipe[from], pipe[from + 1], at - from);
            // PutAt takes the upper left corner, so half of the drop's size of 30 is subtracted to
            // centre it on the path.
            drop.PutAt(place.X - 15, place.Y - 15, 30, 30);
            if (t >= 1) drop.Destroy();
        }).Ease(Ease.Linear).After(PressSeconds + BubbleSeconds).InRealTime();
        const float Until = PressSeconds + BubbleSeconds + DropSeconds;
        Tween.Share(this, PopSeconds, t => shards.LocalScale = new Vector3(1 + 0.3f * MathF.Sin(t * MathF.PI))).Ease(Ease.Linear).After(Until).InRealTime();
        return Until + PopSeconds;
    }

    void Rise(int number)
    {
        // The sizes repeat as 12, 18 and 24.
        var size = 12 + number % 3 * 6;
        var bubble = machine.AddShade(0, 0, size, size, Ink.White.WithAlpha(190), size / 2).Object;
        bubble.SetActive(false);
        Tween.Share(this, BubbleSeconds, t =>
        {
            bubble.SetActive(t < 1);
            // The remainder scatters the bubbles without random numbers: 0, 37, 74, 21, 58, 5 and
            // 42 for the seven of them, counted from 48 left of the flask's point.
            bubble.PutAt(flask.X - 48 + number * 37 % 90, flask.Y - 70 * t, size, size);
            if (t >= 1) bubble.Destroy();
        }).Ease(Ease.Linear).After(PressSeconds + number * 0.06f).InRealTime();
    }

    /// <summary>
    /// Called when the player has received the shards. Selects the same tower and number of cards again, as far as there are enough.
    /// </summary>
    public void RefeshTowerCardData(string towerCodename)
    {
        // Must come before Fill, which passes isWorking on to Work and would otherwise leave the
        // button blocked.
        isWorking = false;
        // Fill sets the amount back to 1, so it is kept here. After converting 3 of 5 cards,
        // Count(3) is limited to the 2 that are left.
        var before = cardTieuHao;
        Fill(towerCodename);
        if (chosen?.Data.codeName == towerCodename) Count(before);
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        PopupCardInfo.Instance?.ReLoadPopup();
        base.OnCloseBtnClick(playSound);
    }
}
