namespace WindingKeep.Server;

/// <summary>Who belongs together. The table itself keeps anybody from being in two clans, whatever a rule forgets.</summary>
sealed class Clans
{
    /// <summary>Smaller numbers belong to the clans that were here before anybody else.</summary>
    const long First = 1000;
    const int Shown = 20;
    /// <summary>Few enough that others come when somebody asks again, also where there are hardly more than a dozen.</summary>
    const int Picked = 8;

    const string Tables = """
        CREATE TABLE IF NOT EXISTS clan (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, flag INTEGER NOT NULL, words TEXT NOT NULL, rule INTEGER NOT NULL,
            owner INTEGER NOT NULL, made INTEGER NOT NULL, lived INTEGER NOT NULL);
        INSERT INTO sqlite_sequence (name, seq) SELECT 'clan', $last WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'clan');
        CREATE TABLE IF NOT EXISTS member (clan INTEGER NOT NULL, gid INTEGER NOT NULL, state INTEGER NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (clan, gid)) WITHOUT ROWID;
        CREATE UNIQUE INDEX IF NOT EXISTS one_clan ON member (gid) WHERE state = 1;
        CREATE INDEX IF NOT EXISTS member_gid ON member (gid);
        """;

    const string Columns = "SELECT id, name, flag, words, rule, owner, made FROM clan";

    readonly Database database;

    public Clans(Database database, DateTime now)
    {
        this.database = database;
        database.Run(Tables, ("$last", First - 1));
        database.Run("UPDATE clan SET made = MIN(made, $now), lived = MIN(lived, $now) WHERE made > $now OR lived > $now", ("$now", now.Ticks));
        database.Run("UPDATE member SET since = $now WHERE since > $now", ("$now", now.Ticks));
    }

    public Clan? Find(long id) => database.Rows($"{Columns} WHERE id = $id", Read, ("$id", id)) is [var clan] ? clan : null;

    /// <summary>Any clans to which somebody has come lately, those with room first.</summary>
    public List<Clan> Any(DateTime lately, int room) =>
        database.Rows($"""
            {Columns} WHERE EXISTS (SELECT 1 FROM member JOIN standing USING (gid) WHERE clan = id AND state = 1 AND seen >= $lately) OR id < $first
            ORDER BY (SELECT COUNT(*) FROM member WHERE clan = id AND state = 1) >= $room, RANDOM() LIMIT $shown
            """, Read, ("$lately", lately.Ticks), ("$first", First), ("$room", room), ("$shown", Picked));

    /// <summary>By a part of the name, or by the number.</summary>
    public List<Clan> Search(string text) =>
        database.Rows($"{Columns} WHERE instr(lower(name), lower($text)) > 0 OR id = $id ORDER BY id = $id DESC, length(name), id LIMIT $shown", Read,
            ("$text", text), ("$id", long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0), ("$shown", Shown));

    public long Found(string name, int flag, RecruitType rule, long owner, DateTime now)
    {
        var id = (long)database.Ask("INSERT INTO clan (name, flag, words, rule, owner, made, lived) VALUES ($name, $flag, '', $rule, $owner, $now, $now) RETURNING id",
            ("$name", name), ("$flag", flag), ("$rule", (int)rule), ("$owner", owner), ("$now", now.Ticks))!;
        Add(id, owner, now);
        return id;
    }

    public void Change(Clan clan) => database.Run("UPDATE clan SET flag = $flag, words = $words, rule = $rule, owner = $owner WHERE id = $id",
        ("$flag", clan.Flag), ("$words", clan.Words), ("$rule", (int)clan.Rule), ("$owner", clan.Owner), ("$id", clan.ID));

    /// <summary>The players in this state, the first ones first.</summary>
    public List<long> Who(long clan, MemberState state) =>
        database.Rows("SELECT gid FROM member WHERE clan = $clan AND state = $state ORDER BY since, gid", static row => row.GetInt64(0), ("$clan", clan), ("$state", (int)state));

