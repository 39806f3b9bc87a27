/*
 * Has scripted players play whole boards and checks that the results stay within set ranges. Play
 * runs one board with a seed and gives the share reached; the climb counts waves instead. The
 * seeds are fixed, so a result that leaves its range points to changed rules or tables, not to
 * other dice.
 */
namespace WindingKeep.Tests;

/// <summary>Changes to towers and enemies also change how hard these boards are. These tests show it.</summary>
public sealed class SideModeBalanceTests
{
    static readonly ModPhuData tables = Tables();

    /// <summary>
    /// The tables stay in use after the world in which they were loaded is disposed.
    /// </summary>
    static ModPhuData Tables()
    {
        using var world = GameWorlds.Make().Entered();
        return ConfigManager.modPhuConfig;
    }

    static float Play(BattleMode mode, int board, string player, ulong seed = 1)
    {
        using var run = new BattleRun(GameContent.Shared, new BattlePlan(board, 0, seed, Mode: mode));
        var report = run.Play(ScriptedPlayer.Create(player, seed));
        Assert.Empty(report.Faults);
        return report.Share;
    }

    [Fact]
    public void Every_rock_board_is_lost_without_rocks_and_won_with_a_good_maze()
    {
        // Board numbers run through the beginners' boards first and go on with the random ones.
        for (var board = 0; board < tables.rockMods.beginers.Count + tables.rockMods.random.Count; board++)
        {
            Assert.InRange(Play(BattleMode.RockBuilder, board, "none"), 0.1f, 0.45f);
            // Not every maze that the player finds is a good one.
            Assert.Contains(Enumerable.Range(1, 4), idea => Play(BattleMode.RockBuilder, board, "decent", (ulong)idea) > 0.7f);
        }
    }

    [Fact]
    public void Every_rush_pays_a_newcomer_well_and_leaves_something_to_wish_for()
    {
        for (var board = 0; board < tables.towerMods.beginers.Count + tables.towerMods.random.Count; board++)
            Assert.InRange(Play(BattleMode.TowerRush, board, "greedy"), 0.5f, 0.9f);
    }

    [Fact]
    public void A_first_climb_ends_above_the_middle_of_the_tower()
    {
        var waves = new int[24];
        // Each pass has its own BattleRun and writes only its own slot, so the array needs no
        // lock.
        Parallel.For(0, waves.Length, i =>
        {
            using var run = new BattleRun(GameContent.Shared, new BattlePlan(0, 0, (ulong)i + 1, 1.75f, BattleMode.LeoThap));
            waves[i] = run.Play(ScriptedPlayer.Create("greedy", (ulong)i + 1)).Waves;
        });
        Assert.InRange(waves.Average(), 8, 14);
    }
}
