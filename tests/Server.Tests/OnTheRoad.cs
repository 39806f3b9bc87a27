namespace WindingKeep.Server.Tests;

/// <summary>Tests with a whole game whose messages travel to its own server on a <see cref="Road"/>.</summary>
public abstract class OnTheRoad : ServedFixture
{
    protected OnTheRoad(Action<UserInfo>? enrich = null) : base(enrich)
    {
        Road = new Road(Server.Access);
        Game = new PlayedGame(Road.Access);
    }

    private protected Road Road { get; }
    private protected PlayedGame Game { get; set; }

    protected void Tap(string element) => Game.Tap(element);

    /// <summary>Does something while the connection is bad, until the game asks whether to try again.</summary>
    private protected void Lose(Weather weather, Action deed)
    {
        Road.Weather = weather;
        deed();
        Game.Until(static () => Finger.Reads("TimeOutDisconnect"));
    }

    /// <summary>Restores the connection, but declines to try again.</summary>
    private protected void GiveUp()
    {
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "No");
        Game.Run(0.1);
        Game.Settle();
        // The game now looks for the server by itself. Its answer must not arrive later, in the middle of the test.
        Game.Until(static () => !GameClient.Instance!.IsLastConnectTimeOut);
    }

    public override void Dispose()
    {
        Game.Dispose();
        Road.Dispose();
        base.Dispose();
    }
}
