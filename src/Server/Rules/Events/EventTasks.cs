/*
 * Raises the progress of matching tasks in Count, and pays a finished task once in Claim, which
 * Eggs and Festivals call with the task list of the event they found. Events that aren't running
 * are skipped when counting.
 */
namespace WindingKeep.Server;

/// <summary>The tasks of festivals, of the hatchery and of the pass. They count the same deeds as quests, as long as their event runs.</summary>
static class EventTasks
{
    public static void Count(Visit visit, NhiemVuFunction deed, long times)
    {
        var (account, now) = (visit.Account, visit.Now);
        foreach (var task in account.ListEvents!.Where(live => live.IsRunning(now)).SelectMany(static live => live.Tasks)
            .Concat(account.ListDapTrungEvents!.Where(live => live.IsRunning(now)).SelectMany(static live => live.Tasks)))
            if (task.function == deed) task.progress = Add(task.progress, times, task.stat);
        if (account.BattlePass is not { } pass || !pass.IsRunning(now)) return;
        // A pass task has a row of requirements, so its progress may grow up to the last one.
        foreach (var task in pass.Tasks)
            if (task.function == deed) task.progress = Add(task.progress, times, task.statsNhiemVu[^1].stat);
    }

    /// <summary>
    /// Progress is never lowered: 3 of 5 plus 4 gives 5, and 7 of 5 stays 7. The sum is a long, so
    /// it can't overflow before it is clamped.
    /// </summary>
    static int Add(int progress, long times, int enough) => (int)Math.Clamp(progress + times, progress, Math.Max(progress, enough));

    public static ClaimRewardResponse Claim(Visit visit, NhiemVuEventConfig[]? tasks, int place)
    {
        // A null list, which callers pass when the event isn't found, and a place outside the list
        // end in the same refusal.
        if (tasks?.ElementAtOrDefault(place) is not { } task || task.progress < task.stat) return Refusal.Of<ClaimRewardResponse>("InvalidRequest");
        if (task.claimed != 0) return Refusal.Of<ClaimRewardResponse>("Claimed");
        task.claimed = 1;
        return new() { rewards = Rewards.Give(visit, new GeneralReward(task.reward)) };
    }
}
