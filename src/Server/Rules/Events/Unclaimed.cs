namespace WindingKeep.Server;

/// <summary>Sends players by mail what they have earned in an event and not claimed before its end.</summary>
static class Unclaimed
{
    public static void Send(Visit visit)
    {
        var (account, now) = (visit.Account, visit.Now);
        foreach (var live in account.ListEvents!) if (live.ETime <= now) Send(visit, "Festival", live.ID, TakeAll(live.Tasks));
        foreach (var house in account.ListDapTrungEvents!) if (house.ETime <= now) Send(visit, "Hatchery", house.ID, TakeAll(house.Tasks));
        foreach (var patron in account.ListPurchaseEvents!) if (patron.GetTimeEndDoiThuong() <= now) Send(visit, "Patron", patron.ID, TakeAll(patron));
        if (visit.Wallet.loginAchievementData!.GetTimeEnd() < now) Send(visit, "FirstDays", "First days", TakeFirstDays(visit));
        if (account.BattlePass is not { } pass || now < pass.ETime) return;
        Send(visit, "Pass", $"{pass.ID} tasks", TakeStages(visit, pass));
        if (pass.GetTimeEndDoiThuong() <= now) Send(visit, "Pass", pass.ID, PassRules.TakeAll(pass));
    }

    /// <summary>Removes quests that have left the game from the account. Rewards that were earned and not claimed come by mail.</summary>
    public static void SendFormerQuests(Visit visit)
    {
        var (quests, all) = (visit.Account.listNhiemVu!, new GeneralReward());
        foreach (var design in ConfigManager.nhiemVuConfig.former)
        {
            if (quests.Find(quest => quest.Codename == design.codename) is not { } former) continue;
            if (!former.GetReward && former.Luot >= design.luot) all.MergeReward(design.reward);
            quests.Remove(former);
        }
        Send(visit, "Text", "Former quests", all);
    }

    static GeneralReward TakeAll(NhiemVuEventConfig[] tasks)
    {
        var all = new GeneralReward();
        foreach (var task in tasks.Where(static task => task.CanClaim()))
        {
            task.claimed = 1;
            all.MergeReward(task.reward);
        }
        return all;
    }

    static GeneralReward TakeAll(GamerPurchaseEventData patron)
    {
        var all = new GeneralReward();
        foreach (var milestone in patron.Exchanges)
            for (; milestone.Reached(patron.SoTienDaNap); milestone.Exchanged++) all.MergeReward(milestone.Reward);
        return all;
    }

    /// <summary>
    /// Claims the finished stages of the pass. Their experience still counts, so that its levels can be claimed while the pass is open.
    /// </summary>
    static GeneralReward TakeStages(Visit visit, GamerBattlePassData pass)
    {
        var all = new GeneralReward();
        foreach (var task in pass.Tasks)
            foreach (var stage in task.statsNhiemVu.Where(stage => stage.claimed == 0 && task.progress >= stage.stat))
            {
                all.MergeReward(PassRules.Take(pass, stage));
                visit.HasTurned = true;
            }
        return all;
    }

    /// <summary>Claims the finished quests of the first days, and the prizes that their stars open.</summary>
    static GeneralReward TakeFirstDays(Visit visit)
    {
        var (account, all) = (visit.Account, new GeneralReward());
        foreach (var quest in account.listNhiemVu!.Where(static quest => !quest.GetReward && quest.Luot > 0))
            if (QuestProgress.Design(quest) is { type: NhiemVuType.NhiemVuLoginAchievement } design && quest.Luot >= design.luot)
            {
                quest.GetReward = true;
                all.MergeReward(design.reward);
            }
        if (all.Remove(RewardChung.STAR, out var stars)) Rewards.Credit(account, RewardChung.STAR, stars);
        all.MergeReward(LoginRewards.TakeAll(visit));
        return all;
    }

    static void Send(Visit visit, string text, string reason, GeneralReward rest)
    {
        if (rest.Count == 0) return;
        // The time makes the reason unique. After a clock that was ahead the same event ends again, with other things left over.
        visit.Send("Event", $"{reason} {visit.Now:s}", rest, text);
        visit.HasTurned = true;
    }
}
