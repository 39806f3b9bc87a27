namespace WindingKeep.Quests;

/// <summary>Claims a quest, or reports a video watched for it.</summary>
public class NhiemVuRequest : GIDRequest
{
    public NhiemVuData? nhiemvuData;
}

/// <summary>Claims a prize of the first days by the number of stars it needs. 0 claims the reward for playing today.</summary>
public class LoginRewardRequest : GIDRequest
{
    public int requireWave;
}

public class LoginRewardResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
}
