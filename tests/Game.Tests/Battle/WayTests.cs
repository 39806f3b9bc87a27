/*
 * Checks the ways that enemies walk, the arrows that show them and the watch that towers keep over
 * them. CachePath fills the ways for the gates of a wave, PreviewPath and ShowTemporaryPath change
 * the arrows, and WayWatch judges how well the previewed ways are covered. Boards are drawn as
 * text, one line per row, and positions are row and column from 1. The last tests look at memory
 * use and search the first boards for gaps that a player could fall into.
 */
namespace WindingKeep.Tests;

public class WayTests
{
    const string Open = "1....\n.....\n.....\n.....\n....E";

    /// <summary>
    /// Writes each cell as row and column without a separator, so 25 is row 2, column 5. This is
    /// clear as long as both stay below 10.
    /// </summary>
    static string Way(IEnumerable<GridPos> path) => string.Join(' ', path.Select(p => $"{p.x}{p.y}"));

    /// <summary>Players plan with the exact shapes of the ways, so none of them may change.</summary>
    [Theory]
    [InlineData(Open, "11 21 31 41 51 52 53 54 55")]
    [InlineData("E....\n.....\n.....\n.....\n....1", "55 45 35 25 15 14 13 12 11")]
    [InlineData("1....\n.....\n####.\n.....\nE....", "11 21 22 23 24 25 35 45 55 54 53 52 51")]
    [InlineData("1E", "11 12")]
    public void Enemies_take_the_same_way_every_time(string map, string way)
    {
        using var battle = new TestBattle(map);
        battle.Board.CachePath(TestBattle.Wave(BLOCKTYPE.GATE1));
        // Among equally short ways the rows are crossed first: 11 to 51, then along to 55. The
        // wall in the third case leaves a gap at column 5, so the way turns after one row.
        Assert.Equal(way, Way(battle.Board.path1));
    }

