using System.Text;

namespace WindingKeep.Desktop;

/// <summary>What is complained about goes to the error stream as ever, and to a file that a player can send.</summary>
sealed class Complaints(TextWriter shown, string path) : TextWriter
{
    const long Longest = 1 << 20;

    public override Encoding Encoding => shown.Encoding;

    public static void Keep(string folder)
    {
        var path = Path.Combine(folder, "complaints.txt");
        if (new FileInfo(path) is { Exists: true, Length: > Longest } old) old.Delete();
        var kept = new Complaints(Console.Error, path);
        Console.SetError(kept);
        // The runtime itself shows what ends the program, but only in a terminal.
        AppDomain.CurrentDomain.UnhandledException += (_, end) => kept.Write(end.ExceptionObject + Environment.NewLine, isShown: false);
    }

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value) => Write(value ?? "", isShown: true);

    public override void WriteLine(string? value) => Write(value + Environment.NewLine);

    void Write(string text, bool isShown)
    {
        if (isShown) Try(() => shown.Write(text));
        Try(() => File.AppendAllText(path, $"{TimeProvider.System.GetLocalNow():yyyy-MM-dd HH:mm:ss} {text}"));
    }

    /// <summary>The terminal may have been closed, and a full disk may be what is complained about: the game still has to save.</summary>
    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // There is nobody left to tell.
        }
    }
}
