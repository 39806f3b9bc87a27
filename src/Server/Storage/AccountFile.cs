namespace WindingKeep.Server;

/// <summary>The database file of the accounts, and a second copy of it that takes its place when it is damaged or gone.</summary>
sealed class AccountFile(string folder)
{
    const int Damaged = 11, NoDatabase = 26;
    /// <summary>So many minutes of play are lost at worst.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(10);

    /// <summary>What belongs to a database: the file, and its journal with an index.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    readonly string path = Path.Combine(folder, "accounts.db"), copy = Path.Combine(folder, "accounts.copy.db");
    Task copying = Task.CompletedTask;
    long? lastCopy;

    /// <summary>The accounts were damaged, and go on as the copy has them.</summary>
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

    /// <summary>Damage in the middle of a file would else be met when a player needs that page.</summary>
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

    /// <summary>What is damaged is kept aside, with its journal: that would spoil the copy.</summary>
    void Restore()
    {
        foreach (var part in parts)
            if (File.Exists(path + part)) File.Move(path + part, Path.Combine(folder, "accounts.damaged.db") + part, overwrite: true);
        File.Copy(copy, path);
        IsRestored = true;
    }

    /// <exception cref="DamagedSavesException">The only account that there is cannot be read, and has no copy that can.</exception>
    public void RestoreAccounts(Database database)
    {
        IsRestored |= Mend(database);
        if (database.Ask("SELECT 1 FROM player WHERE NOT json_valid(state) AND (SELECT COUNT(*) FROM player) = 1") is not null)
            throw new DamagedSavesException(folder, new InvalidDataException("The account cannot be read"));
    }

    /// <summary>A whole file may still hold an account that nobody can read. It alone goes on as the copy has it.</summary>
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
            // There is no better one.
            return false;
        }
    }

    /// <summary>The first time at once, while the players go on.</summary>
    public void CopyNowAndThen()
    {
        if (!copying.IsCompleted || lastCopy is { } last && Environment.TickCount64 - last < pause.TotalMilliseconds) return;
        lastCopy = Environment.TickCount64;
        copying = Task.Run(Copy);
    }

    /// <summary>Whatever goes wrong, the copy before stays whole. What was damaged since then stays out of the next one.</summary>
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
            // The disk is full, perhaps. Players hear of that by their own requests.
        }
    }

    public void FinishCopy() => copying.Wait();

    static SqliteConnection Connect(string path) => new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
}
