namespace WindingKeep.Server;

/// <summary>Tables that are newer than the built-in ones. The server plays by them and makes its players fetch them.</summary>
public sealed class ServedTables
{
    readonly ConfigBundle bundle;

    ServedTables(string name, byte[] zip) => (Name, Zip, bundle) = (name, zip, ConfigBundle.Read(zip, 0));

    /// <summary>The version of the tables.</summary>
    public string Name { get; }
    public byte[] Zip { get; }

    /// <exception cref="InvalidDataException">The file isn't a bundle of tables.</exception>
    public static ServedTables Open(string file)
    {
        try
        {
            return new(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
        }
        catch (Exception wrong) when (wrong is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"The tables {file} cannot be served: {wrong.Message}", wrong);
        }
    }

    /// <summary>Gives the present world these tables.</summary>
    /// <exception cref="InvalidDataException">The game can't be played with them.</exception>
    public void Use()
    {
        if (!bundle.Use()) throw new InvalidDataException($"The tables {Name} cannot be served: no game can be made of them");
    }

    /// <summary>Returns the answer that tells a game where to fetch the tables.</summary>
    public string Describe(string url) => Json.Write(new AssetBundleConfigResponse
    {
        data = TablesOffer.Write(url, GameClient.platform, Name, ConfigBundle.ChecksumOf(Zip)), version = TarvikGameVersion.GameVersion,
    });
}
