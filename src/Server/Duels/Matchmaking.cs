namespace WindingKeep.Server;

sealed record Seeker(long GID, IPvPClient Game, int Trophies)
{
    public double Waited { get; set; }
    /// <summary>How long somebody who is alone believes that an opponent is being looked for.</summary>
    public double Alone { get; init; }
}

/// <summary>Who waits for an opponent. The longer it takes, the further from the own trophies one may be.</summary>
sealed class Matchmaking
{
    readonly List<Seeker> seekers = [];

    public bool IsEmpty => seekers.Count == 0;

    /// <summary>Whoever asks again keeps the place.</summary>
    public void Add(Seeker seeker)
    {
        seeker.Waited = seekers.Find(known => known.GID == seeker.GID)?.Waited ?? 0;
        Remove(seeker.GID);
        seekers.Add(seeker);
    }

    public void Remove(long gid, IPvPClient? game = null) => seekers.RemoveAll(known => known.GID == gid && (game is null || known.Game == game));

    public void Advance(double seconds)
    {
        foreach (var seeker in seekers) seeker.Waited += seconds;
    }

    /// <summary>Takes the next two who fit, who has waited longest first.</summary>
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

    /// <summary>Takes somebody for whom nobody will come.</summary>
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
