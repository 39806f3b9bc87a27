/*
 * Builds a town in a temporary database, once with 100,000 players and once with one, and asks it
 * the same three questions. Fill writes the standings in one transaction, and Milliseconds gives
 * the median time of 200 questions after 200 that are not timed.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures leaderboards and places on a server with a hundred thousand players, and on one with a single player and residents.</summary>
sealed class TownMeasure : Measure
{
    const int Crowd = 100_000, Times = 200;

    public override void Run(Action<string, double> report)
    {
        MeasureBoards("crowded", Crowd, report);
        MeasureBoards("lonely", 1, report);
    }

    static void MeasureBoards(string name, int players, Action<string, double> report)
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-bench");
        using (var world = new World(1, GameContent.Shared))
        using (world.Enter())
        using (var store = new AccountStore(folder.FullName))
        {
            ConfigManager.Prepare(world.Resources);
            var (town, now, season) = (new Town(store.Database, world.UtcNow, 1, hasResidents: true), world.UtcNow, Season.At(world.UtcNow));
            Fill(store, town, players, now);
            report($"town.{name}_trophies_ms", Milliseconds(_ => town.MostTrophies(now)));
            report($"town.{name}_crit_ms", Milliseconds(_ => town.HardestHits(now)));
            // The questions spread over the whole town: with 100,000 players the second argument
            // runs from 1 to 99,501 and the third from 0 to 4975. With one player the second stays
            // 1.
            report($"town.{name}_place_ms", Milliseconds(time => town.PlaceAtEnd(season, 1 + time * players / Times, time * 5000 / Times)));
        }
        // Deleted only after the block above has disposed the store that works in this folder.
        folder.Delete(recursive: true);
    }

    static void Fill(AccountStore store, Town town, int players, DateTime now)
    {
        // One account serves for all players and is changed before each write. A tower therefore
        // keeps the level that an earlier gid gave it until its turn comes again.
        var account = NewAccount.Create(1, now);
        using var filling = store.Begin();
        // The large factor scatters the trophies over 1 to 5000, so that they do not rise with the
        // gid: 1 gets 762 and 2 gets 1523.
        for (var gid = 1; gid <= players; gid++)
        {
            (account.GID, account.pvpTrophy!.highestTrophy, account.listTower![gid % account.listTower.Count].towerCardLevel) = (gid,
                1 + (int)(gid * 2654435761L % 5000), gid % 30);
            town.Standings.Write(account, now);
        }
        store.Commit();
    }

    /// <summary>Returns the median time that the question takes.</summary>
    static double Milliseconds(Action<int> question)
    {
        for (var warm = 0; warm < Times; warm++) question(warm);
        var taken = new List<double>(Times);
        for (var time = 0; time < Times; time++)
        {
            var begun = Stopwatch.GetTimestamp();
            question(time);
            taken.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        return Median(taken);
    }
}
