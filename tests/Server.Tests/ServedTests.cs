namespace WindingKeep.Server.Tests;

/// <summary>Has a game server of its own, as it lies on a player's device.</summary>
public abstract class ServedTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-served").FullName;

    protected ServedTests() => Server = Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();

    protected HomeServer Server { get; }

    public virtual void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
