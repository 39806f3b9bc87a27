/*
 * Defines the rows of two leaderboards, one with trophies and one with critDMG, and turns a trophy
 * row into a PvPTrophy.
 */
namespace WindingKeep.Account;

/// <summary>A row of the trophy leaderboard. Also a player's result of a season.</summary>
public class LeaderBoardTrophyData : ServerSeasonPVPConfig
{
    public long GID;
    public string Name = "";
    public int avatar;
    public int Trophy;
    public int highestTrophy;
    public bool isClaimEndReward;
    public long clanID;
    public DateTime lastLogin;
}

public class LeaderBoardCritData
{
    public long GID;
    public string Name = "";
    public int avatar;
    public float critDMG;
}

public static class LeaderBoardRows
{
    /// <summary>
    /// Without a named receiver the method belongs to the type itself:
    /// PvPTrophy.GetFromLeaderBoard(row).
    /// </summary>
    extension(PvPTrophy)
    {
        public static PvPTrophy GetFromLeaderBoard(LeaderBoardTrophyData row) => new() { GID = row.GID, Trophy = row.Trophy, Name = row.Name, Avatar = row.avatar };
    }
}
