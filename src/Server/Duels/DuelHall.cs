namespace WindingKeep.Server;

/// <summary>
/// Runs the duels: begins every part for both players at once, checks and passes on their actions, and decides who wins. It has no clock
/// and no network of its own: its owner calls <see cref="Advance"/>.
/// </summary>
sealed class DuelHall
{
    /// <summary>
    /// When more seconds than this pass at once, the server stood still and couldn't be reached. The rest isn't held against the players.
    /// </summary>
    const double Standstill = 1;
    const double SameMoment = 0.5, Grace = 5, LongestLoading = 60, LongestWave = 180;
    const int MostLies = 3;

    readonly Lock door = new();
    /// <summary>The duels by id. Each stays here until both players were told how it ended.</summary>
    readonly Dictionary<string, Duel> duels = [];
    readonly List<(Duel Duel, DuelSide? Winner)> decided = [];

    /// <summary>Seconds that a player has to come back after losing the connection.</summary>
    public double Patience { get; init; } = 15;

    /// <summary>Raised with the winner, or null when nobody won, before the players are told.</summary>
    public event Action<Duel, DuelSide?>? Ended;

    public bool IsEmpty
    {
        get { lock (door) return duels.Count == 0; }
    }

    public bool IsOpen(string id)
    {
        lock (door) return duels.ContainsKey(id);
    }

    public Duel Begin((PvPBattleUInfor Record, IPvPClient Game) one, (PvPBattleUInfor Record, IPvPClient Game) other)
    {
        var duel = new Duel(one.Record.pvpBattleID, new DuelSide(one.Record, one.Game), new DuelSide(other.Record, other.Game)) { BuildTime = one.Record.timeChooseTower };
        lock (door) duels[duel.Id] = duel;
        one.Game.OnBattleStarted(Json.Write(one.Record));
        other.Game.OnBattleStarted(Json.Write(other.Record));
        return duel;
    }

    IEnumerable<Duel> Running => duels.Values.Where(static duel => !duel.IsOver);

    /// <summary>
    /// Runs the action under the lock. The duels that it ended are reported after the lock is released, so that saving their results
    /// doesn't hold up the others.
    /// </summary>
    void InTurn(Action act)
    {
        (Duel, DuelSide?)[] ended;
        lock (door)
        {
            act();
            ended = [.. decided];
            decided.Clear();
        }
        foreach (var (duel, winner) in ended) Tell(duel, winner);
    }

    void In(long gid, string? id, Action<Duel, DuelSide> act) => InTurn(() =>
    {
        if (id is not null && duels.TryGetValue(id, out var duel) && !duel.IsOver && duel.Of(gid) is { } side) act(duel, side);
    });

    public void ContinueBattle(long gid, IPvPClient game, string? id, float time)
    {
        var isHere = false;
        In(gid, id, (duel, side) =>
        {
            var other = duel.Other(side);
            (isHere, side.Game, side.GoneAt, side.CameBackAt) = (true, game, null, duel.Clock);
            // Both may have been cut off by the same failure, so the other player gets the full time to come back, too.
            if (other.GoneAt is not null) other.GoneAt = duel.Clock;
            game.OnContinueBattle(duel.Id, "");
            // Several actions can have the same time, so some may be sent twice. The game recognises them by their ids.
            if (other.Said.FindAll(a => a.bTime >= time) is { Count: > 0 } missed) game.OnUserSendPackAction(duel.Id, missed.Count, PvpNetPackAction.Fill(missed));
        });
        if (!isHere) game.OnContinueBattle(id ?? "", "The duel is over");
    }

    /// <summary>Called when the connection to this game is lost.</summary>
    public void Leave(long gid, IPvPClient game) => InTurn(() =>
    {
        foreach (var duel in Running)
            if (duel.Of(gid) is { GoneAt: null } side && side.Game == game) Miss(duel, side);
    });

    void Miss(Duel duel, DuelSide side)
    {
        side.GoneAt = duel.Clock;
        duel.Other(side).Game.OnUserDisconnected(side.GID);
        // The opponent doesn't wait for a player who is away.
        GoOn(duel, duel.Other(side));
    }

    public void QuitBattle(long gid, string? id) => In(gid, id, (duel, side) => End(duel, duel.Other(side)));

    /// <summary>
    /// Ends the player's duels on other games as lost, because no game can take over another one's board. A duel on this very game goes on.
    /// </summary>
    public void GiveUp(long gid, IPvPClient game) => EndAll((_, side) => side.GID == gid && side.Game != game);

