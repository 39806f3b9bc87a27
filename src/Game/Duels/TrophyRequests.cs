namespace WindingKeep.Duels;

/// <summary>What trophies pay: on the way up, and when a season ends.</summary>
public static class TrophyRequests
{
    public static readonly Request<NhanRewardTrophyRequest, NhanRewardTrophyRespone> ClaimStep = new("RequestNhanRewardTrophy");
    public static readonly Request<ClaimEndSeasonRewardRequest, NhanRewardTrophyRespone> ClaimSeason = new("RequestClaimSeasonReward");
}
