namespace WindingKeep.Server;

/// <summary>Applies to an account what time has changed. Runs with every request, so that nothing has to run while nobody plays.</summary>
static class Calendar
{
    public static void BringUpToDate(Visit visit)
    {
        TurnBack(visit);
        visit.Wallet.TheLuc!.UpdateByTime(visit.Now, Stamina.SecondsPerPoint(visit.HasPremium));
        GrowTickets(visit);
        if (visit.Now >= visit.Account.adsData!.nextResetTime) BeginDay(visit);
        Purchases.GrowPocketMoney(visit);
        DailyDeals.Renew(visit);
        Programme.BringUpToDate(visit);
        PackageOffers.Renew(visit);
        if (visit.Wallet.LastLoginTime.Date != visit.Now.Date) NoteComing(visit);
        Trophies.BringUpToDate(visit);
        if (visit.Wallet.leoThapData is { currentLeoThapGroup.Length: > 0 }) ClimbRules.NoteClimb(visit);
    }

    /// <summary>
    /// Moves times that lie in the future back to now. They were set while the clock ran ahead, and would block everything that waits for
    /// them.
    /// </summary>
    static void TurnBack(Visit visit)
    {
        var (account, wallet, now) = (visit.Account, visit.Wallet, visit.Now);
        NotLaterThan(now, ref wallet.TheLuc!.LastUpdate);
        NotLaterThan(now, ref wallet.RegisterTime);
        NotLaterThan(now, ref wallet.loginAchievementData!.RegisterTime);
        NotLaterThan(now, ref account.rewardTrophy!.lastTimeTicketCooldown);
        NotLaterThan(now, ref account.afkRewardData!.lastClaimTime);
        NotLaterThan(now, ref account.afkRewardData.lastClaimTimeExtra);
        foreach (var chest in account.chestDatas!)
        {
            NotLaterThan(now, ref chest.LastOpened);
            NotLaterThan(now, ref chest.LastClaimFreeChest);
        }
        NotLaterThan(now.Date.AddDays(1), ref account.adsData!.nextResetTime);
        NotLaterThan(now.Date, ref account.pocketMoney!.LastDay);
        NotLaterThan(now.AddHours(DealToday.HoursOpen), ref visit.Player.DealsEnd);

        void NotLaterThan(DateTime latest, ref DateTime time)
        {
            if (time <= latest) return;
            (time, visit.HasTurned) = (now, true);
        }
    }

    static void GrowTickets(Visit visit)
    {
        var (rules, road) = (ConfigManager.pvpConfig, visit.Account.rewardTrophy!);
        var held = (int)visit.Account.GetVPQuantity(rules.TicketName);
        var tickets = new GTTG { Val = held, MaxVal = rules.MaxTicket, LastUpdate = road.lastTimeTicketCooldown };
        tickets.UpdateByTime(visit.Now, (int)TimeSpan.FromHours(rules.HourTicketCooldown).TotalSeconds);
        road.lastTimeTicketCooldown = tickets.LastUpdate;
        Rewards.Credit(visit.Account, rules.TicketName, tickets.Val - held);
    }

    /// <summary>Resets everything that is limited or counted per day.</summary>
    static void BeginDay(Visit visit)
    {
        var (account, midnight) = (visit.Account, visit.Now.Date.AddDays(1));
        visit.HasTurned = true;
        account.adsData = new AdsData { GID = account.GID, nextResetTime = midnight };
        QuestProgress.BeginDay(visit);
        foreach (var mode in account.modePhuDatas!) (mode.numPlay, mode.payPlay) = (0, false);
        (visit.Wallet.leoThapData!.numPlayBattleToday, visit.Wallet.leoThapData.nextFreePlayTime) = (0, midnight);
        (account.rewardTrophy!.turnBonusTicket, visit.Player.NewsToday) = (0, 0);
    }

    /// <summary>
    /// Counts the days on which the player was there. Playing on after midnight counts for the new day as well. There can't be more of them
    /// than days since the registration, so a clock that is ahead now and then brings none that don't exist.
    /// </summary>
    static void NoteComing(Visit visit)
    {
        var days = visit.Wallet.loginAchievementData!;
        days.dayLogin = Math.Max(days.dayLogin, Math.Min(days.dayLogin + 1, (visit.Now.Date - days.RegisterTime.Date).Days + 1));
        (visit.Wallet.LastLoginTime, visit.HasTurned) = (visit.Now, true);
        QuestProgress.Count(visit, NhiemVuFunction.LOGIN);
    }
}