    public bool IsFighting(IPvPClient game)
    {
        lock (door) return Running.Any(duel => duel.A.Game == game || duel.B.Game == game);
    }

    /// <summary>Ends every running duel in which one side loses according to the given function. The other side wins.</summary>
    public void EndAll(Func<Duel, DuelSide, bool> loses) => InTurn(() =>
    {
        foreach (var duel in Running)
            foreach (var side in (ReadOnlySpan<DuelSide>)[duel.A, duel.B])
                if (loses(duel, side)) End(duel, duel.Other(side));
    });

    public void UserSendAction(long gid, string? id, PvPAction action) => In(gid, id, (duel, side) =>
    {
        if (!Accept(duel, side, ref action)) return;
        duel.Other(side).Game.OnUserSendAction(duel.Id, action);
        Judge(duel);
    });

    static ReadOnlySpan<PvPAction> First(int n, PvPAction[]? actions) => actions.AsSpan(0, Math.Clamp(n, 0, actions?.Length ?? 0));

    public void UserSendPackAction(long gid, string? id, int n, PvPAction[]? actions) => In(gid, id, (duel, side) =>
    {
        var honest = new List<PvPAction>();
        foreach (var said in First(n, actions))
        {
            var action = said;
            if (Accept(duel, side, ref action)) honest.Add(action);
        }
        if (honest.Count > 0) duel.Other(side).Game.OnUserSendPackAction(duel.Id, honest.Count, PvpNetPackAction.Fill(honest));
        Judge(duel);
    });

    public void SyncTowersOnBoard(long gid, string? id, int n, PvPAction[]? actions) => In(gid, id, (duel, side) =>
    {
        var board = First(n, actions);
        if (!side.Fair.AllowsBoard(side, board))
        {
            NoteLie(duel, side);
            return;
        }
        var parcel = PvpNetPackAction.Fill(board.ToArray());
        if (side.Fair.CanShow(parcel)) duel.Other(side).Game.OnSyncTowersOnBoard(duel.Id, board.Length, parcel);
    });

    /// <summary>
    /// Records an action of the player and writes its sender into it. Returns false when it must not be passed on: the duel is over, or the
    /// action isn't possible and counts as a lie.
    /// </summary>
    bool Accept(Duel duel, DuelSide side, ref PvPAction action)
    {
        if (duel.IsOver) return false;
        action.gid = side.GID;
        var told = NetAction.Read(action);
        if (side.IsTooLoud(duel.Clock) || !side.Fair.Allows(duel, side, action, told))
        {
            NoteLie(duel, side);
            return false;
        }
        side.Keep(action);
        if (told is NetAction.ChangeState change) Note(duel, side, change, action.bTime);
        else if (told is NetAction.ChangeBlood { Lives: var left }) side.Lives = Math.Min(side.Lives, left);
        return true;
    }

    /// <summary>Stores the state that a player has reported. A player who has ended the duel can't take that back.</summary>
    static void Note(Duel duel, DuelSide side, NetAction.ChangeState change, float time)
    {
        side.Lives = Math.Min(side.Lives, change.Lives);
        if (side.State == PVPSTATE.READYENDGAME) return;
        (side.State, side.Wave) = (change.State, change.Wave);
        if (side.State == PVPSTATE.READYENDGAME) side.EndedAt = side.IsCatchingUp(duel.Clock) ? Math.Clamp(time, duel.PartBegan, duel.Clock) : duel.Clock;
    }

    void NoteLie(Duel duel, DuelSide side)
    {
        if (++side.Lies >= MostLies) End(duel, duel.Other(side));
    }

    /// <summary>
    /// Called when a player is ready for the next part. It begins when both are ready, or the opponent is away or has far overrun the build
    /// time. A player who asks for a part that already runs is told again to begin it.
    /// </summary>
    public void WaitOpponentMove(long gid, string? id, PVPSTATE state) => In(gid, id, (duel, side) =>
    {
        var asked = state switch { PVPSTATE.READYCHOOSETOWER => 2 * side.Wave, PVPSTATE.READYSTARTWAVE => 2 * side.Wave + 1, _ => 0 };
        if (asked == 0 || side.State == PVPSTATE.READYENDGAME) return;
        (side.State, side.Asked) = (state, asked);
        if (asked <= duel.Part) Signal(duel, side);
        else GoOn(duel, side);
        Judge(duel);
    });

