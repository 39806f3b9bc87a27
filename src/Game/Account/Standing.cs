namespace WindingKeep.Account;

/// <summary>A season of duels.</summary>
public class ServerSeasonPVPConfig
{
    public string? ID { get; set; }
    public DateTime STime { get; set; }
    public DateTime ETime { get; set; }
    /// <summary>Hours before the end from which no duel can begin.</summary>
    public float LockTime { get; set; }

    public DateTime GetTimeEndSeason() => ETime;

    public DateTime GetTimeLockSeason() => ETime - TimeSpan.FromHours(LockTime);
}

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

/// <summary>Trophy road and duel tickets.</summary>
public class RewardTrophyData
{
    public long GID;
    public List<int> listClaimed = [];
    public List<int> listRankTruongThanhClaimed = [];
    public string? lastPVPBattle;
    public int turnBonusTicket;
    public DateTime lastTimeTicketCooldown;
    public TowerPack[] towerPacks = [];
    public int choosenPack;
}

public class UserClanData
{
    public long GID;
    /// <summary>0 for no clan.</summary>
    public long clanID;
    public DateTime joinTime;
    public DateTime blockJoin;
    public List<long> requestedClan = [];
}
