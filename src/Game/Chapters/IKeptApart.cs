namespace WindingKeep.Chapters;

/// <summary>A game mode with its own server requests to start, save and end battles. Each mode implements only those it uses.</summary>
public interface IKeptApart
{
    void RequestStart(GameClient client, Action giveUp) { }

    void RequestSave(GameClient client, BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }

    void RequestEnd(GameClient client, BattleUInfo battle, EndOfBattle end, Action<EndBattleRespone> take, Action<bool> leave) { }

    void RequestEnd(GameClient client, EndOfSideMode end, Action leave) { }

    /// <summary>Ends a battle in an account that no server keeps, where nothing can be won.</summary>
    void EndAlone() { }
}
