namespace WindingKeep.Battle;

/// <summary>Notes what battles achieve in an account that no server keeps.</summary>
public sealed class LocalBattles(GameClient client) : IBattleServer
{
    public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }

    public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end)
    {
        if (battle is LeoThapBattleUInfor)
        {
            BattleController.Instance!.Hud.ShowResult(new ResultInfor(end.Result, end.WaveClear, 0, battle.chapter, 0), null, BattleMode.LeoThap);
            return;
        }
        var account = client.UInfo;
        var best = account.GetCurrentHighestWaveInHardMode(battle.chapter, battle.hardModeLevel);
        account.NoteBattle(battle, end.WaveClear, end.Result == ResultBattle.WIN);
        BattleController.Instance!.Hud.ShowResult(new ResultInfor(end.Result, end.WaveClear, best + 1, battle.chapter, battle.hardModeLevel), null, BattleMode.Normal);
    }

    public void RequestEndModPhu(EndOfSideMode end) => (BattleController.Instance!.Mode as ModPhuController)?.EndModPhu(null, null);

    public void ResetBattleData(bool reload)
    {
        if (reload) BattleFlow.Start(client.UInfo.currentChapter, client.UInfo.currentHardMode);
    }
}
