namespace WindingKeep.Server;

/// <summary>Pays the prizes that the stars of the first days open, and a reward for each day on which the player comes.</summary>
static class LoginRewards
{
    /// <summary>
    /// Pays a prize on the bar of stars. The first days may have ended while the popup was open, so a refusal tells how they stand now.
    /// </summary>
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

    /// <summary>Claims all prizes that the stars have opened and the player has left.</summary>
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

    /// <summary>Pays the next reward of the list, once a day. After the last one the list begins again.</summary>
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
