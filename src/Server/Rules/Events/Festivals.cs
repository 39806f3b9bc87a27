/*
 * Finds the player's festival by event id, then hands a task claim to EventTasks, swaps money for
 * a prize, or takes money to refill the swaps. Exchange and ResetExchanges make their other checks
 * before Payment.Take and touch the counters only after it succeeds, so a refused request leaves
 * the counters as they were.
 */
namespace WindingKeep.Server;

/// <summary>
/// Festivals: tasks pay the festival's own money, which is swapped for prizes. The player keeps what is left for the next festival.
/// </summary>
static class Festivals
{
    public static ClaimRewardResponse ClaimTask(Visit visit, ClaimNhiemVuEventRequest request) => EventTasks.Claim(visit, Find(visit, request.eventID)?.Tasks, request.nvIdx);

    public static ClaimRewardResponse Exchange(Visit visit, ExchangeEventOfferRequest request)
    {
        if (Find(visit, request.eventID) is not { } live || live.Exchanges.ElementAtOrDefault(request.nvIdx) is not { } prize || request.quantity < 1)
            return Refusal.Of<ClaimRewardResponse>("InvalidRequest");
        // With 5 attempts and 3 used, 2 are left, so a quantity of 3 is refused as a whole and not
        // cut down to 2.
        if (request.quantity > prize.Attempt - prize.Exchanged) return Refusal.Of<ClaimRewardResponse>("HetLuotDoiThuongEvent");
        if (visit.Account.IsHaveOwnedSkinInRewards(prize.Reward)) return Refusal.Of<ClaimRewardResponse>("YouOwnedSkinMessage");
        // The cast makes the product a long; a large quantity could otherwise overflow and turn
        // the price small or negative.
        if (!Payment.Take(visit.Account, live.VPName, (long)prize.VPRequired * request.quantity)) return Refusal.Of<ClaimRewardResponse>("NotEnoughMaterial");
        prize.Exchanged += request.quantity;
        var promised = new GeneralReward();
        // Reward holds what a single swap gives: 10 of a code at quantity 3 adds 30.
        foreach (var (code, count) in prize.Reward) promised.AddReward(code, count * request.quantity);
        return new() { rewards = Rewards.Give(visit, promised) };
    }

    public static UserInfoResponse ResetExchanges(Visit visit, ClaimNhiemVuEventRequest request)
    {
        if (Find(visit, request.eventID) is not { } live) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        if (!live.HasRoomToRefill(visit.Account)) return Refusal.Of<UserInfoResponse>("Event_NothingToRefill");
        if (!Payment.Take(visit.Account, live.VPName, live.GetCostReset())) return Refusal.Of<UserInfoResponse>("NotEnoughMaterial");
        live.LuotReset++;
        foreach (var prize in live.Exchanges) prize.Exchanged = 0;
        return new();
    }

    static GamerEventData? Find(Visit visit, string id) => visit.Account.ListEvents!.Find(live => live.ID == id);
}
