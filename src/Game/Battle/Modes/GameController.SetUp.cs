namespace WindingKeep.Battle;

public partial class GameController
{
    /// <summary>The level chosen in the account decides whether this is a normal or a hard battle.</summary>
    public override void Enter(BattleMode kind)
    {
        Kind = UserInfo.Current.currentHardMode > 0 ? BattleMode.Hard : BattleMode.Normal;
        if (HasBossRules) Battle._hardModeController.SetStats();
    }

    public override void LoadRecord() => BattleUserInfor.Instance!.LoadDataForMainGame();

    public override void Begin() => SetGameState(GAMESTATE.LOADDATATOBATTLE);

    public void GetDataToBattle()
    {
        if (Record is not { allTowerInfors: { } deck } battle) return;
        _battleUInfo = battle;
        if (HasChapter)
        {
            MarkPlayed(deck);
            Battle.Chronicle?.Begun(battle, BattleController.IsTest ? [] : deck.listTowers);
        }
        Battle.PreLoad([.. deck.listTowers.Select(static t => t.prefab)]);
        Battle.Stage?.Open();
        soLanHoiSinh = SavedWave?.remainRevie ?? ConfigManager.GetSoLanHoiSinh();
        SetGameState(GAMESTATE.LOADING);
    }

    /// <summary>Notes that the player has used these towers, because offers for a tower only go to players who have.</summary>
    void MarkPlayed(BattleData deck)
    {
        if (BattleController.IsTest) return;
        foreach (var tower in deck.listTowers) World.Settings.Set(PlayePrefKey.GetPlayedKey(tower.codeName + "_Leveling_Pack", UserInfo.Current), 1);
    }

    public void SetUpStartGame(bool isTutorial)
    {
        var battle = _battleUInfo!;
        isUndecided = true;
        Battle.battleEvent.SetUpStartGame();
        Battle._listTower.SetUpStartGameForMainGame(battle.allTowerInfors!);
        if (isTutorial) Battle._battleGround.SetUpBoardForTutorial();
        else LayBoard();
        Battle._listInventory.SetUpStartGame();
        Battle._goldController.SetupStartGame(ConfigManager.GetStartNormalGold(), ConfigManager.GetNeedToSummonGoldInNormal());
        Waves.SetStats();
        Battle._listItem.SetUpStartGame(battle);
        Battle.SetMaxBlood(StartLives);
        if (!isTutorial)
        {
            if (SavedWave is { } saved) Resume(saved);
            else SaveWave();
        }
        ShowWave();
        Battle._battleGround.PreviewPath(Waves.stageNum);
        SetGameState(isTutorial ? GAMESTATE.TUTORIAL : CheckEndGame() ? GAMESTATE.ENDGAME : GAMESTATE.CHOOSETOWER);
        if (!isTutorial && SavedWave?.offer is { } offer) OfferAgain(offer);
    }

    void OfferAgain(EventInforInBattle offer)
    {
        Waves.StepBack();
        Battle.battleEvent.Show(offer);
        SetGameState(GAMESTATE.PREPARENEXTWAVE);
    }

    protected virtual void LayBoard() => Battle._battleGround.SetUpBoardForMainGame();
    protected virtual void Resume(SaveWaveInfor saved) => Battle.ResumeBattleForMainGame(saved);
    protected virtual SaveWaveInfor Snapshot() => Battle.GenerateWaveInforInMainGame();

    protected virtual void SaveWave() => Battle.Server?.SaveBattleWaveInfor(_battleUInfo!, Snapshot(), Battle.GenerateProtectInforWave());

    /// <summary>Shows the player what the next wave brings.</summary>
    protected void ShowWave()
    {
        CheckCurrentWave();
        ShowIconNexWave();
    }

    public virtual void CheckCurrentWave() => ShowBotsOf(Waves.FindWaveInfor(Waves.stageNum));

    public virtual void ShowIconNexWave() =>
        NextWave = CheckNextWaveHasBoss() ? NextWaveIcon.Boss
            : Battle.battleEvent.FindEventByWave(Waves.stageNum) is not { } planned ? NextWaveIcon.Enemies
            : CheckDropItemEventNextWave(planned) ? NextWaveIcon.Drop : NextWaveIcon.Event;

    public bool CheckNextWaveHasBoss() =>
        Waves.stageNum == WaveCount || Waves.FindWaveInfor(Waves.stageNum) is { HasBoss: true };

    public static bool CheckDropItemEventNextWave(EventInforInBattle? planned) => planned is { type: EventTypeNum.DropItem, listItems.Count: > 0 };
}
