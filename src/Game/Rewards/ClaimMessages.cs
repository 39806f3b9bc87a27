namespace WindingKeep.Rewards;

/// <summary>Asks for something that is available a few times a day. adsId is new for every request.</summary>
public class WatchAdsRequest : GIDRequest
{
    public string adsId = "";
}

public class TraThuongResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
}
