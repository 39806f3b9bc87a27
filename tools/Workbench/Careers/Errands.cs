/*
 * Turns the state of the account into claim requests, checking the conditions here first because
 * OwnServer.Ask notes a refusal as a fault. Ask also merges the answer into Account, so loops that
 * claim repeatedly look their data up again instead of trusting an earlier reference. Career calls
 * TakeWhatWaits when the game is opened or about to be closed, TakeWhatIsDone between battles, and
 * VisitEvents with the current worth of rewards. The player has to be signed in before any of
 * this.
 */
namespace WindingKeep.Workbench.Careers;

/// <summary>Claims whatever shows a red dot, and does in the events what can be done.</summary>
sealed class Errands(OwnServer server, Habit habit)
{
    UserInfo Account => server.Account;

    /// <summary>Claims what has come while nobody played, and what is paid for opening the game.</summary>
    public void TakeWhatWaits()
    {
        TakeIdle();
        TakeMail();
        TakeFreeChests();
        TakeQuests();
    }

    /// <summary>Claims what the player has earned by playing.</summary>
    public void TakeWhatIsDone()
    {
        TakeQuests();
        TakeChapterChests();
        TakeGrowthFund();
        TakeFirstPurchase();
        TakePass();
    }

    void TakeIdle()
    {
        // Asked before the account is read, so that the times and rewards below include what this
        // answer changed.
        server.Ask(IdleRequests.Look, new());
        var (idle, rules) = (Account.afkRewardData!, ConfigManager.afkRewardConfig!);
        // The claim waits for the minimum idle time. The extra reward has its own clock, and also
        // needs a player who watches videos, something to collect and a try left under the limit.
        if ((server.Now - idle.lastClaimTime).TotalMinutes >= rules.minAFKTimeGetRewardByMinute) server.Ask(IdleRequests.Claim, new());
        if (habit.Videos > 0 && idle.afkRewardExtra!.Count > 0 && (server.Now - idle.lastClaimTimeExtra).TotalMinutes >= rules.maxAFKTimeByMinuteExtra
            && Account.adsData!.listAdsExtraAFKIDs.Count < ConfigManager.GetExtraAFKMaxTimes())
            server.Ask(IdleRequests.ClaimExtra, new() { adsId = Guid.NewGuid().ToString() });
    }

    void TakeMail()
    {
        // A missing list counts as empty. Mail that was received before or carries no reward is
        // passed over.
        foreach (var mail in Account.ListMails ?? [])
            if (mail is { status: not MailStatus.Received, content: { reward: not null, link: "" } }) server.Ask(MailRequests.Claim, new() { claimMailData = mail });
    }

    void TakeQuests()
    {
        foreach (var design in ConfigManager.nhiemVuConfig.nhiemVu)
        {
            var quest = Find();
            // Quests of a later login day wait: one with dayMission 3 is skipped while dayLogin is
            // 2.
            if (quest is null || design.dayMission > server.Wallet.loginAchievementData!.dayLogin) continue;
            // Video quests advance by one request per video, up to the lower of the quest's goal
            // and the player's habit. With Luot 1, a goal of 5 and 3 videos, two requests are
            // sent, each with the quest as the last answer left it.
            if (design.type == NhiemVuType.NhiemVuDailyAds)
                for (var seen = quest.Luot; seen < Math.Min(design.luot, habit.Videos); seen++) server.Ask(QuestRequests.WatchVideo, new() { nhiemvuData = Find() });
            else if (quest.Luot >= design.luot && !quest.GetReward) server.Ask(QuestRequests.Claim, new() { nhiemvuData = quest });

            NhiemVuData? Find() => Account.listNhiemVu!.Find(q => q.Codename == design.codename);
        }
        // Milestones come after the quests, so progress gained from the claims above already
        // counts.
        foreach (var prize in ConfigManager.loginAchievementConfig.rewardInAchievement)
            if (server.Wallet.loginAchievementData!.missionProgress >= prize.requireWave
                && !Account.loginAchievementRewards!.Exists(taken => taken.requireWave == prize.requireWave))
                server.Ask(QuestRequests.ClaimMilestone, new() { requireWave = prize.requireWave });
    }

    void TakeChapterChests()
    {
        for (var chapter = 0; chapter < Account.chapterDatas!.Count; chapter++)
        {
            // highestWave is counted from 0, so a chest that requires wave 10 opens at highestWave
            // 9. A chest beyond the end of isTake counts as not yet taken.
            var modes = ConfigManager.chapterConfigs.Find(chapter)!.rewardInMode;
            for (var mode = 0; mode < modes.Length; mode++)
                for (var chest = 0; chest < modes[mode].rewardInWaves.Count; chest++)
                    if (Account.chapterDatas[chapter].hardModeDatas[mode] is var level && level.highestWave + 1 >= modes[mode].rewardInWaves[chest].requireWave
                        && !level.isTake.ElementAtOrDefault(chest))
                        server.Ask(ChapterRequests.OpenChapterChest, new() { chapterId = chapter, hardMode = mode, chestId = chest });
        }
    }

