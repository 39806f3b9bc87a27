namespace WindingKeep.Server;

/// <summary>Starts, saves and ends battles in the tower climb. One may wait while chapters are played.</summary>
static class ClimbBattles
{
    static LeoThapConfig Table => ConfigManager.leoThapConfig;

    /// <summary>Starts a battle. The first of each day is free.</summary>
    public static StartBattleLepThapResponse Start(Visit visit, StartBattleLepThapRequest request)
    {
        var (player, today) = (visit.Player, visit.Wallet.leoThapData!);
        if (visit.Town.Climbs.Of(visit.Account.GID) is not { } group || visit.Now >= group.endTime.AddHours(-Table.lockPlayTime))
            return Refusal.Of<StartBattleLepThapResponse>("overTimeToPlayLeoThap", ERROR_CODE.OVERTIME_TO_PLAY_LEO_THAP);
        GiveUp(visit);
        if (request.numPlay != today.numPlayBattleToday + 1) return Refusal.Of<StartBattleLepThapResponse>("InvalidRequest", ERROR_CODE.INVALID_REQUEST);
        if (request.numPlay > 1 + Table.numGemPlays) return Refusal.Of<StartBattleLepThapResponse>("OutOfAttempt", ERROR_CODE.EXCEED_TRIES);
        var price = request.numPlay == 1 ? 0 : Table.gemToBuyPlays[request.numPlay - 2];
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, price)) is { } missing) return Refusal.Of<StartBattleLepThapResponse>(missing);

        (today.numPlayBattleToday, today.nextFreePlayTime) = (request.numPlay, visit.Now.Date.AddDays(1));
        var battle = BattleRecordBuilder.BuildLeoThap(visit.Account, group.battleIndex, group.bossIndex, group.mapVisualIndex, visit.Random);
        battle.date = visit.Now;
        (player.Climb, player.IsClimbing) = (new() { Record = battle, Began = visit.Uptime, Revives = ConfigManager.GetSoLanHoiSinh(), Group = group.ID, Price = price }, true);
        ClimbRules.NoteClimb(visit);
        return new StartBattleLepThapResponse { battleUInfo = battle, UInfo = visit.Parts("gamer") };
    }

    public static UserInfoResponse SaveWave(Visit visit, LeoThapEndWaveRequest request) => RunningBattles.Save(visit, visit.Player.Climb, request.battleID, request.waveInfor);

    public static EndBattleRespone End(Visit visit, EndLeoThapBattle request)
    {
        var climb = visit.Player.Climb;
        if (!climb.Is(request.battleID)) return Refusal.Of<EndBattleRespone>("leoThapBattleNotRecognized", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
        Forget(visit);
        if (request.waveClear < 0 || request.waveClear > climb.Waves || !RunningBattles.HadTime(visit, climb, request.waveClear))
            return new EndBattleRespone { resultDeny = true, UInfo = visit.Parts("gamer") };
        return new EndBattleRespone { generalReward = Book(visit, climb, request.waveClear, request.dmgInWave) };
    }

    /// <summary>Notes the result for the ranking and pays the player. He is paid even when the climb has ended meanwhile.</summary>
    static GeneralReward Book(Visit visit, KeptClimb climb, int waveClear, long damage)
    {
        visit.Town.Climbs.Note(visit.Account.GID, climb.Group, waveClear, Math.Max(0, damage), visit.Now);
        QuestProgress.Count(visit, NhiemVuFunction.PLAY_MODEPHU);
        return Rewards.Give(visit, Table.battleRewards, waveClear, climb.Waves);
    }

    public static UserInfoResponse Reset(Visit visit, GIDRequest request)
    {
        GiveUp(visit);
        return new UserInfoResponse();
    }

    /// <summary>
    /// Gives up a battle that waits to be continued. The player is paid for the waves cleared on its last saved board. If he never heard of
    /// the battle, he gets back its price and his try.
    /// </summary>
    static void GiveUp(Visit visit)
    {
        var (climb, today) = (visit.Player.Climb, visit.Wallet.leoThapData!);
        if (climb.IsUnheard)
        {
            if (climb.Record!.date.Date == visit.Now.Date) today.numPlayBattleToday--;
            visit.Wallet.AddGem(climb.Price);
        }
        Forget(visit);
        if (climb.Board is { } board && RunningBattles.HadTime(visit, climb, board.wave)) Book(visit, climb, board.wave, board.dmgInWave);
    }

    static void Forget(Visit visit)
    {
        RunningBattles.GiveBackRevive(visit, visit.Player.Climb);
        visit.Player.Climb = new();
        ClimbRules.NoteClimb(visit);
    }
}
