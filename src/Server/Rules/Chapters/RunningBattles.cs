namespace WindingKeep.Server;

/// <summary>What chapter battles and climbs have in common while they run.</summary>
static class RunningBattles
{
    /// <summary>
    /// Saves the board that the player has reached. A save that got lost doesn't block later ones, and one that arrives late changes
    /// nothing.
    /// </summary>
    public static UserInfoResponse Save<TRecord, TBoard>(Visit visit, KeptBattle<TRecord, TBoard> battle, string? id,
        TBoard? board) where TRecord : BattleUInfo where TBoard : SaveWaveInfor
    {
        if (!battle.Is(id) || board is null || board.wave < 0 || board.wave > battle.Waves || !Fits(board, battle.Record!))
            return Refusal.Of<UserInfoResponse>("", ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);
        visit.Player.IsClimbing = battle is KeptClimb;
        if (board.wave < battle.Board?.wave) return new UserInfoResponse();
        battle.Revives = board.remainRevie = Math.Clamp(board.remainRevie, 0, battle.Revives);
        (battle.Board, battle.IsReviving) = (board, false);
        return new UserInfoResponse();
    }

    /// <summary>
    /// Sells a second chance in a lost battle for gems. A request that is repeated because its answer got lost doesn't cost again. Refusals
    /// have an error code of their own, because only with it they reach the popup that waits for the answer.
    /// </summary>
    public static UserInfoResponse Revive(Visit visit, GIDRequest request)
    {
        KeptBattle battle = visit.Player.IsClimbing ? visit.Player.Climb : visit.Player.Chapter;
        if (battle.IsReviving) return new UserInfoResponse { UInfo = visit.Parts("gamer") };
        if (battle.CommonRecord is null || battle.Revives <= 0) return Refusal.Of<UserInfoResponse>("InvalidRequest", ERROR_CODE.EXCEED_TRIES);
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, ConfigManager.GetGemRevive())) is { } missing) return Refusal.Of<UserInfoResponse>(missing, ERROR_CODE.EXCEED_TRIES);
        (battle.Revives, battle.IsReviving) = (battle.Revives - 1, true);
        if (battle.CommonBoard is { } board) board.remainRevie = battle.Revives;
        return new UserInfoResponse();
    }

    /// <summary>Gives back the gems for a second chance that the player paid for and never used.</summary>
    public static void GiveBackRevive(Visit visit, KeptBattle battle)
    {
        if (battle.IsReviving) visit.Wallet.AddGem(ConfigManager.GetGemRevive());
    }

    /// <summary>
    /// False when these waves were cleared in less than half of the time in which their enemies come at the fastest speed. Takes the longer
    /// of two times: that of the clock may be too short because it was set back, and the server's running time because it doesn't count
    /// while the computer sleeps. Always true on a home server, and after a restart.
    /// </summary>
    public static bool HadTime(Visit visit, KeptBattle battle, int waves)
    {
        if (visit.Uptime - battle.Began is not { } counted) return true;
        var record = battle.CommonRecord!;
        var seconds = Math.Max(counted.TotalSeconds, (visit.Now - record.date).TotalSeconds);
        return seconds >= record.allWaveInfor!.waveInfors.Take(waves).Sum(static wave => wave.Length) / TimeController.Fastest / 2;
    }

    /// <summary>False when a list on the board has more entries than the board has cells.</summary>
    static bool Fits(SaveWaveInfor board, BattleUInfo battle)
    {
        var cells = battle.size is { } size ? size.x * size.y : 0;
        return ((System.Collections.ICollection?[])[board.tower, board.inventory, board.summonItem, board.queueItems, board.buffBlocks, board.neftBlocks,
            board.offer?.listItems, board.offer?.adsItems, (board as LeoThapSaveWaveInfor)?.listBuffsLeoThap])
            .All(things => things is null || things.Count <= cells);
    }
}
