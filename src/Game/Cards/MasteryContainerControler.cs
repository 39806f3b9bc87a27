namespace WindingKeep.Cards;

/// <summary>
/// Shows a tower's masteries as a building: each step of the left branch is a storey, each step of the right branch a banner. The
/// tower itself stands on the balcony of its mastery level.
/// </summary>
public sealed class MasteryContainerControler : Component
{
    internal const float StoreyHeight = 300;
    const float Width = 894, Roof = 360, Foot = 258, HeaderHeight = 132, Middle = 350, DotGap = 36, GlowSeconds = 0.8f;

    KitBar masteryExpSlider = null!;
    Label masterylevelText = null!;
    TarvikScrollRect tree = null!;
    PreviewMastery previewMastery = null!;
    TowerConfigInfo towerConfig = null!;
    float contentHeight;
    (string Tower, int Left, int Right) shown;

    internal void Build(float height)
    {
        Object.AddIcon("MasteryExp", 62, 60, 116);
        masterylevelText = Object.AddText("", 140, 6, 300, 52, Letters.Strong(40));
        masteryExpSlider = Object.AddBar(136, 60, 784, 52);
        var frame = Object.AddBox("Tree", 0, HeaderHeight, 920, height - HeaderHeight);
        // Building and banners keep their sides, also in languages written from right to left.
        frame.Add<ReadingOrder>().Follows = false;
        frame.AddScene("ui/sky", 0, 0, 920, height - HeaderHeight).Window.Parts = "plain clouds";
        tree = frame.AddScroll(13, 13, Width, height - HeaderHeight - 34);
        previewMastery = frame.AddFilled("Preview").Add<PreviewMastery>();
        tree.onValueChanged += _ => previewMastery.HideHover();
    }

    /// <summary>Shows a tower's masteries. Returns false when it has none. With "jumps" the next step is scrolled into view.</summary>
    public bool LoadMastery(TowerConfigInfo config, QualityInfo quality, TowerData card, bool jumps)
    {
        towerConfig = config;
        previewMastery.HideHover();
        if (config.masteryAttributesLeft is not { Count: > 0 } left) return false;
        var level = quality.MasteryLevel(card.currentTowerMasteryExp);
        ShowExperience(quality, card.currentTowerMasteryExp, level);
        var content = tree.content!.Object;
        content.DestroyChildren();
        contentHeight = Roof + left.Count * StoreyHeight + Foot;
        content.AddImage("scenes/TowerFoot", 0, contentHeight - Foot, Width, Foot);
        AddRight(content, config, card, level);
        for (var i = 0; i < left.Count; i++) Add(content, left[i], level, card.masteryLeftLevel).BuildStorey(Y(i), i <= level, i == level);
        if (card.masteryLeftLevel >= left.Count) content.AddImage("ui/storey", Middle - 330, Y(left.Count), 530, 360, parts: "roof");
        var tower = content.AddFigure(ConfigManager.GetTowerPicture(card.codeName, card.skinName), 100, Y(Math.Max(0, level)) + 270, 1.25f);
        if (jumps) ScrollTo(card.masteryLeftLevel);
        var before = shown;
        shown = (card.codeName, card.masteryLeftLevel, card.masteryRightLevel);
        if (before.Tower != card.codeName) return true;
        if (before.Left < shown.Left) Celebrate("Storey" + before.Left, tower);
        if (before.Right < shown.Right) Celebrate("Banner" + before.Right, tower);
        return true;
    }

    /// <summary>Lights up the step that the player has just learned and lets the tower hop.</summary>
    void Celebrate(string learned, FigureImage tower)
    {
        var step = tree.content!.Object.FindChild(learned)!;
        step.DropIn();
        var (width, height) = (step.Rect!.Width, step.Rect.Height);
        step.AddPicture("ui/rays", width / 2, height / 2, 520, parts: "glow").FadeTo(0, GlowSeconds);
        step.AddBox("Confetti", width / 2, height / 2, 0, 0).Add<Confetti>();
        tower.Hop();
    }

    void ShowExperience(QualityInfo quality, long experience, int level)
    {
        masterylevelText.Text = Localization.Format("BattlePlayerLevel", level + 1);
        masteryExpSlider.ShowCount(experience, quality.towerRequireExp.ElementAtOrDefault(level + 1));
        masteryExpSlider.Colour = Tint.Blue;
    }

    /// <summary>The upper edge of a storey. Storeys are counted from the ground, starting with 0.</summary>
    float Y(int storey) => contentHeight - Foot - (storey + 1) * StoreyHeight;

    void AddRight(SceneObject content, TowerConfigInfo config, TowerData card, int level)
    {
        var right = config.masteryAttributesRight ?? [];
        for (var i = 1; i < right.Count; i++)
            for (var y = Y(right[i - 1].masteryLevelRequire) - 16; y > Y(right[i].masteryLevelRequire) + StoreyHeight - 30; y -= DotGap)
                content.AddShade(Middle + 337, y, 18, 18, i <= card.masteryRightLevel ? Ink.Gold : Ink.White.WithAlpha(200), 9);
        foreach (var step in right) Add(content, step, level, card.masteryRightLevel).BuildBanner(Y(step.masteryLevelRequire));
    }

    MasteryButton Add(SceneObject content, MasteryAttribute step, int level, int learned) =>
        content.AddBox((step.isLeft ? "Storey" : "Banner") + step.id, 0, 0, Width, StoreyHeight)
            .Add<MasteryButton>(button => button.Init(towerConfig, step, level, learned, ShowMasteryInfo));

    /// <summary>Scrolls so that the storey is in the middle.</summary>
    void ScrollTo(int storey)
    {
        var height = tree.Object.Rect!.Height;
        tree.content!.Place(0, 0, Width, contentHeight);
        tree.StopMovement();
        var down = Math.Clamp(Y(storey) + StoreyHeight / 2 - height / 2, 0, MathF.Max(0, contentHeight - height));
        tree.SetContentAnchoredPosition(tree.content.AnchoredPosition + new System.Numerics.Vector2(0, down));
    }

    void ShowMasteryInfo(MasteryButton button)
    {
        var (min, size) = button.Object.Rect!.OnCanvas;
        var (corner, room) = Object.Rect!.OnCanvas;
        previewMastery.LoadMasteryInfo(towerConfig, button, corner.Y + room.Y - HeaderHeight - (min.Y + size.Y));
    }
}
