/*
 * Checks the rules of a battle board on small maps written as text: a line is a row of cells,
 * counted from 1, with digits for gates, E for the base and ~ for water. Each test builds its own
 * TestBattle, calls the board or its controller, and reads the outcome there or from a cell as
 * battle[row, column]. Some tests go through the battle ground instead, which sets the board up
 * anew from battleUInfo or saveWave, so these are filled before SetUpBoardForMainGame is called.
 */
namespace WindingKeep.Tests;

public class BoardTests
{
    [Fact]
    public void A_place_in_the_world_belongs_to_the_nearest_cell()
    {
        using var battle = new TestBattle("1...\n....\n...E");
        var board = battle.Board;
        board.Object.Position = new(10, 0, 0);
        // The board lies 10 further along x, so the cell is the place less 10, rounded. Halves go
        // to the even number: 2.5 gives row 2, and 3.5 gives column 4.
        Assert.Equal(new GridPos(2, 4), board.GetGridPosFromWorldPos(new(12.5f, 0, 3.5f)));
        Assert.Equal(new GridPos(3, 3), board.GetGridPosFromWorldPos(new(12.51f, 0, 2.6f)));
        // 10.5 comes out as row 0 by the same rounding, and rows begin at 1, so there is no cell
        // to return.
        Assert.Null(board.GetBlockControllerFromPos(new System.Numerics.Vector3(10.5f, 0, 1)));
        Assert.Equal(new(13, 0, 4), board.GetEndPos());
        Assert.Same(battle[2, 3], board.GetBlockAtScreenPoint(battle.World.Camera.WorldToCanvasPosition(battle[2, 3].Position)));
    }

    [Theory]
    [InlineData(3, 3, 1f, 4)]
    [InlineData(3, 3, 1.5f, 8)]
    [InlineData(3, 3, 2f, 12)]
    [InlineData(1, 1, 1.5f, 3)]
    [InlineData(0, 0, 3f, 0)]
    public void A_range_reaches_cells_by_their_centres(int x, int y, float range, int cells)
    {
        // Distance runs from centre to centre, the limit itself is inside, and the middle cell is
        // not counted. A range of 1.5 takes in the diagonals at 1.41; a range of 2 adds the four
        // cells exactly 2 away, but not those at 2.24. Around (0, 0), which is no cell, nothing is
        // found, though (1, 1) would be near enough.
        using var battle = new TestBattle("1....\n.....\n.....\n.....\n....E");
        var found = new List<BlockController>();
        battle.Board.GetSurroundingBlocksByExactRange(found, new(x, y), range);
        Assert.Equal(cells, found.Count);
    }

    [Fact]
    public void The_first_entry_names_a_cell_and_the_last_gate_is_the_gate()
    {
        using var battle = new TestBattle("....\n....");
        // Both entries claim (1, 1), and the earlier one keeps it. GATE1 has two places, of which
        // GetGatePos answers with the later.
        List<BoardInfor> layout = [new() { type = BLOCKTYPE.GATE1, pos = [new(1, 1), new(2, 3)] }, new() { type = BLOCKTYPE.END, pos = [new(1, 1), new(2, 4)] }];
        battle.Board.SetUpGeneral(new(2, 4), layout, default);
        Assert.True(battle.Board.GetGatePos(BLOCKTYPE.GATE1, out var gate) && gate == new GridPos(2, 3));
        Assert.Equal(BLOCKTYPE.GATE1, battle[1, 1].type);
        Assert.False(battle.Board.GetGatePos(BLOCKTYPE.GATE2, out _));
    }

    [Fact]
    public void Enemies_are_numbered_and_leave_the_board_together()
    {
        using var battle = new TestBattle("1E");
        var (first, second, named) = (battle.Enemy(), battle.Enemy(), battle.Enemy(9));
        // This enemy is on the board already, so adding it again with the number 5 changes neither
        // its number nor the count.
        battle.Board.AddBot(first, 5);
        Assert.Equal((1, 2, 9, 3), (first.ID, second.ID, named.ID, battle.Board.listBots.Count));
        named.Object.SetActive(false);
        Assert.Null(battle.Board.GetBotByID(9));
        battle.Board.DespawnAllBots();
        Assert.False(battle.Board.HasBotActive());
        // Numbering goes on after the board is emptied, and the given number 9 has not moved it:
        // 1, 2, then 3.
        Assert.Equal(3, battle.Enemy().ID);
    }

