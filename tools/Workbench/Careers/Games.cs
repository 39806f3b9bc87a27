namespace WindingKeep.Workbench.Careers;

/// <summary>Plays the battles that the server hands out, with the towers of the account, and reports the results.</summary>
sealed class Games(OwnServer server, Habit habit, ulong seed)
{
    /// <summary>Seconds that the player spends in the menu for each battle.</summary>
    const int SecondsAround = 90;

    ulong begun;

    UserInfo Account => server.Account;

    /// <returns>How many waves were cleared, and whether no heart was lost. Null when there isn't enough stamina.</returns>
    public (int Waves, bool IsFlawless)? PlayChapter(int chapter, int hardLevel, string player, Func<int, bool> wantsRevive)
    {
        if (server.Wallet.TheLuc!.Val < ConfigManager.GetTheLucPlayCost()) return null;
        if (server.Ask(ChapterRequests.StartBattle, new() { chapterID = chapter, hardModeLevel = hardLevel }).battleUInfo is not { } battle) return null;
        var isRevived = false;
        using var run = new BattleRun(GameContent.Shared, NextPlan(BattleMode.Normal, chapter, hardLevel), Json.Copy(Account), battle) { BuyRevive = BuyRevive };
        // After a second chance the board has to be saved, or the server takes it for unused and gives the gems back.
        run.Notes.WaveSaved = wave =>
        {
            if (isRevived) server.Ask(ChapterRequests.SaveWave, new() { battleID = battle.id, waveInfor = wave });
        };
        var report = run.Play(ScriptedPlayer.Create(player, begun));
        Hear(report);
        if (run.Notes.End is not { } end) return (0, false);
        if (server.Ask(ChapterRequests.EndBattle, Describe(new EndBattleRequest(), battle, end)).resultDeny)
            server.Faults.Add($"The result of chapter {chapter + 1} is not believed");
        return (end.WaveClear, report.IsFlawless);

        bool BuyRevive() => isRevived = wantsRevive(BattleController.Instance!._waveController.stageNum) && server.Ask(ChapterRequests.Revive, new()).IsOk;
    }

    /// <summary>
    /// Begins a climb or a side mode that is still to be played today. It runs beside the next battle, so that a career is over sooner.
    /// Returns null when there is nothing left to play.
    /// </summary>
    /// <returns>An action that waits for the end and reports the result.</returns>
    public Action? BeginOther() => BeginClimb() ?? BeginSideMode(BattleMode.RockBuilder) ?? BeginSideMode(BattleMode.TowerRush);

    /// <summary>Begins a game of a side mode. Leaves out the last try of the day, which would have to be paid for.</summary>
    Action? BeginSideMode(BattleMode mode)
    {
        if (Account.FindSideMode(mode) is not { canUnlock: true } tries || tries.numPlay >= Math.Min(habit.SideGames, ConfigManager.GetMaxTries(mode) - 1)) return null;
        var game = server.Ask(SideModeRequests.Start, new() { modPhuType = (int)mode });
        if (!game.IsOk) return null;
        var played = Play(NextPlan(mode, game.modPhuOption));
        return () =>
        {
            Hear(played.Result.Report);
            server.Ask(SideModeRequests.End, new() { battleModePhuId = game.battleModPhuId, battleType = (int)mode, perFinished = played.Result.Notes.SideEnd?.PerFinished ?? 0 });
        };
    }

    /// <summary>Claims the prize of a climb that is over, joins the next one, and begins one battle a day.</summary>
    Action? BeginClimb()
    {
        if (!habit.Climbs || server.Wallet.leoThapData!.numPlayBattleToday > 0 || Account.FindSideMode(BattleMode.LeoThap) is not { canUnlock: true }) return null;
        var climb = server.Ask(ClimbRequests.Look, new());
        if (climb.expireTime) server.Ask(ClimbRequests.ClaimPrize, new());
        if (climb.expireTime || climb.lisUsers is null) climb = server.Ask(ClimbRequests.Join, new());
        if (server.Now >= climb.endTime.AddHours(-ConfigManager.leoThapConfig.lockPlayTime)
            || server.Ask(ClimbRequests.StartBattle, new() { numPlay = 1 }).battleUInfo is not { } battle) return null;
        var played = Play(NextPlan(BattleMode.LeoThap), Json.Copy(Account), battle);
        return () =>
        {
            Hear(played.Result.Report);
            if (played.Result.Notes.End is { } end)
                server.Ask(ClimbRequests.EndBattle, Describe(new EndLeoThapBattle { dmgInWave = (end.Wave as LeoThapSaveWaveInfor)?.dmgInWave ?? 0 }, battle, end));
        };
    }

    BattlePlan NextPlan(BattleMode mode, int chapter = 0, int hardLevel = 0) => new(chapter, hardLevel, seed * 100_000 + ++begun, Mode: mode);

    Task<(BattleReport Report, ServerNotes Notes)> Play(BattlePlan plan, UserInfo? account = null, BattleUInfo? battle = null) => Task.Run(() =>
    {
        using var run = new BattleRun(GameContent.Shared, plan, account, battle) { BuyRevive = static () => false };
        return (run.Play(ScriptedPlayer.Create(habit.Name, plan.Seed)), run.Notes);
    });

    void Hear(BattleReport report)
    {
        server.Faults.AddRange(report.Faults);
        server.Now = server.Now.AddSeconds(report.Seconds + SecondsAround);
    }

    static T Describe<T>(T request, BattleUInfo battle, EndOfBattle end) where T : EndBattleRequest
    {
        (request.battleID, request.waveClear, request.waveInfor) = (battle.id, end.WaveClear, end.Wave);
        (request.countBotDie, request.countBossDie) = (end.CountBotDie, end.CountBossDie);
        return request;
    }
}
