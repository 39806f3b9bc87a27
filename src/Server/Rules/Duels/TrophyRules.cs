/*
 * Pays two kinds of one-time reward, and marks the claim in the account before Rewards.Give hands
 * it out. Steps of the road are checked against highestTrophy, so a step stays claimable in a
 * season after trophies are lost again. Past seasons are looked up among the records that Trophies
 * stores in lastSeasonPVP.
 */
namespace WindingKeep.Server;

/// <summary>Pays the steps of the trophy road and the prizes of past seasons.</summary>
static class TrophyRules
{
    public static NhanRewardTrophyRespone ClaimStep(Visit visit, NhanRewardTrophyRequest request)
    {
        var (road, step) = (ConfigManager.trophyConfig, request.index);
        if (step < 0 || step >= road.listTrophyRequire.Length || visit.Account.pvpTrophy!.highestTrophy < road.listTrophyRequire[step])
            return Refusal.Of<NhanRewardTrophyRespone>("InvalidRequest");
        var claims = visit.Account.rewardTrophy!;
        // The upper steps are reset with each season and can be claimed again.
        var claimed = road.listTrophyRequire[step] > ConfigManager.pvpConfig.MocRankTruongThanh ? claims.listRankTruongThanhClaimed : claims.listClaimed;
        // The 1 written below is what refuses a second claim; Trophies zeroes the upper list when
        // a season ends.
        if (claimed[step] > 0) return Refusal.Of<NhanRewardTrophyRespone>("Claimed");
        claimed[step] = 1;
        return new() { generalReward = Rewards.Give(visit, road.listReward[step]) };
    }

    public static NhanRewardTrophyRespone ClaimSeason(Visit visit, ClaimEndSeasonRewardRequest request)
    {
        if (visit.Account.lastSeasonPVP!.FindLast(season => season.ID == request.seasonID) is not { } ended) return Refusal.Of<NhanRewardTrophyRespone>("InvalidRequest");
        if (ended.isClaimEndReward) return Refusal.Of<NhanRewardTrophyRespone>("Claimed");
        ended.isClaimEndReward = true;
        var reward = RewardEndSeasonConfig.FindEndSeasonReward(ConfigManager.rewardEndSeasonConfig.listEndSeasonRewards, ended.highestTrophy);
        // When no reward matches highestTrophy, the season stays marked as claimed and the answer
        // carries a null reward instead of a refusal.
        return new() { generalReward = reward is null ? null : Rewards.Give(visit, reward) };
    }
}
