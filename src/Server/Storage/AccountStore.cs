using Microsoft.Win32.SafeHandles;

namespace WindingKeep.Server;

/// <summary>
/// Keeps the players in a database file. The changes of one <see cref="Visit"/> are saved together or not at all. Players' secrets are kept
/// only as digests.
/// </summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>How many answers to each player are remembered, for requests that come again because the answer got lost.</summary>
    const int RememberedAnswers = 32;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS player (gid INTEGER PRIMARY KEY AUTOINCREMENT, device TEXT NOT NULL UNIQUE, token TEXT NOT NULL, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS answer (id INTEGER PRIMARY KEY AUTOINCREMENT, gid INTEGER NOT NULL, request TEXT NOT NULL, text TEXT NOT NULL, UNIQUE (gid, request));
        """;

    const int ReadOnly = 8, DiskFailure = 10, DiskFull = 13;

    readonly AccountFile file;
    /// <summary>
    /// SQLite's write-ahead log, opened to flush it. The database file itself must not be opened beside SQLite: closing it would release
    /// SQLite's locks.
    /// </summary>
    readonly SafeFileHandle log;
    readonly SharedFlush flush;

    /// <exception cref="InvalidDataException">The file can't be used.</exception>
    public AccountStore(string folder)
    {
        UserFolder.Create(folder);
        file = new AccountFile(folder);
        try
        {
            Database = new Database(file.Open());
            Database.Run(Tables);
            file.RestoreAccounts(Database);
            // From now on commits don't wait for the disk. The answers do, and so no player holds up the others.
            Database.Run("PRAGMA synchronous = NORMAL");
            log = File.OpenHandle(Path.Combine(folder, "accounts.db-wal"), FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            flush = new SharedFlush(() => RandomAccess.FlushToDisk(log));
        }
        catch (DamagedSavesException)
        {
            Database?.Dispose();
            throw;
        }
        catch (SqliteException wrong)
        {
            Database?.Dispose();
            throw new InvalidDataException($"The accounts in {folder} cannot be opened: {wrong.Message}", wrong);
        }
    }

    /// <summary>Also holds what players share, so that it changes in the same transaction as the accounts.</summary>
    internal Database Database { get; }

    /// <summary>True when accounts were damaged and replaced by those of an older copy.</summary>
    public bool IsRestored => file.IsRestored;

    /// <summary>True for errors that last until somebody makes room on the disk.</summary>
    public static bool IsOutOfRoom(SqliteException wrong) => wrong.SqliteErrorCode is ReadOnly or DiskFailure or DiskFull;

    /// <summary>Begins a transaction. Its changes are lost unless they are committed.</summary>
    public SqliteTransaction Begin() => Database.Begin();

    public void Commit()
    {
        Database.Commit();
        file.CopyNowAndThen();
    }

    /// <summary>Ends when everything committed before is on the disk.</summary>
    public Task Keep() => flush.Next();

    public long? FindDevice(string device) => Database.Ask("SELECT gid FROM player WHERE device = $device", ("$device", device)) as long?;

    public long Add(string device) => (long)Database.Ask("INSERT INTO player (device, token, state) VALUES ($device, '', '') RETURNING gid", ("$device", device))!;

    /// <summary>Gives the account to this device if it is the only one.</summary>
    public void GiveOnlyAccountTo(string device) =>
        Database.Run("UPDATE player SET device = $device WHERE device <> $device AND (SELECT COUNT(*) FROM player) = 1", ("$device", device));

    /// <summary>Returns the text of a <see cref="PlayerState"/>.</summary>
    public byte[] Read(long gid) => (byte[])Database.Ask("SELECT CAST(state AS BLOB) FROM player WHERE gid = $gid", ("$gid", gid))!;

    public void Write(long gid, byte[] state) => Database.Run("UPDATE player SET state = CAST($state AS TEXT) WHERE gid = $gid", ("$gid", gid), ("$state", state));

    public bool IsSignedIn(long gid, string token) => Database.Ask("SELECT 1 FROM player WHERE gid = $gid AND token = $token", ("$gid", gid), ("$token", token)) is not null;

    public void SignIn(long gid, string token) => Database.Run("UPDATE player SET token = $token WHERE gid = $gid", ("$gid", gid), ("$token", token));

    public string? FindAnswer(long gid, string request) =>
        Database.Ask("SELECT text FROM answer WHERE gid = $gid AND request = $request", ("$gid", gid), ("$request", request)) as string;

    public void Remember(long gid, string request, string answer)
    {
        Database.Run("INSERT INTO answer (gid, request, text) VALUES ($gid, $request, $text)", ("$gid", gid), ("$request", request), ("$text", answer));
        Database.Run("DELETE FROM answer WHERE gid = $gid AND id NOT IN (SELECT id FROM answer WHERE gid = $gid ORDER BY id DESC LIMIT $kept)",
            ("$gid", gid), ("$kept", RememberedAnswers));
    }

    public void Dispose()
    {
        file.FinishCopy();
        Task.WaitAny(flush.Next());
        log.Dispose();
        Database.Dispose();
    }
}
