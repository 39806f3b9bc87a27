namespace WindingKeep.Server;

/// <summary>The mail of all players. What a player gets while he isn't there, or without asking for it, comes as a mail.</summary>
sealed class Mailbox
{
    const int MostKept = 50, DaysRead = 30, DaysWaiting = 90;

    const string Table = """
        CREATE TABLE IF NOT EXISTS mail (id INTEGER PRIMARY KEY AUTOINCREMENT, gid INTEGER NOT NULL, reason TEXT NOT NULL, sent INTEGER NOT NULL, name TEXT NOT NULL,
            text TEXT NOT NULL, reward TEXT, link TEXT, version INTEGER NOT NULL, status INTEGER NOT NULL, UNIQUE (gid, reason));
        """;

    /// <summary>Selects the mail that is still shown. Old mail is hidden rather than deleted, because the clock may be ahead.</summary>
    const string Fresh = "sent >= CASE WHEN status = 2 OR status = 1 AND reward IS NULL THEN $read ELSE $waiting END";

    const string Columns = $"SELECT id, name, text, reward, link, version, status, sent FROM mail WHERE gid = $gid AND {Fresh}";

    readonly Database database;

    public Mailbox(Database database, DateTime now)
    {
        this.database = database;
        database.Run(Table);
        database.Run("UPDATE mail SET sent = $now WHERE sent > $now", ("$now", now.Ticks));
    }

    /// <summary>Sends a mail whose name and text are texts of the game.</summary>
    /// <param name="kind">The part of the texts' names that says what it is about, like "Season".</param>
    /// <param name="reason">A player gets only one mail for the same reason.</param>
    /// <param name="text">Chooses between the texts of a kind that has several.</param>
    public void Send(long gid, DateTime now, string kind, string reason, GeneralReward? reward = null, string text = "Text")
    {
        database.Run($"DELETE FROM mail WHERE gid = $gid AND reason = $reason AND NOT ({Fresh})",
            ("$gid", gid), ("$reason", reason), ("$read", now.AddDays(-DaysRead).Ticks), ("$waiting", now.AddDays(-DaysWaiting).Ticks));
        database.Run("""
            INSERT OR IGNORE INTO mail (gid, reason, sent, name, text, reward, link, version, status) VALUES ($gid, $reason, $sent, $name, $text, $reward, NULL, 0, 0)
            """, ("$gid", gid), ("$reason", reason), ("$sent", now.Ticks), ("$name", $"Mail_{kind}_Name"), ("$text", $"Mail_{kind}_{text}"),
            ("$reward", reward is null ? DBNull.Value : Json.Write(reward)));
        MakeRoom(gid, now);
    }

    /// <summary>Returns the player's mail, the newest first.</summary>
    public List<MailData> Of(long gid, DateTime now) =>
        database.Rows($"{Columns} ORDER BY id DESC", row => Read(row, gid), ("$gid", gid), ("$read", now.AddDays(-DaysRead).Ticks), ("$waiting", now.AddDays(-DaysWaiting).Ticks));

    public MailData? Find(long gid, string id, DateTime now) => Of(gid, now).Find(mail => mail.ID == id);

    public void Set(MailData mail, MailStatus status) =>
        database.Run("UPDATE mail SET status = $status WHERE gid = $gid AND id = $id", ("$status", (int)status), ("$gid", mail.GID), ("$id", long.Parse(mail.ID)));

    /// <summary>Deletes mail beyond the limit, because the list is always sent as a whole. Unclaimed gifts stay longest.</summary>
    void MakeRoom(long gid, DateTime now) =>
        database.Run($"DELETE FROM mail WHERE gid = $gid AND id NOT IN (SELECT id FROM mail WHERE gid = $gid ORDER BY {Fresh} DESC, reward IS NOT NULL AND status < 2 DESC, id DESC LIMIT $kept)",
            ("$gid", gid), ("$kept", MostKept), ("$read", now.AddDays(-DaysRead).Ticks), ("$waiting", now.AddDays(-DaysWaiting).Ticks));

    static MailData Read(SqliteDataReader row, long gid) => new()
    {
        ID = row.GetInt64(0).ToString(),
        GID = gid,
        name = row.GetString(1),
        content = new MailContent
        {
            text = row.GetString(2),
            reward = row.IsDBNull(3) ? null : Json.Read<GeneralReward>(row.GetString(3)),
            link = row.IsDBNull(4) ? "" : row.GetString(4),
        },
        clientVersion = row.GetInt32(5),
        status = (MailStatus)row.GetInt32(6),
        sendTime = new DateTime(row.GetInt64(7), DateTimeKind.Utc),
    };
}
