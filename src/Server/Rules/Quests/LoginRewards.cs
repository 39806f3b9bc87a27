namespace WindingKeep.Server;

/// <summary>What the first days pay beside their quests, and something for coming at all.</summary>
static class LoginRewards
{
    /// <summary>A prize on the bar of stars. The first days may have ended under the player's eyes: a refusal says how they stand now.</summary>
    public static LoginRewardResponse ClaimMilestone(Visit visit, LoginRewardRequest request)
    {
        var prize = Reached(visit).FirstOrDefault(prize => prize.requireWave == request.requireWave);
        if (prize is null || IsTaken(visit, prize))
        {
            var refusal = Refusal.Of<LoginRewardResponse>(prize is null ? "InvalidRequest" : "Claimed");
            refusal.UInfo = visit.Parts("gamer", "loginachievement");
            return refusal;
        }
        return new LoginRewardResponse { generalReward = Rewards.Give(visit, Take(visit, prize)) };
    }

    /// <summary>What the stars have opened and the player has left there.</summary>
    public static GeneralReward TakeAll(Visit visit)
    {
        var all = new GeneralReward();
        foreach (var prize in Reached(visit).Where(prize => !IsTaken(visit, prize))) all.MergeReward(Take(visit, prize));
        return all;
    }

    static IEnumerable<RewardDoneWave> Reached(Visit visit) =>
        ConfigManager.loginAchievementConfig.rewardInAchievement.Where(prize => prize.requireWave <= visit.Wallet.loginAchievementData!.missionProgress);

    static bool IsTaken(Visit visit, RewardDoneWave prize) => visit.Account.loginAchievementRewards!.Exists(old => old.requireWave == prize.requireWave);

    static GeneralReward Take(Visit visit, RewardDoneWave prize)
    {
        visit.Account.loginAchievementRewards!.Add(new() { GID = visit.Account.GID, requireWave = prize.requireWave, claimDate = Today(visit) });
        return prize.generalReward;
    }

    /// <summary>Once a day the next of the list, which then begins anew.</summary>
    public static LoginRewardResponse ClaimDay(Visit visit, LoginRewardRequest request)
    {
        var (days, rewards) = (visit.Player.LoginReward, ConfigManager.loginRewardConfig.rewards);
        if (rewards.Count == 0) return Refusal.Of<LoginRewardResponse>("InvalidRequest");
        if (days.LastDayTakeReward == Today(visit)) return Refusal.Of<LoginRewardResponse>("Claimed");
        days.LastDayTakeReward = Today(visit);
        return new LoginRewardResponse { generalReward = Rewards.Give(visit, rewards[days.dayTakeReward++ % rewards.Count]) };
    }

    static string Today(Visit visit) => visit.Now.ToString("yyyy-MM-dd");
}
