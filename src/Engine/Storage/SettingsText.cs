namespace WindingKeep.Engine;

/// <summary>
/// The settings as text: a line "key=value" for each, then a line that shows that the file is whole. Players
/// may add lines below it.
/// </summary>
static class SettingsText
{
    const string End = "# end";

    public static bool IsWhole(string text) => Array.Exists(text.Split('\n'), static line => line.TrimEnd() == End);

    public static string Write(IEnumerable<KeyValuePair<string, string>> values)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values) text.Append(Escape(key)).Append('=').Append(Escape(value)).Append('\n');
        return text.Append(End).Append('\n').ToString();
    }

    public static (string Key, string Value)? Parse(string line) =>
        line.IndexOf('=') is var cut and > 0 ? (Unescape(line[..cut]), Unescape(line[(cut + 1)..].TrimEnd('\r'))) : null;

    static string Escape(string text) => text.Replace("%", "%25").Replace("\n", "%0A").Replace("\r", "%0D").Replace("=", "%3D").Replace("#", "%23");

    static string Unescape(string text) => text.Replace("%23", "#").Replace("%3D", "=").Replace("%0D", "\r").Replace("%0A", "\n").Replace("%25", "%");
}
