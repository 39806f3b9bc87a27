namespace WindingKeep.Battle;

/// <summary>
/// Runs the battles of the chapters, from their record to victory or defeat. How a battle is set up is in
/// <c>.SetUp.cs</c>, how it ends in <c>.End.cs</c>.
/// </summary>
public partial class GameController : BattleModeController
{
    const float RewardDelay = 0.8f;

    public BattleUInfo? _battleUInfo { get; private set; }
    /// <summary>Revives left in this battle.</summary>
    public int soLanHoiSinh { get; private set; }
    public GAMESTATE gameState { get; private set; } = GAMESTATE.OUTBATTLE;

    Delay.Handle nextState;

    protected static BattleController Battle => BattleController.Instance!;
    protected static WaveController Waves => Battle._waveController;
    static ListTowerController Towers => Battle.GetMainListTowerController()!;

    public override BattleUInfo? Record => BattleUserInfor.Instance?.battleUInfo;
    public override SaveWaveInfor? SavedWave => BattleUserInfor.Instance?.saveWave;
    public override float HpRatio =>
        !BattleController.IsTest ? ConfigManager.GetChapterHpRatio(_battleUInfo?.chapter ?? 0)
        : _battleUInfo?.allWaveInfor is { hpRatio: > 0 and var designed } ? designed : 1;
    public override bool HasTalents => true;
    public override bool HasBossRules => Kind == BattleMode.Hard;
    public override bool HasHints => true;
    public override bool ReportsWaves => true;
    public override int RemainingRevives => isReviveOffered ? soLanHoiSinh + 1 : soLanHoiSinh;
    public override bool IsOver => gameState is GAMESTATE.ENDGAME or GAMESTATE.OUTBATTLE;

    public override bool CheckCanSummonTime() => gameState == GAMESTATE.CHOOSETOWER;
    public override bool CheckLoadTime() => gameState == GAMESTATE.LOADDATATOBATTLE;
    /// <summary>
    /// Saves the board, so that the wave can be played again if the game ends during it. A curse takes effect first,
    /// so that a quick player doesn't avoid it.
    /// </summary>
    public override void PressStart()
    {
        Battle._hardModeController.ActiveCurseAfterBoss();
        SaveWave();
        base.PressStart();
    }

    public override void EnterWave() => SetGameState(GAMESTATE.INWAVE);
    public override bool CanPauseNow => gameState is GAMESTATE.INWAVE or GAMESTATE.PREPARENEXTWAVE or GAMESTATE.CHOOSETOWER;

    protected override void OnStep() => ControlGameState();

    /// <summary>Advances the battle. Each check sees the state that the one before has set, so several changes can happen in one step.</summary>
    public virtual void ControlGameState()
    {
        if (gameState is GAMESTATE.OUTBATTLE or GAMESTATE.WAIT or GAMESTATE.CHOOSETOWER) return;
        if (gameState == GAMESTATE.LOADDATATOBATTLE) GetDataToBattle();
        if (gameState == GAMESTATE.LOADING && IsScreenReady) SetGameState(GAMESTATE.START);
        if (gameState == GAMESTATE.START) SetUpStartGame(false);
        if (gameState == GAMESTATE.INWAVE) WatchWave();
        if (gameState == GAMESTATE.BEFORENDWAVE) PayTowers();
        if (gameState == GAMESTATE.ENDWAVE) EndWave();
        if (gameState == GAMESTATE.PREPARENEXTWAVE && Battle.battleEvent.canSwitchToNextWave) HandleWhenNextWave();
        if (gameState == GAMESTATE.ENDGAME) EndGame();
    }

    void WatchWave()
    {
        if (CheckEndGame()) SetGameState(GAMESTATE.ENDGAME);
        if (!Waves.CheckDone()) return;
        if (!CheckEndGame() && Waves.FindWaveInfor(Waves.stageNum) is { } wave) PayWave(wave.gold);
        SetGameState(GAMESTATE.BEFORENDWAVE);
    }

    protected static void PayWave(int silver)
    {
        var before = Battle._goldController.currentGold;
        Battle._goldController.PlusGold(silver, true);
        Battle.Hud.OnWaveCleared(Battle._goldController.currentGold - before);
    }

    void PayTowers()
    {
        if (Towers.GetRewardGold() != 0) DelaySwitchState(RewardDelay, GAMESTATE.ENDWAVE);
        else SetGameState(GAMESTATE.ENDWAVE);
    }

    void EndWave()
    {
        if (CheckEndGame() || CheckDoneChapter()) SetGameState(GAMESTATE.ENDGAME);
        else HandleWhenEndWave();
        Towers.ClearFronzeList();
        Towers.ClearVanishList();
    }

    void EndGame()
    {
        World.Time.Scale = 1;
        if (!CheckEndGame()) ComeToWin();
        else if (soLanHoiSinh > 0)
        {
            soLanHoiSinh--;
            ComeToLose(true, false);
        }
        else ComeToLose(false, false);
    }

    public void SetGameState(GAMESTATE state)
    {
        if (state == gameState) return;
        gameState = state;
        nextState.Cancel();
        Battle.IsInWaveBattle = state == GAMESTATE.INWAVE;
        if (state == GAMESTATE.ENDGAME) World.Time.Scale = 1;
        if (state == GAMESTATE.INWAVE)
        {
            SetStageNum("Rounds");
            if (ReportsWaves && _battleUInfo is { } battle) Battle.Chronicle?.WaveBegun(battle, Waves.stageNum);
        }
        if (state is GAMESTATE.CHOOSETOWER or GAMESTATE.TUTORIAL) SetStageNum("Next");
    }

    /// <summary>Changes the state after a delay in seconds, unless something else changes it before, such as leaving the battle.</summary>
    public void DelaySwitchState(float delay, GAMESTATE state)
    {
        SetGameState(GAMESTATE.WAIT);
        nextState = Delay.Game(this, delay, () => SetGameState(state));
    }

    public virtual bool CheckEndGame() =>
        StartLives > 0 && Battle.bloodController.CurrentBlood <= 0 && !(BattleController.IsTest && ConfigManager.testBattleData?.canDie == false);

    public bool CheckDoneChapter() => Waves.stageNum == WaveCount;

    /// <summary>Called when a wave is over and another one follows.</summary>
    public void HandleWhenEndWave()
    {
        Battle._battleGround.PreviewPath(Waves.stageNum + 1);
        Battle.battleEvent.Show();
        Towers.ShowItemShows(true);
        if (HasBossRules) Battle._hardModeController.GetCurseAfterBoss();
        SetGameState(GAMESTATE.PREPARENEXTWAVE);
    }

    public virtual void HandleWhenNextWave()
    {
        Waves.GetNextWaveInfor();
        ShowWave();
        SaveWave();
        SetGameState(GAMESTATE.CHOOSETOWER);
        if (Battle.smartHint.IsShowHint() is not HintType.None and var hint) Battle.Hud.ShowHint(hint, null);
    }
}
