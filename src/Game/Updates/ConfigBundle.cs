using System.IO.Compression;
using System.IO.Hashing;

namespace WindingKeep.Updates;

/// <summary>
/// Downloaded tables and texts: a zip whose files are known by their names without folder and extension. It is read into memory
/// as a whole, within fixed limits, and no name in it is ever used as a path.
/// </summary>
public sealed class ConfigBundle
{
    public const int MostBytes = 16 << 20;
    const int MostUnpacked = 64 << 20, MostFiles = 2000;

    readonly Dictionary<string, byte[]> files = new(StringComparer.Ordinal);

    public static uint ChecksumOf(ReadOnlySpan<byte> zip) => Crc32.HashToUInt32(zip);

    /// <summary>A checksum of 0 isn't checked.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, too large or no zip.</exception>
    public static ConfigBundle Read(byte[] zip, uint checksum)
    {
        if (zip.Length > MostBytes) throw new InvalidDataException("The tables are too large");
        if (checksum != 0 && ChecksumOf(zip) != checksum) throw new InvalidDataException("The tables are damaged");
        var bundle = new ConfigBundle();
        using var archive = new ZipArchive(new MemoryStream(zip));
        if (archive.Entries.Count > MostFiles) throw new InvalidDataException("The tables have too many files");
        var room = MostUnpacked;
        foreach (var entry in archive.Entries.Where(static e => e.Name.Length > 0))
        {
            var text = Unpack(entry, room);
            room -= text.Length;
            if (!bundle.files.TryAdd(Path.GetFileNameWithoutExtension(entry.Name), text)) throw new InvalidDataException($"The tables have two files {entry.Name}");
        }
        return bundle;
    }

    /// <summary>Counts the bytes itself, because the length that an entry states may be wrong.</summary>
    static byte[] Unpack(ZipArchiveEntry entry, int room)
    {
        using var from = entry.Open();
        var to = new MemoryStream();
        Span<byte> piece = stackalloc byte[8192];
        for (int read; (read = from.Read(piece)) > 0; to.Write(piece[..read]))
            if (to.Length + read > room) throw new InvalidDataException("The tables are too large");
        return to.ToArray();
    }

    /// <summary>Gives these tables to the world. Returns false when no game can be made of them: the world then has the built-in ones.</summary>
    public bool Use()
    {
        if (!ConfigManager.LoadConfigs_Client(files.GetValueOrDefault)) return false;
        try
        {
            Try();
            return true;
        }
        // Tables that can be read may still lack anything.
        catch (Exception wrong)
        {
            World.Current.Log.Error(wrong, "Trying the downloaded tables");
            ConfigManager.LoadConfigs_Client();
            return false;
        }
    }

    /// <summary>Creates a new player and the beginning of a battle in every chapter. Throws when the tables lack something for it.</summary>
    static void Try()
    {
        var chapters = ConfigManager.GetRealChapterCount();
        if (chapters < 1) throw new InvalidDataException("There is no chapter");
        var player = NewAccount.Create(1, TimeUtils.Now);
        for (var chapter = 0; chapter < chapters; chapter++) BattleRecordBuilder.Build(player, chapter, 0, new RandomSource(1));
    }
}
