/*
 * Gives derived tests a world whose only content is a root with InterfaceRoot, to which they add
 * widgets.
 */
namespace WindingKeep.Tests;

/// <summary>Tests with an empty interface.</summary>
public abstract class BareInterface : WorldFixture
{
    protected BareInterface()
    {
        Root = World.Create("root");
        Root.Add<InterfaceRoot>();
    }

    protected SceneObject Root { get; }
}
