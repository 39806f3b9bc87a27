namespace WindingKeep.Battle;

/// <summary>Delivers the battles that the player requests. <see cref="BattleUserInfor"/> gets the record, at once or later.</summary>
public interface IBattleSource
{
    /// <summary>Requests a battle of the chapter and hard-mode level that the player has chosen.</summary>
    void RequestStartBattle();
    void RequestStartBattleLeoThap();
}

/// <summary>Creates the battles on this device, without a server.</summary>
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
