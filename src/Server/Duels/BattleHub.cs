namespace WindingKeep.Server;

/// <summary>
/// Receives the calls of games over the network and passes them to the <see cref="DuelRoom"/>. The first call with a valid token ties a
/// connection to its player; from then on it can't speak for anybody else.
/// </summary>
sealed class BattleHub(DuelRoom room) : Hub
{
    sealed record Speaker(long GID, FarGame Game);

    Speaker? Known => Context.Items.TryGetValue(nameof(Speaker), out var known) ? (Speaker?)known : null;

    /// <summary>
    /// Returns the player whom the connection speaks for. The first call needs the player's token. Returns null, and tells the game, when
    /// the token is wrong or the connection belongs to another player.
    /// </summary>
    Speaker? Prove(long gid, string? token)
    {
        var game = Known?.Game ?? new FarGame(Clients.Caller is ISingleClientProxy line ? line : throw new HubException(), Context.Abort);
        if (Known?.GID == gid) return Known;
        if (Known is not null || !room.IsSignedIn(gid, token))
        {
            game.OnTokenInvalid();
            return null;
        }
        var speaker = new Speaker(gid, game);
        Context.Items[nameof(Speaker)] = speaker;
        room.Enter(game);
        return speaker;
    }

    public void FindMatch(long gid, string? token, int version)
    {
        if (Prove(gid, token) is { } player) room.FindMatch(player.GID, player.Game, version);
    }

    public void CancelFindMatch(long gid, string? token)
    {
        if (Prove(gid, token) is { } player) room.CancelFindMatch(player.GID, player.Game);
    }

    public void GetLastMatch(long gid, string? token)
    {
        if (Prove(gid, token) is { } player) room.GetLastMatch(player.GID, player.Game);
    }

    public void ContinueBattle(long gid, string? token, string? battle, float time)
    {
        if (Prove(gid, token) is { } player) room.Hall.ContinueBattle(player.GID, player.Game, battle, time);
    }

    public void QuitBattle(long gid, string? token, string? battle)
    {
        if (Prove(gid, token) is { } player) room.Hall.QuitBattle(player.GID, battle);
    }

    public void UserSendAction(string? battle, PvPAction action)
    {
        if (Known is { } player) room.Hall.UserSendAction(player.GID, battle, action);
    }

    public void UserSendPackAction(string? battle, long gid, int n, PvPAction[]? actions)
    {
        if (Known is { } player) room.Hall.UserSendPackAction(player.GID, battle, n, actions);
    }

    public void SyncTowersOnBoard(string? battle, long gid, int n, PvPAction[]? actions)
    {
        if (Known is { } player) room.Hall.SyncTowersOnBoard(player.GID, battle, n, actions);
    }

    public void WaitOpponentMove(long gid, string? battle, int state)
    {
        if (Known is { } player) room.Hall.WaitOpponentMove(player.GID, battle, (PVPSTATE)state);
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        if (Known is { } player) room.Leave(player.GID, player.Game);
        return Task.CompletedTask;
    }
}
