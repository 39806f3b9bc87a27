namespace WindingKeep.Server.Tests;

/// <summary>A whole game on its own server, whose player has already come to something.</summary>
public abstract class RichPlayerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-rich").FullName;

    private protected RichPlayerTests(Action<UserInfo> enrich)
    {
        using (var first = Start())
        using (new PlayedGame(first.Access)) { }
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(1))!;
            using (var tables = new World(1, GameContent.Shared))
            using (tables.Enter())
            {
                ConfigManager.Prepare(tables.Resources);
                enrich(player.Account);
            }
            store.Write(1, Json.WriteBytes(player));
        }
        Server = Start();
        Road = new Road(Server.Access);
        Game = new PlayedGame(Road.Access);
    }

    private protected HomeServer Server { get; }

    private protected Road Road { get; }

    private protected PlayedGame Game { get; }

    HomeServer Start() => Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();

    protected void Tap(string element) => Game.Tap(element);

    /// <summary>Something gets lost on the way, until the game asks whether it shall try again.</summary>
    private protected void Lose(Weather weather, Action deed)
    {
        Road.Weather = weather;
        deed();
        Game.Until(static () => Finger.Reads("TimeOutDisconnect"));
    }

    /// <summary>The way is free again, but the player has had enough.</summary>
    private protected void GiveUp()
    {
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "No");
        Game.Run(0.1);
        Game.Settle();
        // The game looks for the server by itself, and what it hears then must not come later.
        Game.Until(static () => !GameClient.Instance!.IsLastConnectTimeOut);
    }

    public void Dispose()
    {
        Game.Dispose();
        Road.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
