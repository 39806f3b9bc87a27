namespace WindingKeep.Server;

/// <summary>Starts, saves and ends chapter battles. A player has at most one at a time.</summary>
static class ChapterBattles
{
    public static StartBattleResponse Start(Visit visit, StartBattleRequest request)
    {
        if (!IsOpen(visit.Account, request.chapterID, request.hardModeLevel)) return Refusal.Of<StartBattleResponse>("PopupTruongThanh_Locked");
        var cost = visit.Player.Chapter.IsUnheard ? 0 : ConfigManager.GetTheLucPlayCost();
        if (visit.Wallet.TheLuc is not { } stamina || stamina.Val < cost) return Refusal.Of<StartBattleResponse>("EnergyInsufficient");

        stamina.Val -= cost;
        QuestProgress.Count(visit, NhiemVuFunction.CONSUME_ENERGY, cost);
        var battle = BattleRecordBuilder.Build(visit.Account, request.chapterID, request.hardModeLevel, visit.Random);
        battle.date = visit.Now;
        Forget(visit);
        (visit.Player.Chapter, visit.Player.IsClimbing) = (new() { Record = battle, Began = visit.Uptime, Revives = ConfigManager.GetSoLanHoiSinh() }, false);
        return new StartBattleResponse { battleUInfo = battle, UInfo = visit.Parts("gamer") };
    }

    public static UserInfoResponse SaveWave(Visit visit, EndWaveRequest request) => RunningBattles.Save(visit, visit.Player.Chapter, request.battleID, request.waveInfor);

    public static EndBattleRespone End(Visit visit, EndBattleRequest request)
    {
        var kept = visit.Player.Chapter;
        if (!kept.Is(request.battleID)) return Refusal.Of<EndBattleRespone>("", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
        Forget(visit);
        if (request.waveClear < 0 || request.waveClear > kept.Waves || !RunningBattles.HadTime(visit, kept, request.waveClear))
            return new EndBattleRespone { resultDeny = true, UInfo = visit.Parts("gamer", "chapters") };

        return new EndBattleRespone { generalReward = Book(visit, kept.Record!, request) };
    }

    static GeneralReward Book(Visit visit, BattleUInfo battle, EndBattleRequest result)
    {
        // Paid before the battle is noted, because that can open a chapter, and then the same reward would bring more gold. A chapter that
        // has left the game since pays nothing.
        var reward = ConfigManager.chapterConfigs.Find(battle.chapter)?.rewardPlayChapter.ElementAtOrDefault(battle.hardModeLevel) ?? new GeneralReward();
        var paid = Rewards.Give(visit, reward, result.waveClear, Waves(battle));
        visit.Account.NoteBattle(battle, result.waveClear, result.waveClear == Waves(battle));
        CountDeeds(visit, battle, result);
        // Clearing a chapter can open offers in the shop, which have to be there when the player returns to the menu.
        PackageOffers.Renew(visit);
        return paid;
    }

    static void CountDeeds(Visit visit, BattleUInfo battle, EndBattleRequest result)
    {
        var (isHard, isWon, chapter) = (battle.hardModeLevel > 0, result.waveClear == Waves(battle), battle.chapter + 1);
        QuestProgress.Count(visit, NhiemVuFunction.PLAY_CHAPTER, 1, chapter);
        if (isHard) QuestProgress.Count(visit, NhiemVuFunction.PLAY_HARD_MODE, 1, chapter);
        if (isWon) QuestProgress.Count(visit, NhiemVuFunction.FINISH_CHAPTER, 1, chapter);
        if (isWon && isHard) QuestProgress.Count(visit, NhiemVuFunction.FINISH_HARD_MODE, 1, chapter);
        QuestProgress.Count(visit, NhiemVuFunction.CLEAR_WAVE, result.waveClear, chapter);
        QuestProgress.Count(visit, NhiemVuFunction.COMPLETE_WAVE, result.waveClear, chapter);
        QuestProgress.Count(visit, NhiemVuFunction.KILL_BOSSES, result.countBossDie, chapter);
        QuestProgress.Count(visit, NhiemVuFunction.KILL_MINIONS, (long)result.countBotDie - result.countBossDie, chapter);
        if (result.waveInfor?.deeds is not { } deeds) return;
        QuestProgress.Count(visit, NhiemVuFunction.MERGE_TOWER, deeds.mergeTower, chapter);
        QuestProgress.Count(visit, NhiemVuFunction.MERGE_ITEM, deeds.mergeItem, chapter);
    }

    /// <summary>
    /// Gives up a battle that waits to be continued. The player is paid for the waves cleared on its last saved board, as if he had left it
    /// there.
    /// </summary>
    public static UserInfoResponse Reset(Visit visit, GIDRequest request)
    {
        var kept = visit.Player.Chapter;
        if (kept.IsUnheard) visit.Wallet.TheLuc!.Val += ConfigManager.GetTheLucPlayCost();
        Forget(visit);
        if (kept is { Record: { } battle, Board: { } board } && RunningBattles.HadTime(visit, kept, board.wave))
            Book(visit, battle,
                new EndBattleRequest { waveClear = board.wave, waveInfor = board, countBotDie = board.deeds?.botDie ?? 0, countBossDie = board.deeds?.bossDie ?? 0 });
        return new UserInfoResponse();
    }

    static void Forget(Visit visit)
    {
        RunningBattles.GiveBackRevive(visit, visit.Player.Chapter);
        visit.Player.Chapter = new();
    }

    static int Waves(BattleUInfo battle) => battle.allWaveInfor!.waveInfors.Count;

    /// <summary>True when the player may fight this level of the chapter. A hard level opens when the level before it was cleared.</summary>
    static bool IsOpen(UserInfo account, int chapter, int hardModeLevel)
    {
        if (account.FindChapter(chapter) is not { } reached || ConfigManager.chapterConfigs.Find(chapter) is not { } design
            || chapter >= ConfigManager.GetRealChapterCount()) return false;
        if (hardModeLevel == 0) return true;
        return hardModeLevel > 0 && hardModeLevel < reached.hardModeDatas.Length && !account.IsLockedEventMode(EventModeType.HardMode)
            && reached.hardModeDatas[hardModeLevel - 1].highestWave >= design.WaveCount - 1;
    }
}
