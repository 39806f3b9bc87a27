/*
 * Plays side modes and climbs with a real game and server, but calls client and controllers
 * directly where the taps don't matter. PlayRocks and StartClimb bring the game to the point where
 * the player can act, and the tests then spawn and kill enemies, jump to the last wave, log out or
 * drop the climb. Join asks the server for the lobby and so also shows whether it still holds a
 * climb: battleUInfor is null when there is none.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Side modes and climbs, played by a game with its server.</summary>
public sealed class ModePlayTests() : RichPlayerFixture(SeasonedPlayer.OpenModes)
{
    static GameClient Client => GameClient.Instance!;
    static LeoThapController Climb => (LeoThapController)PlayedGame.Battle.FindMode(BattleMode.LeoThap)!;

    /// <summary>
    /// Returns while rocks may still be placed. No wave runs yet, so a test that needs enemies has
    /// to call SpawnBots itself.
    /// </summary>
    ModPhuController PlayRocks()
    {
        var rocks = (ModPhuController)PlayedGame.Battle.FindMode(BattleMode.RockBuilder)!;
        Game.World.Settings.Set(PlayePrefKey.GetModePhuKey(BattleMode.RockBuilder, PlayedGame.Account)!, 1);
        Client.RequestStartModPhu((int)BattleMode.RockBuilder, playGem: false);
        Game.Until(() => rocks.state == ModPhuState.PutRock && PopupLoadingBattle.Instance is null);
        return rocks;
    }

    [Fact]
    public void A_side_mode_is_paid_when_its_prize_was_seen()
    {
        var gems = PlayedGame.Account.GetCurrentGem();
        PlayRocks();
        PlayedGame.Battle._waveController.SpawnBots();
        Assert.Equal(1, PlayedGame.Account.FindSideMode(BattleMode.RockBuilder)!.numPlay);
        Game.Until(() =>
        {
            // Enemies come one after another, so every round of the wait strikes those present.
            // The copy by ToArray keeps the loop valid when a death changes the list.
            foreach (var bot in PlayedGame.Battle.GetBattlefieldCtl()!.listBots.ToArray()) bot.Hurt(1e9f, "", true, false);
            return PopupNhanThuongModPhu.Instance is not null;
        });
        // The prize is on view but not yet paid. Only closing the popup brings the 30 gems.
        Assert.Equal(gems, PlayedGame.Account.GetCurrentGem());
        PopupNhanThuongModPhu.Instance!.OnCloseBtnClick(false);
        Assert.True(PlayedGame.IsInMenu);
        Assert.Equal(gems + 30, PlayedGame.Account.GetCurrentGem());
    }

    [Fact]
    public void Whoever_leaves_the_game_in_a_side_mode_is_paid_for_what_was_done()
    {
        var gems = PlayedGame.Account.GetCurrentGem();
        PlayRocks();
        PlayedGame.Battle._waveController.SpawnBots();
        // At least one enemy must be there to be killed, or nothing would have been done that
        // could be paid.
        Game.Until(() => PlayedGame.Battle.GetBattlefieldCtl()!.listBots.Count > 0);
        foreach (var bot in PlayedGame.Battle.GetBattlefieldCtl()!.listBots.ToArray()) bot.Hurt(1e9f, "", true, false);
        Client.LogOut();
        Game.Until(() => PlayedGame.IsInMenu);
        // Only part of the wave was beaten, so the pay is more than nothing and less than the full
        // 30.
        Assert.InRange(PlayedGame.Account.GetCurrentGem(), gems + 1, gems + 29);
        Assert.Null(PopupNhanThuongModPhu.Instance);
    }

    [Fact]
    public void Nobody_is_left_on_a_board_that_the_server_does_not_know()
    {
        var rocks = PlayRocks();
        // Swaps the board's id for one that the server never gave out, so that the result is
        // refused. The player must still reach the menu and read why.
        rocks.LoadData("none", BattleMode.RockBuilder, 0, null);
        PlayedGame.Battle.BackToMenu();
        Game.Until(() => PlayedGame.IsInMenu);
        Assert.True(Finger.Reads("NotAcceptResult"));
        Assert.Null(PopupNhanThuongModPhu.Instance);
    }

    JoinLeoThapResponse Join()
    {
        JoinLeoThapResponse? lobby = null;
        Client.Ask(ClimbRequests.Join, new GIDRequest(), answer => lobby = answer);
        Game.Until(() => lobby is not null);
        return lobby!;
    }

    void StartClimb()
    {
        // The server needs a climb before the battle loads; without one the curtain opens on the
        // menu again, as the last test shows.
        Join();
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.LeoThap);
        Game.Until(() => Climb.gameState == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
    }

    [Fact]
    public void The_wave_of_the_golden_goblin_has_a_picture_of_its_own()
    {
        StartClimb();
        Assert.False(IsAnnounced());
        var waves = PlayedGame.Battle._waveController;
        // Jumps to the last wave instead of playing up to it. The icon has to be refreshed by
        // hand, since no wave has changed.
        waves.stageNum = waves.GetAllWaveInfor()!.waveInfors[^1].stageNum;
        Climb.ShowIconNexWave();
        Game.Until(IsAnnounced);

        static bool IsAnnounced() => GUIManager.Instance!.GetScreen<ScreenBattle>()!.Object.GetAllInChildren<Image>().Exists(static i => i.PictureName == "icons/BossBonus");
    }

    [Fact]
    public void A_climb_goes_on_after_the_game_was_left_and_its_result_counts()
    {
        StartClimb();
        Climb.GetBuff(BuffType.SILVER);
        // Noted after the boost is taken, so that the comparison below includes any silver it
        // brought.
        var (id, silver) = (Climb.Record!.id, PlayedGame.Battle._goldController.currentGold);
        Client.LogOut();
        Game.Until(() => PlayedGame.IsInMenu);

        var lobby = Join();
        Assert.Equal(id, lobby.battleUInfor!.id);
        PopupLoadingBattle.Creat(GameScenes.Battle, PopupLoadingBattle.SavedClimb);
        // The saved climb comes from the lobby's answer. The battle takes its silver and boosts
        // from it, not from the game that was left.
        BattleUserInfor.Instance!.UpdateLeoThapBattleUserInfor(lobby.battleUInfor, lobby.saveWaveInfor);
        Game.Until(() => Climb.gameState == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
        Assert.Equal((silver, BuffType.SILVER), (PlayedGame.Battle._goldController.currentGold, Assert.Single(Climb.playerInBattleLeoThap!.listBuffs)));
        PlayedGame.Battle.BackToMenu();
        Game.Until(() => PopupEndGame.Instance is not null);
        Game.Settle();
        // Once the result has counted, the server has nothing left to go on with, while the day's
        // one climb stays counted.
        Assert.Null(Join().battleUInfor);
        Assert.Equal(1, PlayedGame.Account.gamer!.leoThapData!.numPlayBattleToday);
    }

    /// <summary>The climb was given up elsewhere, or has ended without this game.</summary>
    [Fact]
    public void Who_comes_back_from_a_climb_that_no_longer_counts_learns_why_before_seeing_the_result()
    {
        StartClimb();
        // Removes the climb on the server only; the battle in the game goes on without knowing.
        Client.RequestDeleteLeoThapBattleData();
        Game.Settle();
        PlayedGame.Battle.BackToMenu();
        Game.Until(static () => Finger.Reads("leoThapBattleNotRecognized"));
        Game.Run(1);
        // The reason must stand alone until it is answered, and the result may come only after
        // that.
        Assert.Null(PopupEndGame.Instance);
        Assert.Null(PopupMessage.Instance);
        Game.Tap("Yes");
        Game.Until(static () => PopupEndGame.Instance is not null);
    }

    /// <summary>The last wave is won, but its coins are still flying.</summary>
    [Fact]
    public void Whoever_puts_a_climb_aside_that_is_won_sees_its_result()
    {
        StartClimb();
        var waves = PlayedGame.Battle._waveController;
        waves.stageNum = waves.GetAllWaveInfor()!.waveInfors[^1].stageNum;
        // The end of the wave is due in 0.8 seconds, and the climb is put aside before that. It
        // must still be taken as finished, so the result appears and no climb is left.
        Climb.DelaySwitchState(0.8f, GAMESTATE.ENDWAVE);
        Climb.PutAside();
        Game.Until(() => PopupEndGame.Instance is not null);
        Assert.Null(Join().battleUInfor);
    }

    [Fact]
    public void Without_a_climb_the_curtain_opens_on_the_menu()
    {
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.LeoThap);
        // No Join came before, so there is no climb to load, and the player must get a reason
        // instead of an endless curtain.
        Game.Until(() => Finger.Reads("overTimeToPlayLeoThap"));
        Game.Until(() => PopupLoadingBattle.Instance is null);
        Assert.True(PlayedGame.IsInMenu);
    }
}
