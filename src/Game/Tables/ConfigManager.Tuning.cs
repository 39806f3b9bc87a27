/*
 * Gives typed access to single settings in otherConfig, where each getter ties a key to a type and
 * usually to a fallback for when the key is missing. The getters look the value up again on each
 * call and keep nothing themselves. Settings that are lists are read by index through Element, and
 * each getter decides what happens outside the list. Other code builds on some of them:
 * CalculateBaseGold multiplies GetBaseGold, and IsLevelNews depends on NormalCardLevelShare.
 */
namespace WindingKeep.Tables;

public static partial class ConfigManager
{
    public static int GetGamerTheLucMax() => otherConfig.Int("GamerTheLucMax", 10);
    /// <summary>
    /// The fallback of 600 seconds is ten minutes.
    /// </summary>
    public static int GetGamerTheLucRegenSeconds() => otherConfig.Int("GamerTheLucRegenSeconds", 600);
    public static int GetTheLucPlayCost() => otherConfig.Int("TheLucPlayCost", 5);
    public static int GetTheLucByWatchAd() => otherConfig.Int("TheLucByWatchAd", 5);
    public static int GetTheLucByGem() => otherConfig.Int("TheLucByGem", 15);
    public static int GetTheLucGemPrice() => otherConfig.Int("TheLucGemPrice", 1000);
    public static int GetMaxAdsTheLucPerDay() => otherConfig.Int("MaxAdsTheLucPerDay", 5);
    public static int GetMaxGemTheLucPerDay() => otherConfig.Int("MaxGemTheLucPerDay", 5);
    /// <summary>The address to which players can write. Empty when there is none.</summary>
    public static string GetSupportMail() => otherConfig.Text("SuportMail", "");
    /// <summary>
    /// The fallback of 10800 seconds is three hours.
    /// </summary>
    public static int GetMinNotifyTheLucSeconds() => otherConfig.Int("MinNotifyTheLucSeconds", 10800);

    /// <summary>
    /// The keys mix upper and lower case at the start, as in the next two getters, so copy them
    /// exactly instead of making them uniform.
    /// </summary>
    public static int GetStartNormalGold() => otherConfig.Int("StartGoldNormal", 0);
    public static int GetStartNormalGoldInTowerRush() => otherConfig.Int("startGoldInTowerRush", 0);
    public static int GetNeedToSummonGoldInNormal() => otherConfig.Int("needToSummon", 0);
    public static int GetGoldRevive() => otherConfig.Int("GoldRevive", 25);
    public static int GetGemRevive() => otherConfig.Int("GemRevive", 30);
    public static int GetSoLanHoiSinh() => otherConfig.LenientInt("SoLanHoiSinh", 1);
    public static float GetCountDownTimeRevive() => otherConfig.LenientDecimal("CountDownTimeRevive", 5);
    public static float GetCountDownTimeReviveForOffline() => otherConfig.LenientDecimal("CountDownTimeReviveForOffline", 5);

    /// <summary>
    /// A level without an entry gives 0, which also makes CalculateBaseGold return 0 for it. The
    /// last entry is not reused for higher levels, unlike in GetBaseGoldAFK.
    /// </summary>
    public static long GetBaseGold(int level) => otherConfig.Element("BaseGold", level) is { } gold ? Tuning.StrictLong("BaseGold", gold) : 0;

    /// <summary>
    /// Chapters outside the list use its nearest end: with 3 ratios, chapter 7 reads index 2 and
    /// chapter -1 reads index 0. The inner Max is needed for an empty list, because Clamp throws
    /// when its upper limit is -1. Such a list then has no element 0, and the ratio is 1.
    /// </summary>
    public static float GetChapterHpRatio(int chapter) =>
        otherConfig.Element("chapterHpRatio", Math.Clamp(chapter, 0, Math.Max(0, otherConfig.Count("chapterHpRatio") - 1))) is { } ratio ? Tuning.LenientDecimal(ratio) : 1;

    /// <summary>
    /// A level without an entry gives 1, which leaves a size unchanged when multiplied. The level
    /// is not limited to the list, unlike the chapter in GetChapterHpRatio.
    /// </summary>
    public static float GetSacleTowerByTier(int level) => otherConfig.Element("ScaleTower", level) is { } scale ? Tuning.StrictDecimal("ScaleTower", scale) : 1;

