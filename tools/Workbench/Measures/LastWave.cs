namespace WindingKeep.Workbench.Measures;

/// <summary>The battle in front of its last wave, with a full board: when there is most to do.</summary>
static class LastWave
{
    /// <summary>Against the usual power, so that it comes to a last wave.</summary>
    const float Strength = 2.5f;
    /// <summary>Whatever gets through, the wave goes on to its end.</summary>
    const int Lives = 999;

    public static BattleRun Prepare(int chapter, out ScriptedPlayer player)
    {
        var run = new BattleRun(GameContent.Shared, new BattlePlan(chapter, Power: Strength * AccountPower.Usual(chapter)));
        player = ScriptedPlayer.Create("greedy", 1);
        run.Play(player, untilWave: run.WaveCount);
        if (run.IsOver) throw new InvalidOperationException($"Chapter {chapter + 1} is lost before its last wave: there is nothing to measure");
        run.Battle.SetMaxBlood(Lives);
        return run;
    }
}
