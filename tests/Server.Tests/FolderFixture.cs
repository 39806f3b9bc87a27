namespace WindingKeep.Server.Tests;

/// <summary>Tests with a temporary folder of their own.</summary>
public abstract class FolderFixture : IDisposable
{
    private protected readonly string folder = Directory.CreateTempSubdirectory("winding-keep").FullName;

    public virtual void Dispose() => Directory.Delete(folder, recursive: true);
}
