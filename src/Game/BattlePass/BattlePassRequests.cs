namespace WindingKeep.BattlePass;

/// <summary>What is asked of the season with its road of rewards.</summary>
public static class BattlePassRequests
{
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimTask = new("RequestClaimNhiemVuBattlePass");
    public static readonly Request<BattlePassRequest, ClaimRewardResponse> ClaimRewards = new("RequestClaimRewardGamerBattlePass");
    public static readonly Request<BattlePassRequest, UserInfoResponse> BuyLevel = new("RequestBuyLevelGamerBattlePass");
}

/// <summary>Claims what a season has unlocked, or buys its next level.</summary>
public class BattlePassRequest : GIDRequest
{
    public string eventID = "";
}
