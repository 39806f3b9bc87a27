using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace WindingKeep.Server;

/// <summary>
/// Answers requests, one after the other: finds the player, lets a rule work on the account and keeps what came of it. Knows
/// nothing of how requests travel.
/// </summary>
public sealed class GameServer : IDisposable
{
    const int LongestDeviceId = 200, LongestStamp = 100;
    /// <summary>Far more than the board of any battle, which is the longest that players send.</summary>
    public const int LongestRequest = 1 << 20;
    /// <summary>Far more than any honest player owns. Whoever took more would slow down everybody.</summary>
    const int MostKept = 1 << 19;

    /// <summary>Clocks are set back by moments all the time.</summary>
    static readonly TimeSpan clockDrift = TimeSpan.FromMinutes(1);

    readonly World world;
    readonly KeptClock clock;
    readonly Lock turn = new();
    readonly Guid run = Guid.NewGuid();
    readonly bool hasPurse, hasResidents;
    readonly string tables;
    readonly Newcomers newcomers = new();
    Town town;
    DateTime latest;

    /// <summary>The world brings tables, clock and chance.</summary>
    /// <param name="hasPurse">Else nothing is sold for pocket money.</param>
    /// <param name="hasResidents">Invented players keep the real ones company.</param>
    /// <param name="tables">The version of those that games have to fetch.</param>
    public GameServer(AccountStore store, World world, bool hasPurse = true, bool hasResidents = true, string tables = "")
    {
        (Store, this.world, this.hasPurse, this.hasResidents, this.tables) = (store, world, hasPurse, hasResidents, tables);
        using var _ = world.Enter();
        ConfigManager.Prepare(world.Resources);
        ConfigManager.loaded = true;
        clock = new KeptClock(store.Database, world.WallClock);
        world.WallClock = () => clock.Now;
        town = OpenTown();
    }

    Town OpenTown() => new(Store.Database, latest = world.UtcNow, world.Random.State, hasResidents);

    /// <summary>Many a machine learns the right time only when everything is running. What a clock that was ahead has left behind is put right as at a start.</summary>
    void FollowClock()
    {
        if (world.UtcNow < latest - clockDrift) town = OpenTown().Continue(town);
        else latest = world.UtcNow;
    }

    internal AccountStore Store { get; }

    /// <summary>For how long it has been running. Only a server for strangers, who might cheat each other, looks at that.</summary>
    internal Func<TimeSpan>? Uptime { get; init; }

    /// <summary>Its clock is the one that all players go by.</summary>
    internal World World => world;

    internal bool HasResidents => town.Residents.HasAny;

    /// <summary>At home the one account that is there belongs to the device, also when the secret that it knew got lost.</summary>
    public void GiveOnlyAccountTo(string deviceSecret)
    {
        lock (turn) Store.GiveOnlyAccountTo(Digest(deviceSecret));
    }

    /// <summary>
    /// A request that comes again with the same stamp gets the answer that it got before. Whoever has changed something is answered
    /// when the disk has it, while others have their turn.
    /// </summary>
    /// <param name="from">The player's address, as far as it is known.</param>
    /// <exception cref="InvalidDataException">This is no request of the game.</exception>
    public async Task<string> Answer(string name, string text, string stamp, IPAddress? from = null)
    {
        if (text.Length > LongestRequest || stamp.Length > LongestStamp) throw new InvalidDataException("The request is too long");
        // Without newer tables to offer the game goes on with its own.
        if (name == AccountRequests.Tables) return Json.Write(new AssetBundleConfigResponse { ErrorCode = ERROR_CODE.UNKNOW_ERROR });
        var (answer, isKept) = Handle(name, text, stamp, from);
        if (isKept) await Store.Keep().ConfigureAwait(false);
        return answer;
    }

    /// <summary>For what comes by a lasting line: acts in the name of a player, in a turn like that of a request. Nobody waits for the disk.</summary>
    /// <returns>Nothing when the player is not signed in with this token.</returns>
    internal T? ActFor<T>(long gid, string? token, Func<Town, DateTime, T> act) where T : class =>
        InTurn(() => Store.IsSignedIn(gid, Digest(token ?? "")) ? act(town, world.UtcNow) : null);

    /// <summary>For what players haven't asked for themselves: it happens to all of them or to nobody. Nobody waits for the disk.</summary>
    internal T VisitAll<T>(IEnumerable<long> gids, Func<List<Visit>, T> rule) => InTurn(() =>
    {
        var visits = gids.Select(gid => Visit(Json.Read<PlayerState>(Store.Read(gid))!)).ToList();
        var outcome = rule(visits);
        foreach (var visit in visits) Write(visit, Json.WriteBytes(visit.Player));
        return outcome;
    });

    Reply Handle(string name, string text, string stamp, IPAddress? from) =>
        InTurn(() => name == AccountRequests.SignIn ? new(SignIn(Read<LoginRequest>(text), from), IsKept: true) : Serve(name, text, stamp));

