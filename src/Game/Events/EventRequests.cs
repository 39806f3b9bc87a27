namespace WindingKeep.Events;

/// <summary>The requests of all live events.</summary>
public static class EventRequests
{
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimTask = new("RequestClaimNhiemVuEvent");
    public static readonly Request<ExchangeEventOfferRequest, ClaimRewardResponse> Exchange = new("RequestDoiThuongGameEvent");
    public static readonly Request<ClaimNhiemVuEventRequest, UserInfoResponse> ResetExchanges = new("RequestResetDoiThuongGameEvent");
    public static readonly Request<ExchangeEventOfferRequest, ClaimRewardResponse> ClaimMilestone = new("RequestDoiThuongGamerPurchaseEvent");
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimEggTask = new("RequestClaimNhiemVuDapTrungEvent");
    public static readonly Request<DapTrungEventRequest, ClaimRewardResponse> SmashEgg = new("RequestDapTrungGameEvent");
}

/// <summary>Claims a task of an event or of the battle pass. nvIdx is its place in the event's list.</summary>
public class ClaimNhiemVuEventRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
}

/// <summary>Exchanges event money for a prize, or claims a milestone. nvIdx is its place in the event's list.</summary>
public class ExchangeEventOfferRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
    public int quantity;
}

/// <summary>Smashes the egg at a place of the board.</summary>
public class DapTrungEventRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
}

public class ClaimRewardResponse : UserInfoResponse
{
    public GeneralReward? rewards;
}
