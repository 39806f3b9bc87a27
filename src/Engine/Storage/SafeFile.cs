namespace WindingKeep.Engine;

/// <summary>
/// A small text file that is always whole: the new text is written beside it and takes its place in one move. The copy
/// before stays, for the case that the disk did not keep its word. Only the user can read it.
/// </summary>
public sealed class SafeFile(string path)
{
    string Before => path + ".before";
    string Next => path + ".next";

    /// <summary>The newest whole text, or none.</summary>
    public string? Read(Func<string, bool> isWhole)
    {
        foreach (var candidate in (string[])[path, Before])
        {
            if (!File.Exists(candidate)) continue;
            var text = File.ReadAllText(candidate);
            if (isWhole(text)) return text;
        }
        return null;
    }

    public void Write(string text)
    {
        UserFolder.Create(System.IO.Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(Next, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Replace(Next, path, Before);
        else File.Move(Next, path);
    }

    /// <summary>With the copy before, which would else take its place.</summary>
    public void Delete()
    {
        File.Delete(Before);
        File.Delete(path);
    }
}
