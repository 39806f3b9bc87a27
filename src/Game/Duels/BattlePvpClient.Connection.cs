namespace WindingKeep.Duels;

public sealed partial class BattlePvpClient
{
    public const string Path = "/battle";
    const string Transport = "WebSockets";
    const float BeforeResult = 2;

    FarLine? far;
    bool reconnecting, isMended;

    /// <summary>The result of the last duel. The flag is false when the player doesn't know yet that there was one.</summary>
    public event Action<GetPVPBattleResultResponse, bool>? ResultCame;

    internal void OnResult(GetPVPBattleResultResponse answer, bool isExpected) => ResultCame?.Invoke(answer, isExpected);

    /// <summary>Connects to the hub. Does nothing while an attempt is under way, so it can be called again and again.</summary>
    public void StartConnection()
    {
        if (reconnecting || ConnectionReady || GameClient.Instance is not { IsConnected: true } client) return;
        CloseConnection();
        (reconnecting, isMended) = (true, false);
        far = new FarLine(World, client.BaseURL + Path, this);
        far.Line.Opened += OnConnected;
        far.Line.Broken += OnReconnecting;
        far.Line.Ended += OnClosed;
        Hub = far;
        far.Line.Open();
    }

    public void CloseConnection()
    {
        far?.Line.Close();
        (far, reconnecting) = (null, false);
    }

    protected override void OnDestroy() => LogOut();

    /// <summary>
    /// Called when the connection is there, for the first time or again. Continues a duel from the opponent's latest action that
    /// is known here.
    /// </summary>
    public void OnConnected()
    {
        reconnecting = false;
        World.Log.Note(isMended ? $"Hub_OnReconnected {Transport}" : $"Hub_OnConnected - Transport: {Transport} - Redirected 0");
        // The hub sends all actions from this time on. The addition matters only at 0, where it leaves out the actions of that very time.
        if (haveBattle && BattleId.Length > 0)
        {
            World.Log.Note("Continue PvPBattle");
            Hub!.ContinueBattle(GID, Token, BattleId, Duel.Incoming.latestEnemyActionTime + 2 * float.Epsilon);
        }
        else Heard?.Invoke(DuelNews.Connected, "");
    }

    void OnReconnecting()
    {
        (reconnecting, isMended) = (true, true);
        World.Log.Note("Reconnecting...");
    }

    /// <summary>The line can't be restored. The duel has ended without this game, and the server knows the result.</summary>
    void OnClosed()
    {
        reconnecting = false;
        World.Log.Note("Hub_OnClosed");
        if (haveBattle) Delay.Real(this, BeforeResult, () => SayFarewell("BattleServerError"));
    }

    static void SayFarewell(string text) => PlayerNotices.Instance?.SayFarewell(Localization.Get(text), () =>
    {
        BackToMainMenuFromPvpBattle();
        GameClient.Instance!.RequestGetLastPVPBattle();
    });

    public static void BackToMainMenuFromPvpBattle()
    {
        if (GUIManager.Instance is { } screens && screens.CurrentScreen != GUIManager.Main)
        {
            BattleController.Instance!.ClearAll();
            screens.SetScreen(GUIManager.Main);
        }
        Instance?.ResetBattle();
    }
}
