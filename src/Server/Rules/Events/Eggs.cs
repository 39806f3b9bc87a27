/*
 * Finds the player's hatchery by event id, then hands a task claim to EventTasks or opens one egg.
 * Opening takes the payment, draws a prize and stores it under the egg's index in DapTrungDatas. A
 * filled slot there marks the egg as opened, and keeps its prize out of the next draws.
 */
namespace WindingKeep.Server;

/// <summary>The hatchery: tasks pay hammers, and hammers open eggs.</summary>
static class Eggs
{
    public static ClaimRewardResponse ClaimTask(Visit visit, ClaimNhiemVuEventRequest request) => EventTasks.Claim(visit, Find(visit, request.eventID)?.Tasks, request.nvIdx);

    public static ClaimRewardResponse Smash(Visit visit, DapTrungEventRequest request)
    {
        if (Find(visit, request.eventID) is not { DapTrungCfg.Length: > 0, CostOpenEggs.Length: > 0 } house || request.nvIdx < 0
            || request.nvIdx >= house.DapTrungDatas.Length || house.DapTrungDatas[request.nvIdx] is not null)
            return Refusal.Of<ClaimRewardResponse>("InvalidRequest");
        if (house.SoLuotDapTrung() == 0) return Refusal.Of<ClaimRewardResponse>("HetLuotDoiThuongEvent");
        // Payment is the last check, so a bad index or a lack of attempts is refused before any
        // hammers are taken.
        if (!Payment.Take(visit.Account, house.VPName, house.GetCostDapTrung())) return Refusal.Of<ClaimRewardResponse>("NotEnoughMaterial");
        var prize = Draw(visit, house);
        house.DapTrungDatas[request.nvIdx] = prize;
        house.OpenedEggs++;
        return new() { rewards = Rewards.Give(visit, new GeneralReward(prize.Reward)) };
    }

    /// <summary>Draws a prize. None comes twice while there are others.</summary>
    static DapTrungConfig Draw(Visit visit, GamerDapTrungEventData house)
    {
        var left = Array.FindAll(house.DapTrungCfg, prize => !house.DapTrungDatas.Any(won => won?.Name == prize.Name));
        // With prizes A, B and C, of which A and B are won, only C can come; once C is won too,
        // all three are in the draw again.
        if (left.Length == 0) left = house.DapTrungCfg;
        return visit.Random.Draw(left, static prize => prize.RandomRate);
    }

    static GamerDapTrungEventData? Find(Visit visit, string id) => visit.Account.ListDapTrungEvents!.Find(live => live.ID == id);
}
