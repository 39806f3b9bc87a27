namespace WindingKeep.Server;

/// <summary>The connection of a game in the same process: the same calls and checks as over the network, without a socket.</summary>
sealed class NearLine(DuelHall hall, IPvPClient game, long player) : IDuelHub
{
    public bool IsReady { get; set; } = true;

    // The duel room has already matched the players, so these three have nothing to do.
    public void FindMatch(long gid, string token, int version) { }
    public void CancelFindMatch(long gid, string token) { }
    public void GetLastMatch(long gid, string token) { }
    public void ContinueBattle(long gid, string token, string battle, float time) => hall.ContinueBattle(player, game, battle, time);
    public void QuitBattle(long gid, string token, string battle) => hall.QuitBattle(player, battle);
    public void UserSendAction(string battle, PvPAction action) => hall.UserSendAction(player, battle, action);
    public void UserSendPackAction(string battle, long gid, int n, PvPAction[] actions) => hall.UserSendPackAction(player, battle, n, actions);
    public void SyncTowersOnBoard(string battle, long gid, int n, PvPAction[] actions) => hall.SyncTowersOnBoard(player, battle, n, actions);
    public void WaitOpponentMove(long gid, string battle, int state) => hall.WaitOpponentMove(player, battle, (PVPSTATE)state);
}
