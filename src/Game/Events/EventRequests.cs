namespace WindingKeep.Events;

/// <summary>What is asked of the events that come and go.</summary>
public static class EventRequests
{
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimTask = new("RequestClaimNhiemVuEvent");
    public static readonly Request<ExchangeEventOfferRequest, ClaimRewardResponse> Exchange = new("RequestDoiThuongGameEvent");
    public static readonly Request<ClaimNhiemVuEventRequest, UserInfoResponse> ResetExchanges = new("RequestResetDoiThuongGameEvent");
    public static readonly Request<ExchangeEventOfferRequest, ClaimRewardResponse> ClaimMilestone = new("RequestDoiThuongGamerPurchaseEvent");
    public static readonly Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> ClaimEggTask = new("RequestClaimNhiemVuDapTrungEvent");
    public static readonly Request<DapTrungEventRequest, ClaimRewardResponse> SmashEgg = new("RequestDapTrungGameEvent");
}

/// <summary>Claims a task of an event or of a season by its place in the list.</summary>
public class ClaimNhiemVuEventRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
}

/// <summary>Takes an exchange or a milestone by its place in the list.</summary>
public class ExchangeEventOfferRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
    public int quantity;
}

/// <summary>Opens the egg that lies at a place of the board.</summary>
public class DapTrungEventRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
}

public class ClaimRewardResponse : UserInfoResponse
{
    public GeneralReward? rewards;
}
