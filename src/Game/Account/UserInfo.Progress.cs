namespace WindingKeep.Account;

public sealed partial class UserInfo
{
    public int GetHighestChapter() =>
        chapterDatas is { Count: > 0 } chapters ? Math.Clamp(chapters[^1].chapterID, 0, Math.Max(0, ConfigManager.GetRealChapterCount() - 1)) : 0;

    public ChapterData? GetHighestChapterData() => FindChapter(GetHighestChapter());

    public ChapterData? FindChapter(int chapter) => chapterDatas?.Find(c => c.chapterID == chapter);

    public int GetCurrentHighestWaveInHardMode(int chapterId, int hardModeLevel) => chapterDatas![chapterId].hardModeDatas[hardModeLevel].highestWave;

    /// <summary>Returns the last chapter whose normal mode was cleared, or 0 if none was.</summary>
    public int GetHighestClearChapter()
    {
        for (var chapter = Math.Min(GetHighestChapter(), (chapterDatas?.Count ?? 0) - 1); chapter >= 0; chapter--)
            if (GetCurrentHighestWaveInHardMode(chapter, 0) + 1 == WaveCount(chapter)) return chapter;
        return 0;
    }

    /// <summary>Returns the highest level that was cleared: 0 for the normal mode, -1 if none was.</summary>
    public int GetHighestHardModeClearInChapter(int chapterId) =>
        Array.FindLastIndex(chapterDatas![chapterId].hardModeDatas, level => level.highestWave >= WaveCount(chapterId) - 1);

    /// <summary>True when the chapter's normal mode was cleared.</summary>
    public static bool HasCleared(ChapterData chapter) =>
        WaveCount(chapter.chapterID) is > 0 and var waves && chapter.hardModeDatas.ElementAtOrDefault(0)?.highestWave >= waves - 1;

    static int WaveCount(int chapter) => ConfigManager.chapterConfigs.Find(chapter)?.WaveCount ?? 0;

    public int GetChapterFailCount(int chapId) => FindChapter(chapId)?.failCount ?? 0;

    public bool IsLockedEventMode(EventModeType mode) =>
        ConfigManager.GetRequireUnlockEventModeConfig(mode) is not { } rule || chapterDatas is null || chapterDatas.Count < rule.chapterRequired
        || chapterDatas[rule.chapterRequired - 1].numPlays < rule.numBattleInChpaterRequires;

    /// <summary>True while the lesson about items is under way.</summary>
    public bool LearnsItems => tutorialInfors?.infor.Exists(static lesson => lesson is { stage: TutorialStage.ItemTutorial, stats: TutorialStats.Doing }) ?? false;

    public bool IsUnlockHeroSkin() => !IsLockedEventMode(EventModeType.Skin);

    /// <summary>Returns the amount itself, or for a negative one that many times the chapter's base gold.</summary>
    public long GetTotalGoldRewardByBaseVal(long baseVal) => baseVal >= 0 ? baseVal : ConfigManager.CalculateBaseGold(GetHighestChapter(), baseVal);

    public long GetTotalExpByBaseVal(long baseVal) =>
        baseVal >= 0 ? baseVal : -baseVal * ConfigManager.chapterConfigs.Find(GetHighestChapter())!.rewardPlayChapter[0][RewardChung.DeckMastery];

    /// <summary>Returns the account's level, which follows from its cards. Also updates <see cref="currentExp"/>.</summary>
    public int CaculateUserLevel()
    {
        if (!ConfigManager.loaded) return 0;
        currentExp = listTower?.Sum(ExpOfCard) ?? 0;
        var thresholds = ConfigManager.userConfig.requireExpLevels;
        return Math.Max(0, thresholds.FindLastIndex(needed => needed <= currentExp));
    }

    static long ExpOfCard(TowerData card)
    {
        var towers = ConfigManager.towerConfig;
        if (towers.GetTowerConfigInfor(card.codeName) is not { } design || towers.GetQuality(design.cardQuality) is not { userExpFromCard.Length: > 0 } quality) return 0;
        return quality.userExpFromCard[Math.Clamp(card.towerCardLevel, 0, quality.userExpFromCard.Length - 1)];
    }

    /// <summary>Records the result of a battle. Only a victory in the normal mode opens the next chapter.</summary>
    public void NoteBattle(BattleUInfo battle, int waveClear, bool isWon)
    {
        var chapter = FindChapter(battle.chapter)!;
        var level = chapter.hardModeDatas[battle.hardModeLevel];
        level.highestWave = Math.Max(level.highestWave, waveClear - 1);
        chapter.highestWave = chapter.hardModeDatas[0].highestWave + 1;
        chapter.numPlays++;
        if (!isWon) chapter.failCount++;
        else if (battle.hardModeLevel == 0) OpenChapter(battle.chapter + 1);
        SetUnlockModePhu(this);
    }

    /// <summary>Does nothing when the chapter is open already or doesn't exist.</summary>
    public void OpenChapter(int chapter)
    {
        if (FindChapter(chapter) is null && chapter < ConfigManager.GetRealChapterCount()) chapterDatas!.Add(NewAccount.OpenChapter(GID, chapter));
    }
}
