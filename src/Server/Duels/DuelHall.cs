namespace WindingKeep.Server;

/// <summary>
/// Begins every phase of the duels for both players at once, and judges. It knows neither how messages travel nor the real
/// time: whoever keeps it calls <see cref="Advance"/>.
/// </summary>
sealed class DuelHall
{
    /// <summary>Whoever hears so rarely of the time has stood still, and nobody could reach him.</summary>
    const double Standstill = 1;
    const double SameMoment = 0.5, Grace = 5, LongestLoading = 60, LongestWave = 180;
    const int MostLies = 3;

    readonly Lock door = new();
    /// <summary>Each stays until its players know how it ended.</summary>
    readonly Dictionary<string, Duel> duels = [];
    readonly List<(Duel Duel, DuelSide? Winner)> decided = [];

    /// <summary>Seconds in which somebody whose line broke can come back.</summary>
    public double Patience { get; init; } = 15;

    /// <summary>Who won, or nobody.</summary>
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

    /// <summary>One after the other. How a duel ended is told, and noted down, while the others already go on.</summary>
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
            // What had cut off both takes one a little longer than the other.
            if (other.GoneAt is not null) other.GoneAt = duel.Clock;
            game.OnContinueBattle(duel.Id, "");
            // Several can share a moment; the numbers tell the game what it has had.
            if (other.Said.FindAll(a => a.bTime >= time) is { Count: > 0 } missed) game.OnUserSendPackAction(duel.Id, missed.Count, PvpNetPackAction.Fill(missed));
        });
        if (!isHere) game.OnContinueBattle(id ?? "", "The duel is over");
    }

    /// <summary>The line to this game is broken.</summary>
    public void Leave(long gid, IPvPClient game) => InTurn(() =>
    {
        foreach (var duel in Running)
            if (duel.Of(gid) is { GoneAt: null } side && side.Game == game) Miss(duel, side);
    });

    void Miss(Duel duel, DuelSide side)
    {
        side.GoneAt = duel.Clock;
        duel.Other(side).Game.OnUserDisconnected(side.GID);
        // Nobody has to wait for who isn't there.
        GoOn(duel, duel.Other(side));
    }

    public void QuitBattle(long gid, string? id) => In(gid, id, (duel, side) => End(duel, duel.Other(side)));

    /// <summary>The player has begun something else: no game can take up a board that another one had. What this very game fights goes on.</summary>
    public void GiveUp(long gid, IPvPClient game) => EndAll((_, side) => side.GID == gid && side.Game != game);

    public bool IsFighting(IPvPClient game)
    {
        lock (door) return Running.Any(duel => duel.A.Game == game || duel.B.Game == game);
    }

    /// <summary>Ends all duels that somebody loses by that.</summary>
    public void EndAll(Func<Duel, DuelSide, bool> loses) => InTurn(() =>
    {
        foreach (var duel in Running)
            foreach (var side in (ReadOnlySpan<DuelSide>)[duel.A, duel.B])
                if (loses(duel, side)) End(duel, duel.Other(side));
    });

    public void UserSendAction(long gid, string? id, PvPAction action) => In(gid, id, (duel, side) =>
    {
        if (!Take(duel, side, ref action)) return;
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
            if (Take(duel, side, ref action)) honest.Add(action);
        }
        if (honest.Count > 0) duel.Other(side).Game.OnUserSendPackAction(duel.Id, honest.Count, PvpNetPackAction.Fill(honest));
        Judge(duel);
    });

    public void SyncTowersOnBoard(long gid, string? id, int n, PvPAction[]? actions) => In(gid, id, (duel, side) =>
    {
        var board = First(n, actions);
        if (side.Fair.AllowsBoard(side, board)) duel.Other(side).Game.OnSyncTowersOnBoard(duel.Id, board.Length, actions ?? []);
        else NoteLie(duel, side);
    });

    /// <summary>What can't have been isn't passed on.</summary>
    bool Take(Duel duel, DuelSide side, ref PvPAction action)
    {
        if (duel.IsOver) return false;
        action.gid = side.GID;
        var told = NetAction.Read(action);
        if (side.IsTooLoud(duel.Clock) || !side.Fair.Allows(duel, side, action, told))
        {
            NoteLie(duel, side);
            return false;
        }
        side.Said.Add(action);
        if (told is NetAction.ChangeState change) Note(duel, side, change, action.bTime);
        else if (told is NetAction.ChangeBlood { Lives: var left }) side.Lives = Math.Min(side.Lives, left);
        return true;
    }

    /// <summary>Whoever has ended the duel can't take that back.</summary>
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

    /// <summary>Begins the next part when both have asked for it, or the other is gone. Whoever asks for one that runs already is told again.</summary>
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

    /// <summary>More waves, then more lives; between equals whoever fell later, or was done earlier. Whoever is away may come back and tell.</summary>
    void Judge(Duel duel)
    {
        var (a, b) = (duel.A, duel.B);
        if (duel.IsOver || !IsDone(duel, a) || !IsDone(duel, b)) return;
        var order = a.Wave != b.Wave ? a.Wave - b.Wave : a.Lives != b.Lives ? a.Lives - b.Lives
            : Math.Abs(a.EndedAt - b.EndedAt) < SameMoment ? 0 : a.EndedAt > b.EndedAt == a.Lives <= 0 ? 1 : -1;
        End(duel, order == 0 ? null : order > 0 ? a : b);
    }

    /// <summary>Also who waits for another wave, although the opponent has ended.</summary>
    static bool IsDone(Duel duel, DuelSide side) => side.State == PVPSTATE.READYENDGAME || side.Asked > duel.Part && duel.Other(side).State == PVPSTATE.READYENDGAME;

    void End(Duel duel, DuelSide? winner)
    {
        if (duel.IsOver) return;
        duel.IsOver = true;
        decided.Add((duel, winner));
    }

    void Tell(Duel duel, DuelSide? winner)
    {
        // Whoever hears of the end asks at once what it was worth.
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

    /// <summary>Whoever stays away has lost to who is there. What takes both is nobody's fault, and nobody waits for them.</summary>
    void JudgeAbsence(Duel duel)
    {
        var (a, b) = (duel.Clock - duel.A.GoneAt, duel.Clock - duel.B.GoneAt);
        if (a > 2 * Patience && b > 2 * Patience) End(duel, null);
        else if (b is null && a > Patience) End(duel, duel.B);
        else if (a is null && b > Patience) End(duel, duel.A);
    }

    /// <summary>Nobody lets the other wait for ever.</summary>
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
        // Coming back again and again says nothing.
        if (late > 2 * Patience && silent.Length > 0) End(duel, silent is [var one] ? duel.Other(one) : null);
    }
}
