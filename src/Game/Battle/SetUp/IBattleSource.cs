namespace WindingKeep.Battle;

/// <summary>Hands out the battles that the account asks for: <see cref="BattleUserInfor"/> is told of the record, at once or later.</summary>
public interface IBattleSource
{
    /// <summary>The chapter and hard-mode level that the player has chosen.</summary>
    void RequestStartBattle();
    void RequestStartBattleLeoThap();
}

/// <summary>Makes the battles on this device.</summary>
public sealed class LocalBattleSource(RandomSource random) : IBattleSource
{
    static UserInfo Account => UserInfo.Current;

    public void RequestStartBattle()
    {
        Stamina.PayBattle(Account);
        BattleUserInfor.Instance!.UpdateBattleUserInfor(BattleRecordBuilder.Build(Account, Account.currentChapter, Account.currentHardMode, random), null);
    }

    public void RequestStartBattleLeoThap()
    {
        var maps = ConfigManager.leoThapConfig.mapRandom;
        var map = random.Next(maps.Count);
        var boss = random.Next(maps[map].listBossRandom.Count);
        var art = random.Next(ConfigManager.chapterConfigs._allChapterInfors.Count);
        BattleUserInfor.Instance!.UpdateLeoThapBattleUserInfor(BattleRecordBuilder.BuildLeoThap(Account, map, boss, art, random), null);
    }
}
