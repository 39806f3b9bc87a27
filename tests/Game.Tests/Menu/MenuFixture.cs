namespace WindingKeep.Tests;

/// <summary>Tests on the main screen of a new account that no server keeps.</summary>
public abstract class MenuFixture : InterfaceFixture
{
    protected MenuFixture() => WindingKeepGame.OpenMenu(World);
}
