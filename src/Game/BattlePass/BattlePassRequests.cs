namespace WindingKeep.BattlePass;

/// <summary>The requests of the battle pass and its rewards.</summary>
public static class BattlePassRequests
{
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimTask = new("RequestClaimNhiemVuBattlePass");
    public static readonly Request<BattlePassRequest, ClaimRewardResponse> ClaimRewards = new("RequestClaimRewardGamerBattlePass");
    public static readonly Request<BattlePassRequest, UserInfoResponse> BuyLevel = new("RequestBuyLevelGamerBattlePass");
}

/// <summary>Claims a season's unlocked rewards, or buys its next level.</summary>
public class BattlePassRequest : GIDRequest
{
    public string eventID = "";
}
