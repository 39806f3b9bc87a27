using System.Diagnostics;
using WindingKeep.Battle;
using WindingKeep.Core;
using WindingKeep.Duels;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Measures;

/// <summary>A duel as it is seen, both boards in the same wave. The rival plays beside it and isn't counted.</summary>
sealed class DuelMeasure : Measure
{
    const int LastWave = 4, LongestFrames = 60 * 600;

    public override void Run(Action<string, double> report)
    {
        using var world = new World(3, GameContent.Shared);
        using var scope = world.Enter();
        Stage.SetUp(world, "English");
        using var film = new Film(world, 1080, 1920);
        var rival = DuelSamples.Battle(1);
        rival.Enabled = false;
        var (times, bytes, duel) = (new List<double>(LongestFrames), new List<double>(LongestFrames), (PvpController)BattleController.Instance!.FindMode(BattleMode.PvP)!);
        for (var i = 0; i < LongestFrames && BattleController.Instance._waveController.stageNum <= LastWave; i++)
        {
            var isMeasured = duel.gameState == PVPSTATE.INWAVE && BattleController.Instance._waveController.stageNum == LastWave;
            var (allocated, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            world.Frame(Clock.UsualFrame);
            if (isMeasured || i % 10 == 0) film.Draw();
            if (isMeasured)
            {
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            }
            rival.Step(Clock.UsualFrame);
            if (duel.gameState is PVPSTATE.ENDGAME or PVPSTATE.READYENDGAME) break;
        }
        report("duel.allocated_bytes", Median(bytes));
        report("duel.frame_ms", Median(times));
        report("duel.slow_frame_ms", Percentile(times, 0.99));
    }
}
