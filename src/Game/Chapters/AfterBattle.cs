namespace WindingKeep.Chapters;

/// <summary>What a battle of a chapter leaves for the menu to say: a hint after some defeats, and what has just been unlocked.</summary>
static class AfterBattle
{
    const int MasteryChapter = 2;

    static readonly (EventModeType Mode, FeatureType Feature, string Setting)[] unlocks =
    [
        (EventModeType.Event, FeatureType.UnlockEvent, "EventShowed"),
        (EventModeType.Talent, FeatureType.UnlockTalent, "TalentShowed"),
        (EventModeType.Mastery, FeatureType.UnlockMastery, "MasteryShowed"),
    ];

    static Settings Settings => World.Current.Settings;

    /// <summary>One is asked to rate the game only where there is a store for it.</summary>
    public static void Note(UserInfo account, ResultInfor result, GeneralReward? reward)
    {
        if (result._result == ResultBattle.LOSE) CountDefeat(account, result.chapter);
        else if (result._result == ResultBattle.WIN && result.currentHardMode == 0 && account.currentChapter == result.chapter
            && result.chapter == ConfigManager.GetChapterShowReview() && WebPage.IsSafe(ConfigManager.GetAndroidURL()))
            AnnounceOnce(account, FeatureType.ReviewApp, "ReviewShowed");
        if (reward is not null && HasNewMastery(account, result.chapter, reward))
        {
            PopupManager.instance!.AddNewFeature(FeatureType.PlusMastery);
            PopupManager.instance.SetNewPlusMaster(reward);
        }
        if (result.chapter >= ConfigManager.MaxChapterShowNewFeature()) return;
        foreach (var (mode, feature, setting) in unlocks)
            if (!account.IsLockedEventMode(mode)) AnnounceOnce(account, feature, setting);
    }

    /// <summary>The table says after which defeats in a chapter there is something to say.</summary>
    static void CountDefeat(UserInfo account, int chapter)
    {
        var key = PlayePrefKey.Of("LoseChapter" + chapter, account);
        var defeats = Settings.GetInt(key) + 1;
        Settings.Set(key, defeats);
        if (ConfigManager.GetLoseChapterCondition(chapter) is { } hints && defeats < hints.Count && hints[defeats] != 0) Settings.Set(PopupManager.LoseHintSetting, hints[defeats]);
    }

    /// <summary>The first battle in the chapter that unlocks mastery speaks for itself, and before that there is nothing to do with it.</summary>
    static bool HasNewMastery(UserInfo account, int chapter, GeneralReward reward) =>
        !account.IsLockedEventMode(EventModeType.Mastery) && account.chapterDatas is { Count: > MasteryChapter } chapters
            && !(chapter == MasteryChapter && chapters[MasteryChapter].numPlays == 1)
        && reward.Any(static r => r.Value > 0 && r.Key.StartsWith(RewardChung.MasteryPrefix, StringComparison.Ordinal));

    /// <summary>Once per player, and not before the game has a popup for it.</summary>
    static void AnnounceOnce(UserInfo account, FeatureType feature, string setting)
    {
        var key = PlayePrefKey.Of(setting, account);
        if (Settings.GetInt(key) != 0 || !PopupManager.instance!.Features.ContainsKey(feature)) return;
        PopupManager.instance!.AddNewFeature(feature);
        Settings.Set(key, 1);
    }
}
