namespace WindingKeep.Tables;

/// <summary>Finds and reads tables. A downloaded bundle, which knows them by the last part of their names, comes before the built-in copy.</summary>
public sealed class ConfigFiles(Resources builtIn, Func<string, byte[]?>? bundle = null)
{
    const string Folder = "Configs/";

    readonly List<string> missing = [];

    /// <summary>The tables that were asked for but could not be found.</summary>
    public IReadOnlyList<string> Missing => missing;

    /// <summary>Returns the content of a file, or null. An empty file in the bundle doesn't replace the built-in one.</summary>
    public byte[]? Find(string name, string folder = Folder) =>
        bundle?.Invoke(LastPart(name)) is { Length: > 0 } downloaded ? downloaded : builtIn.Find<TextAsset>(folder + name)?.Bytes;

    public T? Read<T>(string name) where T : class => Read(name, text => Json.Read<T>(text));

    public JsonElement? ReadConfig(string name) => Read(name, text => (object)Json.Tree(text)) as JsonElement?;

    T? Read<T>(string name, Func<byte[], T?> read) where T : class
    {
        if (Find(name) is not { Length: > 0 } text)
        {
            missing.Add(name);
            return null;
        }
        try
        {
            return read(text) ?? throw new JsonException("There is nothing in it");
        }
        catch (JsonException wrong)
        {
            throw new InvalidDataException($"The table {name} cannot be read: {wrong.Message}", wrong);
        }
    }

    static string LastPart(string name) => name.LastIndexOf('/') is var cut and > 0 ? name[(cut + 1)..] : name;
}
