namespace WindingKeep.Quests;

/// <summary>Claims a quest, or reports an advertisement watched for it.</summary>
public class NhiemVuRequest : GIDRequest
{
    public NhiemVuData? nhiemvuData;
}

/// <summary>Claims a prize of the first days by the stars that it takes, or with 0 the one for coming today.</summary>
public class LoginRewardRequest : GIDRequest
{
    public int requireWave;
}

public class LoginRewardResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
}
