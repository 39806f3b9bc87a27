using System.Text;

namespace WindingKeep.Tables;

/// <summary>
/// Reads rows of comma-separated cells. Quoted cells can contain commas, doubled quotes and line breaks. A written "\n"
/// becomes a line break.
/// </summary>
public sealed class ByteReader(ReadOnlyMemory<byte> text)
{
    readonly BetterList<string> cells = new();
    int place = text.Span.StartsWith("\uFEFF"u8) ? 3 : 0;

    /// <summary>Returns the cells of the next row, or null at the end. The next call uses the same list again.</summary>
    public BetterList<string>? ReadCSV()
    {
        if (ReadLine(skipEmpty: true) is not { } line) return null;
        cells.Clear();
        var at = 0;
        while (true)
        {
            if (at < line.Length && line[at] == '"')
            {
                if (!ReadQuoted(ref line, ref at)) return cells;
                if (at >= line.Length) return cells;
                at++;
                continue;
            }
            var end = line.IndexOf(',', at);
            cells.Add(end < 0 ? line[at..] : line[at..end]);
            if (end < 0) return cells;
            at = end + 1;
        }
    }

    /// <summary>Reads a quoted cell and moves to the comma after it. Returns false at the end of the text.</summary>
    bool ReadQuoted(ref string line, ref int at)
    {
        var start = at + 1;
        var end = start;
        while (true)
        {
            if (end >= line.Length)
            {
                if (ReadLine(skipEmpty: false) is not { } more)
                {
                    cells.Add(Unquote(line[start..]));
                    return false;
                }
                line += "\n" + more;
            }
            else if (line[end] != '"') end++;
            else if (end + 1 < line.Length && line[end + 1] == '"') end += 2;
            else break;
        }
        cells.Add(Unquote(line[start..end]));
        var comma = line.IndexOf(',', end);
        at = comma < 0 ? line.Length : comma;
        return true;
    }

    static string Unquote(string cell) => cell.Replace("\"\"", "\"");

    string? ReadLine(bool skipEmpty)
    {
        var bytes = text.Span;
        while (skipEmpty && place < bytes.Length && bytes[place] < (byte)' ') place++;
        if (place >= bytes.Length) return null;
        var length = bytes[place..].IndexOfAny((byte)'\n', (byte)'\r');
        if (length < 0) length = bytes.Length - place;
        var line = Encoding.UTF8.GetString(bytes.Slice(place, length));
        place += length + 1;
        return line.Replace("\\n", "\n");
    }
}
