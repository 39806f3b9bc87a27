namespace WindingKeep.Engine;

/// <summary>
/// A small text file that is never half written: the new text is written to a second file, which replaces the first one in a
/// single move. The previous version is kept in case the disk has lost the new one. Only the user can read the file.
/// </summary>
public sealed class SafeFile(string path)
{
    string Before => path + ".before";
    string Next => path + ".next";

    /// <summary>Returns the newest text that is whole, or null when there is none.</summary>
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

    /// <summary>Deletes the file and its previous version, which would otherwise be read in its place.</summary>
    public void Delete()
    {
        File.Delete(Before);
        File.Delete(path);
    }
}
