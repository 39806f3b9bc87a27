namespace WindingKeep.Server;

/// <summary>
/// Everything that players share on this server, and the only place where real players and residents meet. It holds no accounts: what
/// others may change is a row in one of its tables.
/// </summary>
sealed partial class Town
{
    /// <summary>The number of places on a leaderboard.</summary>
    const int Places = 100;

    const string Table = "CREATE TABLE IF NOT EXISTS server (seed INTEGER NOT NULL, opened INTEGER NOT NULL)";

    /// <param name="seed">Decides who the residents are. Only used the first time.</param>
    public Town(Database database, DateTime now, ulong seed, bool hasResidents)
    {
        database.Run(Table);
        database.Run("INSERT INTO server SELECT $seed, $now WHERE NOT EXISTS (SELECT 1 FROM server)", ("$seed", (long)seed), ("$now", now.Ticks));
        // Corrects an opening time in the future, left by a clock that had run ahead.
        database.Run("UPDATE server SET opened = $now WHERE opened > $now", ("$now", now.Ticks));
        var (kept, opened) = database.Rows("SELECT seed, opened FROM server", static row => (row.GetInt64(0), row.GetInt64(1)))[0];
        Residents = new Residents((ulong)kept, new DateTime(opened, DateTimeKind.Utc), hasResidents ? Residents.Names : []);
        Standings = new Standings(database, now);
        Mailbox = new Mailbox(database, now);
        Climbs = new Climbs(database, now);
        (Clans, Chat) = (new Clans(database, now), new Chat(database, now));
        if (!hasResidents && Clans.RemoveResidents()) Chat.RemoveResidents();
        Life = new ClanLife(database, Residents, this);
    }

    public Residents Residents { get; }
    public Standings Standings { get; }
    public Mailbox Mailbox { get; }
    public Climbs Climbs { get; }
    public Clans Clans { get; }
    public Chat Chat { get; }
    public ClanLife Life { get; }

    /// <summary>The ids of the duels being fought. They are over when the server ends, so they aren't saved.</summary>
    public HashSet<string> OpenDuels { get; private set; } = [];

    /// <summary>Takes over the running duels of the town that this one replaces within the same run of the server.</summary>
    public Town Continue(Town before)
    {
        OpenDuels = before.OpenDuels;
        return this;
    }

    /// <summary>Returns anybody who was ever here, real or not. Null for others.</summary>
    public Neighbour? Find(long gid, DateTime now)
    {
        if (Residents.IsOne(gid)) return Residents.Find(gid) is { } resident && resident.Arrival <= now ? Meet(resident, now) : null;
        if (Standings.Find(gid) is not var (row, season)) return null;
        var present = Season.At(now);
        if (season == present) return row;
        var trophies = Trophies.After(row.BestTrophy, present.Number - season.Number);
        return row with { BestTrophy = trophies, Trophy = trophies };
    }

    /// <summary>Returns the leaderboard of trophies in this season. Players without trophies aren't on it.</summary>
    public List<Neighbour> MostTrophies(DateTime now) =>
        Join(Standings.MostTrophies(Season.At(now), Places), now, static neighbour => neighbour.BestTrophy);

    public List<Neighbour> HardestHits(DateTime now) =>
        Join(Standings.HardestHits(Season.At(now), Places), now, static neighbour => neighbour.CritDamage);

    /// <summary>
    /// Returns the place of a real player on the leaderboard of trophies when a season ended, counted from 1. Beyond the last place of the
    /// board it isn't exact.
    /// </summary>
    public int PlaceAtEnd(Season season, long gid, int trophies)
    {
        var residents = Residents.At(season.Ends).Count(resident => resident.BestTrophy(season.Ends, season.Begins) > trophies);
        return 1 + Standings.CountBefore(gid, trophies, season, Places) + Math.Min(residents, Places - Standings.CountPlayers(season, Places));
    }

    /// <summary>Returns who has come how far in a climb, the best first. It no longer changes when the climb is over.</summary>
    public List<UserLeoThapData> Ranking(LeoThapGroup climb, DateTime now)
    {
        var time = now < climb.endTime ? now : climb.endTime;
        var players = Climbs.Players(climb);
        foreach (var player in players) player.displayName = Find(player.GID, now)?.Name ?? "";
        var company = climb.users.Take(ConfigManager.leoThapConfig.maxPlayersInGroups - players.Count).Select(gid => Residents.Find(long.Parse(gid))).OfType<Resident>();
        return [.. players.Concat(company.Select(resident => resident.Stand(climb, time))).OrderByDescending(static one => one.numWaveCleard)
            .ThenByDescending(static one => one.dmgInFinalWave)];
    }

    /// <summary>Gives the free places of a leaderboard to the best residents. Real players stand before residents who have come as far.</summary>
    List<Neighbour> Join(List<Neighbour> players, DateTime now, Func<Neighbour, float> measure) =>
        [.. players.Concat(Residents.At(now).Select(resident => Meet(resident, now)).Where(resident => measure(resident) > 0)
            .OrderByDescending(measure).Take(Places - players.Count)).OrderByDescending(measure)];

    static Neighbour Meet(Resident resident, DateTime now)
    {
        var season = Season.At(now).Begins;
        return new(resident.GID, resident.Name, resident.Flag, resident.BestTrophy(now, season), resident.Trophy(now, season), resident.CritDamage(now), resident.LastSeen(now));
    }
}
