/*
 * Plays the rush without a screen, on a BattleRun whose wave Begin has already started, and
 * compares the share reported at the end.
 */
namespace WindingKeep.Tests;

public sealed class RushTests
{
    static BattleRun Begin()
    {
        var run = new BattleRun(GameContent.Shared, new BattlePlan(1, 0, 3, Mode: BattleMode.TowerRush));
        var rush = (ModPhuController)run.Mode;
        // The pack decides which towers there are, so it is chosen before the wave starts.
        rush.ChooseTowerPack(rush.packs[0]);
        run.StartWave(ScriptedPlayer.Create("greedy", 3));
        return run;
    }

    [Fact]
    public void The_speed_of_the_game_changes_nothing()
    {
        var results = new[] { 1f, 10f }.Select(static speed =>
        {
            using var run = Begin();
            run.World.Time.Scale = speed;
            run.StepUntilAsked();
            return run.Notes.SideEnd!.PerFinished;
        }).ToList();
        Assert.Equal(results[0], results[1], 0.01f);
    }

    [Fact]
    public void Whoever_leaves_is_paid_once_for_what_was_hit_so_far()
    {
        using var run = Begin();
        for (var i = 0; i < 15 * 15; i++) run.Step();
        // Leaving in the middle of the wave ends it with a partial result. The second call and the
        // 30 steps after it would show a second payment, which Ends counts.
        run.Battle.BackToMenu();
        run.StepUntilAsked();
        run.Battle.BackToMenu();
        for (var i = 0; i < 30; i++) run.Step();
        var end = run.Notes.SideEnd!;
        Assert.Equal(1, run.Notes.Ends);
        Assert.InRange(end.PerFinished, 0.05f, 0.6f);
        Assert.Equal(end.PerFinished, (float)end.Done / end.Of, 0.01f);
    }
}
