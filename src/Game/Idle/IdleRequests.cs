namespace WindingKeep.Idle;

/// <summary>What towers have earned while nobody played.</summary>
public static class IdleRequests
{
    public static readonly Request<GIDRequest, UserInfoResponse> Look = new("RequestGetAFKReward");
    public static readonly Request<ClaimAFKRewardResquest, ClaimAFKRewardRespone> Claim = new("RequestClaimAFKReward");
    public static readonly Request<ClaimAFKRewardResquest, ClaimAFKRewardRespone> ClaimExtra = new("RequestClaimAFKRewardExtra");
}

/// <summary>Carries the whole record; the server goes by its own.</summary>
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
