namespace WindingKeep.Server;

/// <summary>The chat of all clans, with the gifts in it.</summary>
sealed class Chat
{
    const int DaysKept = 14, Page = 50, EarlierNews = 4;
    /// <summary>
    /// Games ask for what has changed since the latest message they have seen. Slightly older changes are sent as well, because a game may
    /// have missed some.
    /// </summary>
    static readonly TimeSpan overlap = TimeSpan.FromSeconds(10);
    /// <summary>
    /// The least distance between two messages of a clan, in ticks. Times are sent in milliseconds, and games tell messages apart by them.
    /// </summary>
    const long Apart = TimeSpan.TicksPerMillisecond;

    const string Tables = """
        CREATE TABLE IF NOT EXISTS chat (id INTEGER PRIMARY KEY AUTOINCREMENT, clan INTEGER NOT NULL, time INTEGER NOT NULL, changed INTEGER NOT NULL, gid INTEGER NOT NULL,
            name TEXT NOT NULL, text TEXT NOT NULL, gift TEXT, UNIQUE (clan, time));
        CREATE INDEX IF NOT EXISTS chat_changed ON chat (clan, changed);
        CREATE INDEX IF NOT EXISTS chat_gid ON chat (gid, time);
        CREATE TABLE IF NOT EXISTS taken (chat INTEGER NOT NULL, gid INTEGER NOT NULL, PRIMARY KEY (chat, gid)) WITHOUT ROWID;
        """;

    const string Columns = "SELECT id, clan, time, changed, gid, name, text, gift FROM chat";

    const string IsPlainNews = $"(gift IS NULL AND instr(text, '{ClanChatData.News}') = 1)";

    readonly Database database;

    public Chat(Database database, DateTime now)
    {
        this.database = database;
        database.Run(Tables);
        database.Run("DELETE FROM chat WHERE time > $now", ("$now", now.Ticks));
        database.Run("UPDATE chat SET changed = $now WHERE changed > $now", ("$now", now.Ticks));
        database.Run("DELETE FROM taken WHERE chat NOT IN (SELECT id FROM chat)");
    }

    /// <summary>
    /// Adds a message. It always comes after all earlier ones of the clan, even when it reports something old, and games that have seen
    /// those still ask for it.
    /// </summary>
    /// <param name="gid">The player who speaks, 0 for the server.</param>
    public ClanChatData Say(long clan, DateTime now, long gid, string name, string text, GeneralReward? gift = null)
    {
        var (last, changed) = database.Rows("SELECT COALESCE(MAX(time), 0), COALESCE(MAX(changed), 0) FROM chat WHERE clan = $clan",
            static row => (row.GetInt64(0), row.GetInt64(1)), ("$clan", clan))[0];
        var time = Math.Max(now.Ticks - now.Ticks % Apart, last + Apart);
        var id = (long)database.Ask("INSERT INTO chat (clan, time, changed, gid, name, text, gift) VALUES ($clan, $time, $changed, $gid, $name, $text, $gift) RETURNING id",
            ("$clan", clan), ("$time", time), ("$changed", Math.Max(time, changed)), ("$gid", gid), ("$name", name),
            ("$text", text), ("$gift", gift is null ? DBNull.Value : Json.Write(gift)))!;
        MakeRoom(clan);
        return Find(clan, id)!;
    }

    /// <summary>
    /// Returns the newest messages that were written or changed since this time, in order. Old ones are hidden rather than deleted, because
    /// the clock may be ahead. Of the plain news from before the player joined he gets only the latest few, enough to show that the clan is
    /// alive.
    /// </summary>
    public List<ClanChatData> Since(long clan, DateTime time, DateTime joined, DateTime now)
    {
        var (since, oldest) = (Math.Max(0, time.Ticks - overlap.Ticks), now.AddDays(-DaysKept).Ticks);
        var lines = database.Rows($"""
            {Columns} WHERE clan = $clan AND changed > $since AND time >= $oldest AND (time >= $joined OR NOT {IsPlainNews}
                OR id IN (SELECT id FROM chat WHERE clan = $clan AND time < $joined AND {IsPlainNews} ORDER BY time DESC LIMIT $earlier))
            ORDER BY time DESC LIMIT $page
            """, Read, ("$clan", clan), ("$joined", joined.Ticks - joined.Ticks % Apart), ("$earlier", EarlierNews), ("$since", since), ("$oldest", oldest), ("$page", Page));
        lines.Reverse();
        return lines.ConvertAll(AddTakers);
    }

    public ClanChatData? Find(long clan, long id) =>
        database.Rows($"{Columns} WHERE clan = $clan AND id = $id", Read, ("$clan", clan), ("$id", id)) is [var line] ? AddTakers(line) : null;

    /// <summary>Returns the first message that the player himself has written after the one with this id. Null when there is none.</summary>
    public ClanChatData? NextOf(long clan, long gid, long after) =>
        database.Rows($"{Columns} WHERE clan = $clan AND gid = $gid AND id > $after AND instr(text, '{ClanChatData.News}') <> 1 ORDER BY id LIMIT 1",
            Read, ("$clan", clan), ("$gid", gid), ("$after", after)) is [var line] ? line : null;

