namespace WindingKeep.Server;

/// <summary>
/// Finds an opponent for each player who looks for one, or a rival when nobody else is there. It books what duels cost and pay, and moves
/// the hall and the rivals on as long as there is a duel or a search.
/// </summary>
sealed class DuelRoom : IDisposable
{
    /// <summary>The kind of scripted player that plays the rivals.</summary>
    public const string RivalKind = "decent";

    static readonly TimeSpan step = TimeSpan.FromMilliseconds(33);

    readonly GameServer server;
    readonly Func<World> newWorld;
    readonly Lock door = new();
    /// <summary>
    /// Held from taking two players out of the queue until their duel has begun, so that neither can ask for another duel in between.
    /// Always taken before the other locks.
    /// </summary>
    readonly Lock seats = new();
    readonly Matchmaking waiting = new();
    readonly HashSet<IPvPClient> present = [];
    /// <summary>Used only by the thread that calls <see cref="Advance"/>, so it needs no lock.</summary>
    readonly List<(string Duel, RivalGame Game)> rivals = [];
    readonly CancellationTokenSource end = new();
    bool isRunning;

    /// <param name="newWorld">Creates a world with the server's tables, in which a rival plays.</param>
    public DuelRoom(GameServer server, Func<World> newWorld)
    {
        (this.server, this.newWorld) = (server, newWorld);
        using (server.World.Enter()) Hall = new() { Patience = ConfigManager.pvpConfig.ContinueBattleTimeOut };
        Hall.Ended += Book;
    }

    public DuelHall Hall { get; }

    /// <summary>True when the room calls <see cref="Advance"/> by itself. Tests switch that off and call it themselves.</summary>
    public bool HasClock { get; set; } = true;

    public bool IsSignedIn(long gid, string? token) => server.ActFor(gid, token, static (_, _) => "") is not null;

    public void Enter(IPvPClient game)
    {
        lock (door) present.Add(game);
    }

    public void Leave(long gid, IPvPClient game)
    {
        lock (door)
        {
            present.Remove(game);
            waiting.Remove(gid, game);
        }
        Hall.Leave(gid, game);
    }

    /// <summary>
    /// Puts the player into the queue. Does nothing when this game is already in a duel, because the request may arrive again while it
    /// begins.
    /// </summary>
    public void FindMatch(long gid, IPvPClient game, int version)
    {
        lock (seats)
            if (!Hall.IsFighting(game)) Seek(gid, game, version);
    }

    void Seek(long gid, IPvPClient game, int version)
    {
        Hall.GiveUp(gid, game);
        if (version != BattlePvpClient.CompatibilityVersion)
        {
            game.OnFindMatchError(GameClient.Translated + "client_upgrade_notify_desc");
            return;
        }
        var (refusal, seeker) = server.VisitAll([gid], visits =>
        {
            var visit = visits[0];
            DuelRules.EndLostDuel(visit);
            return (DuelRules.WhyNotFight(visit), new Seeker(gid, game, visit.Account.pvpTrophy!.Trophy) { Alone = visit.Random.Range(3f, 6f) });
        });
        if (refusal is null)
        {
            game.OnQueueMatchMaking();
            lock (door) waiting.Add(seeker);
            Run();
        }
        else if (DuelRules.IsAboutTickets(refusal)) game.NotEnoughPvPTicket();
        else game.OnFindMatchError(GameClient.Translated + refusal);
    }

    public void CancelFindMatch(long gid, IPvPClient game)
    {
        lock (door) waiting.Remove(gid, game);
    }

    /// <summary>
    /// Tells a game that has just started whether the player has a duel whose reward wasn't claimed. A duel still running on an older game
    /// is lost, because this one can't continue it.
    /// </summary>
    public void GetLastMatch(long gid, IPvPClient game)
    {
        Hall.GiveUp(gid, game);
        var last = server.VisitAll([gid], static visits => visits[0].Player.Duel);
        if (last is { getReward: false }) game.OnHaveExistedBattle(Json.Write(last));
        else game.BattleNotExisted(last?.id ?? "");
    }

    public void Advance(double seconds)
    {
        lock (door) waiting.Advance(seconds);
        lock (seats)
            while (TakeNext() is var (one, other)) Begin(one, other);
        foreach (var seat in rivals.ToList()) Play(seat, seconds);
        Hall.Advance(seconds);
    }

