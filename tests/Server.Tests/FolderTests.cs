namespace WindingKeep.Server.Tests;

/// <summary>Has a folder of its own for as long as the test runs.</summary>
public abstract class FolderTests : IDisposable
{
    private protected readonly string folder = Directory.CreateTempSubdirectory("winding-keep").FullName;

    public virtual void Dispose() => Directory.Delete(folder, recursive: true);
}
