namespace WindingKeep.Server;

/// <summary>
/// The climbs, in each of which up to ten players of one rank are compared. A climb begins with its first real player. Others join until it
/// is too late to catch up, and residents take the free places. It is kept until the last player has claimed the prize.
/// </summary>
sealed class Climbs
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS climb (id INTEGER PRIMARY KEY AUTOINCREMENT, rank INTEGER NOT NULL, map INTEGER NOT NULL, boss INTEGER NOT NULL, look INTEGER NOT NULL,
            began INTEGER NOT NULL, ends INTEGER NOT NULL, company TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS climber (climb INTEGER NOT NULL, gid INTEGER NOT NULL, waves INTEGER NOT NULL, damage INTEGER NOT NULL, since INTEGER NOT NULL, paid INTEGER NOT NULL,
            PRIMARY KEY (climb, gid)) WITHOUT ROWID;
        CREATE UNIQUE INDEX IF NOT EXISTS one_climb ON climber (gid) WHERE paid = 0;
        """;

    const string Columns = "SELECT climb.id, rank, map, boss, look, began, ends, company FROM climb";

    static LeoThapConfig Table => ConfigManager.leoThapConfig;

    readonly Database database;

    public Climbs(Database database, DateTime now)
    {
        this.database = database;
        database.Run(Tables);
        // Corrects climbs with a beginning in the future, left by a clock that had run ahead.
        database.Run("UPDATE climb SET ends = ends - began + $now, began = $now WHERE began > $now", ("$now", now.Ticks));
    }

    /// <summary>Returns the climb in which this player takes part, until its prize is claimed. Null when there is none.</summary>
    public LeoThapGroup? Of(long gid) =>
        database.Rows($"{Columns} JOIN climber ON climber.climb = climb.id WHERE gid = $gid AND paid = 0", Read, ("$gid", gid)) is [var climb] ? climb : null;

    /// <summary>Returns a climb of this rank that has room and can still be joined, or null.</summary>
    public LeoThapGroup? Open(int rank, DateTime now) =>
        database.Rows($"{Columns} WHERE rank = $rank AND ends > $earliest AND (SELECT COUNT(*) FROM climber WHERE climb = climb.id) < $room ORDER BY began LIMIT 1", Read,
            ("$rank", rank), ("$earliest", now.AddHours(Table.lockJoinTime).Ticks), ("$room", Table.maxPlayersInGroups)) is [var climb] ? climb : null;

    /// <summary>Puts the player into an open climb. Returns null when there is none.</summary>
    public LeoThapGroup? Join(long gid, int rank, DateTime now)
    {
        if (Open(rank, now) is not { } climb) return null;
        database.Run("INSERT INTO climber (climb, gid, waves, damage, since, paid) VALUES ($climb, $gid, 0, 0, $now, 0)",
            ("$climb", Number(climb)), ("$gid", gid), ("$now", now.Ticks));
        return climb;
    }

    public void Begin(LeoThapGroup climb) =>
        database.Run("INSERT INTO climb (rank, map, boss, look, began, ends, company) VALUES ($rank, $map, $boss, $look, $began, $ends, $company)",
            ("$rank", climb.rankIndex), ("$map", climb.battleIndex), ("$boss", climb.bossIndex), ("$look", climb.mapVisualIndex),
            ("$began", climb.startTime.Ticks), ("$ends", climb.endTime.Ticks), ("$company", string.Join(' ', climb.users)));

    /// <summary>Notes a result if it is the player's best and the climb isn't over.</summary>
    public void Note(long gid, string climb, int waves, long damage, DateTime now) =>
        database.Run("""
            UPDATE climber SET waves = $waves, damage = $damage
            WHERE gid = $gid AND climb = (SELECT id FROM climb WHERE id = $climb AND ends > $now) AND (waves < $waves OR waves = $waves AND damage < $damage)
            """, ("$gid", gid), ("$climb", long.TryParse(climb, CultureInfo.InvariantCulture, out var id) ? id : 0), ("$waves", waves), ("$damage", damage), ("$now", now.Ticks));

    /// <summary>Returns the real players of a climb, without their names.</summary>
    public List<UserLeoThapData> Players(LeoThapGroup climb) =>
        database.Rows("SELECT gid, waves, damage, since FROM climber WHERE climb = $climb ORDER BY since", row => new UserLeoThapData
        {
            GID = row.GetInt64(0), groupId = climb.ID, numWaveCleard = row.GetInt32(1) - 1, dmgInFinalWave = row.GetInt64(2),
            joinTime = new DateTime(row.GetInt64(3), DateTimeKind.Utc),
        }, ("$climb", Number(climb)));

    /// <summary>
    /// Notes that the player has claimed the prize. The climb is deleted after the last one; until then all players stay in its ranking.
    /// </summary>
    public void Leave(long gid, LeoThapGroup climb)
    {
        database.Run("UPDATE climber SET paid = 1 WHERE climb = $climb AND gid = $gid", ("$climb", Number(climb)), ("$gid", gid));
        database.Run("DELETE FROM climb WHERE id = $climb AND NOT EXISTS (SELECT 1 FROM climber WHERE climb = $climb AND paid = 0)", ("$climb", Number(climb)));
        database.Run("DELETE FROM climber WHERE climb = $climb AND NOT EXISTS (SELECT 1 FROM climb WHERE id = $climb)", ("$climb", Number(climb)));
    }

    static long Number(LeoThapGroup climb) => long.Parse(climb.ID);

    static LeoThapGroup Read(SqliteDataReader row) => new()
    {
        ID = row.GetInt64(0).ToString(),
        rankIndex = row.GetInt32(1),
        battleIndex = row.GetInt32(2),
        bossIndex = row.GetInt32(3),
        mapVisualIndex = row.GetInt32(4),
        startTime = new DateTime(row.GetInt64(5), DateTimeKind.Utc),
        endTime = new DateTime(row.GetInt64(6), DateTimeKind.Utc),
        users = row.GetString(7).Split(' ', StringSplitOptions.RemoveEmptyEntries),
    };
}
