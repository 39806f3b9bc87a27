namespace WindingKeep.Server.Tests;

/// <summary>One player asks a server for something, and its tables are at hand.</summary>
public abstract class RuleTests : IDisposable
{
    readonly World.Scope scope;

    private protected RuleTests(Action<PlayerState>? begin = null, byte[]? tables = null)
    {
        Server = new TestServer(tables);
        scope = World.Enter();
        ConfigManager.Prepare(World.Resources);
        if (begin is not null) Server.Edit(begin);
    }

    private protected TestServer Server { get; }
    private protected World World { get; } = new(1, GameContent.Shared);

    /// <summary>The name of the text that says why not, or nothing.</summary>
    private protected static string? Why(ExDataBase answer) => answer.ErrorMessage?[GameClient.Translated.Length..];

    public void Dispose()
    {
        scope.Dispose();
        World.Dispose();
        Server.Dispose();
        GC.SuppressFinalize(this);
    }
}
