namespace WindingKeep.Server;

/// <summary>
/// One of the <see cref="Residents"/>. <see cref="Days"/> counts in days of a casual player, so that the curves here can be compared with
/// those of real accounts.
/// </summary>
sealed partial class Resident
{
    /// <summary>Hours between two visits of a casual player.</summary>
    const double UsualRest = 12;
    /// <summary>Days until duels open, and days after that until two thirds of the final trophies are reached.</summary>
    const double FirstDuel = 3, Ascent = 28;
    /// <summary>Days in which a resident wins back the trophies that a new season took.</summary>
    const double Recovery = 20;
    /// <summary>The most trophies that a resident can have lost again since his best moment.</summary>
    const int WorstEvening = 90;

    /// <summary>A card's level grows with the logarithm of the days, differently for each quality.</summary>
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
        // Most arrived before the first real player, the others come in the following weeks.
        Arrival = opened.AddDays(chance.Chance(.7f) ? chance.Range(-25f, 0) : chance.Range(0f, 50));
        // Most play a little, a few play a lot.
        pace = .3 + 1.7 * Math.Pow(chance.Float(), 2);
        ceiling = 300 + 6500 * Math.Pow(chance.Float(), 2.7);
        // A few clans get twice as many residents as the others. Some residents have no clan: they join those of real players.
        var home = place % (Residents.Clans.Count + 4);
        Clan = home <= Residents.Clans.Count ? home : home - Residents.Clans.Count;
    }

    public long GID { get; }
    public string Name { get; }
    public int Flag { get; }
    public DateTime Arrival { get; }
    /// <summary>The number of the clan, counted from 1, or 0 for none.</summary>
    public int Clan { get; }

    TimeSpan Rest => TimeSpan.FromHours(UsualRest / pace);

    /// <summary>Returns the time of the latest visit. Whatever a resident achieves changes only then.</summary>
    public DateTime LastSeen(DateTime now) => now <= Arrival ? Arrival : now.AddTicks(-((now - Arrival).Ticks % Rest.Ticks));

    public double Days(DateTime now) => (LastSeen(now) - Arrival).TotalDays * pace;

    /// <summary>Returns the most trophies since the season began.</summary>
    public int BestTrophy(DateTime now, DateTime season)
    {
        var (before, today) = (Climbed(season), Climbed(now));
        var start = ConfigManager.pvpConfig.GetResetRankTrophy(before);
        var back = Math.Clamp((LastSeen(now) - season).TotalDays * pace / Recovery, 0, 1);
        return start + today - before + (int)((before - start) * back);
    }

    public int Trophy(DateTime now, DateTime season) => Math.Max(0, BestTrophy(now, season) - Chance(LastSeen(now)).Next(WorstEvening));

    /// <summary>Returns how many trophies the resident would have if there were no seasons.</summary>
    int Climbed(DateTime now) =>
        Days(now) <= FirstDuel ? 0 : ConfigManager.pvpConfig.MinTrophyMatch + (int)(ceiling * (1 - Math.Exp((FirstDuel - Days(now)) / Ascent)));

    /// <summary>Returns 0 for a tower that the resident hasn't found yet.</summary>
    public int CardLevel(TowerConfigInfo tower, DateTime now)
    {
        var (start, growth, _) = cards[tower.cardQuality];
        var luck = new RandomSource(character ^ Digest(tower.codeName)).Range(-1.5f, .5f);
        return (int)Math.Max(0, start + growth * Math.Log(Math.Max(.5, Days(now))) + luck);
    }

    /// <summary>Worked out once for each visit, because the leaderboards ask for it for all residents.</summary>
    public float CritDamage(DateTime now)
    {
        var visit = LastSeen(now);
        if (hits.Visit != visit) hits = (visit, HitsAt(visit));
        return hits.Damage;
    }

    /// <summary>Uses the same formula as real accounts.</summary>
    float HitsAt(DateTime now) => new UserInfo
    {
        listTower = ConfigManager.towerConfig.towerConfigInfos.ConvertAll(tower => new TowerData { codeName = tower.codeName, towerCardLevel = CardLevel(tower, now) }),
        talentData = new TalentData { talentInfos = [new TalentInfo { codeName = "CritDMG", currentLv = (int)Math.Log2(1 + Days(now) / 3) }] },
    }.GetCritDamage();

    RandomSource Chance(DateTime moment) => new(character ^ (ulong)moment.Ticks);

    static ulong Digest(string text) => text.Aggregate(14695981039346656037UL, static (digest, letter) => (digest ^ letter) * 1099511628211);
}
