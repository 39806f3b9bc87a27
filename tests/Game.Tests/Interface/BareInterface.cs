namespace WindingKeep.Tests;

/// <summary>An interface with nothing in it yet.</summary>
public abstract class BareInterface : WorldFixture
{
    protected BareInterface()
    {
        Root = World.Create("root");
        Root.Add<InterfaceRoot>();
    }

    protected SceneObject Root { get; }
}
