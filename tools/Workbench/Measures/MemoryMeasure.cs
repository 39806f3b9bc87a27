/*
 * Samples the working set while a film is resized during a wave, and then during the last waves of
 * ten chapters. Look raises the shared maximum, and Run sets it back before each half, so the two
 * figures are separate peaks.
 */
namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures the memory of the process while the edge of a window is dragged in the middle of a wave, and while one battle follows the
/// other.
/// </summary>
sealed class MemoryMeasure : Measure
{
    const int Resizes = 300, FramesPerSize = 6, SmallestWidth = 360, Step = 7, Sizes = 100;
    const int FramesPerPicture = 4;
    const double WindowsRenewing = 6;

    double most;

    public override void Run(Action<string, double> report)
    {
        most = 0;
        Resize();
        report("memory.resized_mb", most);
        most = 0;
        for (var chapter = 0; chapter < 10; chapter++) PlayLastWave(chapter);
        report("memory.played_mb", most);
    }

    void Resize()
    {
        using var run = Begin(9);
        using var film = new Film(run.World, 1080, 1920) { Renderer = { Painter = { RenewingMilliseconds = WindowsRenewing } } };
        for (var i = 0; i < Resizes; i++)
        {
            // The remainder is taken before the second multiplication: i = 15 gives 105 % 100 = 5
            // and a width of 395. As 7 and 100 share no factor, all 100 widths from 360 to 1053
            // occur, three times each.
            var width = SmallestWidth + i * Step % Sizes * Step;
            film.Resize(width, width * 16 / 9);
            for (var frame = 0; frame < FramesPerSize; frame++) film.Step();
            Look();
        }
    }

    void PlayLastWave(int chapter)
    {
        using var run = Begin(chapter);
        using var film = new Film(run.World, 1080, 1920);
        while (run.Battle.IsInWaveBattle)
        {
            // Three frames without a picture, then film.Step as the fourth.
            for (var i = 1; i < FramesPerPicture; i++) run.World.Frame(Clock.UsualFrame);
            film.Step();
            Look();
        }
    }

    /// <summary>
    /// The caller owns the run and disposes it. The screen is put up before the wave starts.
    /// </summary>
    static BattleRun Begin(int chapter)
    {
        var run = LastWave.Prepare(chapter, out var player);
        ScreenMeasure.Show(run);
        run.StartWave(player);
        return run;
    }

    void Look() => most = Math.Max(most, Resident);
}
