namespace WindingKeep.Network;

public class ShopRequest : GIDRequest
{
    public string Name = "";
    /// <summary>The number of a deal of today, or one of those in <see cref="ShopOffer"/>.</summary>
    public int dealId;
}

public class ShopResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
    public int dealID;
}
