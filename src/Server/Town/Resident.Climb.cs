namespace WindingKeep.Server;

sealed partial class Resident
{
    /// <summary>One a day or so. Some never climb.</summary>
    internal IEnumerable<DateTime> Runs(LeoThapGroup climb)
    {
        var chance = Chance(climb.startTime);
        for (var run = climb.startTime.AddHours(1 + 80 * Math.Pow(chance.Float(), 2)); run < climb.endTime; run = run.AddHours(chance.Range(18f, 30))) yield return run;
    }

    /// <summary>The best run so far: the waves that were cleared, and the damage in the one that was lost.</summary>
    public (int Waves, long Damage) Climb(LeoThapGroup climb, DateTime now)
    {
        var waves = ConfigManager.leoThapConfig.mapRandom[climb.battleIndex].waveInfors;
        // Whoever climbs at a rank belongs there, so nobody is stronger for having played longer.
        var strength = Chance(climb.endTime).Range(5f, 13);
        return Runs(climb).TakeWhile(run => run <= now).Select(Result).DefaultIfEmpty().Max();

        (int, long) Result(DateTime run)
        {
            var chance = Chance(run);
            var cleared = Math.Clamp((int)(strength + chance.Range(-2f, 2.5f)), 1, waves.Count - 1);
            var health = waves[cleared].botGateInfors!.Sum(static bots => (double)bots!.maxhp * bots.num) * ConfigManager.leoThapConfig.hpRaitoRank[climb.rankIndex];
            return (cleared, (long)(health * chance.Range(.2f, .95f)));
        }
    }
}