    /// <summary>Who waits for the leader's answer, and since when.</summary>
    public List<(long GID, DateTime Since)> Waiting(long clan) =>
        database.Rows("SELECT gid, since FROM member WHERE clan = $clan AND state = 0 ORDER BY since", static row => (row.GetInt64(0), Time(row, 1)), ("$clan", clan));

    /// <summary>Everybody whom news of the clan concern, also who has just gone.</summary>
    public List<long> Everybody(long clan, DateTime now) =>
        database.Rows("SELECT gid FROM member WHERE clan = $clan AND (state < 2 OR since > $lately)", static row => row.GetInt64(0),
        ("$clan", clan), ("$lately", now.AddHours(-1).Ticks));

    public MemberState? StateOf(long clan, long gid) =>
        (MemberState?)(database.Ask("SELECT state FROM member WHERE clan = $clan AND gid = $gid", ("$clan", clan), ("$gid", gid)) as long?);

    /// <summary>Where the player is a member, and since when.</summary>
    public (long Clan, DateTime Since)? HomeOf(long gid) =>
        database.Rows("SELECT clan, since FROM member WHERE gid = $gid AND state = 1", static row => (row.GetInt64(0), Time(row, 1)), ("$gid", gid)) is [var home] ? home : null;

    public List<long> AskedBy(long gid) => database.Rows("SELECT clan FROM member WHERE gid = $gid AND state = 0 ORDER BY since", static row => row.GetInt64(0), ("$gid", gid));

    /// <summary>When the player last left a clan.</summary>
    public DateTime LeftAt(long gid) => new(database.Ask("SELECT MAX(since) FROM member WHERE gid = $gid AND state = 2", ("$gid", gid)) as long? ?? 0, DateTimeKind.Utc);

    /// <summary>Whoever has found a clan waits for no other.</summary>
    public void Add(long clan, long gid, DateTime now)
    {
        database.Run("DELETE FROM member WHERE gid = $gid AND state = 0", ("$gid", gid));
        Set(clan, gid, MemberState.Member, now);
    }

    public void Set(long clan, long gid, MemberState state, DateTime now) =>
        database.Run("INSERT INTO member (clan, gid, state, since) VALUES ($clan, $gid, $state, $now) ON CONFLICT DO UPDATE SET state = excluded.state, since = excluded.since",
            ("$clan", clan), ("$gid", gid), ("$state", (int)state), ("$now", now.Ticks));

    /// <summary>The last one has gone.</summary>
    public void End(long clan)
    {
        database.Run("DELETE FROM clan WHERE id = $clan", ("$clan", clan));
        database.Run("DELETE FROM member WHERE clan = $clan AND state = 0", ("$clan", clan));
    }

    /// <summary>Only real players are left. What residents led is led by whoever has been there longest.</summary>
    /// <returns>Whether there were any.</returns>
    public bool RemoveResidents()
    {
        var count = database.Run("DELETE FROM member WHERE gid >= $first", ("$first", Residents.First));
        database.Run("""
            UPDATE clan SET owner = (SELECT gid FROM member WHERE clan = id AND state = 1 ORDER BY since LIMIT 1)
            WHERE owner >= $first AND EXISTS (SELECT 1 FROM member WHERE clan = id AND state = 1)
            """, ("$first", Residents.First));
        database.Run("DELETE FROM clan WHERE owner >= $first", ("$first", Residents.First));
        database.Run("DELETE FROM member WHERE state = 0 AND clan NOT IN (SELECT id FROM clan)");
        return count > 0;
    }

    static Clan Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetInt32(2), row.GetString(3), (RecruitType)row.GetInt32(4), row.GetInt64(5), Time(row, 6));

    static DateTime Time(SqliteDataReader row, int column) => new(row.GetInt64(column), DateTimeKind.Utc);
}
