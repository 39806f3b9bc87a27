namespace WindingKeep.Battle;

public partial class GameController
{
    /// <summary>The player can still go on with the lost wave.</summary>
    public bool IsReviveOffered { get; private set; }

    public override void ComeToLose(bool isRevive, bool isPressBackToMenu)
    {
        Waves.DespawnAllBots();
        IsReviveOffered = isRevive && !isPressBackToMenu;
        if (IsReviveOffered) Battle.Hud.ShowRevive();
        else Report(ResultBattle.LOSE, Waves.stageNum - 1);
        SetGameState(GAMESTATE.OUTBATTLE);
    }

    public override void ComeToWin()
    {
        Report(ResultBattle.WIN, Waves.stageNum);
        SetGameState(GAMESTATE.OUTBATTLE);
    }

    void Report(ResultBattle result, int waveClear)
    {
        if (GameClient.Instance is { typeBattleData: TypeBattleData.Custom, UInfo: var account })
        {
            var best = account.GetCurrentHighestWaveInHardMode(account.currentChapter, account.currentHardMode);
            Battle.Hud.ShowResult(new ResultInfor(result, waveClear, best, account.currentChapter, account.currentHardMode), new GeneralReward(), BattleMode.Normal);
            return;
        }
        Battle.Server?.RequestEndBattleData(_battleUInfo!, new EndOfBattle(result, waveClear,
            Battle.GenerateWaveInforInMainGame(), Battle.GenerateProtectInforWave(), Battle.countBotDie, Battle.countBossDie));
    }

    /// <summary>The lost wave comes again, with one life and some silver.</summary>
    public void RequestHoiSinh()
    {
        if (!IsReviveOffered) return;
        IsReviveOffered = false;
        Waves.GetCurrentWaveInfor();
        CheckCurrentWave();
        ShowIconNexWave();
        SetGameState(GAMESTATE.CHOOSETOWER);
        Battle.ReviveWith(1);
        Battle._goldController.PlusGold(ConfigManager.GetGoldRevive(), false);
        Towers.ShowItemShows(true);
    }
}
