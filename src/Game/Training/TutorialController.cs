namespace WindingKeep.Training;

/// <summary>What a lesson lets the player do.</summary>
public enum TrainingMove { Nothing, Summon, Build, Start }

/// <summary>
/// The first battle of a player, which teaches how to play. It begins and ends without the server, which keeps nothing of it:
/// whoever leaves the game begins it anew. <see cref="PopupTutorial"/> leads through its first waves.
/// </summary>
public sealed class TutorialController : GameController
{
    const float SecondsToLook = 1.5f;

    public static TutorialController? Instance => BattleController.Instance?._tutorialController;

    /// <summary>The lessons are over; the player has the rest of the battle to himself.</summary>
    public bool IsFree { get; set; }

    public TrainingMove Allowed { get; set; }

    /// <summary>The tower that the next summon brings, so that the lesson can speak of it.</summary>
    public string? NextTower { get; set; }

    public override string? ChosenTower => IsFree ? null : NextTower;

    /// <summary>The lessons show what a tower can do, however hard the chapters are.</summary>
    public override float HpRatio => 1;
    public override bool HasTalents => false;
    public override bool IntroducesEnemies => false;
    public override bool HasHints => false;
    /// <summary>Whoever is shown how to pull a tower and taps it instead wants to see that again, not numbers in front of it.</summary>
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

    /// <summary>Whatever the server has heard of the training by now, it goes on.</summary>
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

    /// <summary>Whoever leaves has seen enough, too.</summary>
    public override void ComeToLose(bool isRevive, bool isPressBackToMenu) => BackToMenuFromTutorial();

    /// <summary>Won or lost, the player knows now how it works.</summary>
    public void BackToMenuFromTutorial()
    {
        if (IsOver) return;
        World.Time.Scale = 1;
        // Nobody asks who they are when those of the last wave come again.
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
