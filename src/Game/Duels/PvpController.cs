namespace WindingKeep.Duels;

/// <summary>
/// Runs a duel: the player's own board and, beside it, the opponent's, on which <c>.Replay.cs</c> repeats the opponent's actions.
/// The server starts each phase for both players. <c>.Phases.cs</c> does what each phase begins with.
/// </summary>
public sealed partial class PvpController : BattleModeController, IBringsPanel, IKeptApart
{
    const float PollSeconds = 1;

    BattlefieldController? opponent;
    PvPBattleUInfor? battleUInfo;
    int actionCount;
    bool isStarted;
    float timeCHeckEnemyState = PollSeconds, delayEndWaveTime = -1;

    public PvpController() => (Reports, Incoming) = (new DuelReports(this), new PvpNetQueueController(this));

    /// <summary>The controller of this game, whether a duel is being fought or not.</summary>
    public static PvpController Current => (PvpController)Battle.FindMode(BattleMode.PvP)!;

    public DuelReports Reports { get; }
    public override IBoardWitness Witness => Reports;
    public PvpNetQueueController Incoming { get; }
    public PVPSTATE gameState { get; private set; } = PVPSTATE.NONE;
    public PVPSTATE enemyState { get; private set; }
    public int enemyHealth { get; private set; }
    public int enemyMaxHealth { get; private set; }
    /// <summary>Seconds since the duel began, as the server counts them.</summary>
    public float battleTime { get; private set; }
    /// <summary>Seconds left to build.</summary>
    public float timeChooseTower { get; private set; }

    public override BattlefieldController pvpTeam2Field
    {
        get
        {
            if (opponent == null) opponent = BattlefieldController.Create("Opponent", Object);
            return opponent;
        }
    }

    static BattleController Battle => BattleController.Instance!;
    static WaveController Waves => Battle._waveController;
    static int Lives => Battle.bloodController.CurrentBlood;
    ListTowerController Towers => mainfield._listTowerController;

    public override BattleUInfo? Record => battleUInfo;
    public override bool HasChapter => false;
    public override bool HasEqualStart => true;
    public override bool HasGoblins => false;
    public override bool IntroducesEnemies => false;
    public override bool HasOpponent => true;
    public override string? RandomBossName => WaveController.MiniBoss;
    public override bool HasTimeButtons => false;
    public override bool CanPauseBattle => false;
    public override float MaxSpeed => 1;
    public override float HpRatio => battleUInfo?.allWaveInfor is { hpRatio: > 0 and var ratio } ? ratio : 1;
    public override bool CheckCanSummonTime() => gameState == PVPSTATE.CHOOSETOWER;
    public override bool CanSpawnBot() => gameState == PVPSTATE.INWAVE;
    public override bool CanPressStart => gameState == PVPSTATE.CHOOSETOWER;
    public override bool CanUnEquipItem => !Battle.IsInWaveBattle && gameState != PVPSTATE.READYSTARTWAVE;
    public override bool CheckLoadTime() => gameState == PVPSTATE.LOADDATATOBATTLE;
    public override bool IsOver => gameState is PVPSTATE.ENDGAME or PVPSTATE.READYENDGAME or PVPSTATE.NONE;

    public int GetNextActionID() => actionCount++;
    public float GetTimeChooseTower() => battleUInfo!.timeChooseTower;
    internal bool IsFromOpponent(long gid) => battleUInfo is { isSelf: true } || gid > 0 && gid == BattlePvpClient.Instance!.enemyID;

    public override void Begin()
    {
        Init();
        if (BattleUserInfor.Instance!.pvpBattleUInfor is not { allTowerInfors: { } deck } battle) return;
        battleUInfo = battle;
        Battle.PreLoad(deck.listTowers.Select(static t => t.prefab));
        Battle.Stage?.Open();
        SetGameState(PVPSTATE.LOADING, "");
    }

    public void Init()
    {
        (gameState, enemyState) = (PVPSTATE.LOADDATATOBATTLE, PVPSTATE.LOADDATATOBATTLE);
        (enemyHealth, enemyMaxHealth) = (StartLives, StartLives);
        Incoming.Clear();
    }

    public override void EnterWave() { }

    public override void PressStart() => SetGameState(PVPSTATE.READYSTARTWAVE, "");

    /// <summary>A player who leaves has lost the duel. The server decides what that costs.</summary>
    public override void ComeToLose(bool isRevive, bool isPressBackToMenu)
    {
        if (IsOver) return;
        BattlePvpClient.Instance!.RequestQuitBattle();
        SetGameState(PVPSTATE.DISCONNECTED, "");
    }

    public override void Leave() => SetGameState(PVPSTATE.NONE, "");

    /// <summary>
    /// Makes an enemy report its place, which the opponent has to see. Bears do so as often as bosses, so that they stay with
    /// their tamer.
    /// </summary>
    public override void Lead(BotController bot) =>
        bot.Object.GetOrAdd<NetMoveUnit>().Begin(bot.IsBoss || bot is Bear ? ConfigManager.pvpConfig.updateBossRate : ConfigManager.pvpConfig.updateNormRate);