    static void GoOn(Duel duel, DuelSide side)
    {
        var other = duel.Other(side);
        if (side.Asked != duel.Part + 1 || other.Asked < side.Asked && other.GoneAt is null && !duel.IsBuildTimeOver(2 * Grace)) return;
        duel.Begin(side.Asked);
        Signal(duel, side);
        Signal(duel, other);
    }

    static void Signal(Duel duel, DuelSide side)
    {
        if (duel.Part % 2 == 0) side.Game.BattleStartChooseTower(duel.Id, duel.Wave, (float)duel.Clock);
        else if (duel.IsWave) side.Game.BattleStartSpawnInWave(duel.Id, duel.Wave, (float)duel.Clock);
    }

    /// <summary>
    /// Ends the duel when both players are done. More waves win, then more lives. If both are equal, the player who fell later wins, or who
    /// was done earlier without falling. Players who are away may still come back and report.
    /// </summary>
    void Judge(Duel duel)
    {
        var (a, b) = (duel.A, duel.B);
        if (duel.IsOver || !IsDone(duel, a) || !IsDone(duel, b)) return;
        var order = a.Wave != b.Wave ? a.Wave - b.Wave : a.Lives != b.Lives ? a.Lives - b.Lives
            : Math.Abs(a.EndedAt - b.EndedAt) < SameMoment ? 0 : a.EndedAt > b.EndedAt == a.Lives <= 0 ? 1 : -1;
        End(duel, order == 0 ? null : order > 0 ? a : b);
    }

    /// <summary>True when the player has ended the duel, or waits for another wave although the opponent has ended it.</summary>
    static bool IsDone(Duel duel, DuelSide side) => side.State == PVPSTATE.READYENDGAME || side.Asked > duel.Part && duel.Other(side).State == PVPSTATE.READYENDGAME;

    void End(Duel duel, DuelSide? winner)
    {
        if (duel.IsOver) return;
        duel.IsOver = true;
        decided.Add((duel, winner));
    }

    void Tell(Duel duel, DuelSide? winner)
    {
        // The players ask for the result as soon as they hear of the end, so it has to be saved first.
        Ended?.Invoke(duel, winner);
        duel.A.Game.OnEndBattle(duel.Id);
        duel.B.Game.OnEndBattle(duel.Id);
        lock (door) duels.Remove(duel.Id);
    }

    public void Advance(double seconds) => InTurn(() =>
    {
        foreach (var duel in Running)
        {
            duel.Clock += seconds;
            if (seconds > Standstill) duel.Excuse(seconds - Standstill);
            Hurry(duel);
            JudgeAbsence(duel);
        }
    });

    /// <summary>
    /// Ends the duel when a player stays away for too long: the opponent wins. When both are away, nobody wins, after twice that time.
    /// </summary>
    void JudgeAbsence(Duel duel)
    {
        var (a, b) = (duel.Clock - duel.A.GoneAt, duel.Clock - duel.B.GoneAt);
        if (a > 2 * Patience && b > 2 * Patience) End(duel, null);
        else if (b is null && a > Patience) End(duel, duel.B);
        else if (a is null && b > Patience) End(duel, duel.A);
    }

    /// <summary>
    /// Tells players that their build time is up. Players who report nothing for too long during loading or a wave count as away, and lose
    /// if that goes on.
    /// </summary>
    void Hurry(Duel duel)
    {
        if (duel.IsBuildTimeOver(Grace) && !duel.IsHurried)
        {
            duel.IsHurried = true;
            foreach (var side in (ReadOnlySpan<DuelSide>)[duel.A, duel.B])
                if (side.Asked <= duel.Part) side.Game.OnQuaThoiGianChooseTower(duel.Id);
        }
        var late = duel.Part % 2 == 0 ? 0 : duel.Waited - (duel.IsWave ? LongestWave : LongestLoading);
        if (late <= 0) return;
        DuelSide[] silent = [.. new[] { duel.A, duel.B }.Where(side => side.Asked <= duel.Part && side.State != PVPSTATE.READYENDGAME)];
        foreach (var side in silent)
            if (side.GoneAt is null) Miss(duel, side);
        // Reconnecting doesn't help a player who still reports nothing.
        if (late > 2 * Patience && silent.Length > 0) End(duel, silent is [var one] ? duel.Other(one) : null);
    }
}
