namespace WindingKeep.Battle;

/// <summary>
/// Everything around the board of a battle: silver, the next wave, speed and pause above; the hand and its buttons below. It
/// reads what it shows from the battle. The layout is in <c>.Layout.cs</c>, what happens in the battle arrives in <c>.Hud.cs</c>.
/// </summary>
public sealed partial class ScreenBattle : ScreenBase, IBattleHud, IPausedByBackKey
{
    const float RedFlash = 0.5f, FlashIn = 0.2f, FlashOut = 0.25f, CurseSeconds = 0.9f, SecondsToLook = 3, SecondsToLetGo = 0.6f, SecondsToRead = 4;
    /// <summary>The summon sound again, a fifth higher (in semitones) and softer, when the new tower could merge.</summary>
    const float PairTune = 7, PairVolume = 0.7f;

    static readonly string[] waveIcons = ["Battle", "BossChallenge", "DropItem", "Event", "BossBonus"];

    static readonly string[] hardLevels = [Tint.Blue, Tint.Purple, Tint.Yellow];

    Label silver = null!, stageTitle = null!, stageCount = null!;
    BattleAdvice advice = null!;
    KitButton bosses = null!, hardRules = null!, speed = null!, pause = null!, summon = null!, clear = null!, shop = null!, start = null!;
    ButtonAlert newcomer = null!;
    PrizeCounter prize = null!;
    SceneObject stage = null!, hand = null!, buttons = null!, speedLock = null!, unguarded = null!;
    Image waveIcon = null!;
    Shade redBg = null!;
    FigureImage curse = null!;
    BattleDrag drag = null!;
    TimeController clock = null!;
    ButtonInteractController summonButton = null!, startWave = null!;
    BattlefieldVisual? view;
    ModePanel? panel;

    int shownSilver, shownPrice, shownCharges, shownFlashes, shownHand, shownBots;
    double startFrom, askFrom;
    string shownStage = "";
    NextWaveIcon? shownWave;

    static BattleController Battle => BattleController.Instance!;
    static BattleModeController Mode => Battle.Mode!;

    public override void OnActive()
    {
        Battle.Hud = this;
        if (view == null) view = World.Create<BattlefieldVisual>();
        (shownSilver, shownPrice, shownCharges, shownHand, shownBots) = (-1, -1, -1, -1, -1);
        (shownStage, shownWave, shownFlashes) = ("", null, Battle.bloodController.Flashes);
        advice.Begin();
        unguarded.SetActive(false);
        redBg.Opacity = 0;
        ShowWhatIsNeeded();
        ShowHardLevel();
        Show();
        Delay.Real(this, SecondsToLook, () => PondHint.ShowOnce(Object));
    }

    public override void OnDeactive()
    {
        if (view != null) view.Object.Destroy();
        view = null;
        if (PopupManager.instance is { } popups) popups.KeepsMiddleFree = false;
    }

    /// <summary>
    /// Shows only what the mode needs. There is no wave number for a single wave and no silver for rocks, and a shop
    /// button takes room from the start button.
    /// </summary>
    void ShowWhatIsNeeded()
    {
        speed.Object.SetActive(Mode.HasTimeButtons);
        speed.Colour = TimeController.HasChoice ? Tint.Blue : Tint.Grey;
        speedLock.SetActive(!TimeController.HasChoice);
        pause.Object.SetActive(Mode.HasTimeButtons);
        stage.SetActive(Mode.OwnWave is null && !Mode.HasOpponent);
        silver.Object.Parent!.SetActive(!Mode.CanMoveRocks);
        prize.Begin(Mode.Prize);
        summon.Object.SetActive(!Mode.CanMoveRocks);
        clear.Object.SetActive(Mode.CanMoveRocks);
        shop.Object.SetActive(Mode.HasShop);
        var taken = Mode.HasShop ? ShopRoom : 0;
        start.MoveTo(ButtonLeft + taken, StartTop, ButtonWidth - taken);
        // Above a shorter button the warning stays where it always is. Centred on the button, it would leave the screen.
        unguarded.Rect!.AnchoredPosition = new Vector2(-taken / 2, UnguardedTop);
        drag.UseRocks(Mode.CanMoveRocks);
        ShowDuel();
    }

