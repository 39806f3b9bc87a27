namespace WindingKeep.Duels;

/// <summary>The game's side of the hub for duels. Handles its messages on the game's own thread.</summary>
public sealed partial class BattlePvpClient : SingletonMono<BattlePvpClient>
{
    /// <summary>Only games with the same number are matched, because others would repeat each other's actions wrongly.</summary>
    public const int CompatibilityVersion = 118;

    public IDuelHub? Hub { get; set; }
    public PvpNetPackAction Packer { get; private set; } = null!;
    /// <summary>Kept after the duel, so that late messages are still accepted.</summary>
    public string BattleId { get; private set; } = "";
    public long enemyID { get; private set; }
    public bool haveBattle { get; private set; }

    /// <summary>False until <see cref="OnConnected"/> has run, because a new line must first tell the hub whose it is.</summary>
    public bool ConnectionReady => !reconnecting && Hub is { IsReady: true };
    public long GID => UserInfo.Current.GID;

    static string Token => GameClient.Instance?.AccessToken ?? "";
    static PvpController Duel => PvpController.Current;

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        Packer = new PvpNetPackAction(this);
    }

    protected override void OnUpdate()
    {
        if (haveBattle) Packer.Step(World.Time.RealDelta);
    }

    public void RequestFindBattle()
    {
        if (ConnectionReady) Hub!.FindMatch(GID, Token, CompatibilityVersion);
    }

    public void CancelFindMatch()
    {
        if (ConnectionReady) Hub!.CancelFindMatch(GID, Token);
    }

    public void RequestGetLastMatch()
    {
        if (ConnectionReady) Hub!.GetLastMatch(GID, Token);
    }

    public void RequestQuitBattle()
    {
        if (ConnectionReady) Hub!.QuitBattle(GID, Token, BattleId);
    }

    public void WaitOpponentMove(PVPSTATE curState)
    {
        if (ConnectionReady) Hub!.WaitOpponentMove(GID, BattleId, (int)curState);
    }

    /// <summary>Sends an action at once. Without a connection it is queued for the next parcel, and the result is false.</summary>
    public bool SendAction(PvPAction action)
    {
        action.gid = GID;
        if (ConnectionReady) Hub!.UserSendAction(BattleId, action);
        else Packer.QueueAction(action);
        return ConnectionReady;
    }

    public bool SendPackAction(int n, PvPAction[] actions)
    {
        if (ConnectionReady) Hub!.UserSendPackAction(BattleId, GID, n, actions);
        else foreach (var action in actions.AsSpan(0, Math.Min(n, actions.Length))) Packer.QueueAction(action);
        return ConnectionReady;
    }

    /// <summary>Sends the whole board. Without a connection it is dropped, because the next one makes up for it.</summary>
    public bool SyncTowersOnBoard(int n, PvPAction[] actions)
    {
        if (ConnectionReady) Hub!.SyncTowersOnBoard(BattleId, GID, n, actions);
        return ConnectionReady;
    }

    /// <summary>Gives up a running duel, since nobody could continue it and the opponent would wait. Then disconnects, for the next player.</summary>
    public void LogOut()
    {
        if (haveBattle) RequestQuitBattle();
        ResetBattle();
        CloseConnection();
    }

    public void ResetBattle() => (haveBattle, BattleId) = (false, "");
}
