namespace WindingKeep.Social;

public class ClanData
{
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
    /// <summary>Trophies of each member, by the player's number as text.</summary>
    public Dictionary<string, int> userTrophy = [];
    public List<long>? requestGID;
    public string? clanDes;

    public void SetTrophy(string key, int quantity) => userTrophy[key] = quantity;

    public int TrophyCount() => userTrophy.Values.Sum();
}

public enum RecruitType { OpenToJoin, PrivateJoin }

/// <summary>A message of a clan's chat.</summary>
public class ClanChatData
{
    public string ID = "";
    /// <summary>0 for the server.</summary>
    public long GID;
    public long ClanID;
    public string? DisplayName;
    public string? Message;
    public DateTime CreatTime;
    public DateTime ModTime;
    public ChatRewardData? RewardData;

    public bool CheckHaveReward() => RewardData is { Reward: not null } gift && gift.Claimed < gift.Attempt;
}

/// <summary>A gift that each member may take once, as long as there is some.</summary>
public class ChatRewardData
{
    const int UsualAttempts = 50;

    public GeneralReward? Reward;
    public int Attempt;
    public long[]? ListGIDClaimed;
    public int Claimed;

    public ChatRewardData() { }

    public ChatRewardData(GeneralReward reward) => (Reward, Attempt, ListGIDClaimed) = (reward, UsualAttempts, []);

    public bool IsClaimed(long gid) => ListGIDClaimed is not null && Array.IndexOf(ListGIDClaimed, gid) >= 0;
}
