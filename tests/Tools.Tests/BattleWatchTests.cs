/*
 * Plays a scripted battle into its second wave, causes one mishap there and checks that the faults
 * reported by the end of that wave tell of it.
 */
using WindingKeep.Players;

namespace WindingKeep.Tests;

public class BattleWatchTests
{
    [Theory]
    [InlineData("nothing", "")]
    [InlineData("error", "An enemy stumbles")]
    [InlineData("lost tower", "towers and")]
    [InlineData("confused board", "disagree")]
    public void What_goes_wrong_in_a_wave_is_told(string mishap, string told)
    {
        using var run = new BattleRun(GameContent.Shared, new BattlePlan(0));
        var player = ScriptedPlayer.Create("greedy", 1);
        run.Play(player, untilWave: 2);
        run.StartWave(player);
        var towers = run.Battle.GetMainListTowerController()!._lisTowerController;
        switch (mishap)
        {
            case "error": run.World.Log.Error("An enemy stumbles"); break;
            case "lost tower": towers[0].blockController!.RemoveTower(true); break;
            case "confused board": towers[0].blockController = towers[1].blockController; break;
        }
        var faults = run.Play(player, untilWave: 3).Faults;
        // There must be faults exactly when a text is expected. The next check can't show this,
        // because every string contains an empty text.
        Assert.Equal(told.Length > 0, faults.Count > 0);
        Assert.Contains(told, string.Join('\n', faults));
    }
}
