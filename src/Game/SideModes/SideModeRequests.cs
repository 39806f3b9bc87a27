namespace WindingKeep.SideModes;

/// <summary>The requests of the rock builder and the tower rush.</summary>
public static class SideModeRequests
{
    public static readonly Request<StartModPhuRequest, StartModPhuResponse> Start = new("RequestGoToModPhu");
    public static readonly Request<EndModPhuRequest, EndModPhuResponse> End = new("RequestEndModPhu");
    public static readonly Request<PayAdsPlayModPhuRequest, UserInfoResponse> OpenLastTry = new("SoldAdsPlayModPhu");
}
