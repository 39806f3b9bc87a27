using System.Text;

namespace WindingKeep.Desktop;

/// <summary>Copies everything that is written to the error stream into a file that a player can send.</summary>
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
        // The runtime shows the exception that ends the program only in the terminal, so it is added to the file here.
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

    /// <summary>
    /// Writes and ignores failures: the terminal may have been closed, or a full disk may be what the text is about. The
    /// game still has to save.
    /// </summary>
    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // There is nowhere left to report it.
        }
    }
}
