/*
 * Runs one real server on a local port and lets several games play against it in the same process.
 * The constructor starts the server, Play and PlaySeasoned add games to a shared list, and Dispose
 * takes everything down again. Time is a field that Step moves by one frame before it gives each
 * game that frame, so nothing advances unless Until or Run is called. Code that looks at one
 * game's screen or presses its buttons goes through In, which enters that game's world first.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Server.Tests;

/// <summary>Tests with one server and several whole games that play on it, side by side in one process.</summary>
public abstract class SharedTown : FolderFixture
{
    /// <summary>
    /// This is real time, measured with Stopwatch, while the games and the server live by the
    /// stepped clock.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly WebApplication app;
    readonly List<PlayedGame> games = [];
    DateTime now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Port 0 lets the system pick a free port. The server's clock is replaced before the start, so
    /// it runs on the stepped time from its first request.
    /// </summary>
    protected SharedTown()
    {
        app = ServerHost.Create(folder, "http://127.0.0.1:0", hasResidents: false);
        Server.World.WallClock = () => now;
        Task.Run(() => app.StartAsync()).Wait();
    }

    protected GameServer Server => app.Services.GetRequiredService<GameServer>();
    private protected DuelRoom Room => app.Services.GetRequiredService<DuelRoom>();
    /// <summary>
    /// Valid after the start, when Urls holds the port that was picked instead of 0.
    /// </summary>
    protected string Address => app.Urls.Single();

    protected ServerAccess Access(string device) => new(Address + ServerHost.Folder, PayloadKey.Find(folder), device);

    private protected PlayedGame Play(ServerAccess access, string name)
    {
        var game = new PlayedGame(access);
        games.Add(game);
        GameClient.Instance!.RequestSetDisplayName(name);
        game.Settle();
        return game;
    }

    /// <summary>Opens the game of a player who has come far enough for all features.</summary>
    private protected PlayedGame PlaySeasoned(string name)
    {
        // Logging in with the name as device creates the account. Play later uses the same name as
        // device, so the game finds this account.
        var login = Json.Read<LoginResponse>(Server.Answer("RequestLogin", Json.Write(new LoginRequest { DeviceID = name }), "").GetAwaiter().GetResult())!;
        var player = Json.Read<PlayerState>(Server.Store.Read(login.UInfo!.GID))!;
        using (Server.World.Enter())
            for (var chapter = 1; chapter < 4; chapter++) player.Account.OpenChapter(chapter);
        player.Account.OpenModes();
        // The changed player must be stored before the game starts, because the game gets its
        // state when it logs in.
        Server.Store.Write(player.Account.GID, Json.WriteBytes(player));
        return Play(Access(name), name);
    }

    /// <summary>Runs all games and the server's clock until the condition holds. Fails after 30 seconds.</summary>
    protected void Until(Func<bool> isReached)
    {
        var began = Stopwatch.GetTimestamp();
        while (!isReached())
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < patience, "It never came to that. " + string.Join('\n', games.SelectMany(static game => game.Said)));
            Step();
            Thread.Yield();
        }
    }

    protected void Run(double seconds)
    {
        // Rounds up to whole frames, and zero seconds run none.
        for (var passed = 0d; passed < seconds; passed += Clock.UsualFrame) Step();
    }

    void Step()
    {
        now = now.AddSeconds(Clock.UsualFrame);
        foreach (var game in games) game.World.Frame(Clock.UsualFrame);
    }

    private protected static T In<T>(PlayedGame game, Func<T> act)
    {
        using var _ = game.World.Enter();
        return act();
    }

    private protected static void In(PlayedGame game, Action act)
    {
        using var _ = game.World.Enter();
        act();
    }

    /// <summary>Waits until the button appears, then presses it.</summary>
    private protected void Tap(PlayedGame game, string button)
    {
        Until(() => In(game, () => Finger.Find(button) is not null));
        // Gives the button half a second of frames after it is first found, before it is pressed.
        Run(0.5);
        In(game, () => game.Player.Finger.Tap(button));
    }

    /// <summary>True when the text can be read on the game's screen.</summary>
    private protected static bool Sees(PlayedGame game, string text) => In(game, () => Finger.Reads(text));

    public override void Dispose()
    {
        // The games go first, the newest before the older ones, while the server they talk to is
        // still running.
        for (var i = games.Count - 1; i >= 0; i--) games[i].Dispose();
        Task.Run(async () =>
        {
            await app.StopAsync();
            await app.DisposeAsync();
        }).Wait();
        base.Dispose();
    }
}
