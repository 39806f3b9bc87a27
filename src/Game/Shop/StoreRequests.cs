namespace WindingKeep.Shop;

/// <summary>The request to buy packages for money.</summary>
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
    /// <summary>Empty for packages that only unlock something.</summary>
    public GeneralReward? generalReward;
}
