namespace WindingKeep.Server;

/// <summary>A player who looks for an opponent.</summary>
sealed record Seeker(long GID, IPvPClient Game, int Trophies)
{
    public double Waited { get; set; }
    /// <summary>
    /// Seconds after which a player gets a rival when nobody else is online. They make it look as if an opponent were being searched for.
    /// </summary>
    public double Alone { get; init; }
}

/// <summary>The players who look for an opponent. The longer they wait, the larger the difference in trophies may be.</summary>
sealed class Matchmaking
{
    readonly List<Seeker> seekers = [];

    public bool IsEmpty => seekers.Count == 0;

    /// <summary>Adds a player. One who asks again keeps his place in the queue and the time that he has already waited.</summary>
    public void Add(Seeker seeker)
    {
        var place = seekers.FindIndex(known => known.GID == seeker.GID);
        if (place < 0) seekers.Add(seeker);
        else (seeker.Waited, seekers[place]) = (seekers[place].Waited, seeker);
    }

    public void Remove(long gid, IPvPClient? game = null) => seekers.RemoveAll(known => known.GID == gid && (game is null || known.Game == game));

    public void Advance(double seconds)
    {
        foreach (var seeker in seekers) seeker.Waited += seconds;
    }

    /// <summary>Takes the first player in the queue for whom another one fits, and the one closest in trophies. Null when no two fit.</summary>
    public (Seeker, Seeker)? TakePair()
    {
        foreach (var one in seekers)
            if (seekers.Where(other => other != one && Math.Abs(other.Trophies - one.Trophies) <= Math.Max(Range(one), Range(other)))
                .MinBy(other => Math.Abs(other.Trophies - one.Trophies)) is { } other)
            {
                seekers.Remove(one);
                seekers.Remove(other);
                return (one, other);
            }
        return null;
    }

    /// <summary>Takes a player who has waited so long that only a rival is left. Null when there is none.</summary>
    public Seeker? TakeLonely(bool isAlone)
    {
        var lonely = seekers.Find(seeker => seeker.Waited >= (isAlone ? seeker.Alone : ConfigManager.pvpConfig.RangeFindByStep!.Length * ConfigManager.pvpConfig.SecondInSteps));
        if (lonely is not null) seekers.Remove(lonely);
        return lonely;
    }

    static int Range(Seeker seeker)
    {
        var (ranges, step) = (ConfigManager.pvpConfig.RangeFindByStep!, (int)(seeker.Waited / ConfigManager.pvpConfig.SecondInSteps));
        return ranges[Math.Min(step, ranges.Length - 1)];
    }
}
