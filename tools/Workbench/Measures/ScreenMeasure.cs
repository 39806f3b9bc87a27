namespace WindingKeep.Workbench.Measures;

/// <summary>Measures the same wave as <see cref="BoardMeasure"/>, with the whole battle screen around the board.</summary>
sealed class ScreenMeasure : BoardMeasure
{
    public override void Run(Action<string, double> report)
    {
        var log = WatchLastWave(Show);
        report("battle.frame_ms", Median(log.Milliseconds));
        report("battle.frame_p95_ms", Percentile(log.Milliseconds, 0.95));
        report("battle.frame_allocated_bytes", Median(WatchLastWave(Show, crowds: 2).Bytes));
    }

    public static void Show(BattleRun run)
    {
        // The cards of new enemies count as seen, because the battle would wait until somebody closes them.
        foreach (var bot in ConfigManager.showBots) run.World.Settings.Set(PlayePrefKey.Of(bot, GameClient.Instance!.UInfo), 1);
        run.World.Resources.Find<Template>("GUI/Root")!.Create();
        GUIManager.Instance!.SetScreen(GUIManager.Battle);
    }
}
