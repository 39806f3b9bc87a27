/*
 * Sends a running wave to the background, then checks that game time and the first enemy stand
 * still until Continue is tapped, in two battle modes.
 */
namespace WindingKeep.Tests;

/// <summary>A pause stops the battle, also in modes whose popup has other buttons.</summary>
public sealed class PauseTests : FirstBattleFixture
{
    [Theory]
    [InlineData(BattleMode.Normal)]
    [InlineData(BattleMode.Tutorial)]
    public void Whoever_leaves_in_the_middle_of_a_wave_finds_it_as_it_was(BattleMode mode)
    {
        Battle.ClearAll();
        Battle.Begin(mode);
        Run(0.5);
        Battle._tutorialController.IsFree = true;
        Battle._waveController.SpawnBots();
        Run(3);
        World.IsInBackground = true;
        // The snapshot is taken after this step, so movement while the pause sets in doesn't fail
        // the test.
        Run(0.1);
        var (left, place) = (World.Time.GameTime, Board.listBots[0].Position);
        Run(1);
        Assert.Equal((left, place), (World.Time.GameTime, Board.listBots[0].Position));
        Finger.Tap("Continue");
        Run(1);
        Assert.NotEqual(place, Board.listBots[0].Position);
    }
}
