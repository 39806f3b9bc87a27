namespace WindingKeep.Chapters;

/// <summary>Records the results of battles in an account that no server keeps.</summary>
public sealed class LocalBattles(GameClient client) : IBattleServer
{
    public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }

    public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end)
    {
        var (mode, account, best) = (BattleController.Instance!.Mode!, client.UInfo, 0);
        if (mode.HasChapter)
        {
            best = account.GetCurrentHighestWaveInHardMode(battle.chapter, battle.hardModeLevel) + 1;
            account.NoteBattle(battle, end.WaveClear, end.Result == ResultBattle.WIN);
        }
        BattleController.Instance.Hud.ShowResult(new ResultInfor(end.Result, end.WaveClear, best, battle.chapter, battle.hardModeLevel), null, mode.Kind);
    }

    public void RequestEndModPhu(EndOfSideMode end) => (BattleController.Instance!.Mode as IKeptApart)?.EndAlone();

    public void ResetBattleData(bool reload)
    {
        if (reload) BattleFlow.Start(client.UInfo.currentChapter, client.UInfo.currentHardMode);
    }
}
