/*
 * Plays short chapter battles to their end and checks what is reported. Begin sets up three waves
 * of one group, and the tests then drive the battle through Win, Lose, SpawnBots or
 * DelaySwitchState into the state from which it ends. AssertReported closes most of them: it tries
 * to end, leave and revive the finished battle again, then expects a single entry in Ends.
 * Results, which the game shows itself, are counted apart from Ends.
 */
using static WindingKeep.Tests.ChapterBattle;

namespace WindingKeep.Tests;

/// <summary>However a battle ends, and however often it is left, its result is reported once.</summary>
public sealed class BattleEndTests
{
    static ChapterBattle Begin() => new ChapterBattle().WithWaves([Group()], [Group()], [Group()]).Begin();

    /// <summary>
    /// Call this only once the battle is decided. The three calls and the two seconds after them
    /// would each have a chance to add a second report, change the result or bring the battle back.
    /// Assert.Single then proves that none did, and the error log must be empty too.
    /// </summary>
    static void AssertReported(ChapterBattle battle, ResultBattle result, int waves)
    {
        battle.Game.ComeToLose(false, false);
        battle.Battle.BackToMenu();
        battle.Game.RequestHoiSinh();
        battle.Run(2);
        var end = Assert.Single(battle.Ends);
        Assert.Equal((result, waves, GAMESTATE.OUTBATTLE), (end.Result, end.WaveClear, battle.Game.gameState));
        Assert.Equal(0, battle.World.Log.Errors);
    }

    [Fact]
    public void The_last_wave_wins_the_battle()
    {
        using var battle = Begin();
        var gold = battle.Gold.currentGold;
        for (var wave = 1; wave <= 3; wave++) battle.Win();
        // A win pays 5 silver and its one enemy counts as a kill, so three waves bring 15 silver
        // and a count of 3.
        Assert.Equal((gold + 3 * 5, 3), (battle.Gold.currentGold, battle.Battle.countBotDie));
        AssertReported(battle, ResultBattle.WIN, 3);
    }

    [Fact]
    public void A_lost_wave_can_be_played_again_once_and_the_second_loss_is_final()
    {
        using var battle = Begin();
        battle.Win();
        var gold = battle.Gold.currentGold;
        battle.Lose();
        Assert.Equal((1, 0), (battle.RevivesOffered, battle.Ends.Count));

        // The second request must do nothing. If both counted, the silver would rise by twice
        // GetGoldRevive, and the wave would not be waiting at stage 2 with one of three hearts.
        battle.Game.RequestHoiSinh();
        battle.Game.RequestHoiSinh();
        Assert.Equal((2, 1, 3, GAMESTATE.CHOOSETOWER),
            (battle.Waves.stageNum, battle.Battle.bloodController.CurrentBlood, battle.Battle.bloodController.MaxBlood, battle.Game.gameState));
        Assert.Equal(gold + ConfigManager.GetGoldRevive(), battle.Gold.currentGold);

        // The repeated wave 2 is won, so two waves are cleared when wave 3 is lost. RevivesOffered
        // stays at 1 because the chance was used up, and the loss is reported without an offer.
        battle.Win();
        battle.Lose();
        Assert.Equal(1, battle.RevivesOffered);
        AssertReported(battle, ResultBattle.LOSE, 2);
    }

    [Fact]
    public void Only_a_wave_is_paused_when_the_player_leaves_the_game()
    {
        using var battle = Begin();
        // The first round goes to the background while towers are chosen and expects 0 pauses.
        // SpawnBots then starts the wave, so the second round expects 1.
        for (var pauses = 0; pauses < 2; pauses++)
        {
            battle.World.IsInBackground = true;
            battle.Run(0.1f);
            Assert.Equal(pauses, battle.Pauses);
            battle.World.IsInBackground = false;
            battle.Waves.SpawnBots();
        }
    }

    /// <summary>In a designer's battle, and without a server, the game shows the result itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_that_nobody_keeps_still_has_a_result(bool isTest)
    {
        using var battle = Begin();
        if (isTest) GameClient.Instance!.typeBattleData = TypeBattleData.Custom;
        else battle.Battle.Server = null;
        // Set on the account after the start, this 8 has to turn up as the chapter of the result.
        battle.Account.currentChapter = 8;
        battle.Win();
        battle.Battle.BackToMenu();
        Assert.Equal((0, new ResultInfor(ResultBattle.LOSE, 1, 0, 8, 0)), (battle.Ends.Count, Assert.Single(battle.Results)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_wave_stays_won_when_the_game_is_closed_while_its_coins_still_fly(int wave)
    {
        using var battle = Begin();
        while (battle.Waves.stageNum < wave) battle.Win();
        // The wave is won but its end is still 0.8 seconds away. Keep must store the wave as done
        // already: the last one ends the battle as a win, an earlier one is saved under its own
        // number with nothing reported.
        battle.Game.DelaySwitchState(0.8f, GAMESTATE.ENDWAVE);
        battle.Battle.Keep();
        if (wave == 3) AssertReported(battle, ResultBattle.WIN, 3);
        else Assert.Equal((wave, 0), (Json.Read<SaveWaveInfor>(battle.Saved)!.wave, battle.Ends.Count));
    }

    /// <summary>In the pause after a wave, while coins are being paid, that wave counts as cleared. After the last one the battle is won.</summary>
    [Theory]
    [InlineData(GAMESTATE.CHOOSETOWER, 2, 1)]
    [InlineData(GAMESTATE.INWAVE, 2, 1)]
    [InlineData(GAMESTATE.WAIT, 2, 2)]
    [InlineData(GAMESTATE.WAIT, 3, 3)]
    [InlineData(GAMESTATE.OUTBATTLE, 2, 1)]
    public void Leaving_the_battle_loses_it_with_what_was_cleared(GAMESTATE state, int wave, int cleared)
    {
        using var battle = Begin();
        while (battle.Waves.stageNum < wave) battle.Win();
        // Wins alone leave the battle at CHOOSETOWER, so the other states need one more step. For
        // OUTBATTLE the wave is lost first, and BackToMenu then declines the open revive.
        if (state == GAMESTATE.INWAVE) battle.Waves.SpawnBots();
        if (state == GAMESTATE.WAIT) battle.Game.DelaySwitchState(0.8f, GAMESTATE.ENDWAVE);
        if (state == GAMESTATE.OUTBATTLE) battle.Lose();
        Assert.Equal(state, battle.Game.gameState);
        battle.Battle.BackToMenu();
        AssertReported(battle, cleared == 3 ? ResultBattle.WIN : ResultBattle.LOSE, cleared);
    }
}
