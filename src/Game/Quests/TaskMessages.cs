namespace WindingKeep.Network;

/// <summary>Claims a quest, or reports an advertisement watched for it.</summary>
public class NhiemVuRequest : GIDRequest
{
    public NhiemVuData? nhiemvuData;
}

public class NhiemVuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}
