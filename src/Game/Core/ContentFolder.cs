namespace WindingKeep.Core;

/// <summary>The folder of the game's tables, texts, art and sounds: beside the program, unless an environment variable names another.</summary>
public static class ContentFolder
{
    const string Setting = "WINDING_KEEP_CONTENT";

    public static string Path =>
        Environment.GetEnvironmentVariable(Setting) is { Length: > 0 } named ? named : System.IO.Path.Combine(AppContext.BaseDirectory, "content");
}
