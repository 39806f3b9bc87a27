/*
 * Holds the data of the tower climb without any logic of its own. LeoThapConfig and the classes it
 * lists are the design, loaded as one table by ConfigTables, while LeoThapGroup and
 * UserLeoThapData describe a group and one player's progress.
 */
namespace WindingKeep.Tables;

/// <summary>The tower climb: its maps, boosts and ranks.</summary>
public class LeoThapConfig
{
    public int soGioDienRa;
    public int maxPlayersInGroups;
    public int lockJoinTime;
    public int lockPlayTime;
    public int numGemPlays;
    public int[] gemToBuyPlays = [];
    public int totalRank;
    public int[] numPlayerChangeRank = [];
    public List<RewardRankLeoThap> rewards = [];
    public GeneralReward battleRewards = new();
    public List<BuffStat> buffsPassive = [];
    public List<LeoThapMap> mapRandom = [];
    public List<float> hpRaitoRank = [];
}

/// <summary>
/// Adds a second level of lists: a single reward takes one index into LeoThapConfig.rewards and
/// another into this list.
/// </summary>
public class RewardRankLeoThap
{
    public List<GeneralReward> rewards = [];
}

public class BuffStat
{
    /// <summary>
    /// Stays NONE, the enum's zero value, if nothing sets it.
    /// </summary>
    public BuffType Type;
    public int MaxCount;
    public float RandomRate;
    public float Param1;
    public float Param2;
}

public class LeoThapMap
{
    public Vector2Board size = new();
    public List<string> listBossRandom = [];
    public List<BoardInfor> boardInfors = [];
    public List<WaveInfor> waveInfors = [];
    public int eventTier;
}

/// <summary>The players who compete with each other in a tower climb.</summary>
public class LeoThapGroup
{
    public string ID = "";
    public int rankIndex;
    public int userCount;
    public string[] users = [];
    /// <summary>
    /// A time that was never set is the year 1 rather than null.
    /// </summary>
    public DateTime startTime;
    public DateTime endTime;
    public int battleIndex;
    public int bossIndex;
    public int mapVisualIndex;
}

public class UserLeoThapData
{
    public string ID = "";
    public long GID;
    public string displayName = "";
    public string groupId = "";
    public int numPlays;
    public int numWaveCleard;
    public long dmgInFinalWave;
    public DateTime joinTime;
    public bool getRewards;
}
