namespace WindingKeep.Server;

/// <summary>What battles of chapters and climbs have in common while they run.</summary>
static class RunningBattles
{
    /// <summary>A save that got lost on its way does not stop the later ones; one that comes late changes nothing.</summary>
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
    /// Whoever gave up waiting for the answer and asks anew doesn't pay again. A refusal must reach the popup that waits for it,
    /// hence its own code.
    /// </summary>
    public static UserInfoResponse Revive(Visit visit, GIDRequest request)
    {
        KeptBattle battle = visit.Player.IsClimbing ? visit.Player.Climb : visit.Player.Chapter;
        if (battle.IsReviving) return new UserInfoResponse { UInfo = visit.Parts("gamer") };
        if (battle.Begun is null || battle.Revives <= 0) return Refusal.Of<UserInfoResponse>("InvalidRequest", ERROR_CODE.EXCEED_TRIES);
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, ConfigManager.GetGemRevive())) is { } missing) return Refusal.Of<UserInfoResponse>(missing, ERROR_CODE.EXCEED_TRIES);
        (battle.Revives, battle.IsReviving) = (battle.Revives - 1, true);
        if (battle.Reached is { } board) board.remainRevie = battle.Revives;
        return new UserInfoResponse();
    }

    /// <summary>A second chance that the player never came to use costs nothing.</summary>
    public static void GiveBackRevive(Visit visit, KeptBattle battle)
    {
        if (battle.IsReviving) visit.Wallet.AddGem(ConfigManager.GetGemRevive());
    }

    /// <summary>
    /// Nobody clears waves faster than their enemies come, and half of that time is enough. A clock that is put right shortens no battle,
    /// because the server also counts how long it has been running; and while a computer sleeps, its clock goes on.
    /// </summary>
    public static bool HadTime(Visit visit, KeptBattle battle, int waves)
    {
        if (visit.Uptime - battle.Began is not { } counted) return true;
        var record = battle.Begun!;
        var seconds = Math.Max(counted.TotalSeconds, (visit.Now - record.date).TotalSeconds);
        return seconds >= record.allWaveInfor!.waveInfors.Take(waves).Sum(static wave => wave.Length) / TimeController.Fastest / 2;
    }

    /// <summary>Nothing on a board can be more than it has cells.</summary>
    static bool Fits(SaveWaveInfor board, BattleUInfo battle)
    {
        var cells = battle.size is { } size ? size.x * size.y : 0;
        return ((System.Collections.ICollection?[])[board.tower, board.inventory, board.summonItem, board.queueItems, board.buffBlocks, board.neftBlocks,
            board.offer?.listItems, board.offer?.adsItems, (board as LeoThapSaveWaveInfor)?.listBuffsLeoThap])
            .All(things => things is null || things.Count <= cells);
    }
}