    [Fact]
    public void The_strongest_boost_of_a_cell_counts_and_strangers_are_left_out()
    {
        using var battle = new TestBattle("1..E\n....");
        // Of the four entries two are kept, both for (1, 2), where 10 wins over 5. The entry
        // outside the board and the one without a place are dropped without an error.
        battle.Board.GetBuffTalent([new(new(1, 2), TypeStats.ATK, 10), new(new(1, 2), TypeStats.ATK, 5), new(new(7, 7), TypeStats.ATK, 5), new() { pos = null! }], true);
        Assert.Equal((10f, 2), (battle[1, 2].buffBlockAuraStats[TypeStats.ATK], battle.Board.buffBlock.Count));
        // An empty list does not clear the boosts set before, so the count below is still 2. Hard
        // mode fills the separate list of weakened cells.
        battle.Board.GetBuffTalent([], true);
        battle[1, 2].BlockHardMode(TypeStats.ReduceATK, 7);
        Assert.Equal((2, 1, 7f), (battle.Board.buffBlock.Count, battle.Board.neftBlock.Count, battle[1, 2].buffBlockAuraStats[TypeStats.ReduceATK]));
    }

    [Theory]
    [InlineData("~~~\n.~~\n~~~", "00000111", 2, 2)]
    [InlineData("~~~~~\n~~~~~\n~~~~~\n~~~~~\n~~~~~", "00000000", 3, 3)]
    [InlineData("~~~~~\n~~.~~\n~~~~~\n~~~~~\n~~~~~", "11000001", 3, 3)]
    public void Water_knows_its_shores(string map, string mask, int x, int y)
    {
        // The mask goes around the cell, with straight neighbours at even places and corners
        // between them. Land on one side sets that side and both its corners: in the row before it
        // sets places 7, 0 and 1, in the column before it sets 5, 6 and 7.
        using var battle = new TestBattle(map);
        Assert.Equal(mask, battle[x, y].WaterMask());
    }

    [Fact]
    public void A_gate_tells_when_it_is_used_next()
    {
        using var battle = new TestBattle("1.2\n3.E");
        List<WaveInfor> waves = [TestBattle.Wave(BLOCKTYPE.GATE1), TestBattle.Wave(BLOCKTYPE.GATE1), TestBattle.Wave(BLOCKTYPE.GATE2)];
        for (var i = 0; i < waves.Count; i++) waves[i].stageNum = i + 1;
        battle.SetUp.battleUInfo = new() { _allWaveInfor = new() { waveInfors = waves } };
        battle.Board.ShowStatGates();
        // Gate 2 is first used in wave 3, two waves after the coming one. Gate 3 is never used and
        // reads 0 as well, so the -1 below is what tells it from a gate that is used at once.
        Assert.Equal((0, 2, 0), (battle[1, 1].WavesUntilUse, battle[1, 3].WavesUntilUse, battle[2, 1].WavesUntilUse));
        Assert.Equal(-1, battle[2, 1].FindNearstRoundStart());
    }

    [Fact]
    public void A_gate_shows_that_a_boss_will_come_out_of_it_until_he_does()
    {
        using var battle = new TestBattle("1.2\n3.E");
        var wave = TestBattle.Wave(BLOCKTYPE.GATE1, BLOCKTYPE.GATE2);
        (wave.stageNum, wave.botGateInfors![1]!.codeName) = (1, "Mabu");
        battle.SetUp.battleUInfo = new() { _allWaveInfor = new() { waveInfors = [wave] } };
        battle.Board.ShowStatGates();
        Assert.Equal((false, true, false), (battle[1, 1].AwaitsBoss, battle[1, 3].AwaitsBoss, battle[2, 1].AwaitsBoss));
        battle.Controller.IsInWaveBattle = true;
        // The gates take note of the running wave when they are shown again, not when the flag
        // changes.
        battle.Board.ShowStatGates();
        Assert.False(battle[1, 3].AwaitsBoss);
    }

