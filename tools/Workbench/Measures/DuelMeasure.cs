/*
 * Plays one duel in the world of the film while a second, disabled battle is stepped beside it as
 * the rival. Only frames in which the duel is in wave 4 go into the log, and the report is made
 * from these. The loop ends when the wave number passes 4, when the duel ends, or after 36,000
 * frames.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a duel with both boards in the same wave. The rival's own game runs beside it and isn't counted.</summary>
sealed class DuelMeasure : Measure
{
    const int LastWave = 4, LongestFrames = 60 * 600, FramesPerPicture = 10;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(3, GameContent.Shared).Entered();
        Stage.SetUp(world, "English");
        using var film = new Film(world, 1080, 1920);
        var rival = DuelSamples.Battle(1);
        rival.Enabled = false;
        var (log, duel, waves) = (new FrameLog(), PvpController.Current, BattleController.Instance!._waveController);
        for (var i = 0; i < LongestFrames && waves.stageNum <= LastWave; i++)
        {
            // The way to the last wave needs no figures, so nine of ten frames there skip the
            // drawing: i = 0, 10 and 20 make a picture.
            if (duel.gameState == PVPSTATE.INWAVE && waves.stageNum == LastWave) log.Watch(film.Step);
            else if (i % FramesPerPicture == 0) film.Step();
            else world.Frame(Clock.UsualFrame);
            rival.Step(Clock.UsualFrame);
            if (duel.gameState is PVPSTATE.ENDGAME or PVPSTATE.READYENDGAME) break;
        }
        report("duel.allocated_bytes", Median(log.Bytes));
        report("duel.frame_ms", Median(log.Milliseconds));
        report("duel.slow_frame_ms", Percentile(log.Milliseconds, 0.99));
    }
}