    /// <summary>
    /// Arranges the screen for a duel or for another mode. In a duel the opponent's board needs the room at the top,
    /// so the silver is at the edge of the hand.
    /// </summary>
    void ShowDuel()
    {
        PopupManager.instance!.KeepsMiddleFree = Mode.HasOpponent;
        silver.Object.Parent!.PutAt(24, Mode.HasOpponent ? 1456 : 44, SilverWidth, 68);
        bosses.Object.PutAt(Mode.HasOpponent ? 32 : BossesLeft, 30, 96, 104);
        if (panel is not null) panel.Object.SetActive(Mode is IBringsPanel);
        if (Mode is not IBringsPanel mode) return;
        if (panel is null)
        {
            panel = mode.AddPanel(Object, hand, buttons);
            panel.Object.SiblingIndex = hand.Parent!.SiblingIndex + 1;
            silver.Object.Parent!.SiblingIndex = panel.Object.SiblingIndex;
            panel.Object.SetActive(true);
        }
        panel.Begin();
    }

    /// <summary>Shows the button for the rules of a hard level, in the colour of the level.</summary>
    void ShowHardLevel()
    {
        var level = UserInfo.Current.currentHardMode;
        hardRules.Object.SetActive(Mode.HasBossRules);
        if (level > 0) hardRules.Colour = hardLevels[Math.Min(level, hardLevels.Length) - 1];
    }

    protected override void OnUpdate() => Show();

    /// <summary>Updates what has changed since the last frame.</summary>
    void Show()
    {
        var gold = Battle._goldController;
        if (shownSilver != gold.currentGold) UpdateGold(gold.currentGold);
        prize.Show(Mode.Prize);
        var charges = Battle._listItem.GetRemainSepcialSummon();
        if (shownPrice != gold.currentNeedToSummon || shownCharges != charges) ChangeGoldSummonText(gold.currentNeedToSummon, charges);
        if (!ReferenceEquals(shownStage, Mode.StageLabel)) ShowStage(Mode.StageLabel);
        if (shownWave != Mode.NextWave) ShowIconNextWave(Mode.NextWave);
        if (shownFlashes != Battle.bloodController.Flashes) Flash(Battle.bloodController.Flashes);
        if (shownHand != Battle._listInventory.Slots.Version && !drag.IsDragging)
        {
            shownHand = Battle._listInventory.Slots.Version;
            drag.ShowHand();
            ExplainItems();
        }
        var isTime = Battle.CheckCanSummonTime();
        summonButton.interactable = isTime && gold.CheckCanSummon();
        // A player who is still tapping when a wave ends doesn't want to begin the next one.
        if (Battle.IsInWaveBattle) startFrom = World.Time.RealTime + SecondsToLetGo;
        // The loot panel closes by itself, so a tap right after that was perhaps meant for it.
        if (PopupDropItemPVP.Instance is not null) askFrom = World.Time.RealTime + SecondsToLetGo;
        startWave.interactable = Mode.CanPressStart && World.Time.RealTime >= startFrom;
        clear.Interactable = Mode.CanClearRocks;
        shop.Interactable = isTime;
        speed.Text = clock.Label;
        bosses.Object.SetActive(Mode.listShowYBotsInWave.Count > 0);
        if (shownBots != Mode.ShownBotsVersion) ShowNewcomer();
        advice.Recommend(Mode.Advice);
        advice.EndRemarkInTime();
        if (!drag.IsDragging) WatchBoard();
        // A player who is building has read the enemy's name.
        else if (advice.NamesThief) advice.ForgetThief();
    }

    /// <summary>
    /// Warns of the board's greatest flaw, because the last tower may have turned the path to the other side of the board. In a
    /// duel only the button changes colour here, because the panel with the clock names the flaw.
    /// </summary>
    void WatchBoard()
    {
        var flaw = Mode.CanPressStart ? BuildFlaw.Of(Battle.GetBattlefieldCtl()!) : default;
        // For players who don't read. A green button would say that all is well.
        start.Colour = flaw.IsOpen || flaw.IsNearlyOpen ? Tint.Red : Tint.Green;
        if (Mode.HasOpponent) flaw = default;
        unguarded.SetActive(flaw.IsOpen);
        advice.Warn(flaw);
    }

