namespace WindingKeep.Engine;

public enum LogLevel { Note, Warning, Error }

/// <summary>The messages of a world. Without a listener, warnings and errors go to the error stream.</summary>
public sealed class Log
{
    const int RepeatsShown = 3;
    readonly Dictionary<string, int> seen = [];

    public event Action<LogLevel, string>? Written;

    public int Errors { get; private set; }

    /// <summary>The first exception that ended a hook or an action.</summary>
    public Exception? FirstFailure { get; private set; }

    public void Note(string text) => Write(LogLevel.Note, text);

    public void Warning(string text) => Write(LogLevel.Warning, text);

    public void Error(string text) => Write(LogLevel.Error, text);

    public void Error(Exception failure, string where)
    {
        FirstFailure ??= failure;
        Write(LogLevel.Error, $"{where} failed: {failure}");
    }

    void Write(LogLevel level, string text)
    {
        lock (seen)
        {
            if (level == LogLevel.Error) Errors++;
            // Only the first repeats are written: an error in a hook would otherwise fill the disk at 120 lines a second.
            if (level != LogLevel.Note && (seen[text] = seen.GetValueOrDefault(text) + 1) > RepeatsShown) return;
            if (Written is { } listener) listener(level, text);
            else if (level != LogLevel.Note) Console.Error.WriteLine(text);
        }
    }
}