    /// <summary>Takes the next two players who fit, or one for whom only a rival is left. Null when there are none.</summary>
    (Seeker, Seeker?)? TakeNext()
    {
        using var tables = server.World.Enter();
        lock (door)
        {
            if (waiting.TakePair() is var (one, other)) return (one, other);
            return server.HasResidents && waiting.TakeLonely(isAlone: present.Count <= 1) is { } lonely ? (lonely, null) : null;
        }
    }

    void Begin(Seeker one, Seeker? other)
    {
        var id = Guid.NewGuid().ToString();
        var (first, second) = server.VisitAll(other is null ? [one.GID] : [one.GID, other.GID], visits =>
        {
            var records = DuelRecord.Build(id, DuelRules.Side(visits[0]), other is null ? Rivals.Choose(visits[0]) : DuelRules.Side(visits[1]), visits[0].Random);
            DuelRules.Begin(visits[0], records.Item1);
            if (other is not null) DuelRules.Begin(visits[1], records.Item2);
            return records;
        });
        Hall.Begin((first, one.Game), (second, other?.Game ?? Seat(second)));
        // A player may have left while the duel was being prepared.
        foreach (var player in (ReadOnlySpan<Seeker?>)[one, other])
            if (player is not null && !IsPresent(player.Game)) Hall.Leave(player.GID, player.Game);
    }

    bool IsPresent(IPvPClient game)
    {
        lock (door) return present.Contains(game);
    }

    IPvPClient Seat(PvPBattleUInfor record)
    {
        var rival = new RivalGame(newWorld(), Hall, record.GID, RivalKind, (ulong)Guid.NewGuid().GetHashCode());
        rivals.Add((record.id, rival));
        return rival.Client;
    }

    void Play((string Duel, RivalGame Game) seat, double seconds)
    {
        try
        {
            if (Hall.IsOpen(seat.Duel))
            {
                seat.Game.Frame(seconds);
                return;
            }
        }
        catch (Exception wrong)
        {
            server.World.Log.Error($"A rival can't go on: {wrong}");
            Hall.QuitBattle(seat.Game.Client.GID, seat.Duel);
        }
        rivals.Remove(seat);
        seat.Game.Dispose();
    }

    /// <summary>Saves the result of a duel. If that fails, the duel counts as if the server had stopped in the middle of it.</summary>
    void Book(Duel duel, DuelSide? winner)
    {
        try
        {
            server.VisitAll(new[] { duel.A.GID, duel.B.GID }.Where(static gid => !Residents.IsOne(gid)), visits =>
            {
                visits[0].Town.OpenDuels.Remove(duel.Id);
                foreach (var visit in visits) DuelRules.End(visit, duel.Id, winner?.GID ?? 0, duel.Wave);
                return visits.Count;
            });
        }
        // The failure is only logged, because both players still wait to hear that the duel is over.
        catch (Exception wrong)
        {
            server.World.Log.Error($"The end of a duel can't be kept: {wrong}");
        }
    }

    void Run()
    {
        lock (door)
        {
            if (isRunning || !HasClock) return;
            isRunning = true;
        }
        new Thread(Live) { IsBackground = true, Name = "Duels" }.Start();
    }

    /// <summary>
    /// PERF: runs on a thread of its own. Threads of the pool spin for a while after every step before they rest, which costs ten times as
    /// much as the duels themselves.
    /// </summary>
    void Live()
    {
        var clock = Stopwatch.StartNew();
        while (!end.Token.WaitHandle.WaitOne(step))
        {
            var seconds = clock.Elapsed.TotalSeconds;
            clock.Restart();
            try
            {
                Advance(seconds);
            }
            catch (Exception wrong)
            {
                server.World.Log.Error($"The duels stumbled: {wrong}");
            }
            lock (door)
            {
                if (!waiting.IsEmpty || rivals.Count > 0 || !Hall.IsEmpty) continue;
                isRunning = false;
                return;
            }
        }
    }

    /// <summary>
    /// Called when a home server stops. Its player loses the duels against rivals, so that closing the window doesn't undo a defeat.
    /// </summary>
    public void Close()
    {
        end.Cancel();
        Hall.EndAll(static (duel, side) => Residents.IsOne(duel.Other(side).GID));
    }

    public void Dispose() => end.Cancel();
}
