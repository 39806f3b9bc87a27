namespace WindingKeep.Duels;

/// <summary>The player's side of the duel hub: what it says is done on the main thread, and belongs to one duel.</summary>
public sealed partial class BattlePvpClient : SingletonMono<BattlePvpClient>
{
    /// <summary>Games of different versions would repeat each other wrongly.</summary>
    public const int CompatibilityVersion = 118;

    public IDuelHub? Hub { get; set; }
    public PvpNetPackAction Packer { get; private set; } = null!;
    /// <summary>Stays after the duel, so that what comes late still finds it.</summary>
    public string BattleId { get; private set; } = "";
    public long enemyID { get; private set; }
    public bool haveBattle { get; private set; }

    /// <summary>On a new line the hub is first told whose it is.</summary>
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

    /// <summary>Without a line it leaves with the next parcel.</summary>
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

    /// <summary>The next one makes up for one that is lost.</summary>
    public bool SyncTowersOnBoard(int n, PvPAction[] actions)
    {
        if (ConnectionReady) Hub!.SyncTowersOnBoard(BattleId, GID, n, actions);
        return ConnectionReady;
    }

    /// <summary>Nobody can take up the duel after that: the opponent needn't wait for it. The next player has nothing to do with it.</summary>
    public void LogOut()
    {
        if (haveBattle) RequestQuitBattle();
        ResetBattle();
        CloseConnection();
    }

    public void ResetBattle() => (haveBattle, BattleId) = (false, "");
}
