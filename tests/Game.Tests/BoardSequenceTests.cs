/*
 * Drives a TestBattle through random puts, merges, rock moves, shuffles, vanishings, downgrades
 * and removals, and checks the whole board after every step. Play makes one move and reports its
 * effect on the towers' worth and whether it was refused. The test compares this with State,
 * TowersWorth and ItemsWorth, which it must read before the move because the move changes the same
 * objects. ReachesTheBase searches the cells itself, so a wrong path graph in the game can't hide
 * a closed gate.
 */
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Engine;
using WindingKeep.Units;

namespace WindingKeep.Tests;

/// <summary>
/// Plays boards with thousands of allowed and forbidden moves and curses. After each, no tower and no item is lost or
/// doubled, what was refused has changed nothing, and all gates are open.
/// </summary>
public class BoardSequenceTests
{
    /// <summary>
    /// 4000 steps with a look at every 50th make 80 looks. Each look runs 60 frames, which would be
    /// slow after every step.
    /// </summary>
    const int Steps = 4000, StepsBetweenLooks = 50;

    /// <summary>
    /// The attributes let two of the towers differ from the first in where MayStandHere accepts
    /// them, so the same cell can refuse one tower and take another.
    /// </summary>
    static readonly TowerInfor[] deck =
    [
        TestBattle.Tower("Archer"), TestBattle.Tower("Climber", AttributeType.PutOnRock), TestBattle.Tower("Swimmer", AttributeType.PutOnWater),
    ];

