/*
 * Builds the controls of the tower page and fills the two parts that differ from card to card, the
 * figure and the attribute list. Build is handed to the template and assigns the fields that
 * LoadPopup, ShowTab and ShowProgress later use without null checks. The three tab pages lie in
 * the same place under the tabs, and ShowTab activates the selected one. ShowTower and
 * LoadAttribute run at each load of a card and replace what the previous one left.
 */
namespace WindingKeep.Cards;

public sealed partial class PopupCardInfo
{
    /// <summary>
    /// Each top builds on the block above it: the bar starts at 584, the description at 658 and the
    /// attributes at 730, measured from the top of the stats page.
    /// </summary>
    const float Width = 920, PageTop = 130, HeroTop = 0, HeroHeight = 520, BarTop = HeroTop + HeroHeight + 64, WordsTop = BarTop + 74, NumbersTop = WordsTop + 72;
    const float ColumnStep = 468, LineStep = 112, CritHeight = 70, ContentHeight = 1386, PageHeight = ContentHeight - PageTop, HighestTop = 206;
    /// <summary>
    /// With ButtonAside to either side, the buttons' centres are 444 apart, which leaves 24 between
    /// two buttons 420 wide.
    /// </summary>
    const float ButtonWidth = 420, ButtonHeight = 152, ButtonAside = 222, RunsOn = 48, MarkX = 590;

    PopupPanel panel = null!;
    Image cardQualityBGImg = null!, upArrow = null!, lesson = null!;
    FigureImage skeletonObj = null!;
    Label qualityText = null!, levelCard = null!, description = null!, criticalRateText = null!, criticalDamageText = null!;
    KitBar cardCountSlider = null!;
    KitButton upgradeBtn = null!, useBtn = null!;
    AttentionPulse invitation = null!;
    TarvikScrollRect attributeContainer = null!;
    KitTabs tabs = null!;
    ButtonAlert masteryNotice = null!;
    SceneObject statTab = null!, masteryTab = null!, skinTab = null!;
    MasteryContainerControler masteryContainerControler = null!;
    SkinContainer skinContainerController = null!;

