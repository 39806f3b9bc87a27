/*
 * Records the end of a battle in the local account, saves it and then shows the result. Reports of
 * single waves are not kept.
 */
namespace WindingKeep.Battle;

/// <summary>Keeps what battles achieve in the account on this device.</summary>
public sealed class LocalBattles(GameClient client) : IBattleServer
{
    public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }

    public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end)
    {
        var account = client.UInfo;
        var chapter = account.FindChapter(battle.chapter)!;
        // Read before the update, because the result shows the earlier record. With a best of 6
        // and WaveClear 10, 9 is stored and the result receives 7.
        var best = chapter.hardModeDatas[battle.hardModeLevel].highestWave;
        chapter.hardModeDatas[battle.hardModeLevel].highestWave = Math.Max(best, end.WaveClear - 1);
        chapter.numPlays++;
        // Any result but a loss opens the next chapter, unless the account has it or the current
        // one is the last.
        if (end.Result == ResultBattle.LOSE) chapter.failCount++;
        else if (account.FindChapter(battle.chapter + 1) is null && battle.chapter + 1 < ConfigManager.GetRealChapterCount()) account.chapterDatas!.Add(NewAccount.OpenChapter(account.GID, battle.chapter + 1));
        LocalAccount.Save(client.World, account);
        BattleController.Instance!.Hud.ShowResult(new ResultInfor(end.Result, end.WaveClear, best + 1, battle.chapter, battle.hardModeLevel), null, BattleMode.Normal);
    }

    public void ResetBattleData(bool reload)
    {
        if (reload) BattleFlow.Start(client.UInfo.currentChapter, client.UInfo.currentHardMode);
    }
}
