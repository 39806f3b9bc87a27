namespace WindingKeep.Server.Tests;

/// <summary>A whole game on the way to its own server.</summary>
public abstract class OnTheRoad : ServedTests
{
    private protected readonly Road road;
    private protected PlayedGame game;

    protected OnTheRoad()
    {
        road = new Road(Server.Access);
        game = new PlayedGame(road.Access);
    }

    public override void Dispose()
    {
        game.Dispose();
        road.Dispose();
        base.Dispose();
    }
}
