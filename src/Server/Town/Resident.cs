namespace WindingKeep.Server;

/// <summary>
/// One of the <see cref="Residents"/>. A day in <see cref="Days"/> is what a casual player achieves in a day, so that the curves here can be laid
/// beside those of real accounts.
/// </summary>
sealed partial class Resident
{
    /// <summary>So many hours lie between two visits of a casual player.</summary>
    const double UsualRest = 12;
    /// <summary>Duels open after some days; after so many more two thirds of the way up are done.</summary>
    const double FirstDuel = 3, Ascent = 28;
    /// <summary>What a new season took is won back in so many days.</summary>
    const double Recovery = 20;
    /// <summary>Trophies that may be lost again since the best moment.</summary>
    const int WorstEvening = 90;

    /// <summary>A card's level grows with the logarithm of the days.</summary>
    static readonly Dictionary<string, (double Start, double Growth, SrvMssType News)> cards = new()
    {
        ["Common"] = (3.4, 1.8, SrvMssType.LevelUpCommonSrvMss),
        ["Rare"] = (3.2, 1.4, SrvMssType.LevelUpRareSrvMss),
        ["Epic"] = (.6, 1.6, SrvMssType.LevelUpEpicSrvMss),
        ["Legendary"] = (-1, 1, SrvMssType.LevelUpLegendSrvMss),
    };

    readonly ulong character;
    readonly double pace, ceiling;
    (DateTime Visit, float Damage) hits;

    internal Resident(int place, string name, ulong seed, DateTime opened)
    {
        (GID, Name, character) = (Residents.First + place, name, seed + (ulong)place * 0xD1342543DE82EF95);
        var chance = new RandomSource(character);
        Flag = chance.Chance(.15f) ? 0 : chance.Next(Flags.All.Count);
        // Most were here before the first real player, the others come in the weeks after.
        Arrival = opened.AddDays(chance.Chance(.7f) ? chance.Range(-25f, 0) : chance.Range(0f, 50));
        // Many play a little, few a lot.
        pace = .3 + 1.7 * Math.Pow(chance.Float(), 2);
        ceiling = 300 + 6500 * Math.Pow(chance.Float(), 2.7);
        // A few clans are twice as large as the others, and some people have none: they join those of real players.
        var home = place % (Residents.Clans.Count + 4);
        Clan = home <= Residents.Clans.Count ? home : home - Residents.Clans.Count;
    }

    public long GID { get; }
    public string Name { get; }
    public int Flag { get; }
    public DateTime Arrival { get; }
    /// <summary>Counted from 1, 0 for none.</summary>
    public int Clan { get; }

    TimeSpan Rest => TimeSpan.FromHours(UsualRest / pace);

    /// <summary>Whatever somebody achieves, it changes with a visit only.</summary>
    public DateTime LastSeen(DateTime now) => now <= Arrival ? Arrival : now.AddTicks(-((now - Arrival).Ticks % Rest.Ticks));

    public double Days(DateTime now) => (LastSeen(now) - Arrival).TotalDays * pace;

    /// <summary>The most trophies since the season began.</summary>
    public int BestTrophy(DateTime now, DateTime season)
    {
        var (before, today) = (Climbed(season), Climbed(now));
        var start = ConfigManager.pvpConfig.GetResetRankTrophy(before);
        var back = Math.Clamp((LastSeen(now) - season).TotalDays * pace / Recovery, 0, 1);
        return start + today - before + (int)((before - start) * back);
    }

    public int Trophy(DateTime now, DateTime season) => Math.Max(0, BestTrophy(now, season) - Chance(LastSeen(now)).Next(WorstEvening));

    /// <summary>If there were no seasons.</summary>
    int Climbed(DateTime now) =>
        Days(now) <= FirstDuel ? 0 : ConfigManager.pvpConfig.MinTrophyMatch + (int)(ceiling * (1 - Math.Exp((FirstDuel - Days(now)) / Ascent)));

    /// <summary>0 for a tower that was not found yet.</summary>
    public int CardLevel(TowerConfigInfo tower, DateTime now)
    {
        var (start, growth, _) = cards[tower.cardQuality];
        var luck = new RandomSource(character ^ Digest(tower.codeName)).Range(-1.5f, .5f);
        return (int)Math.Max(0, start + growth * Math.Log(Math.Max(.5, Days(now))) + luck);
    }

    /// <summary>Worked out once a visit, because boards ask for that of everybody.</summary>
    public float CritDamage(DateTime now)
    {
        var visit = LastSeen(now);
        if (hits.Visit != visit) hits = (visit, HitsAt(visit));
        return hits.Damage;
    }

    /// <summary>By the same rule as that of a real account.</summary>
    float HitsAt(DateTime now) => new UserInfo
    {
        listTower = ConfigManager.towerConfig.towerConfigInfos.ConvertAll(tower => new TowerData { codeName = tower.codeName, towerCardLevel = CardLevel(tower, now) }),
        talentData = new TalentData { talentInfos = [new TalentInfo { codeName = "CritDMG", currentLv = (int)Math.Log2(1 + Days(now) / 3) }] },
    }.GetCritDamage();

    RandomSource Chance(DateTime moment) => new(character ^ (ulong)moment.Ticks);

    static ulong Digest(string text) => text.Aggregate(14695981039346656037UL, static (digest, letter) => (digest ^ letter) * 1099511628211);
}
