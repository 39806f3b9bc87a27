namespace WindingKeep.Server;

/// <summary>
/// The battle pass: tasks bring experience, experience brings levels, and each level has a reward for everybody and one for owners of the
/// pass.
/// </summary>
static class PassRules
{
    /// <summary>Rewards whose code begins with this are experience for the pass.</summary>
    const string Experience = "BattlePass";

    public static ClaimRewardResponse ClaimTask(Visit visit, ClaimNhiemVuEventRequest request)
    {
        if (Find(visit, request.eventID) is not { } pass || pass.Tasks.ElementAtOrDefault(request.nvIdx) is not { } task
            || task.GetStatCurrent() is not { } stage || task.progress < stage.stat)
            return Refusal.Of<ClaimRewardResponse>("InvalidRequest");
        if (stage.claimed != 0) return Refusal.Of<ClaimRewardResponse>("Claimed");
        return new() { rewards = Rewards.Give(visit, Take(pass, stage)) };
    }

    /// <summary>Claims a stage of a task and adds its experience to the pass.</summary>
    /// <returns>The stage's other rewards.</returns>
    public static GeneralReward Take(GamerBattlePassData pass, StatsNhiemVu stage)
    {
        stage.claimed = 1;
        var things = new GeneralReward();
        foreach (var (code, count) in stage.reward)
            if (code.StartsWith(Experience, StringComparison.Ordinal)) pass.CurrentExp += count;
            else things.AddReward(code, count);
        pass.UpdateLevel();
        return things;
    }

    public static ClaimRewardResponse ClaimRewards(Visit visit, BattlePassRequest request) =>
        Find(visit, request.eventID) is { } pass && pass.HaveRewardCanClaim()
            ? new() { rewards = Rewards.Give(visit, TakeAll(pass)) } : Refusal.Of<ClaimRewardResponse>("InvalidRequest");

    /// <summary>Claims all rewards that are reached and weren't claimed yet.</summary>
    public static GeneralReward TakeAll(GamerBattlePassData pass)
    {
        var all = new GeneralReward();
        foreach (var cell in pass.RewardsNormal.Take(pass.CurrentLevel).Concat(pass.Premium ? pass.RewardsPremium.Take(pass.CurrentLevel) : []).Where(static cell => !cell.Claimed))
        {
            cell.Claimed = true;
            all.MergeReward(cell.Reward);
        }
        return all;
    }

    public static UserInfoResponse BuyLevel(Visit visit, BattlePassRequest request)
    {
        if (Find(visit, request.eventID) is not { } pass || pass.CurrentLevel >= pass.MaxLevel) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, (long)pass.ResourceBuyLevel)) is { } missing) return Refusal.Of<UserInfoResponse>(missing);
        pass.CurrentLevel++;
        return new();
    }

    static GamerBattlePassData? Find(Visit visit, string id) => visit.Account.BattlePass is { } pass && pass.ID == id ? pass : null;
}
