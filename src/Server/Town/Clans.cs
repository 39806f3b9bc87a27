namespace WindingKeep.Server;

/// <summary>The clans and who belongs to them. The database itself keeps anybody from being in two clans, even if a rule forgets to check.</summary>
sealed class Clans
{
    /// <summary>The first number for clans of real players. Smaller ones belong to the clans of the residents.</summary>
    const long First = 1000;
    const int Shown = 20;
    /// <summary>
    /// How many clans are suggested: few enough that others come when the player asks again, even where there are hardly more than a dozen.
    /// </summary>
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

    /// <summary>Returns some random clans whose members have played lately, and clans of residents. Those with room come first.</summary>
    public List<Clan> Any(DateTime lately, int room) =>
        database.Rows($"""
            {Columns} WHERE EXISTS (SELECT 1 FROM member JOIN standing USING (gid) WHERE clan = id AND state = 1 AND seen >= $lately) OR id < $first
            ORDER BY (SELECT COUNT(*) FROM member WHERE clan = id AND state = 1) >= $room, RANDOM() LIMIT $shown
            """, Read, ("$lately", lately.Ticks), ("$first", First), ("$room", room), ("$shown", Picked));

    /// <summary>Finds clans by a part of their name, or by their number.</summary>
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

    /// <summary>Returns the players in this state, in the order in which they entered it.</summary>
    public List<long> Who(long clan, MemberState state) =>
        database.Rows("SELECT gid FROM member WHERE clan = $clan AND state = $state ORDER BY since, gid", static row => row.GetInt64(0), ("$clan", clan), ("$state", (int)state));

    /// <summary>Returns the applicants who wait for the leader's answer, and since when.</summary>
    public List<(long GID, DateTime Since)> Waiting(long clan) =>
        database.Rows("SELECT gid, since FROM member WHERE clan = $clan AND state = 0 ORDER BY since", static row => (row.GetInt64(0), Time(row, 1)), ("$clan", clan));

    /// <summary>Returns everybody whom news of the clan concern: members, applicants, and those who have left within the last hour.</summary>
    public List<long> Everybody(long clan, DateTime now) =>
        database.Rows("SELECT gid FROM member WHERE clan = $clan AND (state < 2 OR since > $lately)", static row => row.GetInt64(0),
        ("$clan", clan), ("$lately", now.AddHours(-1).Ticks));

    public MemberState? StateOf(long clan, long gid) =>
        (MemberState?)(database.Ask("SELECT state FROM member WHERE clan = $clan AND gid = $gid", ("$clan", clan), ("$gid", gid)) as long?);

    /// <summary>Returns the player's clan, and since when he has been in it. Null when he has none.</summary>
    public (long Clan, DateTime Since)? HomeOf(long gid) =>
        database.Rows("SELECT clan, since FROM member WHERE gid = $gid AND state = 1", static row => (row.GetInt64(0), Time(row, 1)), ("$gid", gid)) is [var home] ? home : null;

    public List<long> AskedBy(long gid) => database.Rows("SELECT clan FROM member WHERE gid = $gid AND state = 0 ORDER BY since", static row => row.GetInt64(0), ("$gid", gid));

    /// <summary>Returns when the player last left a clan.</summary>
    public DateTime LeftAt(long gid) => new(database.Ask("SELECT MAX(since) FROM member WHERE gid = $gid AND state = 2", ("$gid", gid)) as long? ?? 0, DateTimeKind.Utc);

    /// <summary>Makes the player a member, and withdraws his applications to other clans.</summary>
    public void Add(long clan, long gid, DateTime now)
    {
        database.Run("DELETE FROM member WHERE gid = $gid AND state = 0", ("$gid", gid));
        Set(clan, gid, MemberState.Member, now);
    }

    public void Set(long clan, long gid, MemberState state, DateTime now) =>
        database.Run("INSERT INTO member (clan, gid, state, since) VALUES ($clan, $gid, $state, $now) ON CONFLICT DO UPDATE SET state = excluded.state, since = excluded.since",
            ("$clan", clan), ("$gid", gid), ("$state", (int)state), ("$now", now.Ticks));

    /// <summary>Deletes a clan that nobody is left in.</summary>
    public void End(long clan)
    {
        database.Run("DELETE FROM clan WHERE id = $clan", ("$clan", clan));
        database.Run("DELETE FROM member WHERE clan = $clan AND state = 0", ("$clan", clan));
    }

    /// <summary>
    /// Removes the residents from all clans. The clans that they led go to the member who has been there longest, or end when there is
    /// none.
    /// </summary>
    /// <returns>True when there were any.</returns>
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
