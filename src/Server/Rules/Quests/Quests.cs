namespace WindingKeep.Server;

/// <summary>Counts what players do towards their quests, and towards the tasks of events.</summary>
static class Quests
{
    const int AnyChapter = 0;

    public static NhiemVuConfigInfo? Design(NhiemVuData quest) => ConfigManager.nhiemVuConfig.nhiemVu.Find(q => q.codename == quest.Codename);

    /// <param name="chapter">Where it was done, counted from 1; some quests ask for a certain one.</param>
    public static void Count(Visit visit, NhiemVuFunction deed, long times = 1, int chapter = AnyChapter)
    {
        EventTasks.Count(visit, deed, times);
        foreach (var quest in visit.Account.listNhiemVu!)
            if (Design(quest) is { } design && design.function == deed && (design.chapter == AnyChapter || design.chapter == chapter) && IsOpen(visit, design))
                quest.Luot = (int)Math.Clamp(quest.Luot + times, quest.Luot, Math.Max(quest.Luot, design.luot));
    }

    /// <summary>The quests of the first days open one day after the other, and end together.</summary>
    public static bool IsOpen(Visit visit, NhiemVuConfigInfo design) => design.type != NhiemVuType.NhiemVuLoginAchievement
        || visit.Wallet.loginAchievementData is { } days && design.dayMission <= days.dayLogin && visit.Now <= days.GetTimeEnd();
}
