namespace WindingKeep.Training;

/// <summary>What the present lesson allows the player to do.</summary>
public enum TrainingMove { Nothing, Summon, Build, Start }

/// <summary>
/// The first battle of a player, which teaches how to play. The server has no part in it and saves nothing, so a player who
/// leaves the game starts it anew. <see cref="PopupTutorial"/> leads through its first waves.
/// </summary>
public sealed class TutorialController : GameController
{
    const float SecondsToLook = 1.5f;

    public static TutorialController? Instance => BattleController.Instance?._tutorialController;

    /// <summary>True when the lessons are over and the player has the rest of the battle to himself.</summary>
    public bool IsFree { get; set; }

    public TrainingMove Allowed { get; set; }

    /// <summary>The tower that the next summon brings, so that the lesson can mention it. Null leaves it to chance.</summary>
    public string? NextTower { get; set; }

    public override string? ChosenTower => IsFree ? null : NextTower;

    /// <summary>Independent of the chapters' difficulty, so that the lessons always show what a tower can do.</summary>
    public override float HpRatio => 1;
    public override bool HasTalents => false;
    public override bool IntroducesEnemies => false;
    public override bool HasHints => false;
    public override bool ReportsWaves => false;
    /// <summary>False while the player learns to drag a tower. If he taps it instead, its numbers would cover the lesson.</summary>
    public override bool ExplainsTowers => IsFree || Allowed != TrainingMove.Build;
    public override bool HasTimeButtons => false;
    public override bool CanPauseNow => false;

    bool IsBetweenWaves => gameState is GAMESTATE.TUTORIAL or GAMESTATE.CHOOSETOWER;
    bool Allows(TrainingMove move) => IsBetweenWaves && (IsFree || Allowed == move);

    public override bool CheckCanSummonTime() => Allows(TrainingMove.Summon);
    public override bool CanArrangeHand => Allows(TrainingMove.Build);
    public override bool CanSpawnBot() => Allows(TrainingMove.Start);

    public override void Enter(BattleMode kind)
    {
        Kind = kind;
        (IsFree, Allowed, NextTower) = (false, TrainingMove.Nothing, null);
    }

    public override void LoadRecord() => BattleUserInfor.Instance!.LoadTutorialBattleUInfor();
    public override void Restart() => Battle.Begin(BattleMode.Tutorial);
    public override void Keep() { }

    public override void PressStart()
    {
        if (Waves.stageNum == 1) AppFlyerManager.LogFTUEStep(2, "training_battle_start_wave_1");
        base.PressStart();
    }

    protected override void SaveWave() { }

    public override void ControlGameState()
    {
        if (gameState is GAMESTATE.OUTBATTLE or GAMESTATE.WAIT) return;
        if (gameState == GAMESTATE.LOADDATATOBATTLE) GetDataToBattle();
        if (gameState == GAMESTATE.LOADING && IsScreenReady) SetGameState(GAMESTATE.TUTORIALSETUP);
        if (gameState == GAMESTATE.TUTORIALSETUP) SetUp();
        if (gameState == GAMESTATE.INWAVE) WatchWave();
        if (gameState == GAMESTATE.TUTORIALENDWAVE) EndWave();
        if (gameState == GAMESTATE.PREPARENEXTWAVE && Battle.battleEvent.canSwitchToNextWave) PrepareWave();
    }

    void SetUp()
    {
        SetUpStartGame(true);
        Delay.Game(this, SecondsToLook, static () =>
        {
            if (Instance is { gameState: GAMESTATE.TUTORIAL }) PopupTutorial.Create();
        });
    }

    void WatchWave()
    {
        if (CheckEndGame()) SetGameState(GAMESTATE.ENDGAME);
        if (!Waves.CheckDone()) return;
        if (!CheckEndGame() && Waves.FindWaveInfor(Waves.stageNum) is { } wave) PayWave(wave.gold);
        SetGameState(GAMESTATE.TUTORIALENDWAVE);
    }

    /// <summary>Goes on without waiting for the server.</summary>
    void EndWave()
    {
        if (CheckEndGame() || CheckDoneChapter()) BackToMenuFromTutorial();
        else
        {
            AppFlyerManager.LogFTUEStep(Waves.stageNum + 2, $"training_battle_start_wave_{Waves.stageNum + 1}");
            SetGameState(GAMESTATE.PREPARENEXTWAVE);
        }
    }

    void PrepareWave()
    {
        Waves.GetNextWaveInfor();
        ShowWave();
        Battle._battleGround.PreviewPath(Waves.stageNum);
        SetGameState(GAMESTATE.CHOOSETOWER);
    }

    public override void ShowIconNexWave()
    {
        mainfield._listTowerController.ShowItemShows(true);
        NextWave = CheckNextWaveHasBoss() ? NextWaveIcon.Boss : NextWaveIcon.Enemies;
    }

    /// <summary>Leaving counts as finishing the training.</summary>
    public override void ComeToLose(bool isRevive, bool isPressBackToMenu) => BackToMenuFromTutorial();

    /// <summary>Finishes the training, whether the battle was won or lost.</summary>
    public void BackToMenuFromTutorial()
    {
        if (IsOver) return;
        World.Time.Scale = 1;
        // The enemies of the last wave count as known, so that they aren't introduced when they come again.
        foreach (var met in Waves.botInfors) World.Settings.Set(PlayePrefKey.Of(met.codeName, UserInfo.Current), 1);
        Waves.DespawnAllBots();
        SetGameState(GAMESTATE.OUTBATTLE);
        AppFlyerManager.LogFTUEStep(7, "training_battle_end");
        KorvanTarvikSDKInit.FunnelLog(KorvanTarvikSDKInit.ChapterProgressFunnel, "training_battle_end", 1);
        PopupTutorial.Instance?.OnCloseBtnClick(false);
        GameClient.Instance!.RequestDoneStepTutorialStage(TutorialStage.BattleTraining, 2);
    }
}

public static class TrainingMode
{
    extension(BattleController battle)
    {
        public TutorialController _tutorialController => (TutorialController)battle.FindMode(BattleMode.Tutorial)!;
    }
}
