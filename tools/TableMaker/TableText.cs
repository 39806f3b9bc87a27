using System.Text;
using System.Text.Json;

namespace WindingKeep.TableMaker;

/// <summary>Writes tables so that people can read them: what fits on a line stays on it, and what is empty is left out.</summary>
static class TableText
{
    const int LineLength = 220;

    public static void Save(string folder, string name, object table)
    {
        var path = Path.Combine(folder, name + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, Format(Json.Tree(Json.WriteBytes(table)), 0) + "\n");
    }

    static string Format(JsonElement value, int depth)
    {
        var line = OneLine(value);
        if (line.Length + depth * 2 <= LineLength || value.ValueKind is not (JsonValueKind.Object or JsonValueKind.Array)) return line;
        var isObject = value.ValueKind == JsonValueKind.Object;
        var inner = isObject
            ? Members(value).Select(m => $"{JsonSerializer.Serialize(m.Name)}: {Format(m.Value, depth + 1)}")
            : value.EnumerateArray().Select(e => Format(e, depth + 1));
        var indent = new string(' ', depth * 2 + 2);
        return new StringBuilder().Append(isObject ? '{' : '[').Append('\n').Append(indent)
            .AppendJoin(",\n" + indent, inner).Append('\n').Append(indent, 0, depth * 2).Append(isObject ? '}' : ']').ToString();
    }

    static string OneLine(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Object =>
            Members(value).Any() ? "{ " + string.Join(", ", Members(value).Select(m => $"{JsonSerializer.Serialize(m.Name)}: {OneLine(m.Value)}")) + " }" : "{}",
        JsonValueKind.Array => "[" + string.Join(", ", value.EnumerateArray().Select(OneLine)) + "]",
        _ => value.GetRawText(),
    };

    static IEnumerable<JsonProperty> Members(JsonElement value) => value.EnumerateObject().Where(m => !IsEmpty(m.Value));

    static bool IsEmpty(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Null => true,
        JsonValueKind.String => value.GetString()!.Length == 0,
        JsonValueKind.Array => value.GetArrayLength() == 0,
        _ => false,
    };
}
