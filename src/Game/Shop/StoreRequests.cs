namespace WindingKeep.Shop;

/// <summary>What costs money.</summary>
public static class StoreRequests
{
    public static readonly Request<PurchaseRequest, PurchaseResponse> Purchase = new("RequestPurchase");
}

public class PurchaseRequest : GIDRequest
{
    public string PackageName = "";
    public OfferType Type;
}

public class PurchaseResponse : UserInfoResponse
{
    /// <summary>Empty for packages that open something instead.</summary>
    public GeneralReward? generalReward;
}
