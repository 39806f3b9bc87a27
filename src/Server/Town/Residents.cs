namespace WindingKeep.Server;

/// <summary>
/// Invented players who keep a young server company. Nothing is saved about what they do: it follows from the server's seed, their place in
/// the list of names, and the time. Their ids begin where those of real players will never come.
/// </summary>
sealed class Residents(ulong seed, DateTime opened, IReadOnlyList<string> names)
{
    /// <summary>
    /// The names of all residents. Their order must not change, because everything about a resident depends on his place. New names go to
    /// the end.
    /// </summary>
    public static readonly IReadOnlyList<string> Names = ReadNames();

    /// <summary>The names of the clans that residents found. Their order must not change either.</summary>
    public static readonly IReadOnlyList<string> Clans =
        ["LanternHill", "QuietMill", "SevenTurns", "HedgeHoppers", "OldBridge", "NorthWatch", "MossAndStone", "LongWayHome", "RiverGate", "OakCircle", "SunnyWalls", "LateOwls"];

    /// <summary>The id of the first resident.</summary>
    public const long First = 1L << 40;

    readonly Resident[] all = [.. names.Select((name, place) => new Resident(place, name, seed, opened))];

    public bool HasAny => all.Length > 0;

    public static bool IsOne(long gid) => gid >= First;

    public Resident? Find(long gid) => IsOne(gid) && gid - First < all.Length ? all[gid - First] : null;

    /// <summary>Returns the residents who have arrived by now.</summary>
    public IEnumerable<Resident> At(DateTime now) => all.Where(resident => resident.Arrival <= now);

    /// <summary>
    /// Returns the residents who take part in a climb, different ones each time. Those who begin last are the first to make room for real
    /// players.
    /// </summary>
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
