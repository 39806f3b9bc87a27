/*
 * Checks the points at which a game mode bends the usual rules of a battle: a second board, waves
 * of its own, its own clock, its own lives and the chapter chosen afterwards. A test starts a
 * battle, then has TestMode.Enable put in a mode whose properties are set in the callback. Where a
 * wave is played, mode.Begin and a short run come before PressStart, which sends the enemies.
 */
namespace WindingKeep.Tests;

/// <summary>What a game mode can change about a battle.</summary>
public class BattleModeTests
{
    [Fact]
    public void The_boards_of_a_duel_lie_apart_and_each_has_its_own_wave()
    {
        using var battle = new TestBattle("1.E");
        var (other, controller) = (BattlefieldController.Create("Opponent"), battle.Controller);
        // The duel's map has to be known before SetUpBoardForPvP builds both boards from it.
        battle.SetUp.UpdatePvPBattleUserInfor(new PvPBattleUInfor
        {
            pvpMap = new PvPMap { size = new Vector2Board(2, 4),
                boardInfors = [new() { type = BLOCKTYPE.GATE1, pos = [new(1, 1)] }, new() { type = BLOCKTYPE.END, pos = [new(2, 4)] }] },
        });
        TestMode.Enable(BattleMode.PvP, mode => mode.Opponent = other);
        controller._battleGround.SetUpBoardForPvP();
        var own = controller.GetBattlefieldCtl()!;
        Assert.Equal(own.blocks.Count, other.blocks.Count);
        // Compares the nearest cells of the two boards: the first cell of the opponent's and the
        // last of the player's. The line SecondBoard must run between them.
        Assert.True(other.GetWorldPosFromGridPos(new GridPos(1, 1)).Z > BoardCamera.SecondBoard && own.GetWorldPosFromGridPos(own.sizeBatlle).Z < BoardCamera.SecondBoard);

        controller._battleGround.CachePath(TestBattle.Wave(BLOCKTYPE.GATE1));
        // From (1, 1) to (2, 4) it takes 1 + 3 = 4 steps, so a path has 5 cells. One call to
        // CachePath fills the paths of both boards.
        Assert.Equal((5, 5), (own.path1.Count, other.path1.Count));
        // Only the opponent's wave runs now. The player's board therefore differs from a board in
        // a wave, the opponent's does not, and a call without a board answers for the player's.
        controller.IsOpponentInWave = true;
        Assert.Equal((true, true, false), (controller.CheckSateDifferInWave(), controller.CheckSateDifferInWave(own), controller.CheckSateDifferInWave(other)));
    }

    [Fact]
    public void A_mode_can_bring_a_wave_that_no_record_knows()
    {
        using var battle = new ChapterBattle().WithWaves([ChapterBattle.Group()]);
        battle.Begin();
        var mode = TestMode.Enable(BattleMode.TowerRush, mode => mode.Wave = new WaveInfor([ChapterBattle.Group(3, BLOCKTYPE.GATE1)]));
        mode.Begin();
        battle.Run(0.1f);
        // Before the start no cell may point to a round start. The battle's own record holds a
        // wave with one group, so the three enemies that follow can only come from the mode.
        Assert.All(battle.Board.blocks, static cell => Assert.Equal(0, cell.FindNearstRoundStart()));
        mode.PressStart();
        Assert.True(battle.RunUntil(() => battle.Board.listBots.Count == 3, 5));
    }

    /// <summary>The second group comes two seconds after the first, in game time or in real time. The test counts after 1.6 real seconds.</summary>
    [Theory]
    [InlineData(1.5f, false, 2)]
    [InlineData(1.5f, true, 1)]
    [InlineData(0, true, 1)]
    public void The_next_group_comes_by_the_clock_that_its_mode_goes_by(float speed, bool isRealTime, int expected)
    {
        using var battle = new ChapterBattle().WithWaves([ChapterBattle.Group()]);
        battle.Begin();
        // At 1.5 times the speed, 1.6 real seconds are 2.4 seconds of game time, past the delay of
        // 2, so both groups are there. By the real clock only 1.6 have passed and the second is
        // still missing, even when game time stands at 0. The low speed of 0.1 keeps the first
        // enemy on the board while the test counts.
        var mode = TestMode.Enable(BattleMode.TowerRush,
            mode => (mode.RealTime, mode.Wave) = (isRealTime, new WaveInfor([ChapterBattle.Group(delay: 2, speed: 0.1f), ChapterBattle.Group(speed: 0.1f)])));
        mode.Begin();
        battle.Run(0.1f);
        mode.PressStart();
        battle.World.Time.Scale = speed;
        battle.Run(1.6f);
        Assert.Equal(expected, battle.Board.listBots.Count);
        battle.World.Time.Scale = 1;
        // Back at normal speed, the late group must still arrive, so a stopped game clock has only
        // held the enemies and not cancelled them.
        Assert.True(battle.RunUntil(() => battle.Board.listBots.Count == 2, 2.1f));
    }

    /// <summary>In a climb the golden goblin decides the battle while other enemies are still on their way. These take no lives.</summary>
    [Theory]
    [InlineData(3, false, 1)]
    [InlineData(3, true, 0)]
    [InlineData(0, false, 0)]
    public void Whoever_reaches_the_castle_takes_a_heart_only_where_one_can_be_lost(int lives, bool isDecided, int lost)
    {
        // Speed 5 brings the enemy to the castle well within the 30 seconds allowed below.
        using var battle = new ChapterBattle().WithWaves([ChapterBattle.Group(speed: 5)], [ChapterBattle.Group()]);
        battle.Begin();
        var mode = TestMode.Enable(BattleMode.LeoThap, mode => mode.Lives = lives);
        mode.Begin();
        battle.Run(0.1f);
        mode.PressStart();
        // The win is declared while the enemy is still walking. It goes on to the castle, but the
        // three hearts stay, nothing flashes and LastThrough stays null. With no lives to begin
        // with the outcome is the same, and the count must not fall below 0.
        if (isDecided) mode.ComeToWin();
        Assert.True(battle.RunUntil(() => battle.Board.listBots.Count == 0, 30));
        Assert.Equal((lives - lost, lost, lost > 0), (battle.Battle.bloodController.CurrentBlood, battle.Battle.bloodController.Flashes, battle.Battle.LastThrough is not null));
    }

    [Fact]
    public void After_a_climb_the_menu_shows_the_chapter_that_was_chosen_before()
    {
        using var world = GameWorlds.Make().Entered();
        ConfigManager.LoadConfigs_Client();
        WindingKeepGame.Begin(world);
        world.Frame(Clock.UsualFrame);
        WindingKeepGame.OpenMenu(world);
        var account = GameClient.Instance!.UInfo;
        // Winning chapter 0 opens chapter 1, while the chosen chapter stays 0. A usual defeat
        // would move the choice to the highest chapter, so the 0 at the end shows that a mode with
        // Chapter off leaves it alone, and that the 6 in the result is not taken over.
        account.NoteBattle(new BattleUInfo(), 10, isWon: true);
        TestMode.Enable(BattleMode.LeoThap, static mode => mode.Chapter = false);
        BattleFlow.Leave(new ResultInfor(ResultBattle.LOSE, 4, 0, chapter: 6, 0));
        Assert.Equal((1, 0), (account.GetHighestChapter(), account.currentChapter));
    }
}
