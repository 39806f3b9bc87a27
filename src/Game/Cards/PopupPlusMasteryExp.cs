namespace WindingKeep.Cards;

/// <summary>
/// Shows the mastery experience that towers have gained: rows slide in one after another and their bars grow. After a battle it
/// appears small at the upper edge, so that the player can go on at once, and closes by itself.
/// </summary>
public sealed class PopupPlusMasteryExp : Popup<PopupPlusMasteryExp>
{
    const int Seen = 5, MostInPassing = 6;
    const float Top = 396, Step = 212, Apart = 0.2f, ThenWaits = 1, Fade = 1;
    /// <summary>How much of the next row is visible, so that the player sees that there are more.</summary>
    const float RunsOn = 140;

    const float Margin = 32, Gap = 16, PassingTop = 140, SecondsToCount = 3, SecondsToLook = 0.8f;

    KitButton? continueBtn;
    Tarvik.UI.TarvikScrollRect container = null!;
    bool isPassing;

    public static readonly Template Template = Define(static _ => { });

    void Build()
    {
        var ground = this.AddGround(closes: false, forPrizes: true);
        Object.AddLight(800).Opacity = 0.6f;
        Object.AddRibbon(Localization.Get("PopupPlusMasteryExp_Title"), 540, 250, 820, Tint.Gold, 1.4f, 76);
        container = Object.AddScroll(0, Top, Canvas.Width, Seen * Step + RunsOn);
        continueBtn = Object.AddButton(Localization.Get("Btn_Continue"), 330, 1630, 420, 160, Tint.Green, () => OnCloseBtnClick(true));
        continueBtn.Object.Name = "Continue";
        continueBtn.Object.Add<PressedByEnter>();
        ground.GoesOnWith(continueBtn);
    }

    public static PopupPlusMasteryExp Creat(GeneralReward generalReward) => Open(popup => popup.Init(generalReward));

    /// <summary>Opens the small form after a battle. When more than six towers have gained experience, the full form is opened instead.</summary>
    public static PopupPlusMasteryExp CreatInPassing(GeneralReward generalReward)
    {
        if (Gains(generalReward).Count() > MostInPassing) return Creat(generalReward);
        var popup = Open();
        popup.Pass(generalReward);
        return popup;
    }

    /// <summary>True when the reward contains mastery experience of a tower that the player has.</summary>
    public static bool HasAny(RewardChung reward) => Gains(reward).Any();

    static IEnumerable<(string Tower, long Gain)> Gains(RewardChung reward) =>
        from entry in reward
        where entry.Value > 0 && entry.Key.StartsWith(RewardChung.MasteryPrefix, StringComparison.Ordinal)
            && UserInfo.Current.FindTower(entry.Key[RewardChung.MasteryPrefix.Length..]) is not null
        select (entry.Key[RewardChung.MasteryPrefix.Length..], entry.Value);

    void Init(GeneralReward reward)
    {
        Build();
        var rows = 0;
        foreach (var (tower, gain) in Gains(reward))
        {
            var row = container.content!.Object.AddBox(tower, 0, rows * Step, Canvas.Width, Step).Add<MEXPPlus>();
            row.Init(tower, gain);
            Delay.Real(row, rows++ * Apart, row.Move);
        }
        container.content!.Place(0, 0, Canvas.Width, rows * Step);
        container.Enabled = rows > Seen;
        continueBtn!.Object.SetActive(false);
        Delay.Real(this, rows * Apart + ThenWaits, ShowContinue);
    }

    void ShowContinue()
    {
        continueBtn!.Object.SetActive(true);
        Tween.To(this, 0, 1, Fade, share => (continueBtn.Ground.Opacity, continueBtn.Label!.Opacity) = (share, share)).InRealTime();
    }

    /// <summary>Shows small rows, two beside each other. A press on any of them closes the popup.</summary>
    void Pass(GeneralReward reward)
    {
        (isPassing, addToBackStack) = (true, false);
        var gains = Gains(reward).ToList();
        var rows = Object.AddFilled("Rows");
        rows.Add<ReadingOrder>();
        for (var i = 0; i < gains.Count; i++)
        {
            var isLone = i == gains.Count - 1 && i % 2 == 0;
            var left = isLone ? (Canvas.Width - MEXPPlus.SmallWidth) / 2 : Margin + i % 2 * (MEXPPlus.SmallWidth + Gap);
            var place = rows.AddBox(gains[i].Tower, left, PassingTop + i / 2 * (MEXPPlus.SmallHeight + Gap), MEXPPlus.SmallWidth, MEXPPlus.SmallHeight);
            var row = place.Add<MEXPPlus>();
            row.Init(gains[i].Tower, gains[i].Gain, isSmall: true);
            place.Add<Button>().Clicked = () => OnCloseBtnClick(true);
            Delay.Real(row, i * Apart, row.Move);
        }
        Object.Add<PopupMotion>();
        Delay.Real(this, gains.Count * Apart + SecondsToCount + SecondsToLook, () => OnCloseBtnClick(false));
    }

    bool IsAlone => _guiManager.CurrentScreen == GUIManager.Main && PopupManager.instance!.activePopups.All(other => other == this || other is PopupMessage);

    /// <summary>Closes the small form as soon as the player opens something else.</summary>
    protected override void OnUpdate()
    {
        if (isPassing && !IsAlone) OnCloseBtnClick(false);
    }

    /// <summary>Closes the popup. The next popup in the queue opens, unless the player has already opened something else.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        if (!isPassing || IsAlone) PopupManager.instance?.ClosePopupInQueue(FeatureType.PlusMastery);
        base.OnCloseBtnClick(playSound);
    }
}
