/*
 * Checks the rules by which towers stand, merge, move, swap, get locked and lose levels. Each test
 * draws its board as text, one line per row: 1 is a gate, E the exit, # rock, ~ water and a dot is
 * path. Cells are addressed as battle[row, column], both counted from 1. Moves answer with a
 * BattleRefusal, and the tests then read towers, cells and items to see what has changed and what
 * has stayed.
 */
namespace WindingKeep.Tests;

public class TowersOnBoardTests
{
    static readonly TowerInfor plain = TestBattle.Tower(), climber = TestBattle.Tower("Climber", AttributeType.PutOnRock),
        swimmer = TestBattle.Tower("Swimmer", AttributeType.PutOnWater);

    [Theory]
    [InlineData("Plain", 3, 1, BattleRefusal.None)]
    [InlineData("Plain", 1, 1, BattleRefusal.PutTowerInvalid)]
    [InlineData("Plain", 2, 1, BattleRefusal.PutTowerInvalid)]
    [InlineData("Plain", 2, 2, BattleRefusal.PutTowerInvalid)]
    [InlineData("Plain", 1, 4, BattleRefusal.CheckHasPathEnd)]
    [InlineData("Plain", 1, 5, BattleRefusal.PutTowerInvalid)]
    [InlineData("Climber", 2, 1, BattleRefusal.None)]
    [InlineData("Climber", 2, 2, BattleRefusal.PutTowerInvalid)]
    [InlineData("Swimmer", 2, 2, BattleRefusal.None)]
    [InlineData("Swimmer", 2, 1, BattleRefusal.PutTowerInvalid)]
    public void Each_kind_of_ground_carries_its_towers(string name, int x, int y, BattleRefusal expected)
    {
        // The exit at (1,5) has rock below it, so (1,4) is the last step of any way. A tower there
        // is refused for closing the way, while gate, exit and the wrong ground are refused as
        // invalid.
        using var battle = new TestBattle("1...E\n#~.##\n....#");
        var tower = new[] { plain, climber, swimmer }.Single(t => t.codeName == name);
        Assert.Equal(expected, battle[x, y].PutTower(tower, TOWERLEVEL.LEVEL1));
        Assert.Equal(expected == BattleRefusal.None ? 1 : 0, battle.Towers._lisTowerController.Count);
    }

    [Fact]
    public void Equal_towers_merge_and_keep_what_they_carry()
    {
        using var battle = new TestBattle("1...E\n.....");
        // Both towers carry an item, so the merge has to find a place for the items of the source
        // as well.
        var (source, target) = (battle.Put(1, 2, TOWERLEVEL.LEVEL6, items: 1), battle.Put(1, 3, TOWERLEVEL.LEVEL6, items: 1));
        var id = target.ID;
        Assert.Equal(BattleRefusal.None, battle[1, 3].MergeTower(battle[1, 2]));
        // The target survives with its ID and gains a level; the cell of the source is free and
        // one tower is left.
        Assert.Equal((TOWERLEVEL.LEVEL7, id, false, 1), (target._level, target.ID, battle[1, 2].isStore, battle.Towers._lisTowerController.Count));
        // Adds up item levels on the tower and in the store. Two items of level 1 and one merged
        // item of level 2 both give 2, so the test holds wherever the items went, but not if one
        // was lost.
        Assert.Equal(2, target._itemController.items.Concat(battle.Controller._listItem._itemInfors).Sum(i => i._infor.level));
        Assert.False(source.Object.Active);

        var other = battle.Put(2, 3, TOWERLEVEL.LEVEL7);
        // Level 7 can't be raised, so two such towers change places instead of merging. From the
        // hand there is no place to swap with, and the same level is refused below.
        Assert.Equal(BattleRefusal.None, battle[2, 3].MergeTower(battle[1, 3]));
        Assert.Same(other, battle[1, 3]._towerController);
        Assert.Equal(BattleRefusal.PutTowerInvalid, battle[1, 3].PutTower(plain, TOWERLEVEL.LEVEL7));
    }

    [Fact]
    public void A_tower_from_the_hand_raises_an_equal_one_on_the_board()
    {
        using var battle = new TestBattle("1...E\n.....");
        var tower = battle.Put(1, 2, TOWERLEVEL.LEVEL2, items: 2);
        // The levels must be equal: level 1 on level 2 is refused, level 2 on level 2 makes level
        // 3.
        Assert.Equal(BattleRefusal.PutTowerInvalid, battle[1, 2].PutTower(plain, TOWERLEVEL.LEVEL1));
        Assert.Equal(BattleRefusal.None, battle[1, 2].PutTower(plain, TOWERLEVEL.LEVEL2));
        Assert.Equal((TOWERLEVEL.LEVEL3, 2, 1), (tower._level, tower._itemController.items.Count, battle.Board.numMergeTower));
    }

    [Fact]
    public void A_move_may_use_the_cell_it_frees_but_not_close_the_way()
    {
        using var battle = new TestBattle("1...E\n.....");
        var tower = battle.Put(1, 3);
        // Towers on (1,3) and (2,3) together would close the third column. The move is allowed
        // because it frees (1,3) at the same time.
        Assert.Equal(BattleRefusal.None, battle[2, 3].MergeTower(battle[1, 3]));
        Assert.Equal(1, tower.ID);
        battle.Put(1, 2);
        Assert.Equal(BattleRefusal.CheckHasPathEnd, battle[1, 3].WhyNotPut(plain));
        // Towers on (2,3) and (1,4) touch only at a corner, but enemies don't walk diagonally, so
        // this closes the way too.
        Assert.Equal(BattleRefusal.CheckHasPathEnd, battle[1, 4].MergeTower(battle[1, 2]));
        Assert.Same(tower, battle[2, 3]._towerController);
    }

