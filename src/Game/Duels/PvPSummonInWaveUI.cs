namespace WindingKeep.Duels;

/// <summary>
/// What a duel adds to the battle screen. It follows the phases: while the player builds, a clock runs along the edge of the
/// hand; in the waves the hand makes room for the bosses that can be sent; in between a card tells the player what he is waiting
/// for.
/// </summary>
public sealed partial class PvPSummonInWaveUI : ModePanel
{
    const int PollsUntilWarning = 3, LastSeconds = 5;
    const float PollSeconds = 0.25f, ChangeSeconds = 0.25f, Pale = 0.5f, PunchSeconds = 0.4f, QuitSeconds = 2;

    PVPInfor pvpInfor = null!;
    DuelRoad road = null!;
    SceneObject hand = null!, buttons = null!, grpSummonBoss = null!, grpReadyStartWave = null!, grpWaitEnemyLoading = null!,
        connectionProbIndicator = null!, flights = null!, hints = null!;
    OpacityGroup handOpacity = null!;
    KitBar sliderTimeChooseTower = null!;
    SceneObject plate = null!;
    Image plateFrame = null!;
    Label lbTime = null!, placeTowers = null!;
    readonly List<PvPSummonBossButton> bossBtns = [];

    float tickUpdate;
    int lastSec = -1, shownWave, pollsFree;
    PVPSTATE shown, explained;

    static BattleController Battle => BattleController.Instance!;
    static PvpController? Duel => Battle.Mode as PvpController;

    /// <summary>Prepares the panel for a new duel.</summary>
    public override void Begin()
    {
        if (Duel is not { Record: PvPBattleUInfor battle } duel) return;
        duel.BossArrived -= SpawnEnemyVisualSummonBoss;
        duel.BossArrived += SpawnEnemyVisualSummonBoss;
        SetInfoPlayers(battle);
        road.SetBossInfoInSlider(battle.bosses);
        grpSummonBoss.SetActive(true);
        AddBosses(battle.bosses ?? []);
        (shownWave, lastSec, shown, explained, tickUpdate) = (0, -1, PVPSTATE.NONE, PVPSTATE.NONE, 0);
        Show(PVPSTATE.READYCHOOSETOWER);
        UpdateUI();
    }

    /// <summary>Puts back everything that the duel has moved, because the screen serves all battles.</summary>
    protected override void OnDisable()
    {
        if (BattleController.Instance?.FindMode(BattleMode.PvP) is PvpController duel) duel.BossArrived -= SpawnEnemyVisualSummonBoss;
        flights.DestroyChildren();
        hints.DestroyChildren();
        Show(PVPSTATE.CHOOSETOWER);
        Tween.StopAll(hand);
        hand.Rect!.AnchoredPosition = default;
    }

    public void SetInfoPlayers(PvPBattleUInfor battleUinfo) => pvpInfor.SetInfoPlayers(battleUinfo);

    protected override void OnUpdate()
    {
        tickUpdate -= World.Time.RealDelta;
        if (tickUpdate > 0) return;
        tickUpdate = PollSeconds;
        UpdateUI();
    }

    void UpdateUI()
    {
        if (Duel is not { } duel) return;
        connectionProbIndicator.SetActive(BattlePvpClient.Instance is { ConnectionReady: false });
        if (duel.gameState != shown) Show(duel.gameState);
        // A gift covers the place where the squire speaks.
        if (duel.gameState != explained && PopupVisualBlessing.Instance is null) Explain(duel);
        if (sliderTimeChooseTower.Object.Active) UpdateTimeSlider(duel);
        if (placeTowers.Object.Active) WatchWay();
        if (shownWave != Battle._waveController.stageNum) road.UpdateWaveSlider(shownWave = Battle._waveController.stageNum);
    }

    /// <summary>Shows what belongs to a phase. A phase that isn't named here changes nothing.</summary>
    void Show(PVPSTATE phase)
    {
        shown = phase;
        if (phase is not (PVPSTATE.CHOOSETOWER or PVPSTATE.INWAVE or PVPSTATE.READYCHOOSETOWER or PVPSTATE.READYSTARTWAVE)) return;
        var (builds, isReady, isInWave) = (phase == PVPSTATE.CHOOSETOWER, phase == PVPSTATE.READYSTARTWAVE, phase == PVPSTATE.INWAVE);
        buttons.SetActive(builds);
        handOpacity.Opacity = builds || isInWave ? 1 : Pale;
        grpReadyStartWave.SetActive(isReady);
        grpWaitEnemyLoading.SetActive(phase == PVPSTATE.READYCHOOSETOWER);
        sliderTimeChooseTower.Object.SetActive(builds || isReady);
        plate.SetActive(builds || isReady);
        placeTowers.Object.SetActive(builds);
        if (isInWave != grpSummonBoss.Active) ChangePlaces(isInWave);
    }

