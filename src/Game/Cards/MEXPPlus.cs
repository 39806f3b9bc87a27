using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>What one tower has learned. The account holds it already; the row counts up to it.</summary>
public sealed class MEXPPlus : Component
{
    const float Away = 1200, SlideSeconds = 1, CountSeconds = 2, Overshoot = 0.3f, Above = 24;

    SceneObject bg = null!, levelUp = null!;
    FigureImage figure = null!;
    KitBar masPointSlider = null!, known = null!;
    Label cardMasLevel = null!;
    QualityInfo qualityInfo = null!;
    Vector2 rest;
    long endExp, startExp, currentExp;
    int firstLevel;

    internal void Init(string codeName, long gain)
    {
        var (design, card) = (ConfigManager.towerConfig.GetTowerConfigInfor(codeName)!, UserInfo.Current.FindTower(codeName)!);
        qualityInfo = ConfigManager.towerConfig.GetQuality(design.cardQuality)!;
        (endExp, startExp) = (card.currentTowerMasteryExp, Math.Max(0, card.currentTowerMasteryExp - gain));
        currentExp = startExp;
        firstLevel = qualityInfo.MasteryLevel(currentExp);
        var isComplete = firstLevel == qualityInfo.towerRequireExp.Length - 1;

        bg = Object.AddRow(80, Above, 920, 172);
        rest = bg.Rect!.AnchoredPosition;
        figure = bg.AddFigure("towers/" + codeName, 112, 152, 1.55f);
        bg.AddText(Localization.Get(design.towerName), 238, 14, 380, 64, Letters.Strong(44));
        masPointSlider = bg.AddBar(236, 88, 538, 56);
        // What the tower knew before lies over the rest, so that the gain is the green end.
        known = bg.AddBar(236, 88, 538, 56, colour: Tint.Blue);
        known.Object.Children[0].SetActive(false);
        bg.AddText(Localization.Format("Stat_Adding_Label", isComplete ? 0 : gain), 594, 12, 180, 64, Letters.Strong(46, TextAlign.End) with { Colour = Ink.Gain });
        bg.AddIcon("MasteryExp", 846, 66, 112);
        cardMasLevel = bg.AddPlate("", 800, 98, 92, 60, Tint.Epic);
        // The arrow stands at the right of its picture, in every script, and at the end of the row.
        levelUp = bg.AddPicture("icons/BonusUp", ReadingOrder.IsMirrored(bg) ? 942 : 846, 34, 190).Object;
        levelUp.SetActive(false);
        CheckEXP();
        Place(Away);
    }

    /// <summary>It runs a little too far and comes back, but never off the screen.</summary>
    void Place(float aside) => bg.Rect!.AnchoredPosition = rest + new Vector2(aside < 0 ? aside * Overshoot : aside, 0);

    public void Move() => Tween.To(this, Away, 0, SlideSeconds, Place).Ease(Ease.OutBack).InRealTime().OnDone(() =>
    {
        figure.Play("attack");
        Tween.Share(this, CountSeconds, share =>
        {
            currentExp = startExp + (long)((endExp - startExp) * share);
            CheckEXP();
        }).InRealTime();
    });

    void CheckEXP()
    {
        var level = qualityInfo.MasteryLevel(currentExp);
        cardMasLevel.Text = (level + 1).ToString();
        var need = qualityInfo.towerRequireExp.ElementAtOrDefault(level + 1);
        masPointSlider.ShowCount(currentExp, need);
        masPointSlider.Colour = Tint.Green;
        (known.Text, masPointSlider.Text) = (masPointSlider.Text, "");
        known.Share = level > firstLevel ? 0 : need > 0 ? startExp / (float)need : 1;
        if (level <= firstLevel || levelUp.Active) return;
        levelUp.SetActive(true);
        bg.Paint(Tint.Gold);
    }
}
