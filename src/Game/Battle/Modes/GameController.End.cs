namespace WindingKeep.Battle;

public partial class GameController
{
    /// <summary>The battle has begun and nobody has heard yet how it ended.</summary>
    bool isUndecided;

    bool isReviveOffered;

    public override bool IsReviveOffered => isReviveOffered;

    /// <summary>Its last enemy is gone. The player is being paid, or something is about to be offered.</summary>
    bool IsWaveCleared => gameState is GAMESTATE.WAIT or GAMESTATE.PREPARENEXTWAVE && !CheckEndGame();

    /// <summary>A wave that was cleared stays cleared, also for whoever leaves right after it.</summary>
    public override void ComeToLose(bool isRevive, bool isPressBackToMenu)
    {
        var cleared = IsWaveCleared ? Waves.stageNum : Waves.stageNum - 1;
        if (cleared == WaveCount)
        {
            ComeToWin();
            return;
        }
        Waves.DespawnAllBots();
        SetGameState(GAMESTATE.OUTBATTLE);
        isReviveOffered = isUndecided && isRevive && !isPressBackToMenu;
        if (isReviveOffered)
        {
            // Whoever closes the window now comes back to this question, not to the wave.
            SaveWave();
            // He finds the wave's number there, too.
            SetStageNum("Rounds");
            Battle.Hud.ShowRevive();
        }
        else Report(ResultBattle.LOSE, cleared);
    }

    public override void ComeToWin()
    {
        SetGameState(GAMESTATE.OUTBATTLE);
        Report(ResultBattle.WIN, Waves.stageNum);
    }

    public override void Leave()
    {
        SetGameState(GAMESTATE.OUTBATTLE);
        isUndecided = isReviveOffered = false;
    }

    /// <summary>Once for each battle, however often it is left.</summary>
    void Report(ResultBattle result, int waveClear)
    {
        if (!isUndecided) return;
        isUndecided = false;
        if (HasChapter) Battle.Chronicle?.Ended(_battleUInfo!, result == ResultBattle.WIN, SecondsPlayed);
        else Battle.Chronicle?.EndedElsewhere(SecondsPlayed);
        if (BattleController.IsTest || Battle.Server is not { } server) ShowOwnResult(result, waveClear);
        else server.RequestEndBattleData(_battleUInfo!, new EndOfBattle(result, waveClear, Snapshot(), Battle.GenerateProtectInforWave(), Battle.countBotDie, Battle.countBossDie));
    }

    /// <summary>What has been built since the last wave is kept, and a wave that was cleared stays cleared: what is being offered then comes again.</summary>
    public override void Keep()
    {
        if (gameState == GAMESTATE.CHOOSETOWER) SaveWave();
        // The towers have been paid already; only their coins still fly.
        if (gameState == GAMESTATE.WAIT) EndWave();
        if (gameState == GAMESTATE.ENDGAME) EndGame();
        if (gameState != GAMESTATE.PREPARENEXTWAVE) return;
        if (Battle.battleEvent.Rest is not null)
        {
            SaveWave();
            return;
        }
        Battle.battleEvent.Offer?.Close();
        HandleWhenNextWave();
    }

    public override void Restart() => Battle.Server?.ResetBattleData(true);

    /// <summary>Nobody keeps this battle, so there is nothing to win.</summary>
    static void ShowOwnResult(ResultBattle result, int waveClear)
    {
        var account = UserInfo.Current;
        var (chapter, level) = (account.currentChapter, account.currentHardMode);
        var best = account.FindChapter(chapter)?.hardModeDatas.ElementAtOrDefault(level)?.highestWave ?? 0;
        Battle.Hud.ShowResult(new ResultInfor(result, waveClear, best, chapter, level), new GeneralReward(), BattleMode.Normal);
    }

    /// <summary>The lost wave comes again, with one life and some silver.</summary>
    public override void RequestHoiSinh()
    {
        if (!isReviveOffered) return;
        isReviveOffered = false;
        Waves.GetCurrentWaveInfor();
        ShowWave();
        SetGameState(GAMESTATE.CHOOSETOWER);
        Battle.ReviveWith(1);
        Battle._goldController.PlusGold(ConfigManager.GetGoldRevive(), false);
        Towers.ShowItemShows(true);
        // What was paid for is not lost with the window.
        SaveWave();
    }
}
