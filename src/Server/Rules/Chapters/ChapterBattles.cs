namespace WindingKeep.Server;

/// <summary>A chapter battle from its start to its reward. A player has at most one.</summary>
static class ChapterBattles
{
    public static StartBattleResponse Start(Visit visit, StartBattleRequest request)
    {
        if (!IsOpen(visit.Account, request.chapterID, request.hardModeLevel)) return Refusal.Of<StartBattleResponse>("PopupTruongThanh_Locked");
        var cost = visit.Player.IsBattleUnheard ? 0 : ConfigManager.GetTheLucPlayCost();
        if (visit.Wallet.TheLuc is not { } stamina || stamina.Val < cost) return Refusal.Of<StartBattleResponse>("EnergyInsufficient");

        stamina.Val -= cost;
        Quests.Count(visit, NhiemVuFunction.CONSUME_ENERGY, cost);
        var battle = BattleRecordBuilder.Build(visit.Account, request.chapterID, request.hardModeLevel, visit.Random);
        battle.date = visit.Now;
        Forget(visit);
        (visit.Player.Battle, visit.Player.Revives) = (battle, ConfigManager.GetSoLanHoiSinh());
        return new StartBattleResponse { battleUInfo = battle, UInfo = visit.Parts("gamer") };
    }

    /// <summary>A save that got lost on its way does not stop the later ones; one that comes late changes nothing.</summary>
    public static UserInfoResponse SaveWave(Visit visit, EndWaveRequest request)
    {
        var player = visit.Player;
        if (!IsCurrent(player, request.battleID) || request.waveInfor is not { } board || board.wave < 0 || board.wave > Waves(player.Battle!) || !Fits(board, player.Battle!))
            return Refusal.Of<UserInfoResponse>("", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
        if (board.wave < player.Board?.wave) return new UserInfoResponse();
        player.Revives = board.remainRevie = Math.Clamp(board.remainRevie, 0, player.Revives);
        (player.Board, player.IsReviving) = (board, false);
        return new UserInfoResponse();
    }

    public static EndBattleRespone End(Visit visit, EndBattleRequest request)
    {
        if (!IsCurrent(visit.Player, request.battleID)) return Refusal.Of<EndBattleRespone>("", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
        var battle = visit.Player.Battle!;
        Forget(visit);
        if (request.waveClear < 0 || request.waveClear > Waves(battle)) return new EndBattleRespone { resultDeny = true, UInfo = visit.Parts("gamer", "chapters") };

        return new EndBattleRespone { generalReward = Book(visit, battle, request) };
    }

    static GeneralReward Book(Visit visit, BattleUInfo battle, EndBattleRequest result)
    {
        // Paid by the chapters that were open when the battle was fought.
        var design = ConfigManager.chapterConfigs.Find(battle.chapter)!;
        var reward = design.rewardPlayChapter.ElementAtOrDefault(battle.hardModeLevel) ?? new GeneralReward();
        var paid = Rewards.Give(visit, reward, result.waveClear, Waves(battle));
        visit.Account.NoteBattle(battle, result.waveClear, result.waveClear == Waves(battle));
        CountDeeds(visit, battle, result);
        return paid;
    }

    static void CountDeeds(Visit visit, BattleUInfo battle, EndBattleRequest result)
    {
        var (isHard, isWon, chapter) = (battle.hardModeLevel > 0, result.waveClear == Waves(battle), battle.chapter + 1);
        Quests.Count(visit, NhiemVuFunction.PLAY_CHAPTER, 1, chapter);
        if (isHard) Quests.Count(visit, NhiemVuFunction.PLAY_HARD_MODE, 1, chapter);
        if (isWon) Quests.Count(visit, NhiemVuFunction.FINISH_CHAPTER, 1, chapter);
        if (isWon && isHard) Quests.Count(visit, NhiemVuFunction.FINISH_HARD_MODE, 1, chapter);
        Quests.Count(visit, NhiemVuFunction.CLEAR_WAVE, result.waveClear, chapter);
        Quests.Count(visit, NhiemVuFunction.COMPLETE_WAVE, result.waveClear, chapter);
        Quests.Count(visit, NhiemVuFunction.KILL_BOSSES, result.countBossDie, chapter);
        Quests.Count(visit, NhiemVuFunction.KILL_MINIONS, (long)result.countBotDie - result.countBossDie, chapter);
        if (result.waveInfor?.deeds is not { } deeds) return;
        Quests.Count(visit, NhiemVuFunction.MERGE_TOWER, deeds.mergeTower, chapter);
        Quests.Count(visit, NhiemVuFunction.MERGE_ITEM, deeds.mergeItem, chapter);
    }

    /// <summary>Whoever gives up a battle that waits keeps what its last board had earned, as if leaving it there.</summary>
    public static UserInfoResponse Reset(Visit visit, GIDRequest request)
    {
        var (battle, board) = (visit.Player.Battle, visit.Player.Board);
        if (visit.Player.IsBattleUnheard) visit.Wallet.TheLuc!.Val += ConfigManager.GetTheLucPlayCost();
        Forget(visit);
        if (battle is not null && board is not null) Book(visit, battle, new EndBattleRequest { waveClear = board.wave, waveInfor = board, countBotDie = board.deeds?.botDie ?? 0, countBossDie = board.deeds?.bossDie ?? 0 });
        return new UserInfoResponse();
    }

    /// <summary>
    /// Whoever gave up waiting for the answer and asks anew doesn't pay again. A refusal must reach the popup that waits for it,
    /// hence its own code.
    /// </summary>
    public static UserInfoResponse Revive(Visit visit, GIDRequest request)
    {
        var player = visit.Player;
        var price = ConfigManager.GetGemRevive();
        if (player.IsReviving) return new UserInfoResponse { UInfo = visit.Parts("gamer") };
        if (player.Battle is null || player.Revives <= 0) return Refusal.Of<UserInfoResponse>("InvalidRequest", ERROR_CODE.EXCEED_TRIES);
        if (visit.Wallet.currentGems < price) return Refusal.Of<UserInfoResponse>("NotEnoughGem", ERROR_CODE.EXCEED_TRIES);
        visit.Wallet.SubGem(price);
        (player.Revives, player.IsReviving) = (player.Revives - 1, true);
        if (player.Board is { } board) board.remainRevie = player.Revives;
        return new UserInfoResponse();
    }

    /// <summary>A second chance that the player never came to use is given back.</summary>
    static void Forget(Visit visit)
    {
        if (visit.Player.IsReviving) visit.Wallet.AddGem(ConfigManager.GetGemRevive());
        visit.Player.Forget();
    }

    static bool IsCurrent(PlayerState player, string? battleId) => player.Battle is { } battle && battle.id == battleId;

    /// <summary>Nothing on a board can be more than it has cells.</summary>
    static bool Fits(SaveWaveInfor board, BattleUInfo battle)
    {
        var cells = battle.size is { } size ? size.x * size.y : 0;
        return ((System.Collections.ICollection?[])[board.tower, board.inventory, board.summonItem, board.queueItems, board.buffBlocks, board.neftBlocks]).All(things => things is null || things.Count <= cells);
    }

    static int Waves(BattleUInfo battle) => battle.allWaveInfor!.waveInfors.Count;

    /// <summary>A hard level opens when the one before it, or the normal mode, was cleared.</summary>
    static bool IsOpen(UserInfo account, int chapter, int hardModeLevel)
    {
        if (account.FindChapter(chapter) is not { } reached || ConfigManager.chapterConfigs.Find(chapter) is not { } design || chapter >= ConfigManager.GetRealChapterCount()) return false;
        if (hardModeLevel == 0) return true;
        return hardModeLevel > 0 && hardModeLevel < reached.hardModeDatas.Length && !account.IsLockedEventMode(EventModeType.HardMode)
            && reached.hardModeDatas[hardModeLevel - 1].highestWave >= design.WaveCount - 1;
    }
}
