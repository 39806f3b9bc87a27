namespace WindingKeep.Menu;

/// <summary>Towers have learned something: one row slides in after the other, and its bar grows.</summary>
public sealed class PopupPlusMasteryExp : Popup<PopupPlusMasteryExp>
{
    const int Seen = 5;
    const float Top = 396, Step = 212, Apart = 0.2f, ThenWaits = 1, Fade = 1;
    /// <summary>So much of the next row is seen that it is plain that there are more.</summary>
    const float RunsOn = 140;

    KitButton continueBtn = null!;
    Tarvik.UI.TarvikScrollRect container = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        this.AddGround(closes: false, forPrizes: true);
        Object.AddLight(800).Opacity = 0.6f;
        Object.AddRibbon(Localization.Get("PopupPlusMasteryExp_Title"), 540, 250, 820, Tint.Gold, 1.4f, 76);
        container = Object.AddScroll(0, Top, Canvas.Width, Seen * Step + RunsOn);
        continueBtn = Object.AddButton(Localization.Get("Btn_Continue"), 330, 1630, 420, 160, Tint.Green, () => OnCloseBtnClick(true));
        continueBtn.Object.Name = "Continue";
    }

    public static PopupPlusMasteryExp Creat(GeneralReward generalReward)
    {
        var popup = Open();
        popup.Init(generalReward);
        return popup;
    }

    /// <summary>Whether a bag holds anything for this popup.</summary>
    public static bool HasAny(RewardChung reward) => Gains(reward).Any();

    static IEnumerable<(string Tower, long Gain)> Gains(RewardChung reward) =>
        from entry in reward
        where entry.Value > 0 && entry.Key.StartsWith(RewardChung.MasteryPrefix, StringComparison.Ordinal) && UserInfo.Current.FindTower(entry.Key[RewardChung.MasteryPrefix.Length..]) is not null
        select (entry.Key[RewardChung.MasteryPrefix.Length..], entry.Value);

    void Init(GeneralReward reward)
    {
        var rows = 0;
        foreach (var (tower, gain) in Gains(reward))
        {
            var row = container.content!.Object.AddBox(tower, 0, rows * Step, Canvas.Width, Step).Add<MEXPPlus>();
            row.Init(tower, gain);
            Delay.Real(row, rows++ * Apart, row.Move);
        }
        container.content!.Place(0, 0, Canvas.Width, rows * Step);
        container.Enabled = rows > Seen;
        continueBtn.Object.SetActive(false);
        Delay.Real(this, rows * Apart + ThenWaits, ShowContinue);
    }

    void ShowContinue()
    {
        continueBtn.Object.SetActive(true);
        Tween.To(this, 0, 1, Fade, share => (continueBtn.Ground.Opacity, continueBtn.Label!.Opacity) = (share, share)).InRealTime();
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        PopupManager.instance?.ClosePopupInQueue(FeatureType.PlusMastery);
        base.OnCloseBtnClick(playSound);
    }
}