    /// <summary>Shows a hint with the first item that a player gets.</summary>
    static void ExplainItems()
    {
        if (!TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.ItemTutorial) || !Battle._listInventory.Slots.All.Any(static slot => slot.Item is not null)) return;
        PopupSmartHint.Creat(HintType.PutItem, null);
        GameClient.Instance!.RequestDoneStepTutorialStage(TutorialStage.ItemTutorial, 1);
    }

    /// <summary>Marks the button for special enemies when the next wave brings one that is new to the player.</summary>
    void ShowNewcomer()
    {
        shownBots = Mode.ShownBotsVersion;
        newcomer.ShowAlert(Mode.IntroducesEnemies && Mode.listShowYBotsInWave.Exists(bot => !World.Settings.Has(PlayePrefKey.Of(bot.codeName!, UserInfo.Current))));
    }

    static string Plain(long number) => number.ToString();

    void UpdateGold(int amount)
    {
        if (shownSilver >= 0) silver.CountTo(shownSilver, amount, Plain, 0.3f);
        else silver.Text = Plain(amount);
        shownSilver = amount;
    }

    void ChangeGoldSummonText(int price, int charges)
    {
        (shownPrice, shownCharges) = (price, charges);
        summon.SubLabel!.Text = Prices.Write("Silver", Plain(price)) + (charges > 0 ? "  " + Prices.Write("item_summon", Plain(charges)) : "");
        summon.Colour = charges > 0 ? Tint.Purple : Tint.Yellow;
    }

    void ShowStage(string label)
    {
        shownStage = label;
        var lines = label.Split('\n');
        (stageTitle.Text, stageCount.Text) = (lines[0], lines.Length > 1 ? lines[1] : "");
    }

    void ShowIconNextWave(NextWaveIcon icon)
    {
        shownWave = icon;
        waveIcon.SetPicture("icons/" + waveIcons[(int)icon]);
        advice.Promise(Mode.HasOpponent ? NextWaveIcon.Enemies : icon);
    }

    void Flash(int flashes)
    {
        shownFlashes = flashes;
        QuarnTools.PlaySound("castle_hit");
        redBg.Opacity = 0;
        redBg.FadeTo(RedFlash, FlashIn).OnDone(() => redBg.FadeTo(0, FlashOut));
    }

    /// <summary>Explains the sign on the ribbon.</summary>
    void SayWhatComes()
    {
        if (Mode.NextWave is NextWaveIcon.Boss or NextWaveIcon.Enemies && Mode.listShowYBotsInWave.Count > 0) ShowBossInWave();
        else if (Mode.NextWave != NextWaveIcon.Enemies)
            PopupMessage.Create(MessagePopupType.FAST_TEXT,
                Localization.Get(Mode.NextWave switch { NextWaveIcon.Drop => "DropItem", NextWaveIcon.Event => "PopupRandomEvent_Title", _ => "StrongWave" }));
    }

    void SayWhyNoSummon()
    {
        var why = Battle._goldController.WhyNotSummon();
        if (why is not (BattleRefusal.None or BattleRefusal.NotNow)) advice.Say(Localization.Get(why.ToString()));
        else if (Battle.IsInWaveBattle) advice.Say(Localization.Get("MoveInWave"));
    }

    /// <summary>
    /// Begins the wave, or says what is missing. Ignores a press right after a refused summon: the thumb was still
    /// tapping, and has slipped down to this button.
    /// </summary>
    void ControlStartWave()
    {
        if (advice.HasSpokenWithin(SecondsToLetGo)) return;
        if (Mode.NeedsTowers && Battle.GetMainListTowerController()!._lisTowerController.Count == 0)
        {
            PopupMessage.Refuse("AtLeastOneTower");
            if (!drag.ShowHowToBuild()) BattleAdvice.Nudge(summon.Face);
        }
        else if (Mode.CanPressStart && !PopupSmartHint.ShowCurse()) BeginWave();
    }

    void BeginWave()
    {
        advice.Clear();
        Mode.PressStart();
    }

    /// <summary>Opens the pause and returns true, if that is possible. In a duel, asks whether to leave.</summary>
    public bool TryPause()
    {
        if (Mode.HasOpponent) panel?.AskToLeave();
        if (!Mode.CanPauseNow) return false;
        PopupPause.Create();
        return true;
    }
}