    void Explain(PvpController duel)
    {
        explained = duel.gameState;
        if (duel.gameState == PVPSTATE.CHOOSETOWER) DuelHint.ShowOnce(hints, DuelHint.Build, Localization.Format(DuelHint.Build, (int)duel.GetTimeChooseTower()));
        if (duel.gameState == PVPSTATE.INWAVE) DuelHint.ShowOnce(hints, DuelHint.SendBoss, Localization.Get(DuelHint.SendBoss));
        if (duel is { gameState: PVPSTATE.READYENDGAME, enemyState: PVPSTATE.INWAVE }) PopupMessage.Say("Battle_WaitOpponent");
    }

    /// <summary>Slides the bosses in and the hand out, or the other way round.</summary>
    void ChangePlaces(bool showsBosses)
    {
        grpSummonBoss.SetActive(showsBosses);
        Tween.StopAll(hand.Rect!);
        hand.Rect!.SlideTo(new Vector2(showsBosses ? -Canvas.Width : 0, 0), ChangeSeconds).Ease(Ease.OutQuad);
        if (!showsBosses) return;
        grpSummonBoss.Rect!.AnchoredPosition = new Vector2(Canvas.Width, 0);
        grpSummonBoss.Rect.SlideTo(default, ChangeSeconds).Ease(Ease.OutQuad);
    }

    void UpdateTimeSlider(PvpController duel)
    {
        var (total, left) = (duel.GetTimeChooseTower(), MathF.Max(0, duel.timeChooseTower));
        sliderTimeChooseTower.Share = left / total;
        var seconds = (int)MathF.Ceiling(left);
        if (seconds == lastSec) return;
        lastSec = seconds;
        lbTime.Text = seconds.ToString();
        var isLate = seconds <= MathF.Ceiling(total / 3);
        sliderTimeChooseTower.Colour = isLate ? Tint.Red : Tint.Blue;
        plateFrame.Colour = isLate ? Tint.Red : Tint.Rare;
        if (seconds == (int)MathF.Ceiling(total / 3) && Battle.GetMainListTowerController()!._lisTowerController.Count == 0)
            PopupMessage.Refuse("AtLeastOneTower");
        if (seconds is > 0 and <= LastSeconds) QuarnTools.PlaySound("clock_tick");
        if (isLate) Tween.PunchScale(plate, new Vector3(0.25f), PunchSeconds, 4).InRealTime();
    }

    /// <summary>
    /// Warns when the last tower has turned the enemies' way to where no tower reaches. The player wouldn't notice that while a
    /// clock runs.
    /// </summary>
    void WatchWay()
    {
        var isFree = Battle.GetBattlefieldCtl()!.WayWatch.IsFree;
        pollsFree = isFree ? pollsFree + 1 : 0;
        if (pollsFree == PollsUntilWarning) PopupMessage.Say("WayOutOfReach");
        placeTowers.Text = Localization.Get(isFree ? "OutOfReach" : "Battle_PlaceTowers");
        placeTowers.Style = placeTowers.Style with { Colour = isFree ? Ink.Missing : Ink.White };
    }

    void Launch(string boss, SceneObject from)
    {
        if (Duel?.pvpTeam2Field is { } board && board.GetGatePos(BLOCKTYPE.GATE1, out var gate))
            VisualSummonBotPvP.StartNewSummon(flights, boss, new Vector2(from.Position.X, from.Position.Y), board.GetWorldPosFromGridPos(gate));
    }

    void SpawnEnemyVisualSummonBoss(BotController boss)
    {
        VisualSummonBotPvP.StartNewSummonFromBattlefield(flights, boss.codeName, boss.Object);
        DuelHint.ShowOnce(hints, DuelHint.BossCame, Localization.Get(DuelHint.BossCame), World.Camera.WorldToCanvasPosition(boss.Position).X);
    }

    public override void AskToLeave() => OnBtnPauseBattle();

    /// <summary>Asks whether the player really wants to leave, and says what it costs.</summary>
    public static void OnBtnPauseBattle()
    {
        if (Duel is { IsOver: false, gameState: not PVPSTATE.DISCONNECTED }) PopupConfirm.Create(Localization.Get("MessageQuitPvP"), Quit, hasNoBtn: true)?.PreferNo();
    }

    /// <summary>Gives up the duel. The result is fetched a little later, because the server needs a moment to decide.</summary>
    static void Quit()
    {
        if (Duel is not { IsOver: false } duel) return;
        BattlePvpClient.Instance?.RequestQuitBattle();
        duel.SetGameState(PVPSTATE.DISCONNECTED, "");
        if (GameClient.Instance is { } client) Delay.Real(client, QuitSeconds, client, ShowResult);
    }

    /// <summary>Leaves the battle first, so that the player is out of it even when no answer comes.</summary>
    static void ShowResult(GameClient client)
    {
        if (PopupPVPResult.Instance is not null) return;
        BattlePvpClient.BackToMainMenuFromPvpBattle();
        client.RequestGetLastPVPBattle();
    }
}
