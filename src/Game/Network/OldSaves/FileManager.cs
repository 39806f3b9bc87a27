namespace WindingKeep.Network;

/// <summary>Reads and writes small texts in a folder of the game.</summary>
public sealed class FileManager(string folder)
{
    /// <summary>Ignores folders in the name, so that nothing outside this folder can be reached.</summary>
    string PathOf(string name) => Path.Combine(folder, Path.GetFileName(name));

    public bool WriteToFile(string name, string text) => Try("write to", name, path => new SafeFile(path).Write(text));

    public bool LoadFromFile(string name, out string text)
    {
        var found = "";
        var isRead = Try("read to", name, path => found = File.ReadAllText(path));
        text = found;
        return isRead;
    }

    bool Try(string what, string name, Action<string> act)
    {
        var path = PathOf(name);
        try
        {
            act(path);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Error($"Failed to {what} {path} with exception {failure.Message}");
            return false;
        }
    }
}
