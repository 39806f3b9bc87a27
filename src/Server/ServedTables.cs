namespace WindingKeep.Server;

/// <summary>Newer tables than the built-in ones: the server plays by them and has its players fetch them.</summary>
public sealed class ServedTables
{
    readonly ConfigBundle bundle;

    ServedTables(string name, byte[] zip) => (Name, Zip, bundle) = (name, zip, ConfigBundle.Read(zip, 0));

    /// <summary>The version of the tables.</summary>
    public string Name { get; }
    public byte[] Zip { get; }

    /// <exception cref="InvalidDataException">The file is no bundle of tables.</exception>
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

    /// <summary>From now on the present world has these tables.</summary>
    /// <exception cref="InvalidDataException">No game can be made of them.</exception>
    public void Use()
    {
        if (!bundle.Use()) throw new InvalidDataException($"The tables {Name} cannot be served: no game can be made of them");
    }

    /// <summary>Tells a game where to find them.</summary>
    public string Describe(string url) => Json.Write(new AssetBundleConfigResponse
    {
        data = TablesOffer.Write(url, GameClient.platform, Name, ConfigBundle.ChecksumOf(Zip)), version = TarvikGameVersion.GameVersion,
    });
}
