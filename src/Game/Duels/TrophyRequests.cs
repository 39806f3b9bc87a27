namespace WindingKeep.Duels;

/// <summary>The requests that claim rewards for trophies: those of the road, and those at the end of a season.</summary>
public static class TrophyRequests
{
    public static readonly Request<NhanRewardTrophyRequest, NhanRewardTrophyRespone> ClaimStep = new("RequestNhanRewardTrophy");
    public static readonly Request<ClaimEndSeasonRewardRequest, NhanRewardTrophyRespone> ClaimSeason = new("RequestClaimSeasonReward");
}
