namespace WindingKeep.Account;

/// <summary>A row of the trophy leaderboard, and a player's result of a season.</summary>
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
