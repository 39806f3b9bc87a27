using System.Globalization;
using Tarvik.UI;
using WindingKeep.Engine;

namespace WindingKeep.Menu;

/// <summary>A machine that cooks shards out of spare legendary cards.</summary>
public sealed class PopupLegendaryShardLab : Popup<PopupLegendaryShardLab>
{
    const int PerLine = 4;
    const float Height = 1376, SceneTop = 54, SceneHeight = 600, Unit = 894f / 900, Controls = 458, ListTop = 672, CardWidth = 218, CardHeight = 292, Column = 234, Line = 312;
    const float PressSeconds = 0.2f, PressDepth = 26;

    sealed record Spare(TowerData Data, KitCard Card, Image Selection);

    readonly List<Spare> listTowerCardsItem = [];
    KitCard towerInDecksChoose = null!;
    TarvikScrollRect container = null!;
    Label txtCardTieuHaoPreview = null!, txtShardNhanDuocPreview = null!;
    SceneObject emptyList = null!;
    KitButton dismantle = null!;
    Spare? chosen;
    int cardTieuHao;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var panel = this.AddPanel(Localization.Get("PopupLegendaryShardLab_Title"), Height, isWide: true, ribbon: Tint.Purple, highestTop: 206);
        var content = panel.Content;
        content.AddText(Localization.Get("PopupLegendaryShardLab_Text"), 0, -10, 920, 52, Letters.Soft(36, TextAlign.Centre));
        BuildMachine(content.AddScene("scenes/ShardLab", 0, SceneTop, 920, SceneHeight).Object);
        container = content.AddScroll(-16, ListTop, 952, Height - ListTop + 10);
        emptyList = content.AddText(Localization.Get("PopupLegendaryShardLab_Empty"), 60, 940, 800, 140, Letters.Dark(46, TextAlign.Centre), wraps: true).Object;
        dismantle = panel.AddMainButton(Localization.Get("PopupLegendaryShardLab_Convert"), OnClickDismantle);
        dismantle.Object.Name = "Convert";
    }

    void BuildMachine(SceneObject lab)
    {
        towerInDecksChoose = lab.AddCard(13 + 54 * Unit + 4, 13 + 62 * Unit + 4, 226, 303);
        lab.AddIcon("Shard", 13 + 754 * Unit, 13 + 284 * Unit, 196);
        txtShardNhanDuocPreview = lab.AddText("", 13 + 754 * Unit - 120, Controls + 4, 240, 104, Letters.Bright(76));
        lab.AddIconButton("Minus", 30, Controls, 112, 116, Tint.Blue, () => Count(cardTieuHao - 1), 56).Object.Name = "Fewer";
        txtCardTieuHaoPreview = lab.AddText("", 142, Controls + 4, 72, 104, Letters.Bright(56));
        lab.AddIconButton("Plus", 214, Controls, 112, 116, Tint.Blue, () => Count(cardTieuHao + 1), 56).Object.Name = "More";
    }

    public static PopupLegendaryShardLab Creat()
    {
        var popup = Open();
        popup.Fill(null);
        return popup;
    }

    /// <summary>All legendary towers of which there are cards to spare. The one that was chosen stays, as long as it has any.</summary>
    void Fill(string? wanted)
    {
        foreach (var spare in listTowerCardsItem) spare.Card.Object.Destroy();
        listTowerCardsItem.Clear();
        foreach (var card in UserInfo.Current.listTower ?? [])
            if (card.currentTowerCards > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) is { cardQuality: Tint.Legendary } design) Add(card, design);
        container.content!.Place(0, 0, 952, (listTowerCardsItem.Count + PerLine - 1) / PerLine * Line + 32);
        emptyList.SetActive(listTowerCardsItem.Count == 0);
        Choose(listTowerCardsItem.Find(spare => spare.Data.codeName == wanted) ?? listTowerCardsItem.FirstOrDefault());
    }

    void Add(TowerData data, TowerConfigInfo design)
    {
        var place = listTowerCardsItem.Count;
        var card = container.content!.Object.AddCard(16 + place % PerLine * Column, 16 + place / PerLine * Line, CardWidth, CardHeight);
        card.Object.Name = data.codeName;
        Show(card, data, design);
        var spare = new Spare(data, card, card.Object.AddSelection());
        card.Object.Add<Button>().OnClick(() => Choose(spare));
        listTowerCardsItem.Add(spare);
    }

    static void Show(KitCard card, TowerData data, TowerConfigInfo design) =>
        card.Show(data.codeName, design.cardQuality, data.towerCardLevel, data.currentTowerCards, design.CardsForNextLevel(data.towerCardLevel));

    void Choose(Spare? spare)
    {
        chosen = spare;
        foreach (var other in listTowerCardsItem) other.Selection.Object.SetActive(other == spare);
        towerInDecksChoose.Object.SetActive(spare is not null);
        if (spare is not null) Show(towerInDecksChoose, spare.Data, ConfigManager.towerConfig.GetTowerConfigInfor(spare.Data.codeName)!);
        dismantle.Interactable = spare is not null;
        Count(1);
    }

    /// <summary>At least one, at most all that there are.</summary>
    void Count(int cards)
    {
        cardTieuHao = chosen is null ? 0 : Math.Clamp(cards, 1, chosen.Data.currentTowerCards);
        txtCardTieuHaoPreview.Text = cardTieuHao.ToString(CultureInfo.InvariantCulture);
        txtShardNhanDuocPreview.Text = string.Create(CultureInfo.InvariantCulture, $"x{cardTieuHao * ConfigManager.GetConvertCardLegendaryToShard()}");
    }

    void OnClickDismantle()
    {
        if (chosen is null) return;
        var card = towerInDecksChoose.Object;
        var rest = card.LocalPosition;
        Tween.To(this, 0, PressDepth, PressSeconds, down => card.LocalPosition = rest - new System.Numerics.Vector3(0, down, 0)).InRealTime().OnDone(() => card.LocalPosition = rest);
        GameClient.Instance!.RequestConvertCardLegendaryToShard(chosen.Data.codeName, cardTieuHao);
    }

    /// <summary>After the shards have been taken.</summary>
    public void RefeshTowerCardData(string towerCodename) => Fill(towerCodename);

    public override void OnCloseBtnClick(bool playSound)
    {
        PopupCardInfo.Instance?.ReLoadPopup();
        base.OnCloseBtnClick(playSound);
    }
}