    /// <summary>
    /// Index 0 marks the mastery tab and index 1 the skins tab; LoadPopup switches them by these
    /// positions.
    /// </summary>
    readonly Image[] locks = new Image[2];

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(" ", ContentHeight, isWide: true, highestTop: HighestTop);
        tabs = panel.Content.AddTabs(0, 0, Width,
            [Localization.Get("PopupCardInfo_Stats"), Localization.Get("PopupCardInfo_Mastery"), Localization.Get("PopupCardInfo_Skins")], OnTab);
        masteryNotice = panel.Content.AddAlert(MarkX, 2);
        // Lies at the same spot as the notice. LoadPopup shows it only while the notice is off, so
        // the two don't overlap.
        lesson = panel.Content.AddIcon("MasteryExp", MarkX, 6, 60);
        lesson.Look = Look.Grey;
        for (var i = 0; i < locks.Length; i++) locks[i] = panel.Content.AddIcon("Lock", MarkX + i * 304, 4, 52);
        statTab = panel.Content.AddBox("Stats", 0, PageTop, Width, PageHeight);
        BuildStats(statTab);
        // This box and the one for skins reach 48 lower than the stats page. Their Build must get
        // the same height as the box.
        masteryTab = panel.Content.AddBox("Mastery", 0, PageTop, Width, PageHeight + RunsOn);
        (masteryContainerControler = masteryTab.Add<MasteryContainerControler>()).Build(PageHeight + RunsOn);
        skinTab = panel.Content.AddBox("Skins", 0, PageTop, Width, PageHeight + RunsOn);
        (skinContainerController = skinTab.Add<SkinContainer>()).Build(PageHeight + RunsOn);
        useBtn = panel.Object.AddButton("", 0, 0, ButtonWidth, ButtonHeight, Tint.Blue, Use, size: 52);
        // ShowProgress writes the price or "Max" into this button's SubLabel without a null check,
        // so the button has to be built with one. It also places both buttons.
        upgradeBtn = panel.Object.AddButton(Localization.Get("Upgrade"), 0, 0, ButtonWidth, ButtonHeight, Tint.Yellow, Upgrade, " ");
        invitation = upgradeBtn.Object.Add<AttentionPulse>();
        (useBtn.Object.Name, upgradeBtn.Object.Name) = ("Use", "Upgrade");
    }

    void BuildStats(SceneObject content)
    {
        var hero = content.AddBox("Hero", 0, HeroTop, Width, HeroHeight);
        cardQualityBGImg = hero.AddFilledFrame("slot", Tint.Common, 1.2f);
        var window = hero.AddBox("Window", 22, 22, 876, 466);
        window.Add<Mask>();
        window.AddRays(0, 0, 876, 466, 0, 1.42f, 0.5f).Opacity = 0.7f;
        // A child of the hero and not of the window, so the mask that cuts off the rays doesn't
        // cut off the tower.
        var figure = hero.AddBox("Tower", 460, 412, 0, 0);
        skeletonObj = figure.Add<FigureImage>();
        skeletonObj.Scale = 3.2f;
        qualityText = hero.AddText("", 44, 30, 300, 64, Letters.Bright(46, TextAlign.Start));
        // LoadPopup colours the plate through the label's parent, so the label has to stay
        // directly below the plate's image.
        levelCard = hero.AddPlate("", 320, 474, 280, 92, Tint.Common);
        levelCard.Style = Letters.Bright(52);
        cardCountSlider = content.AddBar(210, BarTop, 500, 60);
        upArrow = content.AddUpArrow(215, BarTop + 33, 200);
        description = content.AddText("", 0, WordsTop, Width, 60, Letters.Dark(40, TextAlign.Centre), wraps: true);
        // Gets what is left above the critical values: 1256 - 730 - 70 - 16 = 440.
        attributeContainer = content.AddScroll(0, NumbersTop, Width, PageHeight - NumbersTop - CritHeight - 16);
        attributeContainer.AddMarkers();
        content.AddShade(8, PageHeight - CritHeight - 12, 904, 4, new(0xFFE3C796), 2);
        content.AddIcon("CritRATE", 44, PageHeight - CritHeight / 2, 68);
        criticalRateText = content.AddText("", 88, PageHeight - CritHeight, 370, CritHeight, Letters.Dark(33));
        content.AddIcon("CritDMG", 506, PageHeight - CritHeight / 2, 68);
        criticalDamageText = content.AddText("", 550, PageHeight - CritHeight, 370, CritHeight, Letters.Dark(33));
    }

    void ShowTower(string picture)
    {
        skeletonObj.SetPicture(picture);
        skeletonObj.StandOnPlate(TOWERLEVEL.LEVEL1);
    }

    /// <summary>Lists the attributes in two columns.</summary>
    void LoadAttribute()
    {
        var content = attributeContainer.content!.Object;
        content.DestroyChildren();
        var shown = 0;
        foreach (var attribute in CardNumbers.CaculateAttributeAndMastery(Owner, towerData))
        {
            // Unknown and hidden attributes are skipped before the count goes up, so they leave no
            // gap in the grid.
            if (ConfigManager.attributeConfig.Find(attribute.attributeType) is not { isShow: true, ShowInCollection: true } info) continue;
            // Fills line by line: the fourth attribute, with shown = 3, lands at x 468 and y 112.
            var row = AttributeOnTower.Create(content, shown % 2 * ColumnStep, shown / 2 * LineStep, info);
            row.SetUpAttribute(attribute, 1);
            row.KeepGainShown();
            shown++;
        }
        // Integer division counts the lines above the last one: five attributes give 4 / 2 = 2
        // steps plus one row. With none, -1 / 2 is 0, so the height of one row remains.
        var height = (shown - 1) / 2 * LineStep + AttributeOnTower.Height;
        attributeContainer.content.Place(0, 0, Width, height);
        attributeContainer.Enabled = height > attributeContainer.Object.Rect!.Height;
    }
}
