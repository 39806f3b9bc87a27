namespace WindingKeep.Core;

/// <summary>Where the game's tables, texts, art and sounds lie: beside the program, unless a setting names another folder.</summary>
public static class ContentFolder
{
    const string Setting = "WINDING_KEEP_CONTENT";

    public static string Path =>
        Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } named ? named : System.IO.Path.Combine(AppContext.BaseDirectory, "content");
}
