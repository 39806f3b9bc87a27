namespace WindingKeep.Server;

/// <summary>
/// Invented players who keep a young server company. Nothing is kept of how they fare: it follows from the server's seed, their
/// place in the list of names, and the time. Their numbers begin where those of real players will never come.
/// </summary>
sealed class Residents(ulong seed, DateTime opened, IReadOnlyList<string> names)
{
    /// <summary>A name keeps its place, for with it everything about its bearer would change. New ones join at the end.</summary>
    public static readonly IReadOnlyList<string> Names = ReadNames();

    /// <summary>The clans that were here before anybody else. New ones join at the end, as new names do.</summary>
    public static readonly IReadOnlyList<string> Clans =
        ["LanternHill", "QuietMill", "SevenTurns", "HedgeHoppers", "OldBridge", "NorthWatch", "MossAndStone", "LongWayHome", "RiverGate", "OakCircle", "SunnyWalls", "LateOwls"];

    /// <summary>The number of the first one.</summary>
    public const long First = 1L << 40;

    readonly Resident[] all = [.. names.Select((name, place) => new Resident(place, name, seed, opened))];

    public bool HasAny => all.Length > 0;

    public static bool IsOne(long gid) => gid >= First;

    public Resident? Find(long gid) => IsOne(gid) && gid - First < all.Length ? all[gid - First] : null;

    /// <summary>Those who have come by now.</summary>
    public IEnumerable<Resident> At(DateTime now) => all.Where(resident => resident.Arrival <= now);

    /// <summary>Who climbs along, other people every time. Whoever begins last is the first to give a place to a real player.</summary>
    public IEnumerable<Resident> Company(LeoThapGroup climb)
    {
        var company = At(climb.startTime).ToArray();
        new RandomSource(seed ^ (ulong)climb.startTime.Ticks).Shuffle(company);
        return company.Take(ConfigManager.leoThapConfig.maxPlayersInGroups - 1).OrderBy(resident => resident.Runs(climb).FirstOrDefault(climb.endTime));
    }

    static string[] ReadNames()
    {
        using var file = typeof(Residents).Assembly.GetManifestResourceStream("names.txt")!;
        using var reader = new StreamReader(file);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}
