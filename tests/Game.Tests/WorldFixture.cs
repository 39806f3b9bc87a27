namespace WindingKeep.Tests;

/// <summary>A world that is entered as long as the test runs, and a finger in it.</summary>
public abstract class WorldFixture : IDisposable
{
    readonly World.Scope scope;

    protected WorldFixture(World? world = null)
    {
        World = world ?? GameWorlds.Make();
        scope = World.Enter();
        Finger = new Finger(World);
    }

    protected World World { get; }
    protected Finger Finger { get; }

    public void Dispose()
    {
        scope.Dispose();
        World.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Run(double seconds) => Finger.Wait(seconds);
}
