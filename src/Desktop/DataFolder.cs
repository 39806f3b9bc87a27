using WindingKeep.Engine;

namespace WindingKeep.Desktop;

/// <summary>The user's folder, held by one running game at a time.</summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream held;

    DataFolder(string path, FileStream held) => (Path, this.held) = (path, held);

    public string Path { get; }

    /// <summary>None, with the reason, when another game holds the folder or nothing can be saved there.</summary>
    public static DataFolder? Open(string path, out string refusal)
    {
        refusal = "";
        try
        {
            UserFolder.Create(path);
            return new DataFolder(path, new FileStream(System.IO.Path.Combine(path, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (Exception error) when (error is UnauthorizedAccessException or FileNotFoundException or DirectoryNotFoundException)
        {
            refusal = $"Winding Keep cannot save anything in {path}. Name another folder with WINDING_KEEP_DATA=... ./play.";
        }
        catch (IOException)
        {
            refusal = Directory.Exists(path)
                ? $"Winding Keep is already running with the saved data in {path}."
                : $"Winding Keep cannot create its folder {path}.";
        }
        return null;
    }

    public void Dispose() => held.Dispose();
}
