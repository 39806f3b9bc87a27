namespace WindingKeep.Duels;

public sealed partial class BattlePvpClient : IPvPClient
{
    /// <summary>What the hub says about the search for an opponent.</summary>
    public event Action<DuelNews, string>? Heard;
    /// <summary>A duel begins. Its record has been taken over already.</summary>
    public event Action<PvPBattleUInfor>? Started;

    /// <summary>
    /// Runs an action on the game's thread. Ignores messages about any duel but the present one: they are late, or not meant for
    /// this game.
    /// </summary>
    void Take(string battle, Action act) => World.Enqueue(() =>
    {
        if (battle == BattleId) act();
    });

    void Tell(DuelNews news, string text = "") => World.Enqueue(() => Heard?.Invoke(news, text));

    void IPvPClient.OnBattleStarted(string record) => World.Enqueue(() =>
    {
        if (Json.Read<PvPBattleUInfor>(record) is not { } battle) return;
        (haveBattle, BattleId, enemyID) = (true, battle.pvpBattleID, battle.enemyTeam?.GID ?? 0);
        Packer.Clear();
        BattleUserInfor.Instance!.UpdatePvPBattleUserInfor(battle);
        if (Started is not null) Started(battle);
        else BattleController.Instance!.Begin(BattleMode.PvP, isSaved: true);
    });

    void IPvPClient.OnContinueBattle(string battle, string error) => Take(battle, () =>
    {
        if (error.Length > 0)
        {
            World.Log.Note($"OnContinueBattle - Err: {error}");
            if (haveBattle) SayFarewell("CannotContinueBattle");
            return;
        }
        World.Log.Note("OnContinueBattle - Success");
        // First send what happened in the meantime, then the present state.
        Packer.Flush();
        if (Duel.gameState is PVPSTATE.CHOOSETOWER or PVPSTATE.INWAVE or PVPSTATE.READYSTARTWAVE) Duel.Reports.ResyncTowerPvP();
        Duel.ResyncGameStateAndBlood("Resync game state and blood after continue battle");
    });

    void IPvPClient.OnSyncTowersOnBoard(string battle, int n, PvPAction[] actions) => Take(battle, () =>
    {
        foreach (var action in actions.AsSpan(0, Math.Clamp(n, 0, actions.Length))) Duel.Incoming.OnReceiveBoard(action);
    });

    void IPvPClient.OnUserSendAction(string battle, PvPAction action) => Take(battle, () => Duel.Incoming.OnReceiveAction(action));

    void IPvPClient.OnUserSendPackAction(string battle, int n, PvPAction[] actions) => Take(battle, () =>
    {
        foreach (var action in actions.AsSpan(0, Math.Clamp(n, 0, actions.Length))) Duel.Incoming.OnReceiveAction(action);
    });

    void IPvPClient.OnUserDisconnected(long gid) => World.Enqueue(() =>
    {
        if (gid == enemyID && haveBattle) Duel.OnEnemyDisconnected();
    });

    void IPvPClient.OnEndBattle(string battle) => Take(battle, () =>
    {
        haveBattle = false;
        Duel.SetGameState(PVPSTATE.ENDGAME, "");
        KorvanTarvikSDKInit.SessionLog("pvp", World.Time.RealTime - Duel.startBattle);
    });

    void IPvPClient.BattleStartSpawnInWave(string battle, int wave, float time) => Take(battle, () => Duel.OnStartSpawnInWave(wave, time));
    void IPvPClient.BattleStartChooseTower(string battle, int wave, float time) => Take(battle, () => Duel.OnStartChooseTower(wave, time));
    void IPvPClient.OnQuaThoiGianChooseTower(string battle) => Take(battle, () =>
    {
        Heard?.Invoke(DuelNews.TimeIsOver, "");
        if (Duel.gameState == PVPSTATE.CHOOSETOWER) Duel.SetGameState(PVPSTATE.READYSTARTWAVE, "");
    });

    void IPvPClient.OnFindMatchError(string text) => Tell(DuelNews.FindMatchError, GameClient.Translate(text));
    void IPvPClient.OnHaveExistedBattle(string record) => Tell(DuelNews.HasBattle);
    void IPvPClient.OnTokenInvalid() => World.Enqueue(static () => GameClient.Instance!.ValidateResponse(new ExDataBase { ErrorCode = ERROR_CODE.INVALIDATE_ACCESS_TOKEN }));
    void IPvPClient.OnQueueMatchMaking()
    {
        World.Log.Note("OnQueue");
        Tell(DuelNews.Queued);
    }

    void IPvPClient.BattleNotExisted(string battle) => Tell(DuelNews.BattleIsGone, battle);
    void IPvPClient.NotEnoughPvPTicket() => Tell(DuelNews.NoTicket);

    void IPvPClient.OnRequestError(string text)
    {
        if (text.Length > 0) World.Enqueue(() => World.Log.Error(text));
    }
}

public enum DuelNews { Connected, Queued, FindMatchError, HasBattle, BattleIsGone, NoTicket, TimeIsOver }
