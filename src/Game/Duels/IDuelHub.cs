namespace WindingKeep.Duels;

/// <summary>What a game sends to the hub. None of it is answered directly.</summary>
public interface IDuelHub
{
    bool IsReady { get; }
    void FindMatch(long gid, string token, int version);
    void CancelFindMatch(long gid, string token);
    void GetLastMatch(long gid, string token);
    void ContinueBattle(long gid, string token, string battle, float time);
    void QuitBattle(long gid, string token, string battle);
    void UserSendAction(string battle, PvPAction action);
    void UserSendPackAction(string battle, long gid, int n, PvPAction[] actions);
    void SyncTowersOnBoard(string battle, long gid, int n, PvPAction[] actions);
    void WaitOpponentMove(long gid, string battle, int state);
}

/// <summary>What the hub sends to a game. Called on any thread.</summary>
public interface IPvPClient
{
    void OnBattleStarted(string record);
    void OnContinueBattle(string battle, string error);
    void OnSyncTowersOnBoard(string battle, int n, PvPAction[] actions);
    void OnUserDisconnected(long gid);
    void OnUserSendAction(string battle, PvPAction action);
    void OnUserSendPackAction(string battle, int n, PvPAction[] actions);
    void OnEndBattle(string battle);
    void OnFindMatchError(string text);
    void OnHaveExistedBattle(string record);
    void OnTokenInvalid();
    void OnQueueMatchMaking();
    void BattleNotExisted(string battle);
    void BattleStartSpawnInWave(string battle, int wave, float time);
    void BattleStartChooseTower(string battle, int wave, float time);
    void OnRequestError(string text);
    void OnQuaThoiGianChooseTower(string battle);
    void NotEnoughPvPTicket();
}