    /// <summary>On every chapter's board, as the game ships it, the gates of all waves have a way to the base.</summary>
    [Fact]
    public void Every_chapter_can_be_played_on_its_board()
    {
        using var battle = new TestBattle("1E");
        for (var chapter = 0; chapter < ConfigManager.GetRealChapterCount(); chapter++)
        {
            battle.SetUp.battleUInfo = new() { chapter = chapter, _allTowerInfors = new(), _allWaveInfor = ConfigManager.chapterConfigs.Find(chapter)!.allWaveInfor };
            battle.Controller._battleGround.SetUpBoardForMainGame();
            foreach (var wave in battle.SetUp.battleUInfo.allWaveInfor!.waveInfors)
            {
                // The three paths are read after this call because they belong to the wave that
                // was cached last.
                battle.Board.CachePath(wave);
                // An empty path fails here too, since it has no last cell to read. Paths of gates
                // that the wave leaves out are not looked at.
                foreach (var (path, gate) in new[] { (battle.Board.path1, BLOCKTYPE.GATE1), (battle.Board.path2, BLOCKTYPE.GATE2), (battle.Board.path3, BLOCKTYPE.GATE3) })
                    if (wave.CheckHasWaveStartFromGate(gate)) Assert.Equal(battle.Board._blockEnd!.postion, path[^1]);
            }
        }
    }

    [Fact]
    public void A_resumed_battle_has_the_cells_it_was_left_with()
    {
        using var battle = new TestBattle("1E");
        battle.SetUp.battleUInfo = new() { _allTowerInfors = new() { buffBlocks = [new(new(2, 2), TypeStats.ATK, 5)] } };
        var ground = battle.Controller._battleGround;
        ground.SetUpBoardForMainGame();
        Assert.Equal((1, 0), (battle.Board.buffBlock.Count, battle.Board.neftBlock.Count));
        // What was saved with the wave wins over the tower setup: it holds one weakened cell and
        // no boost, so the boost from before must be gone.
        battle.SetUp.saveWave = new() { neftBlocks = [new(new(3, 3), TypeStats.ReduceATK, 5)] };
        ground.SetUpBoardForMainGame();
        Assert.Equal((0, 1), (battle.Board.buffBlock.Count, battle.Board.neftBlock.Count));
    }

    [Fact]
    public void A_battle_goes_on_where_it_began_though_its_chapter_has_another_board_by_now()
    {
        using var battle = new TestBattle("1E");
        battle.SetUp.battleUInfo = new() { size = new(3, 4),
            boardInfors = [new() { type = BLOCKTYPE.GATE1, pos = [new(3, 1)] }, new() { type = BLOCKTYPE.END, pos = [new(1, 4)] }] };
        battle.Controller._battleGround.SetUpBoardForMainGame();
        Assert.Equal((new GridPos(3, 4), new GridPos(1, 4), BLOCKTYPE.GATE1), (battle.Board.sizeBatlle, battle.Board._blockEnd!.postion, battle[3, 1].type));
    }

    [Theory]
    [InlineData(3, 3, 0, 0)]
    [InlineData(3, 1, 2, 1)]
    [InlineData(1, 3, 0, 0)]
    public void The_base_loses_lives_but_never_more_than_it_has(int lives, int hit, int left, int flashes)
    {
        // A hit of 3 on a single life leaves 0, not -2. The base flashes for a hit that it
        // survives, not for the one that ends it.
        using var battle = new TestBattle("1E");
        battle.Controller.SetMaxBlood(lives);
        battle.Controller.DecreaseBlood(hit);
        Assert.Equal((left, flashes), (battle.Controller.bloodController.CurrentBlood, battle.Controller.bloodController.Flashes));
        Assert.Equal($"{left}/{lives}", battle[1, 2].HeartText);
    }
}
