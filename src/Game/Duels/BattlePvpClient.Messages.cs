namespace WindingKeep.Duels;

public sealed partial class BattlePvpClient : IDuelGame
{
    /// <summary>What the hub says about looking for an opponent, for whoever shows the search.</summary>
    public event Action<DuelNews, string>? Heard;
    /// <summary>A duel begins: its record lies ready.</summary>
    public event Action<PvPBattleUInfor>? Started;

    /// <summary>What isn't about the duel that is fought comes too late, or was never meant for this game.</summary>
    void Take(string battle, Action act) => World.Post(() =>
    {
        if (battle == BattleId) act();
    });

    void Tell(DuelNews news, string text = "") => World.Post(() => Heard?.Invoke(news, text));

    void IDuelGame.OnBattleStarted(string record) => World.Post(() =>
    {
        if (Json.Read<PvPBattleUInfor>(record) is not { } battle) return;
        (haveBattle, BattleId, enemyID) = (true, battle.pvpBattleID, battle.enemyTeam?.GID ?? 0);
        Packer.Clear();
        BattleUserInfor.Instance!.UpdatePvPBattleUserInfor(battle);
        if (Started is not null) Started(battle);
        else BattleController.Instance!.Begin(BattleMode.PvP, isSaved: true);
    });

    void IDuelGame.OnContinueBattle(string battle, string error) => Take(battle, () =>
    {
        if (error.Length > 0)
        {
            World.Log.Note($"OnContinueBattle - Err: {error}");
            if (haveBattle) SayFarewell("CannotContinueBattle");
            return;
        }
        // What happened in the meantime comes before how things stand now.
        Packer.Flush();
        if (Duel.gameState is PVPSTATE.CHOOSETOWER or PVPSTATE.INWAVE or PVPSTATE.READYSTARTWAVE) Duel.Reports.ResyncTowerPvP();
        Duel.ResyncGameStateAndBlood("Resync game state and blood after continue battle");
    });

    void IDuelGame.OnSyncTowersOnBoard(string battle, int n, PvPAction[] actions) => Take(battle, () =>
    {
        foreach (var action in actions.AsSpan(0, Math.Clamp(n, 0, actions.Length))) Duel.Incoming.OnReceiveBoard(action);
    });

    void IDuelGame.OnUserSendAction(string battle, PvPAction action) => Take(battle, () => Duel.Incoming.OnReceiveAction(action));

    void IDuelGame.OnUserSendPackAction(string battle, int n, PvPAction[] actions) => Take(battle, () =>
    {
        foreach (var action in actions.AsSpan(0, Math.Clamp(n, 0, actions.Length))) Duel.Incoming.OnReceiveAction(action);
    });

    void IDuelGame.OnUserDisconnected(long gid) => World.Post(() =>
    {
        if (gid == enemyID && haveBattle) Duel.OnEnemyDisconnected();
    });

    void IDuelGame.OnEndBattle(string battle) => Take(battle, () =>
    {
        haveBattle = false;
        Duel.SetGameState(PVPSTATE.ENDGAME, "");
        KorvanTarvikSDKInit.SessionLog("pvp", World.Time.RealTime - Duel.startBattle);
    });

    void IDuelGame.BattleStartSpawnInWave(string battle, int wave, float time) => Take(battle, () => Duel.OnStartSpawnInWave(wave, time));
    void IDuelGame.BattleStartChooseTower(string battle, int wave, float time) => Take(battle, () => Duel.OnStartChooseTower(wave, time));
    void IDuelGame.OnQuaThoiGianChooseTower(string battle) => Take(battle, () =>
    {
        Heard?.Invoke(DuelNews.TimeIsOver, "");
        if (Duel.gameState == PVPSTATE.CHOOSETOWER) Duel.SetGameState(PVPSTATE.READYSTARTWAVE, "");
    });

    void IDuelGame.OnFindMatchError(string text) => Tell(DuelNews.FindMatchError, GameClient.Translate(text));
    void IDuelGame.OnHaveExistedBattle(string record) => Tell(DuelNews.HasBattle);
    void IDuelGame.OnTokenInvalid() => World.Post(static () => GameClient.Instance!.ValidateResponse(new ExDataBase { ErrorCode = ERROR_CODE.INVALIDATE_ACCESS_TOKEN }));
    void IDuelGame.OnQueueMatchMaking() => Tell(DuelNews.Queued);
    void IDuelGame.BattleNotExisted(string battle) => Tell(DuelNews.BattleIsGone, battle);
    void IDuelGame.NotEnoughPvPTicket() => Tell(DuelNews.NoTicket);

    void IDuelGame.OnRequestError(string text)
    {
        if (text.Length > 0) World.Post(() => World.Log.Error(text));
    }
}

public enum DuelNews { Connected, Queued, FindMatchError, HasBattle, BattleIsGone, NoTicket, TimeIsOver }
