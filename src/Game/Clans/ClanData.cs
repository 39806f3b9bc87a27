namespace WindingKeep.Clans;

public class ClanData
{
    public const int LongestWords = 80;

    public long ClanID;
    public string Name = "";
    public int Avatar;
    public int Trophy;
    public long OwnerGID;
    public DateTime creatTime;
    public DateTime activeTime;
    public RecruitType recruitType;
    public int memberCount;
    public List<long> memberGIDs = [];
    /// <summary>Trophies of each member. The key is the player's number as text.</summary>
    public Dictionary<string, int> userTrophy = [];
    public List<long>? requestGID;
    public string? clanDes;

    public void SetTrophy(string key, int quantity) => userTrophy[key] = quantity;

    public int TrophyCount() => userTrophy.Values.Sum();

    public bool HasMember(long gid) => userTrophy.ContainsKey(gid.ToString());

    /// <summary>True when the player has asked to join and the leader hasn't decided yet.</summary>
    public bool IsAskedBy(long gid) => requestGID?.Contains(gid) == true;
}

public enum RecruitType { OpenToJoin, PrivateJoin }
