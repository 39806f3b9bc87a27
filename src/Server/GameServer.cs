using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace WindingKeep.Server;

/// <summary>
/// Answers requests one at a time: finds the player, runs the rule on the account and saves the result. It doesn't know how requests
/// travel.
/// </summary>
public sealed class GameServer : IDisposable
{
    const int LongestDeviceId = 200, LongestStamp = 100;
    /// <summary>In characters. Far more than the board of any battle, which is the longest that games send.</summary>
    public const int LongestRequest = 1 << 18;
    /// <summary>The most commas in a request. Many empty values take little room, but reading them would keep all players waiting.</summary>
    const int MostParts = 1 << 13;
    /// <summary>In bytes. Far more than any honest account takes. A larger one would slow down the server for everybody.</summary>
    const int MostKept = 1 << 19;

    /// <summary>Clocks are often set back by moments, which needs no correction.</summary>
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

    /// <summary>The server takes its tables, clock and random numbers from the world, which belongs to it from now on.</summary>
    /// <param name="hasPurse">False when nothing is sold for pocket money.</param>
    /// <param name="hasResidents">True when invented players keep the real ones company.</param>
    /// <param name="tables">The version of the tables that games have to fetch, empty for the built-in ones.</param>
    public GameServer(AccountStore store, World world, bool hasPurse = true, bool hasResidents = true, string tables = "")
    {
        (Store, this.world, this.hasPurse, this.hasResidents, this.tables) = (store, world, hasPurse, hasResidents, tables);
        using var _ = world.Enter();
        ConfigManager.Prepare(world.Resources);
        ConfigManager.loaded = true;
        clock = new KeptClock(store.Database, world.WallClock);
        world.WallClock = () => clock.Now;
        town = OpenTown();
        if (tables.Length > 0) TryTables();
    }

    /// <summary>Makes an account from the served tables and discards it, so that a fault in them ends the start instead of every sign-in.</summary>
    void TryTables()
    {
        using var changes = Store.Begin();
        try
        {
            // Read as shares, chances in per cent would put every card into every chest.
            if (ConfigManager.shopConfig.chestInfos.Concat(ConfigManager.shopConfig.dailyChestInfos).Any(static chest => chest.cardsInChest.Exists(static line => line.rate > 1)))
                throw new InvalidDataException("ShopConfig has chances above 1. Older tables gave them in per cent, so divide them by 100");
            AccountRules.Welcome(Visit(new PlayerState { Account = NewAccount.Create(0, world.UtcNow) }), "");
        }
        catch (Exception wrong)
        {
            throw new InvalidDataException($"The tables {tables} cannot be served, or no account can be made by them: {wrong.Message}", wrong);
        }
    }

    Town OpenTown() => new(Store.Database, latest = world.UtcNow, world.Random.State, hasResidents);

    /// <summary>
    /// Opens the town anew when the clock was set back, because many machines learn the right time only when everything is running. As at a
    /// start, that corrects all times that now lie in the future.
    /// </summary>
    void FollowClock()
    {
        if (world.UtcNow < latest - clockDrift) town = OpenTown().Continue(town);
        else latest = world.UtcNow;
    }

    internal AccountStore Store { get; }

    /// <summary>How long the server has been running. Null on a home server, where nobody is checked for cheating.</summary>
    internal Func<TimeSpan>? Uptime { get; init; }

    /// <summary>The world whose clock counts for all players.</summary>
    internal World World => world;

    internal bool HasResidents => town.Residents.HasAny;

    /// <summary>Gives a home server's only account to this device, even when the secret that the device knew before got lost.</summary>
    public void GiveOnlyAccountTo(string deviceSecret)
    {
        lock (turn) Store.GiveOnlyAccountTo(Digest(deviceSecret));
    }

    /// <summary>
    /// Answers a request. One that comes again with the same stamp gets the same answer. After a change the answer waits until the disk has
    /// it, while other requests go on.
    /// </summary>
    /// <param name="from">The player's address, if known.</param>
    /// <exception cref="InvalidDataException">The request isn't one of the game.</exception>
    public async Task<string> Answer(string name, string text, string stamp, IPAddress? from = null)
    {
        if (text.Length > LongestRequest || stamp.Length > LongestStamp || text.AsSpan().Count(',') > MostParts) throw new InvalidDataException("The request is too long");
        var (answer, isKept) = Handle(name, text, stamp, from);
        if (isKept) await Store.Keep().ConfigureAwait(false);
        return answer;
    }

    /// <summary>Acts for a player who called over a lasting connection, in a turn like that of a request. Doesn't wait for the disk.</summary>
    /// <returns>Null when the player isn't signed in with this token.</returns>
    internal T? ActFor<T>(long gid, string? token, Func<Town, DateTime, T> act) where T : class =>
        InTurn(() => Store.IsSignedIn(gid, Digest(token ?? "")) ? act(town, world.UtcNow) : null);

    /// <summary>
    /// Runs a rule on the accounts of several players who haven't asked for it themselves. All of them are changed, or none. Doesn't wait
    /// for the disk.
    /// </summary>
    internal T VisitAll<T>(IEnumerable<long> gids, Func<List<Visit>, T> rule) => InTurn(() =>
    {
        var visits = gids.Select(gid => Visit(Json.Read<PlayerState>(Store.Read(gid))!)).ToList();
        var outcome = rule(visits);
        foreach (var visit in visits) Write(visit, Json.WriteBytes(visit.Player));
        return outcome;
    });

    Reply Handle(string name, string text, string stamp, IPAddress? from) =>
        InTurn(() => name == AccountRequests.SignIn ? new(SignIn(Read<LoginRequest>(text), from), IsKept: true) : Serve(name, text, stamp));

    /// <summary>Runs one action at a time, in the server's world and in a transaction. One that fails changes nothing.</summary>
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
        // The reader's message may quote the request, and with it a secret.
        catch (JsonException)
        {
            throw new InvalidDataException("The request cannot be read");
        }
    }

    /// <summary>Signs in the player to whom the device's secret belongs. A new secret gets a new account.</summary>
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
        // The server may have been restarted with other tables while the game went on. The player would then pay other prices than he sees.
        // Signing in again fetches the tables.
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

    /// <summary>Saves the account together with the few values that other players may see of it.</summary>
    void Write(Visit visit, byte[] state)
    {
        Store.Write(visit.Account.GID, state);
        town.Standings.Write(visit.Account, visit.Now);
        clock.Keep();
    }

    /// <summary>True when the game is older than this server and may know other rules.</summary>
    static bool IsTooOld(GIDRequest request) => request.ver < TarvikGameVersion.GameVersion;

    /// <summary>Prepares a rule's view of the player, with the account brought up to date with the tables and the calendar.</summary>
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

    /// <param name="IsKept">True when the answer must not be sent before everything is on the disk.</param>
    readonly record struct Reply(string Answer, bool IsKept = false);
}
