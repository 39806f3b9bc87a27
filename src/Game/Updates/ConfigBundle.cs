using System.IO.Compression;
using System.IO.Hashing;

namespace WindingKeep.Updates;

/// <summary>
/// Tables and texts from outside: a zip whose files are known by their bare names. It is read whole into memory within fixed
/// bounds, and nothing in it ever becomes a path.
/// </summary>
public sealed class ConfigBundle
{
    public const int MostBytes = 16 << 20;
    const int MostUnpacked = 64 << 20, MostFiles = 2000;

    readonly Dictionary<string, byte[]> files = new(StringComparer.Ordinal);

    public static uint ChecksumOf(ReadOnlySpan<byte> zip) => Crc32.HashToUInt32(zip);

    /// <summary>A checksum of 0 is none.</summary>
    /// <exception cref="InvalidDataException">It is damaged, too large or no zip.</exception>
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

    /// <summary>What an entry says about its own length may be wrong.</summary>
    static byte[] Unpack(ZipArchiveEntry entry, int room)
    {
        using var from = entry.Open();
        var to = new MemoryStream();
        Span<byte> piece = stackalloc byte[8192];
        for (int read; (read = from.Read(piece)) > 0; to.Write(piece[..read]))
            if (to.Length + read > room) throw new InvalidDataException("The tables are too large");
        return to.ToArray();
    }

    /// <summary>The world has these tables from now on. The answer is false when no game can be made of them: then it has the built-in ones.</summary>
    public bool Use()
    {
        if (!ConfigManager.LoadConfigs_Client(files.GetValueOrDefault)) return false;
        try
        {
            Try();
            return true;
        }
        // Anything may be missing in what can merely be read.
        catch (Exception wrong)
        {
            World.Current.Log.Error(wrong, "Trying the downloaded tables");
            ConfigManager.LoadConfigs_Client();
            return false;
        }
    }

    /// <summary>Makes a new player and lets a battle of every chapter begin.</summary>
    static void Try()
    {
        var chapters = ConfigManager.GetRealChapterCount();
        if (chapters < 1) throw new InvalidDataException("There is no chapter");
        var player = NewAccount.Create(1, TimeUtils.Now);
        for (var chapter = 0; chapter < chapters; chapter++) BattleRecordBuilder.Build(player, chapter, 0, new RandomSource(1));
    }
}
