namespace WindingKeep.Server.Tests;

/// <summary>A server with a clock of its own, and as many players as a test needs.</summary>
class TestTown : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-server").FullName;
    bool hasResidents;
    byte[]? tables;
    GameServer server;
    World world = null!;
    int sent;

    /// <summary>A Wednesday in the middle of a season.</summary>
    public DateTime Now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>For how long the server has been running. If it is set before a start, the server is one for strangers.</summary>
    public TimeSpan? Uptime;

    /// <summary>Starts the server. The tables, if given, replace those of the game.</summary>
    public TestTown(bool hasResidents = true, byte[]? tables = null)
    {
        (this.hasResidents, this.tables) = (hasResidents, tables);
        server = Open();
    }

    internal GameServer Server => server;

    /// <summary>Reads something from the tables that this server uses.</summary>
    public T Table<T>(Func<T> read)
    {
        using (world.Enter()) return read();
    }

    /// <summary>Signs in a new player. Without a name the player stays a guest.</summary>
    public TestPlayer Player(string name = "")
    {
        var player = new TestPlayer(this, Guid.NewGuid().ToString());
        if (name.Length > 0) Assert.True(player.Ask(ProfileRequests.ChangeName, new() { displayName = name }).IsOk);
        return player;
    }

    public string Answer(string name, string text, string stamp) => server.Answer(name, text, stamp).GetAwaiter().GetResult();

    public string NextStamp() => (++sent).ToString();

    /// <summary>Changes a player's stored state while the server is off, then starts it again.</summary>
    public void Edit(long gid, Action<PlayerState> change)
    {
        server.Dispose();
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(gid))!;
            change(player);
            store.Write(gid, Json.WriteBytes(player));
        }
        server = Open();
    }

    /// <summary>Moves the clock on and restarts the server, as if it had been off for that time.</summary>
    public void Sleep(TimeSpan time)
    {
        Now += time;
        Restart();
    }

    public void SendResidentsAway()
    {
        hasResidents = false;
        Restart();
    }

    /// <summary>Restarts the server with other tables.</summary>
    public void PlayBy(byte[] tables)
    {
        this.tables = tables;
        Restart();
    }

    public void Restart(bool hasPurse = true)
    {
        server.Dispose();
        server = Open(hasPurse);
    }

    GameServer Open(bool hasPurse = true)
    {
        world = new World(3, GameContent.Shared) { WallClock = () => Now };
        using (world.Enter()) Assert.True(tables is null || ConfigBundle.Read(tables, 0).Use());
        return new(new AccountStore(folder), world, hasPurse, hasResidents) { Uptime = Uptime is null ? null : () => Uptime.Value };
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>A player of a <see cref="TestTown"/> with a device of their own.</summary>
sealed class TestPlayer
{
    readonly TestTown town;
    readonly string device;

    public TestPlayer(TestTown town, string device)
    {
        (this.town, this.device) = (town, device);
        Login = SignIn();
    }

    public LoginResponse Login { get; private set; }
    public long GID => Login.UInfo!.GID;
    public UserInfo Account => Ask(AccountRequests.WholeAccount, new()).UInfo!;

    public LoginResponse SignIn() => Login = Json.Read<LoginResponse>(town.Answer("RequestLogin", Json.Write(new LoginRequest { DeviceID = device }), ""))!;

    public TAnswer Ask<TAsk, TAnswer>(Request<TAsk, TAnswer> what, TAsk request) where TAsk : GIDRequest where TAnswer : ExDataBase => Ask<TAnswer>(what.Name, request);

    /// <summary>Sends a request. With the same stamp as before it counts as a repetition of the same request.</summary>
    public T Ask<T>(string name, GIDRequest request, string? stamp = null)
    {
        (request.GID, request.token) = (GID, Login.Token!);
        return Json.Read<T>(town.Answer(name, Json.Write<object>(request), stamp ?? town.NextStamp()))!;
    }

    /// <summary>Adds trophies as duels would, or takes them if negative, and signs in again.</summary>
    public void Win(int trophies)
    {
        town.Edit(GID, player => Trophies.Book(player, trophies));
        SignIn();
    }
}
