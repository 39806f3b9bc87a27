using WindingKeep.Engine;

namespace WindingKeep.Tests;

/// <summary>An interface with nothing in it yet, and its world.</summary>
public abstract class BareInterface : IDisposable
{
    readonly World.Scope scope;

    protected BareInterface()
    {
        scope = World.Enter();
        Root = World.Create("root");
        Root.Add<InterfaceRoot>();
    }

    protected World World { get; } = GameWorlds.Make();
    protected SceneObject Root { get; }

    public void Dispose()
    {
        scope.Dispose();
        World.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Run(double seconds)
    {
        for (var passed = 0d; passed < seconds - 0.001; passed += Clock.UsualFrame) World.Frame(Clock.UsualFrame);
    }
}
