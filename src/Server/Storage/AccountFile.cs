namespace WindingKeep.Server;

/// <summary>The database file of the accounts, and a copy that takes its place when it is damaged or gone.</summary>
sealed class AccountFile(string folder)
{
    const int Damaged = 11, NoDatabase = 26;
    /// <summary>Time between two copies, and so the most play that can get lost.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(10);

    /// <summary>The endings of the files that belong to a database: the file itself, its write-ahead log and the index of that.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    readonly string path = Path.Combine(folder, "accounts.db"), copy = Path.Combine(folder, "accounts.copy.db");
    Task copying = Task.CompletedTask;
    long? lastCopy;

    /// <summary>True when accounts were damaged and replaced by those of the copy.</summary>
    public bool IsRestored { get; private set; }

    /// <exception cref="DamagedSavesException">Neither the file nor its copy can be read.</exception>
    public SqliteConnection Open()
    {
        var hasCopy = File.Exists(copy);
        if (!hasCopy || new FileInfo(path) is { Exists: true, Length: > 0 })
            try
            {
                return OpenWhole(path);
            }
            catch (SqliteException wrong) when (wrong.SqliteErrorCode is Damaged or NoDatabase)
            {
                if (!hasCopy) throw new DamagedSavesException(folder, wrong);
            }
        Restore();
        try
        {
            return OpenWhole(path);
        }
        catch (SqliteException wrong) when (wrong.SqliteErrorCode is Damaged or NoDatabase)
        {
            throw new DamagedSavesException(folder, wrong);
        }
    }

    /// <summary>Opens a database and checks all of it. Otherwise damage would show only when a player needs the damaged page.</summary>
    static SqliteConnection OpenWhole(string path)
    {
        var database = Connect(path);
        try
        {
            database.Open();
            using var check = database.CreateCommand();
            check.CommandText = "PRAGMA quick_check(1)";
            return check.ExecuteScalar() is "ok" ? database : throw new SqliteException("The file is damaged", Damaged);
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Puts the copy in the place of the damaged file. The damaged one is kept aside together with its log, which would spoil the copy.
    /// </summary>
    void Restore()
    {
        foreach (var part in parts)
            if (File.Exists(path + part)) File.Move(path + part, Path.Combine(folder, "accounts.damaged.db") + part, overwrite: true);
        File.Copy(copy, path);
        IsRestored = true;
    }

    /// <summary>Replaces accounts that can't be read by those of the copy.</summary>
    /// <exception cref="DamagedSavesException">The only account can't be read, and neither can its copy.</exception>
    public void RestoreAccounts(Database database)
    {
        IsRestored |= Mend(database);
        if (database.Ask("SELECT 1 FROM player WHERE NOT json_valid(state) AND (SELECT COUNT(*) FROM player) = 1") is not null)
            throw new DamagedSavesException(folder, new InvalidDataException("The account cannot be read"));
    }

    /// <summary>
    /// Replaces single accounts that can't be read, in a file that is otherwise whole, by those of the copy. Returns true when there were
    /// any.
    /// </summary>
    bool Mend(Database database)
    {
        if (database.Ask("SELECT 1 FROM player WHERE NOT json_valid(state)") is null || !File.Exists(copy)) return false;
        try
        {
            database.Run("ATTACH $copy AS copy", ("$copy", copy));
            var mended =
                database.Run("UPDATE player SET state = whole.state FROM copy.player AS whole WHERE whole.gid = player.gid AND json_valid(whole.state) AND NOT json_valid(player.state)") > 0;
            database.Run("DETACH copy");
            return mended;
        }
        catch (SqliteException wrong) when (wrong.SqliteErrorCode is Damaged or NoDatabase)
        {
            // The copy is damaged, too, and there is no other.
            return false;
        }
    }

    /// <summary>Copies the accounts in the background when the last copy is old enough. The first call always copies.</summary>
    public void CopyNowAndThen()
    {
        if (!copying.IsCompleted || lastCopy is { } last && Environment.TickCount64 - last < pause.TotalMilliseconds) return;
        lastCopy = Environment.TickCount64;
        copying = Task.Run(Copy);
    }

    /// <summary>
    /// Makes a new copy. The old one stays until the new one is complete. Accounts that were damaged since the old copy are taken from it.
    /// </summary>
    void Copy()
    {
        var next = copy + ".next";
        try
        {
            foreach (var part in parts) File.Delete(next + part);
            using (var source = Connect(path))
            using (var target = Connect(next))
            {
                source.Open();
                target.Open();
                source.BackupDatabase(target);
            }
            using (var whole = new Database(OpenWhole(next))) Mend(whole);
            File.Move(next, copy, overwrite: true);
        }
        catch (Exception wrong) when (wrong is SqliteException or IOException or UnauthorizedAccessException)
        {
            // Perhaps the disk is full. Players learn that from the answers to their own requests.
        }
    }

    public void FinishCopy() => copying.Wait();

    static SqliteConnection Connect(string path) => new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
}
