/*
 * Reads one JSON object into a dictionary at construction and answers typed lookups from it. A
 * lookup falls back to the caller's default, to null or to 0 only when the key is absent, so a
 * JSON null counts as present. The strict readers check how a value is written and fail through
 * one helper, while the lenient ones convert what they can. The static readers take an element the
 * caller already holds, with no lookup.
 */
using System.Runtime.InteropServices;

namespace WindingKeep.Tables;

/// <summary>
/// The single tuning values. A missing one has a default. One in the wrong form throws an exception that names the key, and the
/// default never replaces it. Whole numbers and decimals are told apart by how they are written: 5 or 5.0.
/// </summary>
public sealed class Tuning(JsonElement table)
{
    /// <summary>
    /// The elements are views into their JsonDocument, so that document must not be disposed while
    /// lookups still happen.
    /// </summary>
    readonly Dictionary<string, JsonElement> values = Read(table);

    /// <summary>Reads the values. If a key is there twice, the last value counts.</summary>
    static Dictionary<string, JsonElement> Read(JsonElement table)
    {
        if (table.ValueKind != JsonValueKind.Object) throw Wrong("otherConfig", "an object");
        var values = new Dictionary<string, JsonElement>();
        foreach (var value in table.EnumerateObject()) values[value.Name] = value.Value;
        return values;
    }

    public JsonElement? Find(string key) => values.TryGetValue(key, out var value) ? value : null;

    public int Int(string key, int otherwise) => values.TryGetValue(key, out var value) ? StrictInt(key, value) : otherwise;

    public float Decimal(string key, float otherwise) => values.TryGetValue(key, out var value) ? StrictDecimal(key, value) : otherwise;

    public long Long(string key, long otherwise) => values.TryGetValue(key, out var value) ? StrictLong(key, value) : otherwise;

    public bool Bool(string key, bool otherwise) => !values.TryGetValue(key, out var value) ? otherwise
        : value.ValueKind is JsonValueKind.True or JsonValueKind.False ? value.GetBoolean() : throw Wrong(key, "true or false");

    public int LenientInt(string key, int otherwise) => values.TryGetValue(key, out var value) ? LenientInt(value) : otherwise;

    public float LenientDecimal(string key, float otherwise) => values.TryGetValue(key, out var value) ? LenientDecimal(value) : otherwise;

    /// <summary>
    /// Accepts each kind of value: a number comes back as written, so 5.0 gives "5.0", and a JSON
    /// null gives an empty text.
    /// </summary>
    public string Text(string key, string otherwise) => values.TryGetValue(key, out var value) ? value.ToString() : otherwise;

    public T? Read<T>(string key) where T : class
    {
        try
        {
            return values.TryGetValue(key, out var value) ? Json.Read<T>(value) : null;
        }
        catch (JsonException)
        {
            throw Wrong(key, "a " + typeof(T).Name);
        }
    }

    public JsonElement? List(string key) => Find(key) is not { } list ? null : list.ValueKind == JsonValueKind.Array ? list : throw Wrong(key, "a list");

    /// <summary>Returns an element of a list, or null when the key is missing.</summary>
    public JsonElement? Element(string key, int index) => List(key)?[index];

    public int Count(string key) => List(key)?.GetArrayLength() ?? 0;

    /// <summary>
    /// A whole number outside the range of int, such as 3000000000, throws just as 5.0 does.
    /// </summary>
    public static int StrictInt(string key, JsonElement value) =>
        IsWhole(value) && value.TryGetInt32(out var number) ? number : throw Wrong(key, "a whole number");

    public static long StrictLong(string key, JsonElement value) =>
        IsWhole(value) && value.TryGetInt64(out var number) ? number : throw Wrong(key, "a whole number");

    public static float StrictDecimal(string key, JsonElement value) =>
        value.ValueKind == JsonValueKind.Number && !IsWhole(value) ? value.GetSingle() : throw Wrong(key, "a number with a decimal point");

    /// <summary>
    /// Wraps large whole numbers to 32 bits, so 4294967301 gives 5, and cuts off decimals, so 2.9
    /// gives 2. A string that int.Parse can't read throws its exception, without the key. Other
    /// kinds, such as true or null, give -1.
    /// </summary>
    public static int LenientInt(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => int.Parse(value.GetString()!),
        JsonValueKind.Number => IsWhole(value) && value.TryGetInt64(out var whole) ? unchecked((int)whole) : (int)value.GetDouble(),
        _ => -1,
    };

    public static float LenientDecimal(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => float.Parse(value.GetString()!),
        JsonValueKind.Number => value.GetSingle(),
        _ => -1,
    };

    /// <summary>
    /// Looks at the raw text because the parsed number no longer tells 5 from 5.0. An exponent
    /// counts as a decimal, so 5e3 is not whole. The kind is checked first, since TryGetInt32 and
    /// TryGetInt64 throw on anything but a number.
    /// </summary>
    static bool IsWhole(JsonElement value) => value.ValueKind == JsonValueKind.Number && JsonMarshal.GetRawUtf8Value(value).IndexOfAny(".eE"u8) < 0;

    static InvalidDataException Wrong(string key, string wanted) => new($"The tuning value \"{key}\" must be {wanted}");
}
