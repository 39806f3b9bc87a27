using Microsoft.Data.Sqlite;

namespace WindingKeep.Server;

/// <summary>
/// The players in a database file. What changes belongs to one <see cref="Visit"/> and is kept whole or not at all. Secrets
/// of players are known here only by their digests.
/// </summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>So many answers of each player are remembered, for those who ask again because the answer got lost.</summary>
    const int RememberedAnswers = 32;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        CREATE TABLE IF NOT EXISTS player (gid INTEGER PRIMARY KEY AUTOINCREMENT, device TEXT NOT NULL UNIQUE, token TEXT NOT NULL, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS answer (id INTEGER PRIMARY KEY AUTOINCREMENT, gid INTEGER NOT NULL, request TEXT NOT NULL, text TEXT NOT NULL, UNIQUE (gid, request));
        """;

    const int ReadOnly = 8, DiskFailure = 10, DiskFull = 13;

    readonly AccountFile file;
    readonly SqliteConnection database;
    readonly Dictionary<string, SqliteCommand> commands = [];
    SqliteTransaction? transaction;

    /// <exception cref="InvalidDataException">The file cannot be used.</exception>
    public AccountStore(string folder)
    {
        UserFolder.Create(folder);
        file = new AccountFile(folder);
        try
        {
            database = file.Open();
            Run(Tables);
        }
        catch (SqliteException wrong)
        {
            database?.Dispose();
            throw new InvalidDataException($"The accounts in {folder} cannot be opened: {wrong.Message}", wrong);
        }
    }

    /// <summary>The accounts were damaged, and go on from an older copy.</summary>
    public bool IsRestored => file.IsRestored;

    /// <summary>Nothing can be kept until somebody makes room.</summary>
    public static bool IsOutOfRoom(SqliteException wrong) => wrong.SqliteErrorCode is ReadOnly or DiskFailure or DiskFull;

    /// <summary>Until it is committed nothing has happened.</summary>
    public SqliteTransaction Begin() => transaction = database.BeginTransaction();

    public void Commit()
    {
        transaction!.Commit();
        file.CopyNowAndThen();
    }

    public long? FindDevice(string device) => Ask("SELECT gid FROM player WHERE device = $device", ("$device", device)) as long?;

    public long Add(string device) => (long)Ask("INSERT INTO player (device, token, state) VALUES ($device, '', '') RETURNING gid", ("$device", device))!;

    /// <summary>The only account that there is belongs to this device from now on.</summary>
    public void GiveOnlyAccountTo(string device) =>
        Run("UPDATE player SET device = $device WHERE device <> $device AND (SELECT COUNT(*) FROM player) = 1", ("$device", device));

    /// <summary>The text of a <see cref="PlayerState"/>.</summary>
    public byte[] Read(long gid) => (byte[])Ask("SELECT CAST(state AS BLOB) FROM player WHERE gid = $gid", ("$gid", gid))!;

    public void Write(long gid, byte[] state) => Run("UPDATE player SET state = CAST($state AS TEXT) WHERE gid = $gid", ("$gid", gid), ("$state", state));

    public bool IsSignedIn(long gid, string token) => Ask("SELECT 1 FROM player WHERE gid = $gid AND token = $token", ("$gid", gid), ("$token", token)) is not null;

    public void SignIn(long gid, string token) => Run("UPDATE player SET token = $token WHERE gid = $gid", ("$gid", gid), ("$token", token));

    public string? FindAnswer(long gid, string request) => Ask("SELECT text FROM answer WHERE gid = $gid AND request = $request", ("$gid", gid), ("$request", request)) as string;

    public void Remember(long gid, string request, string answer)
    {
        Run("INSERT INTO answer (gid, request, text) VALUES ($gid, $request, $text)", ("$gid", gid), ("$request", request), ("$text", answer));
        Run("DELETE FROM answer WHERE gid = $gid AND id NOT IN (SELECT id FROM answer WHERE gid = $gid ORDER BY id DESC LIMIT $kept)", ("$gid", gid), ("$kept", RememberedAnswers));
    }

    public void Dispose()
    {
        file.FinishCopy();
        database.Dispose();
    }

    internal void Run(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteNonQuery();

    object? Ask(string text, params ReadOnlySpan<(string Name, object Value)> values) => Command(text, values).ExecuteScalar();

    /// <summary>Each text is understood once: that takes longer than most of them take to run.</summary>
    SqliteCommand Command(string text, ReadOnlySpan<(string Name, object Value)> values)
    {
        if (!commands.TryGetValue(text, out var command))
        {
            commands[text] = command = database.CreateCommand();
            command.CommandText = text;
            foreach (var (name, _) in values) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        }
        // One that has ended belongs to no connection any more.
        command.Transaction = transaction?.Connection is null ? null : transaction;
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i].Value;
        return command;
    }
}