    public static float GetTimeMoveSwapTower() => otherConfig.Decimal("timeMoveSwapTower", 0.5f);
    public static bool IsMoveTower() => otherConfig.Bool("isMoveTower", false);
    public static float GetCooldownStun() => otherConfig.Decimal("CooldownStun", 1);
    /// <summary>
    /// Read as a whole number even though the result is a float, and so is the critical damage
    /// below.
    /// </summary>
    public static float GetBaseCritRate() => otherConfig.Long("BaseCritRate", 0);
    public static float GetBaseCritDamage() => otherConfig.Long("BaseCritDamage", 200);
    public static int GetHighestAvailableWaves() => otherConfig.Int("highestAvailableWaves", 0);
    public static int GetNumChapter() => otherConfig.Int("NumChapter", 0);
    public static int GetRealChapterCount() => otherConfig.Int("RealChapterCount", 0);
    public static int GetMinTowerLevelNeedShard() => otherConfig.Int("MinTowerLevelNeedShard", 3);
    public static int GetConvertCardLegendaryToShard() => otherConfig.LenientInt("ConvertCardLegendaryToShard", 1);
    /// <summary>
    /// This is the step between the levels that IsLevelNews reports for cards that are not
    /// legendary: with 3, levels 3, 6 and 9 are news, but 4 is not. IsLevelNews tests for a value
    /// above 0 before it takes the remainder, since a step of 0 would otherwise divide by zero.
    /// </summary>
    public static int NormalCardLevelShare() => otherConfig.Int("NormalCardLevelShare", 3);
    /// <summary>
    /// True when a clan is told that a card has reached a level. It is told of every level of a legendary card, and of every
    /// so many of the others; if the table says 0, of none of those.
    /// </summary>
    public static bool IsLevelNews(TowerConfigInfo card, int level) =>
        card.cardQuality == nameof(ERarity.Legendary) || NormalCardLevelShare() is > 0 and var every && level % every == 0;
    public static int GetTimeShowHintSeconds() => otherConfig.Int("TimeShowHintSeconds", 0);

    /// <summary>Returns the hints for a chapter: the first one for the first loss there, and so on.</summary>
    public static List<int>? GetLoseChapterCondition(int chapter)
    {
        // Each chapter has its own key, so chapter 4 reads LoseChapterCondition4.
        var key = "LoseChapterCondition" + chapter;
        // Null means that the chapter has no list, while an empty list in the table stays an empty
        // list. The result is built anew on each call, so changing it doesn't affect the table.
        return otherConfig.List(key) is { } list ? [.. list.EnumerateArray().Select(hint => Tuning.StrictInt(key, hint))] : null;
    }

    public static int GetChapterShowReview() => otherConfig.Int("ChapterShowReview", 0);
    public static bool GetShowReview5Sao() => otherConfig.Bool("ShowReview5Sao", false);
    /// <summary>
    /// Empty when the table gives no address, so check for that before opening it.
    /// </summary>
    public static string GetAndroidURL() => otherConfig.Text("AndroidStoreURL", "");
    public static int MaxChapterShowNewFeature() => otherConfig.Int("MaxChapterShowNewFeature", 10);
    public static int MinChapterToShowDailyDeal() => otherConfig.Int("MinChapterShowDailyDeal", 0);
    public static int GetMaxAdsRefeshShop() => otherConfig.Int("MaxAdsRefeshShop", 1);
    /// <summary>
    /// Null when the table has no such reward, so callers must check. The two welcome rewards below
    /// are empty instead.
    /// </summary>
    public static GeneralReward? GetFirstPurchaseReward() => otherConfig.Read<GeneralReward>("FirstPurchaseReward");
    public static GeneralReward GetWelcomeMail() => otherConfig.Read<GeneralReward>("WelcomeMail") ?? [];
    public static GeneralReward GetWelcomeGift() => otherConfig.Read<GeneralReward>("WelcomeGift") ?? [];
    public static int GetLevelShowInterAds() => otherConfig.Int("LevelShowPopupAds", 2);
    public static int GetVideoCountInBattleForDisableInterAds() => otherConfig.Int("VideoCountInBattleForDisableInterAds", 1);
    public static int GetCapSFXInBattle() => otherConfig.Int("CapSFXInBattle", 5);
    public static int GetCapVFXInBlock() => otherConfig.Int("CapVFXInBlock", 5);
    public static float GetPvPPackActionTickTime() => otherConfig.LenientDecimal("PvPPackActionTickTime", 0.5f);
    public static float GetPvPRetryFindMatch() => otherConfig.LenientDecimal("PvPRetryFindMatch", 5);
    public static float GetPvPCooldownFindMatch() => otherConfig.LenientDecimal("PvPCooldownFindMatch", 30);
    /// <summary>
    /// Null when the table has no deck, and otherwise a new list in the table's order. ToString
    /// gives the plain text of each entry, without the quotes of the JSON.
    /// </summary>
    public static List<string>? GetDefaultTower() => otherConfig.List("DeckDefault") is { } deck ? [.. deck.EnumerateArray().Select(t => t.ToString())] : null;
}
