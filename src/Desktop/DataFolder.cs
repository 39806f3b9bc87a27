namespace WindingKeep.Desktop;

/// <summary>The user's data folder, locked by one running game at a time.</summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream held;

    DataFolder(string path, FileStream held) => (Path, this.held) = (path, held);

    public string Path { get; }

    /// <summary>Returns null, with the reason, when another game has locked the folder or nothing can be saved there.</summary>
    public static DataFolder? Open(string path, out string refusal)
    {
        refusal = "";
        try
        {
            UserFolder.Create(path);
            return new DataFolder(path, new FileStream(System.IO.Path.Combine(path, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException error) when (IsHeld(error))
        {
            refusal = $"Winding Keep is already running with the saved data in {path}.";
        }
        catch (Exception error) when (error is UnauthorizedAccessException or IOException)
        {
            refusal = $"Winding Keep cannot save anything in {path} ({error.Message}). Name another folder with WINDING_KEEP_DATA=... ./play.";
        }
        return null;
    }

    /// <summary>True when another program has locked the file. Every system has its own error number for that.</summary>
    static bool IsHeld(IOException error) => (error.HResult & 0xFFFF) ==
        (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);

    public void Dispose() => held.Dispose();
}