    /// <summary>
    /// Returns the real players who have written since then and got no answer from a resident, with the time of their first message.
    /// </summary>
    public List<(long GID, string Name, DateTime Time)> Unanswered(long clan, DateTime since) =>
        database.Rows($"""
            SELECT gid, name, MIN(time) FROM chat AS said WHERE clan = $clan AND time >= $since AND gid BETWEEN 1 AND $first - 1 AND instr(text, '{ClanChatData.News}') <> 1
                AND NOT EXISTS (SELECT 1 FROM chat WHERE clan = $clan AND time >= $since AND gid >= $first AND instr(text, '"{nameof(ServerMessageChat.str2)}":"' || said.gid || '"') > 0)
            GROUP BY gid
            """, static row => (row.GetInt64(0), row.GetString(1), new DateTime(row.GetInt64(2), DateTimeKind.Utc)), ("$clan", clan), ("$since", since.Ticks), ("$first", Residents.First));

    /// <summary>Returns when the player last wrote something, in any clan. News that he has shared don't count.</summary>
    public DateTime LastOf(long gid) =>
        new(database.Ask($"SELECT MAX(time) FROM chat WHERE gid = $gid AND instr(text, '{ClanChatData.News}') <> 1", ("$gid", gid)) as long? ?? 0, DateTimeKind.Utc);

    /// <summary>Returns how many gifts the residents have brought to the clan on this day.</summary>
    public int CountResidentGifts(long clan, DateTime day) =>
        (int)(long)database.Ask("SELECT COUNT(*) FROM chat WHERE clan = $clan AND time >= $day AND time < $next AND gid >= $first AND gift IS NOT NULL",
            ("$clan", clan), ("$day", day.Ticks), ("$next", day.AddDays(1).Ticks), ("$first", Residents.First))!;

    /// <summary>Returns all messages with a gift.</summary>
    public List<ClanChatData> Gifts(long clan) => database.Rows($"{Columns} WHERE clan = $clan AND gift IS NOT NULL", Read, ("$clan", clan)).ConvertAll(AddTakers);

    /// <summary>Notes that the player takes the gift. Fails when he already has.</summary>
    public void Take(long id, long gid, DateTime now)
    {
        database.Run("INSERT INTO taken (chat, gid) VALUES ($chat, $gid)", ("$chat", id), ("$gid", gid));
        database.Run("UPDATE chat SET changed = MAX(changed, $now) WHERE id = $chat", ("$chat", id), ("$now", now.Ticks));
    }

    public void End(long clan)
    {
        database.Run("DELETE FROM taken WHERE chat IN (SELECT id FROM chat WHERE clan = $clan)", ("$clan", clan));
        database.Run("DELETE FROM chat WHERE clan = $clan", ("$clan", clan));
    }

    /// <summary>Deletes what residents have written, and the server's news about them.</summary>
    public void RemoveResidents()
    {
        foreach (var (id, text) in database.Rows("SELECT id, text FROM chat WHERE gid = 0", static row => (row.GetInt64(0), row.GetString(1))))
            if (Residents.Names.Contains(Json.Read<ServerMessageChat>(text[ClanChatData.News.Length..])?.str0)) database.Run("DELETE FROM chat WHERE id = $id", ("$id", id));
        database.Run("DELETE FROM chat WHERE gid >= $first", ("$first", Residents.First));
        database.Run("DELETE FROM taken WHERE gid >= $first OR chat NOT IN (SELECT id FROM chat)", ("$first", Residents.First));
    }

    void MakeRoom(long clan)
    {
        const string Old = "SELECT id FROM chat WHERE clan = $clan AND id <= (SELECT id FROM chat WHERE clan = $clan ORDER BY id DESC LIMIT 1 OFFSET $kept)";
        database.Run($"DELETE FROM taken WHERE chat IN ({Old})", ("$clan", clan), ("$kept", ClanChatData.MostKept));
        database.Run($"DELETE FROM chat WHERE id IN ({Old})", ("$clan", clan), ("$kept", ClanChatData.MostKept));
    }

    ClanChatData AddTakers(ClanChatData line)
    {
        if (line.RewardData is not { } gift) return line;
        gift.ListGIDClaimed = [.. database.Rows("SELECT gid FROM taken WHERE chat = $chat", static row => row.GetInt64(0), ("$chat", long.Parse(line.ID)))];
        gift.Claimed = gift.ListGIDClaimed.Length;
        return line;
    }

    static ClanChatData Read(SqliteDataReader row) => new()
    {
        ID = row.GetInt64(0).ToString(),
        ClanID = row.GetInt64(1),
        CreatTime = new DateTime(row.GetInt64(2), DateTimeKind.Utc),
        ModTime = new DateTime(row.GetInt64(3), DateTimeKind.Utc),
        GID = row.GetInt64(4),
        DisplayName = row.GetString(5),
        Message = row.GetString(6),
        RewardData = row.IsDBNull(7) ? null : new ChatRewardData(Json.Read<GeneralReward>(row.GetString(7))!),
    };
}
