namespace WindingKeep.Server;

/// <summary>Counts what players do for their quests and for the tasks of events.</summary>
static class QuestProgress
{
    const int AnyChapter = 0;

    public static NhiemVuConfigInfo? Design(NhiemVuData quest) => ConfigManager.nhiemVuConfig.nhiemVu.Find(q => q.codename == quest.Codename);

    /// <param name="chapter">Where it was done, counted from 1. Some quests count only in one chapter.</param>
    public static void Count(Visit visit, NhiemVuFunction deed, long times = 1, int chapter = AnyChapter)
    {
        EventTasks.Count(visit, deed, times);
        foreach (var quest in visit.Account.listNhiemVu!)
            if (Design(quest) is { } design && design.function == deed && (design.chapter == AnyChapter || design.chapter == chapter) && IsOpen(visit, design))
                quest.Luot = (int)Math.Clamp(quest.Luot + times, quest.Luot, Math.Max(quest.Luot, design.luot));
    }

    /// <summary>Resets the daily quests, and replaces those that take turns.</summary>
    public static void BeginDay(Visit visit)
    {
        var (account, quests) = (visit.Account, visit.Account.listNhiemVu!);
        quests.RemoveAll(static quest => Design(quest)?.TakesTurns() == true);
        foreach (var quest in quests)
            if (Design(quest) is { type: NhiemVuType.NhiemVuHangNgay or NhiemVuType.NhiemVuDailyAds }) (quest.Luot, quest.GetReward) = (0, false);
        quests.AddRange(OfToday(visit).Select(design => new NhiemVuData { GID = account.GID, Codename = design.codename }));
    }

    /// <summary>
    /// Chooses today's quests that name a chapter: one of each kind, another one every day, so that the player gets around. The chapter
    /// after the named one is cleared as well, so that even the hard levels are within reach.
    /// </summary>
    static IEnumerable<NhiemVuConfigInfo> OfToday(Visit visit)
    {
        var today = (visit.Now - DateTime.UnixEpoch).Days;
        var kinds = ConfigManager.nhiemVuConfig.nhiemVu.Where(IsBehind).GroupBy(static design => design.function, static (_, kind) => kind.ToList()).ToList();
        return kinds.Select((kind, place) => kind[(today + place * kind.Count / kinds.Count) % kind.Count]);

        bool IsBehind(NhiemVuConfigInfo design) => design.TakesTurns() && visit.Account.FindChapter(design.chapter) is { } next && UserInfo.HasCleared(next);
    }

    /// <summary>
    /// False for quests of the first days that haven't opened yet or are over. They open one day after the other, and end together.
    /// </summary>
    public static bool IsOpen(Visit visit, NhiemVuConfigInfo design) => design.type != NhiemVuType.NhiemVuLoginAchievement
        || visit.Wallet.loginAchievementData is { } days && design.dayMission <= days.dayLogin && visit.Now <= days.GetTimeEnd();
}
