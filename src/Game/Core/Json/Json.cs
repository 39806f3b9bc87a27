using System.Text.Json.Serialization.Metadata;

namespace WindingKeep.Core;

/// <summary>
/// Converts all tables, requests, answers and stored battles to JSON and back. The keys are the names of the members. A member
/// that the text lacks keeps the value from the constructor; an unknown key is ignored.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        IgnoreReadOnlyFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Replace,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new FloatText(), new DoubleText(), new UtcTime(), new RewardText(), new EnumNumber() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { InheritedFirst } },
    };

    public static T? Read<T>(string text) => text.Length == 0 ? default : JsonSerializer.Deserialize<T>(text, options);

    public static T? Read<T>(ReadOnlySpan<byte> text) => text.Length == 0 ? default : JsonSerializer.Deserialize<T>(text, options);

    public static T? Read<T>(JsonElement value) => value.Deserialize<T>(options);

    /// <summary>Parses a text without converting it: members keep their order, and numbers the way in which they were written.</summary>
    public static JsonElement Tree(ReadOnlySpan<byte> text)
    {
        var reader = new Utf8JsonReader(text, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return JsonElement.ParseValue(ref reader);
    }

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, options);

    public static byte[] WriteBytes<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, options);

    /// <summary>Returns an independent copy, made by writing and reading the value.</summary>
    public static T Copy<T>(T value) => Read<T>(WriteBytes(value))!;

    static void InheritedFirst(JsonTypeInfo type)
    {
        foreach (var member in type.Properties) member.Order = Ancestors(member.DeclaringType);
    }

    static int Ancestors(Type type) => type.BaseType is { } parent ? 1 + Ancestors(parent) : 0;
}
