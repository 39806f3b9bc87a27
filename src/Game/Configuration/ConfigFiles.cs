using System.Text.Json;

namespace WindingKeep.Configuration;

/// <summary>Finds the text of a table: in a downloaded bundle by the last part of its name, else in the built-in copy.</summary>
public sealed class ConfigFiles(Resources builtIn, Func<string, byte[]?>? bundle = null)
{
    const string Folder = "Configs/";

    public byte[]? Find(string name, string folder = Folder) => bundle?.Invoke(LastPart(name)) ?? builtIn.Find<TextAsset>(folder + name)?.Bytes;

    public T? Read<T>(string name) where T : class => Read(name, text => Json.Read<T>(text));

    public JsonElement? Tree(string name) => Find(name) is { Length: > 0 } ? Read(name, text => (object)Json.Tree(text)) as JsonElement? : null;

    T? Read<T>(string name, Func<byte[], T?> read) where T : class
    {
        try
        {
            return Find(name) is { Length: > 0 } text ? read(text) : null;
        }
        catch (JsonException wrong)
        {
            throw new InvalidDataException($"The table {name} cannot be read: {wrong.Message}", wrong);
        }
    }

    static string LastPart(string name) => name.LastIndexOf('/') is var cut and > 0 ? name[(cut + 1)..] : name;
}
