namespace WindingKeep.Duels;

/// <summary>Claims the reward of a step on the trophy road.</summary>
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