    [Fact]
    public void Swapped_towers_must_be_able_to_stand_on_each_others_ground()
    {
        using var battle = new TestBattle("1..E\n#~..\n....");
        battle.Put(2, 1, tower: climber);
        battle.Put(2, 2, tower: swimmer);
        battle.Put(3, 3, tower: plain);
        Assert.False(battle[2, 1].CanSwap(battle[2, 2]));
        // The climber could stand on the path, but the plain tower can't stand on rock; a swap
        // needs both.
        Assert.False(battle[2, 1].CanSwap(battle[3, 3]));
        battle.Put(3, 3, tower: climber);
        Assert.True(battle[2, 1].CanSwap(battle[3, 3]));
    }

    [Fact]
    public void A_curse_takes_levels_and_in_the_end_the_tower()
    {
        using var battle = new TestBattle("1...E\n.....");
        battle.Put(1, 2, TOWERLEVEL.LEVEL2, items: 2);
        // The 1.9 takes one whole level, from 2 to 1.
        battle.Towers.DowngradeTower(TypeStats.DowngradeTower, 3, 1.9f);
        // The tower is read from the cell again because the curse puts a new one there, with ID 2,
        // which takes over both items.
        var lower = battle[1, 2]._towerController!;
        Assert.Equal((TOWERLEVEL.LEVEL1, 2, 2), (lower._level, lower.ID, lower._itemController.items.Count));
        // A tower of level 1 has no level left to give, so it disappears; its cell keeps a trace
        // and can be walked on again.
        battle.Towers.DowngradeTower(TypeStats.DowngradeTower, 3, 1);
        Assert.False(battle[1, 2].isStore);
        Assert.Equal(BlockMarks.Trace, battle[1, 2].Marks);
        Assert.True(battle.Board.GetMainBFS().normalGraph!.IsWalkable(1, 2));
    }

    /// <summary>The curse doesn't lock towers that an enemy has frozen, and its locks must end all the same.</summary>
    [Fact]
    public void Locks_fall_on_free_towers_and_end_with_their_waves()
    {
        using var battle = new TestBattle("1...E\n.....\n.....");
        TowerController[] towers = [battle.Put(1, 2), battle.Put(1, 3), battle.Put(3, 3), battle.Put(3, 4)];
        // Freezing by an enemy leaves turnIsFrozen at 0, so that field counts turns of the curse's
        // locks alone.
        battle.Board.OnTowerFrozen(5, towers[..2]);
        battle.Towers.LockTowerHardMode(1, 2);
        Assert.Equal(1, towers.Count(t => t.turnIsFrozen == 2));
        // Three locks are asked for, but just one tower is still free. The frozen pair stays at 0
        // and the earlier lock isn't lengthened.
        battle.Towers.LockTowerHardMode(3, 2);
        Assert.Equal([0, 0, 2, 2], towers.Select(t => t.turnIsFrozen));
        // The locks last two waves. The third call checks that the count stops at 0 and doesn't go
        // below.
        for (var wave = 0; wave < 3; wave++) battle.Towers.ClearFronzeList();
        Assert.All(towers, t => Assert.Equal(0, t.turnIsFrozen));
    }

    [Theory]
    [InlineData("", "BC")]
    [InlineData("B", "C")]
    [InlineData("BC", "D")]
    [InlineData("ABCD", "A")]
    public void Enemies_look_for_the_highest_free_tower(string frozen, string answers)
    {
        using var battle = new TestBattle("1.....E\n.......");
        var towers = new Dictionary<char, TowerController>
        {
            ['A'] = battle.Put(1, 2, TOWERLEVEL.LEVEL1), ['B'] = battle.Put(1, 3, TOWERLEVEL.LEVEL5),
            ['C'] = battle.Put(1, 4, TOWERLEVEL.LEVEL5), ['D'] = battle.Put(1, 5, TOWERLEVEL.LEVEL4),
        };
        foreach (var name in frozen) towers[name].Frozen(9);
        // One call gives one tower, and B and C share the highest level. Fifty calls gather the
        // different answers, so that both turn up. With all four frozen the answer is A, the first
        // one placed, despite its low level.
        var found = Enumerable.Range(0, 50).Select(_ => battle.Towers.GetTowerHigestLevelNotFrozen()).Distinct();
        // IDs rise in the order of placing, which is also the order of the letters, so the
        // expected side needs no sorting.
        Assert.Equal(answers.Select(a => towers[a].ID), found.Select(t => t!.ID).Order());
    }

    [Fact]
    public void A_shuffle_keeps_towers_on_their_kind_of_ground()
    {
        using var battle = new TestBattle("1....E\n##....\n......");
        TowerController[] rocks = [battle.Put(2, 1, tower: climber), battle.Put(2, 2, tower: climber)], others = [battle.Put(3, 1), battle.Put(3, 2), battle.Put(3, 3)];
        battle.Towers.GenerateRandomPermutation();
        // Two climbers on two rocks can only change places with each other.
        Assert.Equal([new GridPos(2, 2), new GridPos(2, 1)], rocks.Select(t => t.blockController!.postion));
        // Of the three on path cells exactly one keeps its place. The index starts at 0 and the
        // columns at 1, hence i + 1.
        Assert.Single(others.Where((t, i) => t.blockController!.postion == new GridPos(3, i + 1)));
    }
}
