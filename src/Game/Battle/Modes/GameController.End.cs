namespace WindingKeep.Battle;

public partial class GameController
{
    /// <summary>True from the beginning of the battle until its end has been reported.</summary>
    bool isUndecided;

    bool isReviveOffered;

    public override bool IsReviveOffered => isReviveOffered;

    /// <summary>True when the last enemy of a wave is gone, while the player is paid or an offer is open.</summary>
    bool IsWaveCleared => gameState is GAMESTATE.WAIT or GAMESTATE.PREPARENEXTWAVE && !CheckEndGame();

    /// <summary>
    /// Ends the battle, or first offers a revive. A wave that was cleared counts, even when the player leaves right after
    /// it; if it was the last, the battle is won.
    /// </summary>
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
            // Saved, so that a player who closes the game now comes back to this question and not to the wave.
            SaveWave();
            // When the battle resumes with this question, nothing else has set the wave's number yet.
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

    /// <summary>Reports the result, but only once for each battle, however often the player leaves it.</summary>
    void Report(ResultBattle result, int waveClear)
    {
        if (!isUndecided) return;
        isUndecided = false;
        if (HasChapter) Battle.Chronicle?.Ended(_battleUInfo!, result == ResultBattle.WIN, SecondsPlayed);
        else Battle.Chronicle?.EndedElsewhere(Kind, SecondsPlayed);
        if (BattleController.IsTest || Battle.Server is not { } server) ShowOwnResult(result, waveClear);
        else server.RequestEndBattleData(_battleUInfo!, new EndOfBattle(result, waveClear, Snapshot(), Battle.GenerateProtectInforWave(), Battle.countBotDie, Battle.countBossDie));
    }

    /// <summary>Saves what the player has built since the last wave. A cleared wave stays cleared, and an offer that is open comes again.</summary>
    public override void Keep()
    {
        if (gameState == GAMESTATE.CHOOSETOWER) SaveWave();
        // The towers' silver has been paid already, and only the coins are still flying.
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

    /// <summary>Shows the result of a battle that isn't saved anywhere, without a reward.</summary>
    static void ShowOwnResult(ResultBattle result, int waveClear)
    {
        var account = UserInfo.Current;
        var (chapter, level) = (account.currentChapter, account.currentHardMode);
        var best = account.FindChapter(chapter)?.hardModeDatas.ElementAtOrDefault(level)?.highestWave ?? 0;
        Battle.Hud.ShowResult(new ResultInfor(result, waveClear, best, chapter, level), new GeneralReward(), BattleMode.Normal);
    }

    /// <summary>Revives the player. The lost wave begins again, with one life and some silver.</summary>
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
        // Saved at once, so that closing the game doesn't lose a revive that was paid for.
        SaveWave();
    }
}
