namespace WindingKeep.Server.Tests;

/// <summary>A whole game on the way to its own server.</summary>
public abstract class OnTheRoad : ServedTests
{
    protected OnTheRoad(Action<UserInfo>? enrich = null) : base(enrich)
    {
        Road = new Road(Server.Access);
        Game = new PlayedGame(Road.Access);
    }

    private protected Road Road { get; }
    private protected PlayedGame Game { get; set; }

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

    public override void Dispose()
    {
        Game.Dispose();
        Road.Dispose();
        base.Dispose();
    }
}
