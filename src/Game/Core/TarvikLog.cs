namespace WindingKeep.Core;

/// <summary>Writes notes for developers to the log, each with its channel.</summary>
public static class TarvikLog
{
    public static void LogEditorOnly(string msg, string chanel = "", string htmlColor = "") => World.Current.Log.Note(Write(msg, chanel, htmlColor));

    public static void LogDebugOnly(string msg, string chanel = "", string htmlColor = "") => World.Current.Log.Note(Write(msg, chanel, htmlColor));

    static string Write(string msg, string chanel, string htmlColor)
    {
        var (begin, end) = string.IsNullOrWhiteSpace(htmlColor) ? ("", "") : ($"<color={htmlColor}>", "</color>");
        return $"<color=white>[TARVIK{(string.IsNullOrWhiteSpace(chanel) ? "" : "-" + chanel)}]</color> {begin}{msg}{end}";
    }
}
