namespace WindingKeep.Chapters;

/// <summary>
/// Decides after a battle of a chapter what the menu announces: a hint after certain defeats, newly unlocked features and gained
/// mastery.
/// </summary>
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

    /// <summary>Notes what the menu has to announce. The player is asked to rate the game only when there is a store page for it.</summary>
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

    /// <summary>Counts the chapter's defeats. The tables say after how many of them the menu shows which hint.</summary>
    static void CountDefeat(UserInfo account, int chapter)
    {
        var key = PlayePrefKey.Of("LoseChapter" + chapter, account);
        var defeats = Settings.GetInt(key) + 1;
        Settings.Set(key, defeats);
        if (ConfigManager.GetLoseChapterCondition(chapter) is { } hints && defeats < hints.Count && hints[defeats] != 0) Settings.Set(PopupManager.LoseHintSetting, hints[defeats]);
    }

    /// <summary>
    /// True when towers have gained mastery experience that is worth announcing. It isn't before mastery is unlocked, nor after the
    /// first battle of the chapter that unlocks it.
    /// </summary>
    static bool HasNewMastery(UserInfo account, int chapter, GeneralReward reward) =>
        !account.IsLockedEventMode(EventModeType.Mastery) && account.chapterDatas is { Count: > MasteryChapter } chapters
            && !(chapter == MasteryChapter && chapters[MasteryChapter].numPlays == 1)
        && reward.Any(static r => r.Value > 0 && r.Key.StartsWith(RewardChung.MasteryPrefix, StringComparison.Ordinal));

    /// <summary>Announces a feature once per player. Does nothing while the game has no popup for it.</summary>
    static void AnnounceOnce(UserInfo account, FeatureType feature, string setting)
    {
        var key = PlayePrefKey.Of(setting, account);
        if (Settings.GetInt(key) != 0 || !PopupManager.instance!.Features.ContainsKey(feature)) return;
        PopupManager.instance!.AddNewFeature(feature);
        Settings.Set(key, 1);
    }
}