    [Fact]
    public void Only_gates_of_the_wave_have_ways_and_arrows()
    {
        using var battle = new TestBattle("1.2.E\n.....\n3....");
        var board = battle.Board;
        board.CachePath(TestBattle.Wave(BLOCKTYPE.GATE1, BLOCKTYPE.GATE1, BLOCKTYPE.GATE3));
        // Gate 1 appears twice in the wave but has one way, and gate 2 has none. From (3,1) to
        // (1,5) takes 2 + 4 steps, which makes 7 cells with the start.
        Assert.Equal(("11 12 13 14 15", "", 7), (Way(board.path1), Way(board.path2), board.path3.Count));

        board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1));
        Assert.Equal([new GuideArrow(new(1, 2), new(1, 3)), new GuideArrow(new(1, 4), new(1, 5))], board.GuideArrows(BLOCKTYPE.GATE1));
        Assert.Empty(board.GuideArrows(BLOCKTYPE.GATE3));
    }

    [Fact]
    public void A_preview_changes_arrows_but_neither_cells_nor_ways()
    {
        using var battle = new TestBattle("1...E\n.....");
        var board = battle.Board;
        board.CachePath(TestBattle.Wave(BLOCKTYPE.GATE1));
        // With false the cell is treated as blocked, as if a tower were held over it, so the
        // arrows bend into the second row.
        board.ShowTemporaryPath(new(1, 3), false);
        Assert.Contains(board.GuideArrows(BLOCKTYPE.GATE1), a => a.at == new GridPos(2, 3));
        Assert.Equal("11 12 13 14 15", Way(board.path1));
        board.PreviewPath();
        Assert.Contains(board.GuideArrows(BLOCKTYPE.GATE1), a => a.at == new GridPos(1, 3));
    }

    [Fact]
    public void A_tower_far_from_the_way_watches_nobody()
    {
        using var battle = new TestBattle("1...E\n.....\n.....\n.....");
        var (board, watch) = (battle.Board, battle.Board.WayWatch);
        board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1));
        (int, int, bool, bool) Watch() => (watch.Fewest, watch.Towers, watch.IsFree, watch.IsWeak);
        // An empty board is neither free nor weak: the warnings need at least one tower.
        Assert.Equal((0, 0, false, false), Watch());
        var far = battle.Put(4, 3);
        Assert.Equal((0, 1, true, true), Watch());
        battle.Put(2, 3);
        // One of two towers on watch is enough, but one of four and two of five below are weak,
        // and three of five is fine again. These results fit a limit of one half.
        Assert.Equal((1, 2, false, false), Watch());
        battle.Put(4, 4);
        battle.Put(4, 2);
        Assert.Equal((1, 4, false, true), Watch());
        battle.Put(2, 4);
        Assert.Equal((2, 5, false, true), Watch());
        // The watch follows a move at once, without a new preview.
        BlockController.OnMoveTower(far.blockController!, battle[2, 2]);
        Assert.Equal((3, 5, false, false), Watch());
    }

    [Fact]
    public void Towers_at_one_gate_do_not_watch_the_other()
    {
        using var battle = new TestBattle("1...E\n#####\n.....\n.....\n2...E");
        for (var y = 1; y < 4; y++) battle.Put(2, y);
        battle.Board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1, BLOCKTYPE.GATE2));
        // IsFree is already true when one gate has no watcher. The three towers are next to the
        // way of gate 1 and three rows from that of gate 2.
        Assert.Equal((true, false, true), (battle.Board.WayWatch.IsFree, battle.Board.WayWatch.IsWeakAt(BLOCKTYPE.GATE1), battle.Board.WayWatch.IsWeakAt(BLOCKTYPE.GATE2)));
        Assert.Equal(new BuildFlaw("GateUnguarded", 2, IsOpen: true), BuildFlaw.Of(battle.Board));
    }

    [Fact]
    public void Enemies_walk_where_a_tower_vanished_until_it_is_back()
    {
        using var battle = new TestBattle("1...E\n.....\n#####");
        var board = battle.Board;
        var towers = new[] { battle.Put(1, 3), battle.Put(3, 3) };
        board.CachePath(TestBattle.Wave(BLOCKTYPE.GATE1));
        var enemy = battle.Enemy();
        board.OnTowerGetVanish(towers);
        Assert.Equal("11 12 13 14 15", Way(board.path1));
        // Under the second tower is rock, which stays closed to enemies when the tower vanishes.
        Assert.False(board.GetMainBFS().normalGraph!.IsWalkable(3, 3));
        // Counts the vanished tower on (1,3) as still standing. Otherwise this tower could close
        // the column as soon as the other is back.
        Assert.Equal(BattleRefusal.CheckHasPathEnd, battle[2, 3].WhyNotPut(TestBattle.Tower()));

        battle.Towers.ClearVanishList();
        // The enemy got a new way twice, when the tower vanished and when it returned.
        Assert.Equal(("11 12 22 23 24 25 15", 2), (Way(board.path1), enemy.NewPaths));
    }

    [Fact]
    public void Looking_for_ways_allocates_nothing()
    {
        using var battle = new TestBattle("1......\n.......\n.~.#...\n.......\n2.....E");
        battle.Put(2, 2);
        var (board, wave, tower) = (battle.Board, TestBattle.Wave(BLOCKTYPE.GATE1, BLOCKTYPE.GATE2), TestBattle.Tower());
        var path = new List<GridPos>();
        void Look()
        {
            board.CachePath(wave);
            board.PreviewPath(wave);
            board.ShowTemporaryPath(new(3, 3), false);
            battle[3, 3].CanPut(tower);
            Assert.True(board.WayWatch.Towers > 0);
            board.GetMainBFS().FindPath(path, new(2, 0, 3), new(5, 0, 7));
        }
        // A first round outside the measurement lets lists grow and code warm up, so that the
        // fifty rounds below must get by with what is there.
        Look();
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 50; i++) Look();
        }));
    }

    /// <summary>Otherwise a new player could lose a wave without a single shot.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void On_the_first_boards_enemies_cannot_dodge_the_first_towers(int chapter)
    {
        using var battle = new ChapterBattle(chapter).Begin();
        var (ways, dodged, tried) = (battle.Board.GetMainBFS(), new List<string>(), 0);
        Build([]);
        Assert.Empty(dodged);
        // Guards against an empty success: a search that ends early would also find no dodged
        // towers.
        Assert.True(tried > 500);

        // Tries boards with no, one and two towers by calling itself. Each tower is set next to
        // the way as it runs at that moment, so the second one answers the bend that the first has
        // caused.
        void Build(GridPos[] towers)
        {
            // Each call needs its own list, because the filter of the loop below still reads it
            // after deeper calls have searched for other ways.
            List<GridPos> way = [];
            ways.FindPathFromGate(way, BLOCKTYPE.GATE1);
            // A way that doesn't end at the exit means that these towers close it. Players can't
            // build that, so it isn't counted.
            if (way[^1] != battle.Board.blocks.Find(static b => b.type == BLOCKTYPE.END)!.postion) return;
            tried++;
            // Records a dodge when no step of the way comes within 1.5 of any of the towers.
            if (towers.Length > 0 && !way.Exists(step => towers.Any(tower => step.IsWithin(1.5f, tower)))) dodged.Add(Way(towers));
            if (towers.Length == 2) return;
            foreach (var cell in battle.Board.blocks.Where(b => b.type == BLOCKTYPE.PATH && !towers.Contains(b.postion) && way.Exists(step => step.IsWithin(1, b.postion))))
            {
                var before = ways.SetTemporaryCondition(cell.postion, false);
                Build([.. towers, cell.postion]);
                // Puts back what the cell was before, so the next candidate starts from the same
                // board. Without this, blocked cells would pile up across the search.
                ways.ResetTemporaryCondition(cell.postion, before);
            }
        }
    }
}
