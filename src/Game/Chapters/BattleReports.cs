/*
 * Turns the events of a battle into calls to three reporting services. Level events are sent only
 * for the player's highest chapter outside hard mode, while start, end and session events cover
 * other battles too. What counts as new is decided by comparing the battle with the account's
 * records, so these methods must run before the account takes in the wave or result they report.
 */
namespace WindingKeep.Chapters;

/// <summary>Reports battles to the game's analytics, to the advertising partner that brought the player, and to the publisher.</summary>
public sealed class BattleReports : IBattleChronicle
{
    static UserInfo Account => UserInfo.Current;

    /// <summary>True for a battle in the player's highest chapter, except its hard levels.</summary>
    static bool IsFrontier(BattleUInfo battle) => battle.hardModeLevel == 0 && battle.chapter == Account.GetHighestChapter();

    public void Begun(BattleUInfo battle, List<TowerInfor> played)
    {
        // Wave 0 is reported as started only for a chapter with no record, or with neither a play
        // nor a wave in it.
        if (IsFrontier(battle) && Account.GetHighestChapterData() is null or { numPlays: 0, highestWave: 0 }) AppFlyerManager.LogLevelStart(battle.chapter, 0);
        TrackingEvent.LogBattleStart(battle.chapter, battle.id, battle.hardModeLevel);
        AppFlyerManager.LogBattleStart(battle.chapter, battle.id, battle.hardModeLevel);
        // Towers that the player doesn't own are skipped, as there is no card to report.
        foreach (var tower in played)
            if (Account.FindTower(tower.codeName) is { } card) TrackingEvent.LogTowerUsed(battle.chapter, card, battle.id);
    }

    public void WaveBegun(BattleUInfo battle, int wave)
    {
        // A missing record counts as -1, so even wave 0 is new then. With a highest wave of 4,
        // waves up to 4 are silent and wave 5 is reported.
        if (IsFrontier(battle) && (Account.GetHighestChapterData()?.highestWave ?? -1) < wave) AppFlyerManager.LogLevelStart(battle.chapter, wave);
    }

    public static void WaveKept(BattleUInfo battle, int wave)
    {
        if (!IsFrontier(battle)) return;
        var known = Account.GetHighestChapterData();
        // A highest wave of 0 can't tell an untouched chapter from one where wave 0 was reached,
        // so for wave 0 the number of plays decides.
        if (known is null || known.highestWave < wave || wave == 0 && known.numPlays == 0) AppFlyerManager.LogLevelComplete(battle.chapter, wave);
    }

    /// <summary>Reports the end of a battle in a chapter.</summary>
    public void Ended(BattleUInfo battle, bool isWon, double seconds)
    {
        // Reads the live board, so it has to happen before the battle is cleared.
        var end = Describe(BattleController.Instance!, isWon, seconds);
        if (IsFrontier(battle))
        {
            if (end.IsWon) TellVictory(battle.chapter, end.WaveCount);
            else TellDefeat(battle.chapter);
            KorvanTarvikSDKInit.LevelLog(battle.chapter, end.Seconds, end.WaveCount, "easy", end.IsWon ? LevelStatus.Pass : LevelStatus.Fail);
            // Chapters count from zero: winning chapter 0 sends win_chapter_1 as step 2.
            if (end.IsWon) KorvanTarvikSDKInit.FunnelLog(KorvanTarvikSDKInit.ChapterProgressFunnel, $"win_chapter_{battle.chapter + 1}", battle.chapter + 2);
        }
        KorvanTarvikSDKInit.SessionLog(battle.hardModeLevel < 1 ? "chapter" : "hardmode", end.Seconds);
        TrackingEvent.LogBattleEnd(end);
        AppFlyerManager.LogBattleEnd(end);
    }

    public void EndedElsewhere(BattleMode mode, double seconds) => KorvanTarvikSDKInit.SessionLog(mode.ToString().ToLowerInvariant(), seconds);

    static void TellVictory(int chapter, int wave)
    {
        AppFlyerManager.LogLevelComplete(chapter);
        AppFlyerManager.LogLevelComplete(chapter, wave);
    }

    static void TellDefeat(int chapter)
    {
        // The account doesn't include this defeat yet, hence the added one. A chapter without a
        // record reports its first failure.
        var failed = (Account.FindChapter(chapter)?.failCount ?? 0) + 1;
        TrackingEvent.LogLevelFail(chapter, failed);
        AppFlyerManager.LogLevelFail(chapter, failed);
    }

    static BattleEnd Describe(BattleController battle, bool isWon, double seconds)
    {
        var (account, board, record) = (UserInfo.Current, battle.GetBattlefieldCtl()!, battle.BattleRecord);
        var towers = board._listTowerController._lisTowerController;
        // Gathers the levels of items in the inventory, in the queue and on the towers, so an item
        // counts wherever it lies.
        var levels = battle._listItem._itemInfors.Concat(battle._listItem._queueItems).Concat(towers.SelectMany(static tower => tower._itemController.items))
            .Select(static item => item._infor.level).ToList();
        // Chapter and hard mode come from the account's current choice. DefaultIfEmpty supplies 0
        // for a board without towers, which Math.Max raises to tier 1.
        return new BattleEnd(isWon, seconds, account.currentChapter, account.currentHardMode, record?.id ?? "")
        {
            TowerCount = towers.Count, TowerValue = battle._goldController.towerValue, WaveCount = battle._waveController.stageNum, MergeCount = board.numMergeTower,
            SumTalent = account.SumAllTalent(), TowerMaxTier = Math.Max(1, towers.Select(static tower => (int)tower._level).DefaultIfEmpty().Max()),
            Bronze = levels.Count(static level => level == 1), Silver = levels.Count(static level => level == 2),
            // Items of level 4 count as two gold ones.
            Gold = levels.Sum(static level => level switch { 3 => 1, 4 => 2, _ => 0 }),
        };
    }
}
