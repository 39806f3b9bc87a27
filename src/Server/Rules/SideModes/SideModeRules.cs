namespace WindingKeep.Server;

/// <summary>Rock builder and tower rush: a few tries a day, each on another board, paid by the result.</summary>
static class SideModeRules
{
    public static StartModPhuResponse Start(Visit visit, StartModPhuRequest request)
    {
        var (mode, account) = ((BattleMode)request.modPhuType, visit.Account);
        if (Open(account, mode) is not { } tries) return Refusal.Of<StartModPhuResponse>("PopupTruongThanh_Locked");
        if (tries.numPlay >= ConfigManager.GetMaxTries(mode)) return Refusal.Of<StartModPhuResponse>("OutOfAttempt");
        if (IsLast(tries, mode) && !tries.payPlay)
        {
            if (!request.payGemToPlay) return Refusal.Of<StartModPhuResponse>("InvalidRequest", ERROR_CODE.INVALID_REQUEST);
            if (Payment.Take(visit.Wallet, new(RewardChung.GEM, ConfigManager.GetGemPayToPlayModePhu(mode))) is { } missing) return Refusal.Of<StartModPhuResponse>(missing);
        }
        (tries.numPlay, tries.payPlay) = (tries.numPlay + 1, false);

        var (name, games) = (tries.modePhuName, visit.Player.SideModeGames);
        var game = games.GetValueOrDefault(name);
        games[name] = game + 1;
        visit.Player.SideMode = new KeptSideMode { Id = $"{name} {game}", Mode = mode };
        var board = SideModeBoards.Choose(mode, account.GID, game);
        return new StartModPhuResponse
        {
            battleModPhuId = visit.Player.SideMode.Id,
            modPhuOption = board,
            towerpacks = mode == BattleMode.TowerRush ? SideModeBoards.Teams(account, board) : null,
        };
    }

    /// <summary>Pays the prize once. A repeated request gets the same answer.</summary>
    public static EndModPhuResponse End(Visit visit, EndModPhuRequest request)
    {
        var played = visit.Player.SideMode;
        if (played.Id.Length == 0 || played.Id != request.battleModePhuId || (int)played.Mode != request.battleType) return Refusal.Of<EndModPhuResponse>("NotAcceptResult");
        played.Paid ??= Pay(visit, played.Mode, Math.Clamp(request.perFinished, 0, 1));
        return new EndModPhuResponse { reward = played.Paid, UInfo = visit.Parts("gamer") };
    }

    /// <summary>Gives back a try whose result was never reported, and its board, because nobody can return to a board that he has left.</summary>
    public static void GiveBack(Visit visit)
    {
        if (visit.Player.SideMode is not { Id.Length: > 0, Paid: null } left || Open(visit.Account, left.Mode) is not { numPlay: > 0 } tries) return;
        tries.numPlay--;
        // The last try of the day was paid for, so it stays open.
        tries.payPlay = IsLast(tries, left.Mode);
        var games = visit.Player.SideModeGames;
        games[tries.modePhuName] = Math.Max(0, games.GetValueOrDefault(tries.modePhuName) - 1);
        visit.Player.SideMode = new();
    }

    static GeneralReward Pay(Visit visit, BattleMode mode, double share)
    {
        var isRocks = mode == BattleMode.RockBuilder;
        var earned = SideModePrize.Share(SideModePrize.MostOf(mode, visit.Account.GetHighestChapter()), share);
        QuestProgress.Count(visit, NhiemVuFunction.PLAY_MODEPHU);
        QuestProgress.Count(visit, isRocks ? NhiemVuFunction.PLAY_ROCK_BUILDER : NhiemVuFunction.PLAY_GOBLIN_HUNTER);
        QuestProgress.Count(visit, isRocks ? NhiemVuFunction.EARN_GEM_IN_ROCK_NO_ROLL : NhiemVuFunction.EARN_GOLD_IN_GOBLIN_HUNT, earned);
        return Rewards.Give(visit, new GeneralReward { [SideModePrize.CodeOf(mode)] = earned });
    }

    /// <summary>Opens the last try of the day, for a video or for premium players.</summary>
    public static UserInfoResponse OpenLastTry(Visit visit, PayAdsPlayModPhuRequest request)
    {
        var mode = (BattleMode)request.modPhuType;
        if (Open(visit.Account, mode) is not { payPlay: false } tries || !IsLast(tries, mode)) return Refusal.Of<UserInfoResponse>("InvalidRequest", ERROR_CODE.INVALID_REQUEST);
        tries.payPlay = true;
        return new UserInfoResponse();
    }

    static ModePhuData? Open(UserInfo account, BattleMode mode) =>
        mode is BattleMode.RockBuilder or BattleMode.TowerRush && account.FindSideMode(mode) is { canUnlock: true } tries ? tries : null;

    static bool IsLast(ModePhuData tries, BattleMode mode) => tries.numPlay == ConfigManager.GetMaxTries(mode) - 1;
}
