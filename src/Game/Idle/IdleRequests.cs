namespace WindingKeep.Idle;

/// <summary>The requests for the reward that towers earn while the player is away.</summary>
public static class IdleRequests
{
    public static readonly Request<GIDRequest, UserInfoResponse> Look = new("RequestGetAFKReward");
    public static readonly Request<ClaimAFKRewardResquest, ClaimAFKRewardRespone> Claim = new("RequestClaimAFKReward");
    public static readonly Request<ClaimAFKRewardResquest, ClaimAFKRewardRespone> ClaimExtra = new("RequestClaimAFKRewardExtra");
}

/// <summary>Claims the reward. The server ignores the record and uses its own.</summary>
public class ClaimAFKRewardResquest : GIDRequest
{
    public AFKRewardData? afkRewardData;
    public string? prefix;
    public string? adsId;
}

public class ClaimAFKRewardRespone : UserInfoResponse
{
    public GeneralReward? reward;
}