    [Theory]
    [InlineData(1, "1....\n..#..\n.~~.2\n.....\n#...#\n..E..")]
    [InlineData(2, "1.2.3\n.....\n.....\n.....\n..E..")]
    [InlineData(3, "1....\n####.\n.....\n.####\n....E")]
    [InlineData(4, "~~~~1\n~#~~.\n~~~~.\nE~~~2")]
    public void NothingIsLostAndNoGateIsWalledOff(ulong seed, string map)
    {
        using var battle = new TestBattle(map, seed);
        // Comes before the first State, which reads the walkable graph without a check for null.
        battle.Board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1));
        // The moves have a source of their own, so random numbers drawn inside the battle don't
        // shift them. A failure repeats with the same seed.
        var moves = new RandomSource(seed);
        var refused = 0;
        for (var step = 0; step < Steps; step++)
        {
            var before = State(battle);
            var (towers, items) = (TowersWorth(battle), ItemsWorth(battle));
            var (change, refusal) = Play(battle, moves);
            if (refusal != Refusal.None)
            {
                Assert.Equal(before, State(battle));
                refused++;
            }
            // A change of 0 still demands equal worths, so merges, shuffles and refused moves are
            // checked too. Null skips the check of towers and items alike.
            if (change is { } worth) Assert.Equal((towers + worth, items), (TowersWorth(battle), ItemsWorth(battle)));
            CheckTowersStandWhereTheySay(battle);
            if (step % StepsBetweenLooks == 0) CheckTowersCanBeSeenThere(battle);
            // The comparison relies on the gates being the lowest values of BLOCKTYPE, up to
            // GATE3.
            Assert.All(battle.Board.blocks.Where(b => b.type <= BLOCKTYPE.GATE3), gate => Assert.True(ReachesTheBase(battle, gate), $"{gate} is closed after step {step}"));
        }
        // Between 200 and 3800 of the 4000 moves must be refused. Otherwise the sequence would
        // hardly test one of the two outcomes.
        Assert.InRange(refused, Steps / 20, Steps * 19 / 20);
    }

    /// <summary>One move. The answer is what it adds to the worth of all towers, unknown for what destroys.</summary>
    static (int? Change, Refusal Refusal) Play(TestBattle battle, RandomSource moves)
    {
        // Both draws can give the same block, so moves from a cell onto itself are played as well.
        BlockController Any() => battle.Board.blocks[moves.Next(battle.Board.blocks.Count)];
        var (cell, other) = (Any(), Any());
        // Of 16 equally likely numbers, five put a tower and six merge. When the guard of 13, 14
        // or 15 fails, the number falls through to default and removes the tower of the cell, if
        // there is one.
        switch (moves.Next(16))
        {
            case < 5:
                var level = (TOWERLEVEL)moves.Next(3);
                var put = cell.PutTower(deck[moves.Next(deck.Length)], level);
                return (put == Refusal.None ? Worth(level) : 0, put);
            case < 11:
                return (0, cell.MergeTower(other));
            case 11:
                return (0, cell.MoveRock(other));
            case 12:
                battle.Towers.GenerateRandomPermutation();
                return (0, Refusal.None);
            case 13 when cell._towerController is { } tower:
                // Another tower is put while this one is vanished. Clearing the list must bring it
                // back before the checks: its worth still counts in the total, and after a refusal
                // State has to match exactly.
                battle.Board.OnTowerGetVanish([tower]);
                var refusal = other.PutTower(deck[0], TOWERLEVEL.LEVEL7);
                battle.Towers.ClearVanishList();
                return (refusal == Refusal.None ? Worth(TOWERLEVEL.LEVEL7) : 0, refusal);
            case 14 when battle.Towers._lisTowerController.Count > 6:
                battle.Towers.DowngradeTower(TypeStats.DowngradeTower, 3, 2);
                return (null, Refusal.None);
            case 15 when cell._towerController is { } carrier && ItemsWorth(battle) < 12:
                carrier._itemController.PutItem(TestBattle.Gem((ITEMTYPE)moves.Next(3)));
                return (null, Refusal.None);
            default:
                if (cell.isStore) cell.RemoveTower(true);
                return (null, Refusal.None);
        }
    }

    /// <summary>Two equal towers are worth one of the next level.</summary>
    static int Worth(TOWERLEVEL level) => 1 << (int)level;

    /// <summary>
    /// Levels 0, 0 and 1 give 1 + 1 + 2 = 4. Merging the first two leaves 2 + 2, the same sum.
    /// </summary>
    static int TowersWorth(TestBattle battle) => battle.Towers._lisTowerController.Sum(t => Worth(t._level));

    /// <summary>
    /// Counts items on towers and in the hand together, so an item may pass between them. Levels 1,
    /// 2 and 3 are worth 1, 2 and 4.
    /// </summary>
    static int ItemsWorth(TestBattle battle) =>
        battle.Towers._lisTowerController.SelectMany(t => t._itemController.items).Concat(battle.Controller._listItem._itemInfors).Sum(i => 1 << (i._infor.level - 1));

    /// <summary>
    /// Walkability is part of the text, so a refused move that leaves a cell blocked in the graph
    /// is noticed even when the towers are right.
    /// </summary>
    static string State(TestBattle battle) => string.Join(' ', battle.Board.blocks.Select(b =>
        $"{b.type}{b._towerController?.ID}{b._towerController?._level}{battle.Board.GetMainBFS().normalGraph!.IsWalkable(b.postion.x, b.postion.y)}"));

    static void CheckTowersStandWhereTheySay(TestBattle battle)
    {
        var standing = battle.Board.blocks.Where(b => b.isStore).ToArray();
        // Comparing both lists by ID finds a tower without a cell, a cell with an unlisted tower,
        // and a tower on two cells.
        Assert.Equal(battle.Towers._lisTowerController.OrderBy(t => t.ID), standing.Select(b => b._towerController!).OrderBy(t => t.ID));
        foreach (var cell in standing)
        {
            var tower = cell._towerController!;
            Assert.True(tower.blockController == cell && tower.Object.ActiveInHierarchy && cell.MayStandHere(tower._infor), $"{tower._infor.codeName} on {cell}");
        }
    }

    static void CheckTowersCanBeSeenThere(TestBattle battle)
    {
        // One second of frames lets towers finish moving, since the positions are then compared
        // exactly.
        for (var frame = 0; frame < 60; frame++) battle.World.Frame(1 / 60.0);
        Assert.All(battle.Towers._lisTowerController, t => Assert.Equal(t.blockController!.Position, t.Position));
    }

    /// <summary>
    /// Breadth-first search from the gate. Neighbours count only when they share a row or column,
    /// so diagonal steps are left out. Adding to the seen set comes last in the condition, which
    /// queues each open cell once.
    /// </summary>
    static bool ReachesTheBase(TestBattle battle, BlockController gate)
    {
        HashSet<BlockController> seen = [gate];
        var next = new Queue<BlockController>(seen);
        while (next.TryDequeue(out var cell))
        {
            if (cell.type == BLOCKTYPE.END) return true;
            foreach (var neighbour in cell.neighbors)
                if ((neighbour.postion.x == cell.postion.x || neighbour.postion.y == cell.postion.y) && !neighbour.isStore && neighbour.type != BLOCKTYPE.OBSTACLE && seen.Add(neighbour))
                    next.Enqueue(neighbour);
        }
        return false;
    }
}
