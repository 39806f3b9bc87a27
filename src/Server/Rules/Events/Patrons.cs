/*
 * Pays a milestone when the patron's SoTienDaNap has reached its VPRequired, which is only a
 * threshold here: nothing is taken from the player. Exchanged counts the claims and stops them at
 * Attempt.
 */
namespace WindingKeep.Server;

/// <summary>Pays players for what they spend while a patron is there.</summary>
static class Patrons
{
    public static ClaimRewardResponse Claim(Visit visit, ExchangeEventOfferRequest request)
    {
        // The quantity must be 1 because a request pays and counts a single claim.
        if (visit.Account.ListPurchaseEvents!.Find(live => live.ID == request.eventID) is not { } patron || patron.Exchanges.ElementAtOrDefault(request.nvIdx) is not { } milestone
            || request.quantity != 1 || patron.SoTienDaNap < milestone.VPRequired) return Refusal.Of<ClaimRewardResponse>("InvalidRequest");
        if (milestone.Exchanged >= milestone.Attempt) return Refusal.Of<ClaimRewardResponse>("Claimed");
        milestone.Exchanged++;
        return new() { rewards = Rewards.Give(visit, new GeneralReward(milestone.Reward)) };
    }
}
