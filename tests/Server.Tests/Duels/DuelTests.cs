/*
 * Plays whole duels between two games in a DuelPair and checks that what one player sees of the
 * other is what happens there. A loop steps the pair and gathers faults from both logs and from
 * comparing the boards, and the assertions come after the duel. The shorter tests look at the
 * record instead, which holds the waves, bosses and gifts.
 */
using WindingKeep.Workbench;

namespace WindingKeep.Server.Tests;

public sealed class DuelTests
{
    [Theory]
    [InlineData("decent", "greedy", 1)]
    [InlineData("random", "random", 5)]
    public void Each_board_is_shown_as_it_is_until_one_has_won(string one, string other, ulong seed)
    {
        using var pair = new DuelPair(one, other, seed);
        var (faults, compared, apart, enemies, turned) = (new List<string>(), 0, 0f, 0, 0);
        // Warnings count as faults too, so an action that a game could only half carry out doesn't
        // go unnoticed.
        pair.One.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Warning) faults.Add(text); };
        pair.Other.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Warning) faults.Add(text); };
        var begun = 0.0;
        while (!pair.IsOver && pair.Time < 1200)
        {
            pair.Step();
            // Moves along while nobody fights, so that the difference below is the time since the
            // wave began.
            if (!pair.AreFighting) begun = pair.Time;
            // At the beginning of a wave the latest actions are still on their way.
            if (pair.Time - begun < 1) continue;
            compared++;
            // Compares both ways, because each game shows its own board and a copy of the other's.
            foreach (var difference in DuelPair.Differences(pair.One, pair.Other).Concat(DuelPair.Differences(pair.Other, pair.One))) faults.Add($"{pair.Time:0.0} {difference}");
            foreach (var bot in pair.One.Duel.mainfield.listBots)
                if (!bot.IsDie && pair.Other.Duel.pvpTeam2Field.GetBotByID(bot.ID) is { } seen)
                {
                    // The two boards may lie at different places in their worlds, so positions are
                    // compared relative to each board. An enemy without a counterpart is left out
                    // here.
                    apart += (bot.battlefield.GetLocalPosFromWorldPos(bot.Position) - seen.battlefield.GetLocalPosFromWorldPos(seen.Position)).Length();
                    enemies++;
                    if (bot.mesh!.FacesLeft != seen.mesh!.FacesLeft) turned++;
                }
        }
        Assert.Empty(faults.Distinct().Take(5));
        // Without enough comparisons the empty list of faults would mean little.
        Assert.True(pair.IsOver && compared > 300, $"{pair.Time} {compared}");
        Assert.InRange(apart / enemies, 0, 0.15f);
        // Of 1000 enemies compared, at most 10 may face the other way.
        Assert.InRange((float)turned / enemies, 0, 0.01f);
        Assert.Equal((0, 0), (pair.Duel.A.Lies, pair.Duel.B.Lies));
    }

    /// <summary>Both games show an enemy under the same number and in the same place, whatever it does or brings along.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void Every_kind_of_enemy_is_shown_as_what_it_is(ulong seed)
    {
        using var pair = new DuelPair("decent", "decent", seed, hasAllEnemies: true);
        var (faults, seen) = (new List<string>(), new HashSet<string>());
        foreach (var game in new[] { pair.One, pair.Other }) game.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Warning) faults.Add(text); };
        while (!pair.IsOver && pair.Time < 1800)
        {
            pair.Step();
            faults.AddRange(pair.LastingDifferences());
            // A kind is added to seen when the other game shows its counterpart for the first
            // time, and the names are compared only then.
            foreach (var bot in pair.One.Duel.mainfield.listBots)
                if (pair.Other.Duel.pvpTeam2Field.GetBotByID(bot.ID) is { } mirrored && seen.Add(bot.codeName) && mirrored.codeName != bot.codeName)
                    faults.Add($"{bot.codeName} is shown as {mirrored.codeName}");
        }
        Assert.Empty(faults.Distinct().Take(5));
        // ConfigManager is static and belongs to the world that is entered.
        using var scope = pair.One.World.Enter();
        // Whatever is left was never met on both boards, so a new kind of enemy is covered without
        // a change here.
        Assert.Empty(ConfigManager.botConfigs.botConfigs.Select(static kind => kind.codeName).Except(seen));
    }

    [Fact]
    public void The_bosses_that_are_announced_come_in_the_waves_that_are_named()
    {
        using var pair = new DuelPair();
        Assert.True(pair.RunUntil(() => pair.One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        var record = (PvPBattleUInfor)pair.One.Duel.Record!;
        // Waves count from 1 and the list from 0: if the first boss came in wave 5, four would be
        // skipped. The boss is in the last group of its wave.
        var leaders = record.allWaveInfor!.waveInfors.Skip(DuelRecord.FirstBossWave - 1).Select(static wave => wave.Groups.Last().codeName);
        Assert.Equal(record.bosses!.Select(static boss => boss.name), leaders.Take(record.bosses!.Length));
    }

    /// <summary>Nobody has to press anything for it: a rival without hands couldn't.</summary>
    [Fact]
    public void A_gift_to_start_comes_to_both_players_before_the_first_wave()
    {
        var gifts = 0;
        for (var seed = 1ul; seed <= 12; seed++)
        {
            using var pair = new DuelPair(seed: seed, trophies: 200);
            Assert.True(pair.RunUntil(() => pair.AreFighting));
            var (one, other) = (Json.Write(((PvPBattleUInfor)pair.One.Duel.Record!).blessingItems), Json.Write(((PvPBattleUInfor)pair.Other.Duel.Record!).blessingItems));
            Assert.Equal(one, other);
            // A record without a gift is written as the JSON word null, which must be so in both
            // games.
            if (one == "null") continue;
            gifts++;
            foreach (var game in new[] { pair.One, pair.Other })
                using (game.World.Enter())
                {
                    // Nothing may wait in the queue any more: the item has to sit on a tower
                    // already.
                    Assert.Empty(BattleController.Instance!._listItem._queueItems);
                    Assert.Contains(game.Duel.mainfield.blocks, static cell => cell._towerController is { _itemController.items.Count: > 0 });
                }
        }
        // Over the twelve seeds the gift must come at least once and stay away at least once.
        Assert.InRange(gifts, 1, 11);
    }
}
