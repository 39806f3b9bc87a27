namespace WindingKeep.Network;

/// <summary>Claims a step of the trophy road.</summary>
public class NhanRewardTrophyRequest : GIDRequest
{
    public int index;
}

public class ClaimEndSeasonRewardRequest : GIDRequest
{
    public string seasonID = "";
}

public class NhanRewardTrophyRespone : UserInfoResponse
{
    public GeneralReward? generalReward;
}

public class CloseMailBoxRequest : GIDRequest
{
    public List<MailData>? listMails;
}

public class ClaimMailRewardRequest : GIDRequest
{
    public MailData? claimMailData;
}

/// <summary>Asks for something that can be had a few times a day. Each time has an identifier of its own.</summary>
public class WatchAdsRequest : GIDRequest
{
    public string adsId = "";
}

public class TraThuongResponse : UserInfoResponse
{
    public GeneralReward? generalReward;
}
