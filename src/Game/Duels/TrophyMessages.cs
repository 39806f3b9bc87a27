namespace WindingKeep.Duels;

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