    void TakeFreeChests()
    {
        // FreeAgain is compared with the career's own clock, not with real time.
        foreach (var chest in ConfigManager.shopConfig.chestInfos)
            if (Account.FreeAgain(chest) <= server.Now) server.Ask(ShopRequests.BuyChest, new() { Name = chest.codeName, dealId = ShopOffer.FreeChest });
    }

    void TakeGrowthFund()
    {
        var fund = Account.growthInfor!;
        if (!fund.isUnLock) return;
        // Cleared chapters for which the fund has no entry are skipped, which keeps the index
        // within isChapterClamp.
        for (var chapter = 0; chapter < Account.chapterDatas!.Count; chapter++)
            if (UserInfo.HasCleared(Account.chapterDatas[chapter]) && chapter < fund.isChapterClamp.Count && !Account.growthInfor!.isChapterClamp[chapter])
                server.Ask(ShopRequests.ClaimChapterGrowth, new() { chapter = chapter });
    }

    void TakeFirstPurchase()
    {
        if (server.Wallet is { PurchaseCount: > 0, ClaimedFirstPurchased: 0 }) server.Ask(ShopRequests.ClaimFirstPurchase, new());
    }

    void TakePass()
    {
        if (Account.IsLockedEventMode(EventModeType.BattlePass) || Account.BattlePass is not { } pass) return;
        // A task can be complete several times over, so it is claimed until it no longer is. The
        // check of IsOk ends the loop on a refusal, which would otherwise repeat forever.
        for (var task = 0; task < pass.Tasks.Length; task++)
            while (Account.BattlePass!.Tasks[task].NhiemVuComplete() && server.Ask(BattlePassRequests.ClaimTask, new() { eventID = pass.ID, nvIdx = task }).IsOk) { }
        // Checked after the tasks, so that levels they may have brought are included.
        if (Account.BattlePass!.HaveRewardCanClaim()) server.Ask(BattlePassRequests.ClaimRewards, new() { eventID = pass.ID });
    }

    /// <summary>Claims what events pay, and spends the money of festivals and hatcheries as far as it goes.</summary>
    public void VisitEvents(Worth worth)
    {
        if (Account.IsLockedEventMode(EventModeType.Event)) return;
        // The IDs are copied first, because answers to the requests below can change the list
        // during the loop.
        foreach (var id in Account.ListEvents!.ConvertAll(static live => live.ID))
        {
            ClaimTasks(EventRequests.ClaimTask, id, () => Festival().Tasks);
            // Buys one prize per round, the affordable one with the most worth per piece of
            // festival money: worth 300 for 100 pieces (3) goes before worth 500 for 250 (2).
            // Skins already owned are left out. When nothing fits, FirstOrDefault gives a null
            // Prize and the loop ends, as it does on a refusal.
            while (Festival().Exchanges.Select(static (prize, place) => (Prize: prize, Place: place))
                .Where(e => e.Prize.Reached(Account.GetVPQuantity(Festival().VPName)) && !Account.IsHaveOwnedSkinInRewards(e.Prize.Reward))
                .OrderByDescending(e => worth.Of(e.Prize.Reward) / e.Prize.VPRequired).FirstOrDefault() is { Prize: not null } best
                && server.Ask(EventRequests.Exchange, new() { eventID = id, nvIdx = best.Place, quantity = 1 }).IsOk) { }

            GamerEventData Festival() => Account.ListEvents!.Find(live => live.ID == id)!;
        }
        foreach (var id in Account.ListDapTrungEvents!.ConvertAll(static live => live.ID))
        {
            ClaimTasks(EventRequests.ClaimEggTask, id, () => House().Tasks);
            // The first null in DapTrungDatas is the place of the next egg to open.
            while (House().CanDapTrung(Account) && server.Ask(EventRequests.SmashEgg, new() { eventID = id, nvIdx = Array.IndexOf(House().DapTrungDatas, null) }).IsOk) { }

            GamerDapTrungEventData House() => Account.ListDapTrungEvents!.Find(live => live.ID == id)!;
        }
        // Works on a copy of the list, since a claim can update the account while it is walked
        // through.
        foreach (var patron in Account.ListPurchaseEvents!.ToList())
            for (var place = 0; place < patron.Exchanges.Length; place++)
                if (patron.Exchanges[place].Reached(patron.SoTienDaNap)) server.Ask(EventRequests.ClaimMilestone, new() { eventID = patron.ID, nvIdx = place, quantity = 1 });
    }

    void ClaimTasks(Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> claim, string id, Func<NhiemVuEventConfig[]> tasks)
    {
        // The tasks come from a function, so each check sees the state after the previous claim.
        // Unlike in the pass, a task is claimed at most once per visit.
        for (var task = 0; task < tasks().Length; task++)
            if (tasks()[task].CanClaim()) server.Ask(claim, new() { eventID = id, nvIdx = task });
    }
}
