namespace WindingKeep.Server;

/// <summary>What time does to an account. Looked at with every request, so that nothing has to run while nobody plays.</summary>
static class Calendar
{
    static readonly NhiemVuType[] daily = [NhiemVuType.NhiemVuHangNgay, NhiemVuType.NhiemVuDailyAds];

    public static void BringUpToDate(Visit visit)
    {
        visit.Wallet.TheLuc!.UpdateByTime(visit.Now, Stamina.SecondsPerPoint(visit.HasPremium));
        GrowTickets(visit);
        if (visit.Now >= visit.Account.adsData!.nextResetTime) BeginDay(visit);
        DailyDeals.Renew(visit);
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

    /// <summary>All that can be done so and so often a day starts from nothing.</summary>
    static void BeginDay(Visit visit)
    {
        var (account, midnight) = (visit.Account, visit.Now.Date.AddDays(1));
        visit.HasTurned = true;
        account.adsData = new AdsData { GID = account.GID, nextResetTime = midnight };
        foreach (var quest in account.listNhiemVu!)
            if (Quests.Design(quest) is { } design && daily.Contains(design.type)) (quest.Luot, quest.GetReward) = (0, false);
        foreach (var mode in account.modePhuDatas!) (mode.numPlay, mode.payPlay) = (0, false);
        (visit.Wallet.leoThapData!.numPlayBattleToday, visit.Wallet.leoThapData.nextFreePlayTime) = (0, midnight);
        account.rewardTrophy!.turnBonusTicket = 0;
    }

    /// <summary>Days of the calendar on which the player came.</summary>
    public static void NoteSignIn(Visit visit)
    {
        var wallet = visit.Wallet;
        if (wallet.LastLoginTime.Date < visit.Now.Date)
        {
            wallet.loginAchievementData!.dayLogin++;
            Quests.Count(visit, NhiemVuFunction.LOGIN);
        }
        wallet.LastLoginTime = visit.Now;
    }
}
