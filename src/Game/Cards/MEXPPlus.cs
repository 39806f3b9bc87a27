/*
 * Shows a tower's mastery gain as a row that slides in and then counts up. Init must run first: it
 * works out the experience before and after the gain, builds the large or small row and leaves it
 * aside. Move then brings it in, plays the figure's attack and raises currentExp, with CheckEXP
 * redrawing bars and level at each step. The account is only read.
 */
namespace WindingKeep.Cards;

/// <summary>A row with the mastery experience that a tower has gained. The account already holds the new amount; the bar counts up to it.</summary>
public sealed class MEXPPlus : Component
{
    internal const float SmallWidth = 500, SmallHeight = 128;
    const float Away = 1200, SlideSeconds = 1, CountSeconds = 2, Overshoot = 0.3f, Above = 24;

    SceneObject bg = null!, levelUp = null!;
    FigureImage figure = null!;
    KitBar masPointSlider = null!, known = null!;
    Label cardMasLevel = null!;
    QualityInfo qualityInfo = null!;
    Vector2 rest;
    long endExp, startExp, currentExp;
    /// <summary>
    /// The level before the gain, against which CheckEXP notices a level-up.
    /// </summary>
    int firstLevel;

    /// <summary>Fills the row. A small one is half as wide, so that two fit beside each other.</summary>
    internal void Init(string codeName, long gain, bool isSmall = false)
    {
        var (design, card) = (ConfigManager.towerConfig.GetTowerConfigInfor(codeName)!, UserInfo.Current.FindTower(codeName)!);
        qualityInfo = ConfigManager.towerConfig.GetQuality(design.cardQuality)!;
        (endExp, startExp) = (card.currentTowerMasteryExp, Math.Max(0, card.currentTowerMasteryExp - gain));
        // Counting begins at the earlier amount. With 500 in the account and a gain of 120 it runs
        // from 380 to 500; a gain larger than the account's amount begins at 0.
        currentExp = startExp;
        firstLevel = qualityInfo.MasteryLevel(currentExp);
        // A tower that was already a master before the gain shows a plus of 0.
        var (name, plus) = (Localization.Get(design.towerName), Localization.Format("Stat_Adding_Label", qualityInfo.IsMaster(currentExp) ? 0 : gain));

        if (isSmall) BuildSmall("towers/" + codeName, name, plus);
        else Build("towers/" + codeName, name, plus);
        // Must be read before Place moves the row, since Place adds its shift to this position.
        rest = bg.Rect!.AnchoredPosition;
        known.Object.Children[0].SetActive(false);
        levelUp.SetActive(false);
        CheckEXP();
        Place(Away);
    }

    void Build(string tower, string name, string plus)
    {
        bg = Object.AddRow(80, Above, 920, 172);
        figure = bg.AddFigure(tower, 112, 152, 1.55f);
        bg.AddText(name, 238, 14, 380, 64, Letters.Strong(44));
        masPointSlider = bg.AddBar(236, 88, 538, 56);
        // The blue bar with the earlier experience covers the green one, so that only the gain shows green.
        known = bg.AddBar(236, 88, 538, 56, colour: Tint.Blue);
        bg.AddText(plus, 594, 12, 180, 64, Letters.Strong(46, TextAlign.End) with { Colour = Ink.Gain });
        bg.AddIcon("MasteryExp", 846, 66, 112);
        cardMasLevel = bg.AddPlate("", 800, 98, 92, 60, Tint.Epic);
        levelUp = bg.AddUpArrow(894, 78, 190).Object;
    }

    void BuildSmall(string tower, string name, string plus)
    {
        bg = Object.AddRow(0, 0, SmallWidth, SmallHeight, corners: 0.8f);
        figure = bg.AddFigure(tower, 62, 110, 0.96f);
        bg.AddText(name, 132, 6, 274, 54, Letters.Strong(34));
        masPointSlider = bg.AddBar(126, 64, 196, 46);
        known = bg.AddBar(126, 64, 196, 46, colour: Tint.Blue);
        bg.AddText(plus, 326, 60, 80, 54, Letters.Strong(34, TextAlign.End) with { Colour = Ink.Gain });
        bg.AddIcon("MasteryExp", 450, 46, 72);
        cardMasLevel = bg.AddPlate("", 418, 70, 64, 44, Tint.Epic);
        levelUp = bg.AddUpArrow(481, 52, 120).Object;
    }

    /// <summary>Moves the row aside. The animation's overshoot is reduced, so that the row stays on the screen.</summary>
    void Place(float aside) => bg.Rect!.AnchoredPosition = rest + new Vector2(aside < 0 ? aside * Overshoot : aside, 0);

    /// <summary>
    /// The easing runs past 0 into negative values, of which Place uses only 0.3: -100 becomes -30.
    /// </summary>
    public void Move() => Tween.To(this, Away, 0, SlideSeconds, Place).Ease(Ease.OutBack).InRealTime().OnDone(() =>
    {
        figure.Play("attack");
        Tween.Share(this, CountSeconds, share =>
        {
            // Halfway from 380 to 500 this gives 440. Fractions are cut off.
            currentExp = startExp + (long)((endExp - startExp) * share);
            CheckEXP();
        }).InRealTime();
    });

    void CheckEXP()
    {
        var level = qualityInfo.MasteryLevel(currentExp);
        cardMasLevel.Text = (level + 1).ToString();
        // The requirement of the next level, or 0 when the list has no further entry.
        var need = qualityInfo.towerRequireExp.ElementAtOrDefault(level + 1);
        masPointSlider.ShowCount(currentExp, need);
        masPointSlider.Colour = Tint.Green;
        (known.Text, masPointSlider.Text) = (masPointSlider.Text, "");
        // The blue part stays at the starting amount: 380 of 1000 gives 0.38. After a level-up it
        // drops to 0, since all progress in the new level is gained; without a next level it is
        // full.
        known.Share = level > firstLevel ? 0 : need > 0 ? startExp / (float)need : 1;
        // Runs at each step of the count, but the arrow and the gold paint are set only once.
        if (level <= firstLevel || levelUp.Active) return;
        levelUp.SetActive(true);
        bg.Paint(Tint.Gold);
    }
}