    protected override void OnStep()
    {
        Incoming.Step();
        ControlGameState(World.Time.Delta);
    }

    void ControlGameState(float dt)
    {
        if (gameState is PVPSTATE.CHOOSETOWER or PVPSTATE.INWAVE or PVPSTATE.READYCHOOSETOWER or PVPSTATE.READYSTARTWAVE or PVPSTATE.READYENDGAME) battleTime += dt;
        switch (gameState)
        {
            case PVPSTATE.LOADING when IsScreenReady: SetGameState(PVPSTATE.START, ""); break;
            case PVPSTATE.START when !isStarted: SetUp(); break;
            case PVPSTATE.CHOOSETOWER:
                if ((timeChooseTower -= dt) <= 0) SetGameState(PVPSTATE.READYSTARTWAVE, "");
                break;
            case PVPSTATE.INWAVE when Lives <= 0: SetGameState(PVPSTATE.READYENDGAME, "CheckEndGame in wave - true"); break;
            case PVPSTATE.INWAVE when Waves.CheckDone(): SetGameState(PVPSTATE.DELAYENDWAVE, ""); break;
            case PVPSTATE.DELAYENDWAVE or PVPSTATE.BEFORENDWAVE:
                if (delayEndWaveTime > 0) delayEndWaveTime -= dt;
                else SetGameState(gameState + 1, "");
                break;
            case PVPSTATE.ENDWAVE:
                if (Lives <= 0) SetGameState(PVPSTATE.READYENDGAME, "Player die");
                else if (Waves.stageNum == WaveCount) SetGameState(PVPSTATE.READYENDGAME, "Player finished");
                else SetGameState(PVPSTATE.PREPARENEXTWAVE, "");
                break;
            case PVPSTATE.PREPARENEXTWAVE:
                Waves.GetNextWaveInfor();
                ShowWave();
                SaveWave();
                SetGameState(PVPSTATE.READYCHOOSETOWER, "");
                break;
            case PVPSTATE.READYCHOOSETOWER: WaitOpponentMove(dt); break;
            case PVPSTATE.READYSTARTWAVE:
                if (timeChooseTower > 0) timeChooseTower -= dt;
                WaitOpponentMove(dt);
                break;
        }
        if (enemyState == PVPSTATE.READYENDGAME && CanBeEnded) SetGameState(PVPSTATE.READYENDGAME, $"Enemy ended - curState: {gameState}");
    }

    /// <summary>False during a wave, which the player finishes first.</summary>
    bool CanBeEnded => gameState is not (PVPSTATE.LOADDATATOBATTLE or PVPSTATE.LOADING or PVPSTATE.START or PVPSTATE.INWAVE
        or PVPSTATE.READYENDGAME or PVPSTATE.ENDGAME or PVPSTATE.DISCONNECTED or PVPSTATE.NONE);

    void WaitOpponentMove(float dt)
    {
        if ((timeCHeckEnemyState -= dt) > 0) return;
        timeCHeckEnemyState = PollSeconds;
        BattlePvpClient.Instance!.WaitOpponentMove(gameState);
    }

    /// <summary>Sets the clock only forwards, never back.</summary>
    public void OnStartChooseTower(int wave, float bTime)
    {
        if (gameState < PVPSTATE.CHOOSETOWER || IsOver || gameState == PVPSTATE.DISCONNECTED) return;
        battleTime = MathF.Max(battleTime, bTime);
        GoToWave(wave);
        SetGameState(PVPSTATE.CHOOSETOWER, "");
    }

    public void OnStartSpawnInWave(int wave, float bTime)
    {
        battleTime = MathF.Max(battleTime, bTime);
        if (gameState != PVPSTATE.READYSTARTWAVE) return;
        GoToWave(wave);
        SetGameState(PVPSTATE.INWAVE, "");
        Waves.SpawnBots();
    }

    /// <summary>Skips to the server's wave, because a player who was away may have missed one.</summary>
    void GoToWave(int wave)
    {
        if (wave == Waves.stageNum) return;
        Waves.SetUpResumeBattleForMainGame(wave, null);
        Battle._battleGround.PreviewPath(wave);
        ShowWave();
    }

    /// <summary>Sends a boss to the opponent. Returns false when the opponent's wave isn't running or the player can't pay.</summary>
    public bool SummonQuaiSangNhaDich(string botName)
    {
        if (enemyState != PVPSTATE.INWAVE) return false;
        var (cost, purse) = (battleUInfo!.GetCostSummon(botName), Battle._goldController);
        if (!purse.CheckCanPay(cost)) return false;
        purse.MinusGold(cost);
        Reports.OnSummonQuaiNhaDich(botName, purse.currentGold, purse.currentGold + cost, Lives, Battle.bloodController.MaxBlood);
        return true;
    }
}
