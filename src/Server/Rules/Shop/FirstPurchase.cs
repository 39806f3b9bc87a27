/*
 * Pays the reward for a first purchase once: Claim needs the PurchaseCount that Purchases.Book
 * raises, and sets ClaimedFirstPurchased before it pays, so a second request is refused.
 */
namespace WindingKeep.Server;

/// <summary>Thanks the player for the first purchase with pocket money.</summary>
static class FirstPurchase
{
    public static TraThuongResponse Claim(Visit visit, GIDRequest request)
    {
        if (visit.Wallet.PurchaseCount <= 0) return Refusal.Of<TraThuongResponse>("MakeFirstPurchaseToClaimMessage");
        if (visit.Wallet.ClaimedFirstPurchased > 0) return Refusal.Of<TraThuongResponse>("Claimed");
        visit.Wallet.ClaimedFirstPurchased = 1;
        return new() { generalReward = ConfigManager.GetFirstPurchaseReward() is { } promised ? Rewards.Give(visit, promised) : null };
    }
}
