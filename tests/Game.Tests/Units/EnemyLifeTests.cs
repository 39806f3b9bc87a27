/*
 * Sends every kind of enemy in the table through a whole life, once to the base and once to its
 * death, and checks that the wave ends without errors. Begin makes the battle, Send adds the
 * enemy, and RunUntilDone moves time until the wave is done. A new kind in the table is covered
 * without any change here, so it has to keep these rules too.
 */
namespace WindingKeep.Tests;

/// <summary>What holds for every enemy of the game, however it comes and goes.</summary>
public class EnemyLifeTests
{
    const string Garden = "1~~.\n.#..\n.~~.\n...E";
    /// <summary>
    /// In seconds. An enemy that never leaves makes the test fail after this time instead of
    /// running for ever.
    /// </summary>
    const float Longest = 120;

    public static TheoryData<string> Kinds
    {
        get
        {
            // The test cases are listed before any test has a battle, so reading the table needs a
            // world of its own.
            using var world = GameWorlds.Make().Entered();
            return [.. ConfigManager.botConfigs.botConfigs.Select(c => c.codeName)];
        }
    }

    static TestBattle Begin()
    {
        var battle = new TestBattle(Garden);
        // Enough lives that enemies at the base don't end the battle before the wave.
        battle.Controller.SetMaxBlood(1000);
        for (var y = 3; y <= 4; y++) battle.Put(2, y);
        return battle;
    }

    static void RunUntilDone(TestBattle battle, Action? eachSecond = null)
    {
        for (var seconds = 0; seconds < Longest && !battle.Controller._waveController.CheckDone(); seconds++)
        {
            battle.Run(1);
            eachSecond?.Invoke();
        }
        Assert.True(battle.Controller._waveController.CheckDone(), "The wave never ends");
        Assert.Empty(battle.Board.listBots);
        Assert.Equal(0, battle.World.Log.Errors);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Whoever_reaches_the_base_costs_lives_and_the_wave_ends(string kind)
    {
        using var battle = Begin();
        // With this much health the two towers can't kill it on the way.
        battle.Send(kind, 1e6f, 0.8f);
        RunUntilDone(battle);
        Assert.True(battle.Controller.bloodController.CurrentBlood < 1000);
    }

    [Fact]
    public void The_last_one_is_seen_to_fall_though_the_wave_is_over()
    {
        using var battle = Begin();
        var last = battle.Send("NormalBot", 100, 0.3f);
        battle.Run(0.1f);
        last.Hurt(1e9f, "Crossbow", true, true);
        battle.Run(0.1f);
        Assert.True(battle.Controller._waveController.CheckDone());
        // The enemy has left the list and is counted as killed, but its object stays active for
        // the fall. It is gone a second later.
        Assert.Equal((0, 1, true), (battle.Board.listBots.Count, battle.Controller.countBotDie, last.Object.Active));
        battle.Run(1);
        Assert.False(last.Object.Active);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Whoever_is_killed_lets_the_wave_end_and_comes_back_as_new(string kind)
    {
        using var battle = Begin();
        // The second round may get the same object back from the pool. The slow, poison and stun
        // set for 60 in the first round must have left no trace when it starts.
        for (var round = 0; round < 2; round++)
        {
            var bot = battle.Send(kind, 100, 0.3f);
            Assert.Equal((100, 0.3f, false, false, 0, false), (bot.currentHP, bot.GetCurrentSpeed(), bot.IsDie, bot.isStun, bot.SlowPer(), bot.IsPoison()));
            battle.Run(0.1f);
            foreach (var each in battle.Board.listBots.ToArray())
            {
                each.Slow(40, 40, 60, true);
                each.SetPoison(1, 60);
                each.SetStunState(60, true);
            }
            RunUntilDone(battle, () =>
            {
                // Hitting once isn't enough, since some kinds have shields, split, or are revived.
                // So whoever is on the board is hit again each second.
                foreach (var each in battle.Board.listBots.ToArray()) each.Hurt(1e9f, "Crossbow", true, true);
            });
        }
    }
}
