/*
 * Lets a scripted player play a chapter 24 times and sets limits to the averages of the reports:
 * how often he wins and how far the enemies get. Battle and player take their seeds from the index
 * of the run, and each run writes only its own report, so the runs can go in parallel.
 */
namespace WindingKeep.Tests;

/// <summary>Changes to towers, enemies and waves also change how the first chapters feel. These tests show it.</summary>
public sealed class FirstChaptersTests
{
    [Theory]
    [InlineData(0, "careless", 0.7)]
    [InlineData(0, "decent", 0.9)]
    [InlineData(1, "decent", 0.8)]
    [InlineData(2, "decent", 0.7)]
    public void Newcomers_win_the_first_chapters_and_see_enemies_near_the_castle(int chapter, string player, double won)
    {
        var reports = new BattleReport[24];
        Parallel.For(0, reports.Length, i =>
        {
            using var run = new BattleRun(GameContent.Shared, new BattlePlan(chapter, Seed: (ulong)i + 1, Power: AccountPower.Usual(chapter)));
            reports[i] = run.Play(ScriptedPlayer.Create(player, (ulong)i + 1));
        });
        // With 24 runs, 17 wins are about 0.71 and pass a limit of 0.7, while 16 are about 0.67
        // and fail.
        Assert.InRange(reports.Average(static r => r.Result == "WIN" ? 1.0 : 0), won, 1);
        Assert.InRange(reports.Average(static r => r.Reached.Max()), 0.7, 1);
        Assert.InRange(reports.Average(static r => r.Reached[2]), 0.5, 0.95);
    }
}
