namespace WindingKeep.Server;

/// <summary>
/// The few numbers of each player that others may see, one row for each season. They are saved together with the account, so that nobody
/// has to read accounts for them.
/// </summary>
sealed class Standings
{
    /// <summary>A year. A player who returns within it is still paid for his place in that season.</summary>
    const int KeptSeasons = 26;

    const string Table = """
        CREATE TABLE IF NOT EXISTS standing (gid INTEGER NOT NULL, season INTEGER NOT NULL, best INTEGER NOT NULL, trophy INTEGER NOT NULL, crit REAL NOT NULL,
            name TEXT NOT NULL, flag INTEGER NOT NULL, seen INTEGER NOT NULL, PRIMARY KEY (gid, season)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS standing_best ON standing (season, best DESC, gid);
        CREATE INDEX IF NOT EXISTS standing_crit ON standing (season, crit DESC, gid);
        """;

    /// <summary>Deletes old seasons. Counts the seasons in which somebody has played instead of years, because the clock may be ahead.</summary>
    const string Forget = """
        WITH RECURSIVE played (season) AS
            (SELECT MAX(season) FROM standing UNION ALL SELECT (SELECT MAX(season) FROM standing WHERE season < played.season) FROM played WHERE played.season IS NOT NULL)
        DELETE FROM standing WHERE season <= (SELECT season FROM played LIMIT 1 OFFSET $kept)
        """;

    const string Columns = "SELECT gid, name, flag, best, trophy, crit, seen, season FROM standing";

    readonly Database database;

    public Standings(Database database, DateTime now)
    {
        this.database = database;
        database.Run(Table);
        PutRight(Season.At(now).Number, now);
        database.Run(Forget, ("$kept", KeptSeasons));
    }

    /// <summary>
    /// Corrects rows of future seasons, written while the clock was ahead. They move to the present season, unless the player already has a
    /// row there, which then stays.
    /// </summary>
    void PutRight(int season, DateTime now)
    {
        database.Run("UPDATE OR IGNORE standing SET season = $season WHERE season > $season", ("$season", season));
        database.Run("DELETE FROM standing WHERE season > $season", ("$season", season));
        database.Run("UPDATE standing SET seen = $now WHERE season = $season AND seen > $now", ("$season", season), ("$now", now.Ticks));
    }

    public void Write(UserInfo account, DateTime now) =>
        database.Run("""
            INSERT INTO standing (gid, season, best, trophy, crit, name, flag, seen) VALUES ($gid, $season, $best, $trophy, $crit, $name, $flag, $seen)
            ON CONFLICT DO UPDATE SET best = excluded.best, trophy = excluded.trophy, crit = excluded.crit, name = excluded.name, flag = excluded.flag, seen = excluded.seen
            """,
            ("$gid", account.GID), ("$season", Season.At(now).Number), ("$best", account.pvpTrophy!.highestTrophy), ("$trophy", account.pvpTrophy.Trophy),
            ("$crit", account.GetCritDamage()), ("$name", NameOf(account)), ("$flag", account.gamer!.avatar), ("$seen", now.Ticks));

    /// <summary>Returns the player's numbers at the latest visit, and the season in which that was. Null for somebody who was never here.</summary>
    public (Neighbour Row, Season Season)? Find(long gid) =>
        database.Rows($"{Columns} WHERE gid = $gid ORDER BY season DESC LIMIT 1", static row => (Read(row), new Season(row.GetInt32(7))),
            ("$gid", gid)) is [var last] ? last : null;

    public List<Neighbour> MostTrophies(Season season, int most) =>
        database.Rows($"{Columns} WHERE season = $season AND best > 0 ORDER BY best DESC, gid LIMIT $most", Read, ("$season", season.Number), ("$most", most));

    public List<Neighbour> HardestHits(Season season, int most) =>
        database.Rows($"{Columns} WHERE season = $season ORDER BY crit DESC, gid LIMIT $most", Read, ("$season", season.Number), ("$most", most));

    /// <summary>True when the player has played in this season and that is still known.</summary>
    public bool Knows(long gid, Season season) =>
        database.Ask("SELECT 1 FROM standing WHERE gid = $gid AND season = $season", ("$gid", gid), ("$season", season.Number)) is not null;

    /// <summary>Returns how many real players stand before this one by their trophies. Stops counting at <paramref name="most"/>.</summary>
    public int CountBefore(long gid, int trophies, Season season, int most) =>
        (int)(long)database.Ask("""
            SELECT COUNT(*) FROM (SELECT 1 FROM standing WHERE season = $season AND best >= $best AND (best > $best OR gid < $gid) ORDER BY best DESC, gid LIMIT $most)
            """, ("$season", season.Number), ("$best", trophies), ("$gid", gid), ("$most", most))!;

    /// <summary>Returns how many real players have trophies in this season. Stops counting at <paramref name="most"/>.</summary>
    public int CountPlayers(Season season, int most) =>
        (int)(long)database.Ask("SELECT COUNT(*) FROM (SELECT 1 FROM standing WHERE season = $season AND best > 0 LIMIT $most)", ("$season", season.Number), ("$most", most))!;

    /// <summary>Returns the name that others see: "Guest" and a number for a player who hasn't chosen one yet.</summary>
    static string NameOf(UserInfo account) => account.gamer!.displayName is { Length: > 0 } name ? name : $"Guest{account.GID}";

    static Neighbour Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4), row.GetFloat(5), new DateTime(row.GetInt64(6), DateTimeKind.Utc));
}
