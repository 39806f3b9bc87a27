using System.Globalization;

namespace WindingKeep.Server;

/// <summary>What the first days pay beside their quests, and something for coming at all.</summary>
static class LoginRewards
{
    /// <summary>A prize on the bar of stars.</summary>
    public static LoginRewardResponse ClaimMilestone(Visit visit, LoginRewardRequest request)
    {
        var taken = visit.Account.loginAchievementRewards!;
        var prize = ConfigManager.loginAchievementConfig.rewardInAchievement.Find(prize => prize.requireWave == request.requireWave);
        if (prize is null || visit.Wallet.loginAchievementData!.missionProgress < prize.requireWave) return Refusal.Of<LoginRewardResponse>("InvalidRequest");
        if (taken.Exists(old => old.requireWave == prize.requireWave)) return Refusal.Of<LoginRewardResponse>("Claimed");
        taken.Add(new LoginAchievementRewardData { GID = visit.Account.GID, requireWave = prize.requireWave, claimDate = Today(visit) });
        return new LoginRewardResponse { generalReward = Rewards.Give(visit, prize.generalReward) };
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

    static string Today(Visit visit) => visit.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
