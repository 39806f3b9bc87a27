using WindingKeep.Engine;

namespace WindingKeep.Desktop;

/// <summary>The user's folder, held by one running game at a time.</summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream held;

    DataFolder(string path, FileStream held) => (Path, this.held) = (path, held);

    public string Path { get; }

    /// <summary>None when another game holds the folder.</summary>
    public static DataFolder? Open(string path)
    {
        UserFolder.Create(path);
        try
        {
            return new DataFolder(path, new FileStream(System.IO.Path.Combine(path, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException)
        {
            return null;
        }
    }

    public void Dispose() => held.Dispose();
}
