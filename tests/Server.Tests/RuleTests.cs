namespace WindingKeep.Server.Tests;

/// <summary>One player asks a server for something, and its tables are at hand.</summary>
public abstract class RuleTests : IDisposable
{
    private protected RuleTests(Action<PlayerState>? begin = null, byte[]? tables = null)
    {
        Server = new TestServer(tables);
        ConfigManager.Prepare(World.Resources);
        if (begin is not null) Server.Edit(begin);
    }

    private protected TestServer Server { get; }
    private protected World World { get; } = new World(1, GameContent.Shared).Entered();

    /// <summary>The name of the text that says why not, or nothing.</summary>
    private protected static string? Why(ExDataBase answer) => answer.ErrorMessage?[GameClient.Translated.Length..];

    public void Dispose()
    {
        World.Dispose();
        Server.Dispose();
    }
}
