using static WindingKeep.Tables.NhiemVuFunction;

namespace WindingKeep.TableMaker;

/// <summary>Quests, including those of the first days, and the rewards for coming every day.</summary>
static class Quests
{
    const int FirstDaysCount = 7;

    public static NhiemVuConfig Table => new()
    {
        nhiemVu =
        [
            Daily(LOGIN, 1), Daily(PLAY_CHAPTER, 3, "Chest_Common", 1), .. Around(FINISH_CHAPTER, 1, 1), .. Around(KILL_BOSSES, 1, 2), .. Around(FINISH_HARD_MODE, 3, 1),
            Daily(KILL_MINIONS, 200, 6), Daily(UPGRADE_HERO, 1), Daily(CLAIM_GOLD_AFK, 1), Daily(BUY_DAILY_DEAL, 1),
            Ad("Gem", Chapters.Bag(("Gem", 5))), Ad("Rune", Chapters.Bag(("Rune", 5))),
            .. Enumerable.Range(1, FirstDaysCount).SelectMany(Day),
        ],
        former = [Daily(CLEAR_WAVE, 20), Daily(KILL_BOSSES, 3)],
    };

    static NhiemVuConfigInfo Quest(string name, NhiemVuFunction function, int count, NhiemVuType type, GeneralReward reward, int day = 0) =>
        new() { codename = name, function = function, luot = count, type = type, reward = reward, dayMission = day, localize = $"NhiemVu_{function}_Desc" };

    /// <param name="gold">In base amounts. What takes only a few battles pays most, so that players with little time keep up.</param>
    static NhiemVuConfigInfo Daily(NhiemVuFunction function, int count, int gold = 1) => Daily(function, count, "Gold", -gold);

    static NhiemVuConfigInfo Daily(NhiemVuFunction function, int count, string prize, long amount) =>
        Quest("Daily_" + function, function, count, NhiemVuType.NhiemVuHangNgay, Chapters.Bag(("Gem", 10), (prize, amount)));

    /// <summary>Returns a quest for each chapter; they take turns. They pay enough to make players leave the level that pays best.</summary>
    /// <param name="first">The first chapter with such a quest, counted from 1. Hard levels begin with the third.</param>
    static IEnumerable<NhiemVuConfigInfo> Around(NhiemVuFunction function, int first, int count)
    {
        for (var chapter = first; chapter < Shop.BaseGold.Length; chapter++)
        {
            var quest = Daily(function, count, 6);
            (quest.codename, quest.chapter, quest.localize) = ($"{quest.codename}_{chapter}", chapter, $"NhiemVu_{function}_Where");
            yield return quest;
        }
    }

    static NhiemVuConfigInfo Ad(string name, GeneralReward reward) => Quest("Ads_" + name, WATCHADS_GETREWARD, 3, NhiemVuType.NhiemVuDailyAds, reward);

    static NhiemVuConfigInfo[] Day(int day) => [Mission(day, LOGIN, 1), Mission(day, COMPLETE_WAVE, 10 * day), Mission(day, UPGRADE_HERO, day)];

    static NhiemVuConfigInfo Mission(int day, NhiemVuFunction function, int count) =>
        Quest($"Day{day}_{function}", function, count, NhiemVuType.NhiemVuLoginAchievement, Chapters.Bag(("Gem", 10), ("Star", 4)), day);

    public static LoginAchievementConfig FirstDays => new()
    {
        rewardInAchievement = [Stars(12, "Chest_Rare", 1), Stars(28, "Card_FlaggerSpeed", 3), Stars(44, "Chest_Epic", 1),
            Stars(60, "Card_Radiance", 3), Stars(84, "Chest_Legendary", 1)],
    };

    static RewardDoneWave Stars(int stars, string code, long count) => new() { requireWave = stars, generalReward = Chapters.Bag((code, count)) };

    public static LoginRewardConfig Logins => new() { rewards = [.. Enumerable.Range(1, FirstDaysCount).Select(day => Chapters.Bag(("Gem", 5 * day)))] };
}
