namespace WindingKeep.Tests;

/// <summary>Tests inside a world, with a finger that presses in it.</summary>
public abstract class WorldFixture : IDisposable
{
    protected WorldFixture(World? world = null)
    {
        World = (world ?? GameWorlds.Make()).Entered();
        Finger = new Finger(World);
    }

    protected World World { get; }
    protected Finger Finger { get; }

    public void Dispose() => World.Dispose();

    protected void Run(double seconds) => Finger.Wait(seconds);
}
