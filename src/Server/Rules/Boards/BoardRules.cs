namespace WindingKeep.Server;

/// <summary>The leaderboards of the present season.</summary>
static class BoardRules
{
    public static TopTrophyRespone MostTrophies(Visit visit, GIDRequest request)
    {
        var season = Season.At(visit.Now);
        return new() { topTrophy = visit.Town.MostTrophies(visit.Now).ConvertAll(neighbour => Trophies(neighbour, season)) };
    }

    public static TopCritRespone HardestHits(Visit visit, GIDRequest request) => new() { topCrit = visit.Town.HardestHits(visit.Now).ConvertAll(Hits) };

    public static LeaderBoardTrophyData Trophies(Neighbour neighbour, Season season)
    {
        var row = new LeaderBoardTrophyData
        {
            GID = neighbour.GID,
            Name = neighbour.Name,
            avatar = neighbour.Flag,
            Trophy = neighbour.Trophy,
            highestTrophy = neighbour.BestTrophy,
            lastLogin = neighbour.LastSeen,
        };
        season.Describe(row);
        return row;
    }

    public static LeaderBoardCritData Hits(Neighbour neighbour) => new() { GID = neighbour.GID, Name = neighbour.Name, avatar = neighbour.Flag, critDMG = neighbour.CritDamage };
}
