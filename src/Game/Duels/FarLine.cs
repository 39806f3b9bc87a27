using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Duels;

/// <summary>The connection to the hub of a game server.</summary>
sealed class FarLine : IDuelHub
{
    public FarLine(World world, string address, IPvPClient game)
    {
        var rules = ConfigManager.pvpConfig;
        Line = new ServerLine(world, address, Array.ConvertAll(rules.ConnectionRetry, static seconds => TimeSpan.FromSeconds(seconds)), builder => builder
            .WithKeepAliveInterval(TimeSpan.FromSeconds(rules.PingInterval)).WithServerTimeout(TimeSpan.FromSeconds(rules.PingTimeoutInterval))
            .AddMessagePackProtocol(static options => options.SerializerOptions = PvPActionFormatter.Options))
            .On<string>(nameof(game.OnBattleStarted), game.OnBattleStarted)
            .On<string, string>(nameof(game.OnContinueBattle), game.OnContinueBattle)
            .On<string, int, PvPAction[]>(nameof(game.OnSyncTowersOnBoard), game.OnSyncTowersOnBoard)
            .On<long>(nameof(game.OnUserDisconnected), game.OnUserDisconnected)
            .On<string, PvPAction>(nameof(game.OnUserSendAction), game.OnUserSendAction)
            .On<string, int, PvPAction[]>(nameof(game.OnUserSendPackAction), game.OnUserSendPackAction)
            .On<string>(nameof(game.OnEndBattle), game.OnEndBattle)
            .On<string>(nameof(game.OnFindMatchError), game.OnFindMatchError)
            .On<string>(nameof(game.OnHaveExistedBattle), game.OnHaveExistedBattle)
            .On(nameof(game.OnTokenInvalid), game.OnTokenInvalid)
            .On(nameof(game.OnQueueMatchMaking), game.OnQueueMatchMaking)
            .On<string>(nameof(game.BattleNotExisted), game.BattleNotExisted)
            .On<string, int, float>(nameof(game.BattleStartSpawnInWave), game.BattleStartSpawnInWave)
            .On<string, int, float>(nameof(game.BattleStartChooseTower), game.BattleStartChooseTower)
            .On<string>(nameof(game.OnRequestError), game.OnRequestError)
            .On<string>(nameof(game.OnQuaThoiGianChooseTower), game.OnQuaThoiGianChooseTower)
            .On(nameof(game.NotEnoughPvPTicket), game.NotEnoughPvPTicket);
    }

    public ServerLine Line { get; }
    public bool IsReady => Line.IsOpen;

    public void FindMatch(long gid, string token, int version) => Line.Send(nameof(FindMatch), gid, token, version);
    public void CancelFindMatch(long gid, string token) => Line.Send(nameof(CancelFindMatch), gid, token);
    public void GetLastMatch(long gid, string token) => Line.Send(nameof(GetLastMatch), gid, token);
    public void ContinueBattle(long gid, string token, string battle, float time) => Line.Send(nameof(ContinueBattle), gid, token, battle, time);
    public void QuitBattle(long gid, string token, string battle) => Line.Send(nameof(QuitBattle), gid, token, battle);
    public void UserSendAction(string battle, PvPAction action) => Line.Send(nameof(UserSendAction), battle, action);
    public void UserSendPackAction(string battle, long gid, int n, PvPAction[] actions) => Line.Send(nameof(UserSendPackAction), battle, gid, n, actions);
    public void SyncTowersOnBoard(string battle, long gid, int n, PvPAction[] actions) => Line.Send(nameof(SyncTowersOnBoard), battle, gid, n, actions);
    public void WaitOpponentMove(long gid, string battle, int state) => Line.Send(nameof(WaitOpponentMove), gid, battle, state);
}
