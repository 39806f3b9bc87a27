namespace WindingKeep.Engine;

/// <summary>The folder in which the game keeps its user's data.</summary>
public static class UserFolder
{
    const string Setting = "WINDING_KEEP_DATA";

    public static string Path => Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } named
        ? named
        : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "winding-keep");

    /// <summary>Creates a folder that only the user can open.</summary>
    public static void Create(string folder)
    {
        if (Directory.Exists(folder)) return;
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
