namespace WindingKeep.Server;

sealed partial class Resident
{
    /// <summary>
    /// How many waves residents clear at best; each climb draws one of these numbers. A real player's first climb clears 9 to 13 waves.
    /// </summary>
    static readonly int[] heights = [7, 8, 9, 9, 10, 10, 11, 11, 12, 12, 13, 13, 13, 14, 14, 14, 15, 17];

    const int MostRuns = 3, LatestRun = 85;

    /// <summary>
    /// The times at which the resident battles in this climb, about once a day. Some begin at once, so that a player who returns from his
    /// first battle is already compared with somebody. Some never climb.
    /// </summary>
    internal IEnumerable<DateTime> Runs(LeoThapGroup climb)
    {
        var chance = Chance(climb.startTime);
        var run = climb.startTime.AddHours(LatestRun * Math.Pow(chance.Float(), 4));
        for (var count = 0; count < MostRuns && run < climb.endTime; count++, run = run.AddHours(chance.Range(18f, 30))) yield return run;
    }

    /// <summary>Returns the resident's best result so far.</summary>
    public UserLeoThapData Stand(LeoThapGroup climb, DateTime now)
    {
        var map = ConfigManager.leoThapConfig.mapRandom[climb.battleIndex].waveInfors;
        var (runs, luck) = (Runs(climb).ToList(), Chance(climb.endTime));
        // Players of one rank are about equally strong, so the result doesn't depend on how long a resident has been playing.
        var (height, best) = (heights[luck.Next(heights.Length)], luck.Next(runs.Count));
        var (waves, damage) = runs.TakeWhile(run => run <= now).Select(Result).DefaultIfEmpty().Max();
        return new UserLeoThapData { GID = GID, displayName = Name, groupId = climb.ID, joinTime = climb.startTime, numWaveCleard = waves - 1, dmgInFinalWave = damage };

        (int, long) Result(DateTime run, int number)
        {
            var chance = Chance(run);
            var cleared = Math.Min(number == best ? height : height - chance.Range(1, 5), map.Count);
            var health = map[Math.Min(cleared, map.Count - 1)].Groups.Sum(static bots => (double)bots.maxhp * bots.num) * ConfigManager.leoThapConfig.hpRaitoRank[climb.rankIndex];
            return (cleared, (long)(health * chance.Range(.2f, .95f)));
        }
    }
}
