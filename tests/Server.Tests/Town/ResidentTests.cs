/*
 * Questions the residents directly, without a server, at many moments and with fixed seeds, so
 * that a failure can be repeated. One test checks that answers depend on nothing but seed and time
 * and fit together over time. The other checks that a typical player finds rivals close by.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What invented players achieve is calculated from the time alone, and must look like real progress.</summary>
public sealed class ResidentTests : IDisposable
{
    static readonly DateTime opened = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Stays entered for the whole test, because the tower tables are read through ConfigManager.
    /// </summary>
    readonly World world = new World(3, GameContent.Shared).Entered();

    public void Dispose() => world.Dispose();

    static Residents Town(int seed) => new((ulong)seed, opened, Residents.Names);

    [Fact]
    public void Whoever_asks_again_gets_the_same_answer_and_trophies_only_rise_within_a_season()
    {
        var chance = new RandomSource(7);
        var (town, again) = (Town(1), Town(1));
        for (var question = 0; question < 3000; question++)
        {
            var (gid, now) = (Residents.First + chance.Next(Residents.Names.Count), opened.AddHours(chance.Range(0, 4000)));
            var (one, season, later) = (town.Find(gid)!, Season.At(now), now.AddHours(chance.Range(0, 300)));
            // The end no longer belongs to the season, and the promise that trophies only rise
            // holds within one.
            if (later >= season.Ends) later = season.Ends.AddTicks(-1);
            Assert.True(one.BestTrophy(now, season.Begins) <= one.BestTrophy(later, season.Begins));
            Assert.InRange(one.Trophy(now, season.Begins), 0, one.BestTrophy(now, season.Begins));
            Assert.Equal((one.Name, one.Flag, one.Trophy(now, season.Begins), one.CardLevel(ConfigManager.towerConfig.towerConfigInfos[0], now)),
                (again.Find(gid)!.Name, again.Find(gid)!.Flag, again.Find(gid)!.Trophy(now, season.Begins),
                    again.Find(gid)!.CardLevel(ConfigManager.towerConfig.towerConfigInfos[0], now)));
            var (middle, end) = (now.AddDays(1), now.AddDays(2));
            // Two days asked at once must tell the same as one day after the other, so nothing is
            // lost or told twice at the border.
            Assert.Equal(Told(one.News(now, end)), Told([.. one.News(now, middle), .. one.News(middle, end)]));
        }

        static IEnumerable<(DateTime, SrvMssType, string?, string?)> Told(IEnumerable<(DateTime Time, ServerMessageChat News)> all) =>
            all.Select(static said => (said.Time, said.News.type, said.News.str1, said.News.str3));
    }

    /// <summary>Compared with a decent player, who has 360 trophies after a week, 850 after two and 1,900 after two months.</summary>
    [Fact]
    public void The_next_ones_above_and_below_are_within_reach()
    {
        var (near, days) = (0, 0);
        for (var seed = 0; seed < 20; seed++)
            for (var day = 5; day <= 60; day++, days++)
            {
                // Gives 190 trophies on day 5, 362 on day 7, 846 on day 14 and 1884 on day 60.
                var (now, trophies) = (opened.AddDays(day), (int)(2000 * (1 - Math.Exp((3 - day) / 20.0))));
                // 99 others and the player fill a board of 100.
                var others = Town(seed).At(now).Select(one => one.BestTrophy(now, Season.At(now).Begins)).Where(static best => best > 0).OrderDescending().Take(99).ToList();
                // If nobody is above or below, the extreme value makes the gap too wide to count
                // as near.
                var (above, below) = (others.Where(best => best > trophies).DefaultIfEmpty(int.MaxValue).Min(),
                    others.Where(best => best <= trophies).DefaultIfEmpty(int.MinValue).Max());
                // In int, trophies minus int.MinValue would overflow to a negative number and pass
                // as near.
                if (above - (long)trophies < 200 && trophies - (long)below < 200) near++;
            }
        // 20 towns on 56 days make 1120 cases, of which at least 1009 must be near.
        Assert.True(near > .9 * days, $"{near} of {days}");
    }
}
