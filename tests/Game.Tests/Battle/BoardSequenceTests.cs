/*
 * Runs one long random game per map and compares the board before and after each move.
 * RandomMoves.Play returns the refusal and, for some accepted moves, the expected change in
 * Holdings. A refused move is checked against the text made by State, an accepted one against that
 * balance, and afterwards the placement of towers and the ways from the gates are checked in
 * either case.
 */
namespace WindingKeep.Tests;

/// <summary>
/// Plays thousands of random moves, purchases and curses, allowed and forbidden ones. After each, no tower, item or coin is
/// lost or doubled, a refused move has changed nothing, and all gates have a way to the base.
/// </summary>
public class BoardSequenceTests
{
    /// <summary>
    /// Looking at positions simulates 60 frames, so it is done only every 50th step, 80 times per
    /// map.
    /// </summary>
    const int Steps = 4000, StepsBetweenLooks = 50;

    [Theory]
    [InlineData(1, "1....\n..#..\n.~~.2\n.....\n#...#\n..E..")]
    [InlineData(2, "1.2.3\n.....\n.....\n.....\n..E..")]
    [InlineData(3, "1....\n####.\n.....\n.####\n....E")]
    [InlineData(4, "~~~~1\n~#~~.\n~~~~.\nE~~~2")]
    public void Nothing_is_lost_and_no_gate_is_walled_off(ulong seed, string map)
    {
        using var battle = new TestBattle(map, seed);
        battle.Deal(20, RandomMoves.Deck);
        battle.Board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1));
        // Board and moves both depend on the seed of the row, so a failure can be repeated with
        // the same seed and map.
        var moves = new RandomMoves(battle, new RandomSource(seed));
        var refused = 0;
        for (var step = 0; step < Steps; step++)
        {
            var (state, before) = (State(battle), Holdings.Of(battle));
            var (refusal, change) = moves.Play();
            if (refusal != BattleRefusal.None)
            {
                Assert.Equal(state, State(battle));
                refused++;
            }
            else if (change is { } expected)
            {
                // If no change is given, the move has no balance to compare, and only the general
                // checks below apply. After a merge with a smith two results are valid: the plain
                // change, or the change plus Forged.
                var after = Holdings.Of(battle);
                if (moves.MergedSmith && after != before + expected) expected += RandomMoves.Forged;
                Assert.Equal(before + expected, after);
            }
            CheckEverythingIsInOnePlace(battle);
            if (step % StepsBetweenLooks == 0) CheckTowersCanBeSeenThere(battle);
            Assert.All(battle.Board.blocks.Where(b => b.type <= BLOCKTYPE.GATE3), gate => Assert.True(ReachesTheBase(gate), $"{gate} is closed after step {step}"));
        }
        // At least 200 and at most 3800 moves must be refused. Otherwise one of the two branches
        // above would hardly have been tested.
        Assert.InRange(refused, Steps / 20, Steps * 19 / 20);
    }

    /// <summary>
    /// Includes whether each cell is walkable, the waiting items and the price of a summon, so that
    /// a refused move cannot leave a trace there unnoticed. What is not written into this text is
    /// not compared.
    /// </summary>
    static string State(TestBattle battle) => string.Join(' ', [
        .. battle.Board.blocks.Select(b =>
            $"{b.type}{b._towerController?.ID}{b._towerController?._level}{Names(b._towerController?._itemController.items)}{battle.Board.GetMainBFS().normalGraph!.IsWalkable(b.postion.x, b.postion.y)}"),
        .. battle.Hand.Slots.All.Select(s => $"{s.type}{s.Tower?._towereInfor.codeName}{s.Tower?._towerlevel}{Names(s.Item is { } item ? [item] : null)}"),
        Names(battle.Items._queueItems), $"{Holdings.Of(battle)}{battle.Silver.currentNeedToSummon}"]);

    static string Names(IEnumerable<CompleteItemInfor>? items) =>
        string.Join('+', (items ?? []).Select(i => $"{i._infor.itemType}{i._infor.level}{string.Join(',', i.additionalSkills.Select(s => $"{s._type}{s._level}"))}"));

    static void CheckEverythingIsInOnePlace(TestBattle battle)
    {
        var standing = battle.Board.blocks.Where(b => b.isStore).ToArray();
        // Compares the list of towers with those on the cells, sorted by ID. A tower missing on
        // either side or standing on two cells makes them differ.
        Assert.Equal(battle.Towers._lisTowerController.OrderBy(t => t.ID), standing.Select(b => b._towerController!).OrderBy(t => t.ID));
        foreach (var cell in standing)
        {
            var tower = cell._towerController!;
            Assert.True(tower.blockController == cell && tower.Object.ActiveInHierarchy && cell.MayStandHere(tower._infor), $"{tower._infor.codeName} on {cell}");
            Assert.InRange(tower._itemController.items.Count, 0, ConfigManager.itemConfigs.maxItemPerTower);
        }
        Assert.Distinct(Holdings.AllItems(battle));
        Assert.Distinct(battle.Hand.listInventory);
        if (battle.Items._queueItems.Count > 0) Assert.False(battle.Hand.HasRoom, "An item waits although there is room");
    }

    static void CheckTowersCanBeSeenThere(TestBattle battle)
    {
        // One simulated second, enough for moved towers to arrive before their positions are
        // compared with their cells.
        for (var frame = 0; frame < 60; frame++) battle.World.Frame(1 / 60.0);
        Assert.All(battle.Towers._lisTowerController, t => Assert.Equal(t.blockController!.Position, t.Position));
    }

    /// <summary>
    /// A breadth-first search of its own, so that it does not rely on the path finding of the game.
    /// Only neighbours in the same row or column count as steps, and cells with a tower or an
    /// obstacle are closed. Adding to `seen` fails for a known cell, which keeps the search from
    /// going round in circles.
    /// </summary>
    static bool ReachesTheBase(BlockController gate)
    {
        HashSet<BlockController> seen = [gate];
        var next = new Queue<BlockController>(seen);
        while (next.TryDequeue(out var cell))
        {
            if (cell.type == BLOCKTYPE.END) return true;
            foreach (var neighbour in cell.neighbors)
                if ((neighbour.postion.x == cell.postion.x || neighbour.postion.y == cell.postion.y) && !neighbour.isStore
                    && neighbour.type != BLOCKTYPE.OBSTACLE && seen.Add(neighbour))
                    next.Enqueue(neighbour);
        }
        return false;
    }
}
