namespace WindingKeep.Players;

/// <summary>Provides the one battle that a server has handed out.</summary>
sealed class GivenBattle(BattleUInfo record) : IBattleSource
{
    public void RequestStartBattle() => BattleUserInfor.Instance!.UpdateBattleUserInfor(record, null);

    public void RequestStartBattleLeoThap() => BattleUserInfor.Instance!.UpdateLeoThapBattleUserInfor((LeoThapBattleUInfor)record, null);
}
