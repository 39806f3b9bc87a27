namespace WindingKeep.Duels;

public sealed partial class PvpController
{
    const float RewardDelay = 0.8f;

    /// <summary>
    /// Raised before the duel begins, so that its bosses can be shown. The listener then calls <see cref="BeginFirstWave"/>;
    /// without one the duel begins at once.
    /// </summary>
    public event Action? Announced;
    /// <summary>The server has decided the duel.</summary>
    public event Action? Decided;

    public void BeginFirstWave()
    {
        if (gameState != PVPSTATE.START) return;
        if (battleUInfo!.blessingItems is { Length: > 0 } blessings)
        {
            Battle._listItem.PutToQueueItems(blessings);
            Battle.Hud.ShowBlessing(blessings);
        }
        SetGameState(PVPSTATE.READYCHOOSETOWER, "");
    }

    void SetUp()
    {
        var battle = battleUInfo!;
        processedAction.Clear();
        (actionCount, battleTime) = (0, 0);
        Battle.battleEvent.SetUpStartGame();
        Battle._listTower.SetUpStartGameForMainGame(battle.allTowerInfors!);
        Battle._battleGround.SetUpBoardForPvP();
        Battle._listInventory.SetUpStartGame();
        Battle._goldController.SetupStartGame(battle.startGold, battle.startGoldToSummon);
        Waves.SetStats();
        Battle._listItem.SetUpStartGame(battle);
        Battle.SetMaxBlood(StartLives);
        pvpTeam2Field.ShowBlood(enemyHealth, enemyMaxHealth);
        ShowWave();
        Battle._battleGround.PreviewPath(Waves.stageNum);
        SaveWave();
        isStarted = true;
        if (Announced is not null) Announced();
        else BeginFirstWave();
    }

    /// <summary>Hands the board before each wave to the server that keeps the battles.</summary>
    void SaveWave() => Battle.Server?.SaveBattleWaveInfor(battleUInfo!, Battle.GenerateWaveInforInMainGame(), Battle.GenerateProtectInforWave());

    public void RequestSave(GameClient client, BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) => client.RequestSavePVPWave(battle.id, wave, evidence);

    public ModePanel AddPanel(SceneObject screen, SceneObject hand, SceneObject buttons) => PvPSummonInWaveUI.Create(screen, hand, buttons);

    void ShowWave()
    {
        var wave = Waves.FindWaveInfor(Waves.stageNum);
        ShowBotsOf(wave);
        NextWave = Waves.stageNum == WaveCount || wave is { HasBoss: true } ? NextWaveIcon.Boss
            : Battle.battleEvent.FindEventByWave(Waves.stageNum) is { listItems.Count: > 0 } ? NextWaveIcon.Drop : NextWaveIcon.Enemies;
    }

    public void SetGameState(PVPSTATE state, string description)
    {
        if (state == gameState) return;
        var before = gameState;
        gameState = state;
        Battle.IsInWaveBattle = state == PVPSTATE.INWAVE;
        if (state is PVPSTATE.CHOOSETOWER or PVPSTATE.INWAVE or PVPSTATE.DELAYENDWAVE or PVPSTATE.BEFORENDWAVE or PVPSTATE.PREPARENEXTWAVE
            or PVPSTATE.READYCHOOSETOWER or PVPSTATE.READYSTARTWAVE or PVPSTATE.DISCONNECTED) ResyncGameStateAndBlood(description);
        switch (state)
        {
            case PVPSTATE.LOADING: isStarted = false; break;
            case PVPSTATE.CHOOSETOWER:
                timeChooseTower = GetTimeChooseTower();
                SetStageNum("Next");
                Battle.battleEvent.ShowForPvP();
                break;
            case PVPSTATE.INWAVE:
                Battle.battleEvent.Offer?.Close();
                SetStageNum("Rounds");
                break;
            case PVPSTATE.ENDGAME: Decided?.Invoke(); break;
            case PVPSTATE.DELAYENDWAVE: delayEndWaveTime = battleUInfo!.timeDelayEndWave; break;
            case PVPSTATE.BEFORENDWAVE: PayWave(); break;
            case PVPSTATE.PREPARENEXTWAVE:
                Towers.ShowItemShows(true);
                Towers.ClearFronzeList();
                Towers.ClearVanishList();
                break;
            case PVPSTATE.READYCHOOSETOWER: (timeCHeckEnemyState, timeChooseTower) = (PollSeconds, GetTimeChooseTower()); break;
            case PVPSTATE.READYSTARTWAVE:
                timeCHeckEnemyState = PollSeconds;
                Reports.ResyncTowerPvP();
                break;
            // A player who has cleared the wave is one further than one who fell in it.
            case PVPSTATE.READYENDGAME:
                var cleared = before is PVPSTATE.DELAYENDWAVE or PVPSTATE.BEFORENDWAVE or PVPSTATE.ENDWAVE && Lives > 0;
                Reports.OnChangeState(state, Lives, Battle.bloodController.MaxBlood, cleared ? Waves.stageNum + 1 : Waves.stageNum, description);
                break;
        }
    }

    /// <summary>Tells the opponent the player's phase, lives and wave.</summary>
    public void ResyncGameStateAndBlood(string description) => Reports.OnChangeState(gameState, Lives, Battle.bloodController.MaxBlood, Waves.stageNum, description);

    void PayWave()
    {
        if (Lives > 0 && Waves.FindWaveInfor(Waves.stageNum) is { } wave) Battle._goldController.PlusGold(wave.gold, true);
        delayEndWaveTime = Towers.GetRewardGold() > 0 ? RewardDelay : 0;
    }
}
