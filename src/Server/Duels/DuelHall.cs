using WindingKeep.Duels;

namespace WindingKeep.Server;

/// <summary>
/// Pairs players, begins every phase of their duels for both at once, and judges. It knows neither how messages travel nor
/// the real time: whoever keeps it calls <see cref="Advance"/>.
/// </summary>
sealed class DuelHall
{
    const double Patience = 15, SameMoment = 0.5;

    readonly Lock door = new();
    readonly Dictionary<string, Duel> duels = [];

    /// <summary>Who won, or nobody.</summary>
    public event Action<Duel, DuelSide?>? Ended;

    public Duel Begin((PvPBattleUInfor Record, IDuelGame Game) one, (PvPBattleUInfor Record, IDuelGame Game) other)
    {
        var duel = new Duel(one.Record.pvpBattleID, new DuelSide(one.Record.GID, one.Game), new DuelSide(other.Record.GID, other.Game));
        lock (door) duels[duel.Id] = duel;
        one.Game.OnBattleStarted(Json.Write(one.Record));
        other.Game.OnBattleStarted(Json.Write(other.Record));
        return duel;
    }

    void In(long gid, string id, Action<Duel, DuelSide> act)
    {
        lock (door)
            if (duels.TryGetValue(id, out var duel) && !duel.IsOver && duel.Of(gid) is { } side) act(duel, side);
    }

    public void ContinueBattle(long gid, IDuelGame game, string id, float time)
    {
        var isHere = false;
        In(gid, id, (duel, side) =>
        {
            (isHere, side.Game, side.GoneAt) = (true, game, null);
            game.OnContinueBattle(id, "");
            // Several can share a moment; the numbers tell the game what it has had.
            if (duel.Other(side).Said.FindAll(a => a.bTime >= time) is { Count: > 0 } missed) game.OnUserSendPackAction(id, missed.Count, PvpNetPackAction.Fill(missed));
        });
        if (!isHere) game.OnContinueBattle(id, "The duel is over");
    }

    public void Leave(long gid, IDuelGame game)
    {
        lock (door)
            foreach (var duel in duels.Values)
                if (!duel.IsOver && duel.Of(gid) is { GoneAt: null } side && side.Game == game)
                {
                    side.GoneAt = duel.Clock;
                    duel.Other(side).Game.OnUserDisconnected(gid);
                    Judge(duel);
                    // Nobody has to wait for who isn't there.
                    if (!duel.IsOver) GoOn(duel, duel.Other(side));
                }
    }

    public void QuitBattle(long gid, string id) => In(gid, id, (duel, side) => End(duel, duel.Other(side)));

    public void UserSendAction(long gid, string id, PvPAction action) => In(gid, id, (duel, side) =>
    {
        action.gid = gid;
        Note(side, action, duel.Clock);
        duel.Other(side).Game.OnUserSendAction(id, action);
        Judge(duel);
    });

    public void UserSendPackAction(long gid, string id, int n, PvPAction[] actions) => In(gid, id, (duel, side) =>
    {
        n = Math.Clamp(n, 0, actions.Length);
        foreach (ref var action in actions.AsSpan(0, n))
        {
            action.gid = gid;
            Note(side, action, duel.Clock);
        }
        duel.Other(side).Game.OnUserSendPackAction(id, n, actions);
        Judge(duel);
    });

    public void SyncTowersOnBoard(long gid, string id, int n, PvPAction[] actions) => In(gid, id, (duel, side) => duel.Other(side).Game.OnSyncTowersOnBoard(id, n, actions));

    static void Note(DuelSide side, in PvPAction action, double clock)
    {
        side.Said.Add(action);
        if (action is { action: ENetAction.CHANGE_STATE, iParams: [var state, var lives, _, var wave, ..] })
        {
            (side.State, side.Lives, side.Wave) = ((PVPSTATE)state, lives, wave);
            if (side.State == PVPSTATE.READYENDGAME) side.EndedAt = Math.Min(side.EndedAt, clock);
        }
        else if (action is { action: ENetAction.CHANGE_BLOOD, iParams: [var left, ..] }) side.Lives = Math.Min(side.Lives, left);
    }

    /// <summary>Begins the next part when both have asked for it, or the other is gone. Whoever asks for one that runs already is told again.</summary>
    public void WaitOpponentMove(long gid, string id, PVPSTATE state) => In(gid, id, (duel, side) =>
    {
        side.State = state;
        side.Asked = state switch { PVPSTATE.READYCHOOSETOWER => 2 * side.Wave, PVPSTATE.READYSTARTWAVE => 2 * side.Wave + 1, _ => side.Asked };
        if (side.Asked <= duel.Part) Signal(duel, side);
        else GoOn(duel, side);
    });

    static void GoOn(Duel duel, DuelSide side)
    {
        var other = duel.Other(side);
        if (side.Asked != duel.Part + 1 || other.Asked < side.Asked && other.GoneAt is null) return;
        duel.Part = side.Asked;
        Signal(duel, side);
        Signal(duel, other);
    }

    static void Signal(Duel duel, DuelSide side)
    {
        if (duel.Part % 2 == 0) side.Game.BattleStartChooseTower(duel.Id, duel.Part / 2, (float)duel.Clock);
        else if (duel.Part > 1) side.Game.BattleStartSpawnInWave(duel.Id, duel.Part / 2, (float)duel.Clock);
    }

    /// <summary>More waves, then more lives; between equals whoever fell later, or was done earlier.</summary>
    void Judge(Duel duel)
    {
        var (a, b) = (duel.A, duel.B);
        if (duel.IsOver || !IsDone(a) || !IsDone(b) || a.State != PVPSTATE.READYENDGAME && b.State != PVPSTATE.READYENDGAME) return;
        var order = a.Wave != b.Wave ? a.Wave - b.Wave : a.Lives != b.Lives ? a.Lives - b.Lives
            : Math.Abs(a.EndedAt - b.EndedAt) < SameMoment ? 0 : a.EndedAt > b.EndedAt == a.Lives <= 0 ? 1 : -1;
        End(duel, order == 0 ? null : order > 0 ? a : b);
    }

    static bool IsDone(DuelSide side) => side.State == PVPSTATE.READYENDGAME || side.GoneAt is not null;

    void End(Duel duel, DuelSide? winner)
    {
        if (duel.IsOver) return;
        duel.IsOver = true;
        duels.Remove(duel.Id);
        duel.A.Game.OnEndBattle(duel.Id);
        duel.B.Game.OnEndBattle(duel.Id);
        Ended?.Invoke(duel, winner);
    }

    public void Advance(double seconds)
    {
        lock (door)
            foreach (var duel in duels.Values.ToList())
            {
                duel.Clock += seconds;
                foreach (var side in (ReadOnlySpan<DuelSide>)[duel.A, duel.B])
                    if (side.GoneAt is { } gone && duel.Clock - gone > Patience) End(duel, duel.Other(side));
            }
    }
}
