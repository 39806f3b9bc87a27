namespace WindingKeep.Tests;

/// <summary>Tests with a game whose interface has just opened.</summary>
public abstract class InterfaceFixture : WorldFixture
{
    protected InterfaceFixture(World? world = null) : base(world)
    {
        ConfigManager.LoadConfigs_Client();
        WindingKeepGame.Begin(World);
        Run(0.1);
    }

    protected void PressBack()
    {
        World.Input.KeyDown(Key.Escape);
        World.Input.KeyUp(Key.Escape);
        Run(Clock.UsualFrame);
    }
}
