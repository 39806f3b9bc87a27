using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Tests;

/// <summary>A game whose interface has just opened.</summary>
public abstract class InterfaceFixture : IDisposable
{
    readonly World.Scope scope;

    protected InterfaceFixture(World world)
    {
        World = world;
        scope = world.Enter();
        ConfigManager.LoadConfigs_Client();
        WindingKeepGame.Begin(world);
        Run(0.1);
    }

    protected World World { get; }

    public void Dispose()
    {
        scope.Dispose();
        World.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Run(double seconds)
    {
        for (var passed = 0d; passed < seconds; passed += Clock.UsualFrame) World.Frame(Clock.UsualFrame);
    }

    protected void PressBack()
    {
        World.Input.KeyDown(Key.Escape);
        World.Input.KeyUp(Key.Escape);
        Run(Clock.UsualFrame);
    }
}
