namespace WindingKeep.Server.Tests;

/// <summary>Tests in which one player sends requests to a server. The tables can be read as well.</summary>
public abstract class RuleFixture : IDisposable
{
    private protected RuleFixture(Action<PlayerState>? begin = null, byte[]? tables = null)
    {
        Server = new TestServer(tables);
        ConfigManager.Prepare(World.Resources);
        if (begin is not null) Server.Edit(begin);
    }

    private protected TestServer Server { get; }
    private protected World World { get; } = new World(1, GameContent.Shared).Entered();

    /// <summary>Returns the key of the text that says why the server refused, or null if it didn't.</summary>
    private protected static string? Why(ExDataBase answer) => answer.ErrorMessage?[GameClient.Translated.Length..];

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
    }
}
