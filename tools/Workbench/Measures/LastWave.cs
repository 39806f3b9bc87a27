namespace WindingKeep.Workbench.Measures;

/// <summary>Prepares a battle just before its last wave, with a full board, because that is when there is most to do.</summary>
static class LastWave
{
    /// <summary>Factor on the usual strength, so that the player reaches the last wave.</summary>
    const float Strength = 2.5f;
    /// <summary>So many that the wave goes on to its end, whatever gets through.</summary>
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
