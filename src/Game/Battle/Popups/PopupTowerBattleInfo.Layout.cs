namespace WindingKeep.Battle;

public sealed partial class PopupTowerBattleInfo
{
    const float Width = 920, HeaderTop = -28, DescriptionTop = 200, DescriptionGap = 12, DotWidth = 48, Step = 112,
        RowGap = Step - AttributeOnTower.Height, ColumnStep = 468, RunsOn = 24;
    const float UsualTop = 190, HighestTop = 160, LowestBottom = 1888, HandTop = 1492, PanelAround = 112 + 64, TowerAndAbove = 74, TowerAndRibbon = 112;

    PopupPanel panel = null!;
    Image qualityBgImg = null!;
    Portrait cardImg = null!;
    Label qualityText = null!, levelCard = null!, descriptionText = null!;
    KitButton tierUpPreview = null!;
    TarvikScrollRect body = null!;

    /// <summary>For each tier a row with as many filled dots, over a row of empty ones. Only the row of the shown tier is visible.</summary>
    readonly SceneObject[] dots = new SceneObject[TowerAttribute.MergeLevels];

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(" ", 600, isWide: true, hasButtons: false, hasGround: false);
        var content = panel.Content;
        qualityBgImg = content.AddFrame("slot", 0, HeaderTop, 210, 218, Tint.Common);
        cardImg = content.AddPortrait("", 18, HeaderTop + 18, 174, 174, 14);
        qualityText = content.AddText("", 240, HeaderTop + 12, 500, 48, Letters.Soft(36));
        levelCard = content.AddText("", 240, HeaderTop + 58, 500, 74, Letters.Strong(56));
        for (var i = 0; i < dots.Length; i++)
        {
            content.AddShade(240 + i * DotWidth, HeaderTop + 154, 36, 36, new(0xFFD8BF94), 18);
            dots[i] = content.AddBox("Dots", 240, HeaderTop + 154, (i + 1) * DotWidth, 36);
        }
        for (var i = 0; i < dots.Length; i++)
            for (var lit = 0; lit <= i; lit++)
            {
                dots[i].AddShade(lit * DotWidth, 0, 36, 36, new(0xFFC7661A), 18);
                dots[i].AddShade(lit * DotWidth + 4, 4, 28, 28, new(0xFFFFC02E), 14);
            }
        tierUpPreview = content.AddIconButton("Preview", 788, HeaderTop + 14, 132, 140);
        tierUpPreview.Object.Name = "Preview";
        tierUpPreview.Object.Add<PreviewButton>().Build();
        tierUpPreview.Object.AddText(Localization.Get("PreviewButton_Hold"), -208, 132, 340, 52, Letters.Soft(32, TextAlign.End));
        descriptionText = content.AddText("", 4, DescriptionTop, Width - 8, 50, Letters.Dark(36), wraps: true);
        body = content.AddScroll(0, 260, Width, 300);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Listen(EventID.OnPreviewBtnDown, _ => LoadDots(Math.Min(currentTier + 1, TowerAttribute.MergeLevels - 1)));
        Listen(EventID.OnPreviewBtnUp, _ => LoadDots(currentTier));
    }

    void LoadDots(int tier)
    {
        levelCard.Text = $"{Localization.Get("Tier")} {tier + 1}";
        for (var i = 0; i < dots.Length; i++) dots[i].SetActive(i == tier);
    }

    void Fill(TowerController? standing)
    {
        var config = ConfigManager.towerConfig.GetTowerConfigInfor(design.codeName);
        var quality = config?.cardQuality ?? Tint.Common;
        panel.TitleText = Localization.Get(config?.towerName ?? design.codeName);
        qualityBgImg.Colour = quality;
        panel.Ribbon!.Colour = Tint.RibbonOf(quality);
        qualityText.Text = Localization.Get($"Rarity_{quality}");
        cardImg.FigureName = ConfigManager.GetTowerPicture(design.codeName, design.skinName);
        tierUpPreview.Object.SetActive(currentTier < TowerAttribute.MergeLevels - 1);
        LoadDots(currentTier);
        descriptionText.Text = Localization.Get(design.codeName + "TowerDescription");
        var textHeight = descriptionText.PreferredHeight;
        descriptionText.Object.PutAt(4, DescriptionTop, Width - 8, textHeight);
        Arrange(DescriptionTop + textHeight + DescriptionGap, FillBody(standing));
    }

    /// <summary>Fills the list below the description, and returns its height. Items come first, so that their buttons aren't cut off.</summary>
    float FillBody(TowerController? standing)
    {
        var content = body.content!.Object;
        content.DestroyChildren();
        itemInfos.Clear();
        var (top, cells) = (0f, 0);
        for (var i = 0; i < shownItems.Count; i++) top += AddItem(content, top, i) + RowGap;
        foreach (var attribute in design.towerAttributesByTier)
        {
            if (ConfigManager.attributeConfig.Find(attribute.attributeType) is not { isShow: true } info) continue;
            AttributeOnTower.Create(content, Column(cells), top + Line(cells), info).SetUpBattleAttribute(attribute, design, standing, currentTier);
            cells++;
        }
        foreach (var slate in standing?.blockController is { } below ? Slate.Of(below) : [])
        {
            slate.Show(content.AddRow(Column(cells), top + Line(cells), AttributeOnTower.Width, AttributeOnTower.Height, corners: 0.7f), 0, 0, AttributeOnTower.Width);
            cells++;
        }
        return top + Line(cells + 1) - RowGap;
    }

    static float Column(int number) => number % 2 * ColumnStep;

    static float Line(int number) => number / 2 * Step;

    float AddItem(SceneObject content, float top, int index)
    {
        const float ButtonWidth = 220, ButtonHeight = 112, LowestButton = 60, TextWidth = Width - ButtonWidth - 10;
        var row = content.AddRow(0, top, Width, 200);
        var infor = row.AddItemInfo(0, 0, TextWidth, tight: true);
        itemInfos.Add(infor);
        infor.ShowInfor(shownItems[index].Item.ToItemType());
        row.PutAt(0, top, Width, infor.Height);
        var button = row.AddButton(Localization.Get("Btn_TakeOff"), TextWidth - 10, MathF.Min((infor.Height - ButtonHeight) / 2, LowestButton),
            ButtonWidth, ButtonHeight, Tint.Blue, () => OnBtnUnequipClick(index), size: 42);
        (button.Object.Name, button.Interactable) = ("Unequip" + index, couldUnequip);
        return infor.Height;
    }

    /// <summary>Places the panel above or below the tower, so that the tower stays visible. If the list is too long for that, it scrolls.</summary>
    void Arrange(float bodyTop, float bodyHeight)
    {
        var wanted = PanelAround + bodyTop + bodyHeight;
        var (lowest, isBelow) = (HandTop - 16, true);
        var room = lowest - UsualTop;
        if (cell is not null)
        {
            var towerTop = Canvas.FromTop(World.Camera.WorldToCanvasPosition(cell.Position).Y);
            var (above, below) = (towerTop - TowerAndAbove - HighestTop, LowestBottom - towerTop - TowerAndRibbon);
            (lowest, isBelow, room) = (LowestBottom, below >= wanted || below >= above, MathF.Max(above, below));
        }
        var height = MathF.Min(wanted, room);
        var shownBody = height - PanelAround - bodyTop;
        body.Object.PutAt(0, bodyTop, Width, shownBody + (height < wanted ? RunsOn : 0));
        body.content!.Place(0, 0, Width, bodyHeight);
        body.Enabled = height < wanted;
        panel.ContentHeight = bodyTop + shownBody;
        // If there is room, what is above the board also stays visible.
        var middle = isBelow ? lowest - height / 2 : MathF.Min(UsualTop, HighestTop + room - height) + height / 2;
        panel.Object.Rect!.AnchoredPosition = new(0, Canvas.Height / 2 - middle);
        originBgPos = panel.Object.LocalPosition;
    }
}
