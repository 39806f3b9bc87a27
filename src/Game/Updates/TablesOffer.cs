namespace WindingKeep.Updates;

/// <summary>What a server says about the tables that it uses.</summary>
public sealed class TablesOffer
{
    const int LongestName = 100;

    readonly JsonElement description;

    TablesOffer(JsonElement description) => this.description = description;

    /// <summary>Returns null when the text can't be understood.</summary>
    public static TablesOffer? Read(string? data)
    {
        try
        {
            return Json.Read<JsonElement>(data ?? "") is { ValueKind: JsonValueKind.Object } description ? new TablesOffer(description) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The address of a newer version of the game.</summary>
    public string Store => Text("androidStore");

    /// <summary>
    /// Returns the first file of tables for a platform. Returns null when there is none, or when its name or address can't be
    /// used.
    /// </summary>
    public TablesFile? FileFor(string platform, int gameVersion)
    {
        if (!description.TryGetProperty(platform, out var files) || files.ValueKind != JsonValueKind.Object) return null;
        var file = files.EnumerateObject().FirstOrDefault();
        var url = Text("url").TrimEnd('/');
        if (file.Value.ValueKind == JsonValueKind.Undefined || file.Name.Length is 0 or > LongestName || !WebPage.IsSafe(url)) return null;
        var version = int.TryParse(Text("version"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var named) ? named : gameVersion;
        long.TryParse(file.Value.ToString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out var checksum);
        return new TablesFile(new Uri($"{url}/{Uri.EscapeDataString(platform)}/{Uri.EscapeDataString(file.Name)}"), file.Name, version, unchecked((uint)checksum));
    }

    string Text(string key) => description.TryGetProperty(key, out var value) ? value.ToString() : "";

    public static string Write(string url, string platform, string name, uint checksum) =>
        Json.Write(new Dictionary<string, object> { ["url"] = url, [platform] = new Dictionary<string, uint> { [name] = checksum } });
}

/// <summary>A zip of tables that can be fetched. Its name is the version of the tables.</summary>
public sealed record TablesFile(Uri Address, string Name, int Version, uint Checksum);
