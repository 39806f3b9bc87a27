/*
 * Shows the card with its new level in a short sequence of animations and offers to share it.
 * Creat opens the popup and passes the data to Init, which fills the controls made by Build,
 * starts the sequence in Arrive and adds the raised attribute through ShowGain if there is one.
 * The parts that come later are built or prepared at once, kept inactive and switched on by
 * delays. Delays and tweens run in real time, so they don't depend on the speed of the game's
 * clock.
 */
namespace WindingKeep.Cards;

/// <summary>Celebrates a card's new level. The tower is drawn larger than its card.</summary>
public sealed class PopupCardLevelUp : Popup<PopupCardLevelUp>, IPointerClick
{
    /// <summary>
    /// Seconds count from Arrive: the card grows until 0.35, the tower swells from 0.2 to 0.7, the
    /// plate lands from 0.55 to 0.9, and the gain appears at 0.8 and counts until 1.3.
    /// </summary>
    const float CardSeconds = 0.35f, SwellAfter = 0.2f, SwellSeconds = 0.5f, Small = 0.83f, Size = 4.1f, PlateAfter = 0.55f, GainAfter = 0.8f, ShareHeight = -650;
    /// <summary>
    /// The gain lies between the plate, which ends at 500 + 598 + 108 = 1206, and the button at
    /// 1372.
    /// </summary>
    const float GainWidth = 400, GainTop = 1232, GainGap = 44;

    SceneObject card = null!, plate = null!;
    Image ground = null!;
    FigureImage tower = null!;
    Label cardName = null!, cardLevel = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        this.AddGround(forPrizes: true);
        Object.AddLight(830);
        Object.AddBox("Confetti", 540, 700, 0, 0).Add<Confetti>();
        Object.AddRibbon(Localization.Get("PopupCardLevelUp_Title"), 540, 330, 820, Tint.Gold, 1.4f, 80);
        card = Object.AddBox("Card", 290, 500, 500, 650);
        ground = card.AddFilledFrame("slot", Tint.Common, 1.6f);
        // Size is the figure's own scale. Arrive animates LocalScale of the object instead, so the
        // two multiply and the tower ends at exactly Size.
        tower = card.AddBox("Tower", 250, 516, 0, 0).Add<FigureImage>(f => f.Scale = Size);
        cardName = card.AddText("", 50, 524, 400, 72, Letters.Bright(54));
        plate = card.AddBox("Plate", 80, 598, 340, 108);
        plate.Add<ReadingOrder>();
        cardLevel = plate.AddPlate("", 0, 0, 340, 108, Tint.Common);
        cardLevel.Style = Letters.Bright(62);
        // Stands beside the plate but belongs to its box, so it appears and scales together with
        // the level.
        plate.AddUpArrow(404, 39, 330);
        var button = Object.AddButton(Localization.Get("Btn_Continue"), 330, 1372, 420, 152, Tint.Green, () => OnCloseBtnClick(true)).Object;
        button.Name = "Continue";
        button.Add<PressedByEnter>();
    }

    public static PopupCardLevelUp Creat(TowerConfigInfo tower, TowerData towerSaveData) => Open(popup => popup.Init(tower, towerSaveData));

    /// <summary>
    /// The data must already hold the new level, because it is displayed, tracked and shared as it
    /// is.
    /// </summary>
    void Init(TowerConfigInfo design, TowerData data)
    {
        (ground.Colour, cardLevel.Object.Parent!.Get<Image>()!.Colour) = (design.cardQuality, design.cardQuality);
        tower.SetPicture(ConfigManager.GetTowerPicture(data.codeName, data.skinName));
        cardName.Text = Localization.Get(design.towerName);
        cardLevel.Text = Localization.Format("BattlePlayerLevel", data.towerCardLevel);
        QuarnTools.PlaySound("upgrade_power");
        TrackingEvent.LogUpgradeCard(data.towerCardLevel);
        Arrive();
        // Without a raised attribute the popup simply has no gain box.
        if (CardNumbers.Grown(UserInfo.Current, data) is { } grown) ShowGain(grown, ConfigManager.attributeConfig.Find(grown.attributeType)!);
        ClanShare.Offer(ShareHeight, ClanShare.OfLevel(design, data.towerCardLevel));
    }

    /// <summary>Shows the attribute that the new level has raised, counting from its old to its new value.</summary>
    void ShowGain(TowerAttribute grown, AttributeInfo info)
    {
        string Write(float value) => Localization.Format(info.attributeFormatString, value);
        var (was, now) = (Thousandths.ToFloat(grown.value[0]), Thousandths.ToFloat(grown.value[1]));
        var box = Object.AddBox("Gain", (Canvas.Width - GainWidth) / 2, GainTop, GainWidth, 104);
        // Both labels start with the old value; the tween below rewrites only the second one. The
        // arrow's place depends on the width of the first, so its text must be set before.
        var (before, after) = box.AddStat(0, 0, GainWidth, info.attributeIcon, Localization.Get(info.attributeName), Write(was), Write(was));
        var side = ReadingOrder.IsMirrored(after.Object) ? -1 : 1;
        after.Style = Letters.Strong(46) with { Colour = Ink.Gain };
        // Moves the new value away from the old one to make room for the arrow, towards the left
        // in mirrored languages.
        after.Rect.AnchoredPosition += new Vector2(side * GainGap, 0);
        after.Object.Parent!.AddIcon("Arrow", 138 + before.PreferredWidth, 71, 42).PointOn();
        box.SetActive(false);
        Delay.Real(this, GainAfter, () =>
        {
            box.SetActive(true);
            Tween.To(this, 1.2f, 1, CardSeconds, size => box.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
            Tween.To(this, was, now, SwellSeconds, value => after.Text = Write(value)).InRealTime();
        });
    }

    /// <summary>Closes the popup at a press anywhere.</summary>
    void IPointerClick.OnPointerClick(PointerEvent pointer) => OnCloseBtnClick(true);

    void Arrive()
    {
        plate.SetActive(false);
        // Set at once because the tween starts only after 0.2 seconds; until then the tower would
        // stand at full size and then jump back.
        tower.Object.LocalScale = new(Small);
        // The tower is a child of the card, so both scales apply to it: it starts at 0.6 * 0.83,
        // about half its final size.
        Tween.To(this, 0.6f, 1, CardSeconds, size => card.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
        Tween.To(this, Small, 1, SwellSeconds, size => tower.Object.LocalScale = new(size)).Ease(Ease.OutBack).After(SwellAfter).InRealTime();
        // The plate shrinks from 1.4 to 1 and overshoots slightly through OutBack, so it seems to
        // be stamped onto the card.
        Delay.Real(this, PlateAfter, () =>
        {
            plate.SetActive(true);
            Tween.To(this, 1.4f, 1, CardSeconds, size => plate.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
        });
    }
}
