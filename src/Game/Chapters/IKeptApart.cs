namespace WindingKeep.Chapters;

/// <summary>A mode whose battles the game server hands out, keeps and pays for by requests of their own. What it doesn't ask for is not answered here.</summary>
public interface IKeptApart
{
    void RequestStart(GameClient client, Action giveUp) { }

    void RequestSave(GameClient client, BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }

    void RequestEnd(GameClient client, BattleUInfo battle, EndOfBattle end, Action<EndBattleRespone> take, Action<bool> leave) { }

    void RequestEnd(GameClient client, EndOfSideMode end, Action leave) { }

    /// <summary>Nobody keeps the account, so there is nothing to win.</summary>
    void EndAlone() { }
}