    /// <summary>One after the other, at the server's time. What fails leaves no trace.</summary>
    T InTurn<T>(Func<T> act)
    {
        lock (turn)
        {
            using var entered = world.Enter();
            FollowClock();
            using var changes = Store.Begin();
            var outcome = act();
            Store.Commit();
            return outcome;
        }
    }

    public void Dispose()
    {
        Store.Dispose();
        world.Dispose();
    }

    internal static T Read<T>(string text) where T : GIDRequest
    {
        try
        {
            return Json.Read<T>(text) ?? throw new InvalidDataException("The request is empty");
        }
        // What the reader says may quote the request, and with it a secret.
        catch (JsonException)
        {
            throw new InvalidDataException("The request cannot be read");
        }
    }

    /// <summary>Whoever knows the secret of a device plays its account.</summary>
    string SignIn(LoginRequest request, IPAddress? from)
    {
        if (request.DeviceID is not { Length: > 0 and <= LongestDeviceId } secret || !string.IsNullOrEmpty(request.GoogleID) || !string.IsNullOrEmpty(request.AppleID))
            return Json.Write(Refusal.Of<LoginResponse>("InvalidRequest"));
        if (IsTooOld(request)) return Json.Write(Refusal.Of<LoginResponse>("", ERROR_CODE.GAME_VERSION_INVALID));
        var device = Digest(secret);
        var known = Store.FindDevice(device);
        if (known is null && Uptime?.Invoke() is { } now && !newcomers.Admit(from, now)) return Json.Write(Refusal.Of<LoginResponse>("TooManyNewcomers"));
        var gid = known ?? Store.Add(device);
        var player = known is null ? new PlayerState { Account = NewAccount.Create(gid, world.UtcNow) } : Json.Read<PlayerState>(Store.Read(gid))!;
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        Store.SignIn(gid, Digest(token));
        var visit = Visit(player);
        var answer = Json.Write(AccountRules.Welcome(visit, token));
        Write(visit, Json.WriteBytes(player));
        return answer;
    }

    Reply Serve(string name, string text, string stamp)
    {
        var entry = RequestBook.Find(name) ?? throw new InvalidDataException("The game has no such request");
        var sender = Read<GIDRequest>(text);
        if (!Store.IsSignedIn(sender.GID, Digest(sender.token ?? ""))) return new(Json.Write(Refusal.Of<ExDataBase>("", ERROR_CODE.INVALIDATE_ACCESS_TOKEN)));
        if (IsTooOld(sender)) return new(Json.Write(Refusal.Of<ExDataBase>("", ERROR_CODE.GAME_VERSION_INVALID)));
        var request = $"{name} {stamp}";
        if (entry.Changes && Store.FindAnswer(sender.GID, request) is { } given) return new(given, IsKept: true);

        var before = Store.Read(sender.GID);
        var player = Json.Read<PlayerState>(before)!;
        // Whoever has gone on playing while the server got other tables would pay other prices than he sees. Signing in brings them.
        if (tables.Length > 0 && player.Run != run && sender.configVer != tables) return new(Json.Write(Refusal.Of<ExDataBase>("", ERROR_CODE.CONFIG_VERSION_INVALID)));
        var hadMissed = player.HasMissed;
        var visit = Visit(player);
        var told = entry.Rule(visit, text);
        if (!entry.Changes && !visit.HasTurned) return new(Json.Write<object>(told));

        var news = entry.Changes && told is UserInfoResponse { IsOk: true } success ? success : null;
        if (news is not null) player.HasMissed = false;
        var after = Json.WriteBytes(player);
        if (after.Length > MostKept) throw new InvalidDataException("The player would own too much");
        if (news is not null) AccountChanges.AddTo(news, visit, hadMissed ? null : before, after);
        var answer = Json.Write<object>(told);
        Write(visit, after);
        if (entry.Changes) Store.Remember(sender.GID, request, answer);
        return new(answer, IsKept: true);
    }

    /// <summary>What others may know of the player goes along with every change.</summary>
    void Write(Visit visit, byte[] state)
    {
        Store.Write(visit.Account.GID, state);
        town.Standings.Write(visit.Account, visit.Now);
        clock.Keep();
    }

    /// <summary>An older game may know other rules than this server.</summary>
    static bool IsTooOld(GIDRequest request) => request.ver < TarvikGameVersion.GameVersion;

    Visit Visit(PlayerState player)
    {
        var visit = new Visit(player, world.UtcNow, world.Random) { Town = town, Uptime = Uptime?.Invoke() };
        if (player.Run != run)
        {
            (player.Version, player.Run) = (NewAccount.BringUpToDate(player.Account, player.Version, visit.Now), run);
            player.Account.pocketMoney!.IsOff = !hasPurse;
            player.Chapter.Began = player.Climb.Began = null;
            Unclaimed.SendFormerQuests(visit);
            visit.HasTurned = true;
        }
        Calendar.BringUpToDate(visit);
        player.HasMissed |= visit.HasTurned;
        return visit;
    }

    static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <param name="IsKept">It tells of something that has to last.</param>
    readonly record struct Reply(string Answer, bool IsKept = false);
}
