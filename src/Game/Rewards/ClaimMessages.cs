namespace WindingKeep.Rewards;

/// <summary>Asks for something that can be had a few times a day. Each time has an identifier of its own.</summary>
public class WatchAdsRequest : GIDRequest
{
    public string adsId = "";
}

public class TraThuongResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
}
