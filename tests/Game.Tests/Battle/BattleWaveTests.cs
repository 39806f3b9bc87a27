/*
 * Plays waves in a ChapterBattle and checks who appears, with what strength, and what remains
 * afterwards. Most tests replace the waves of the chapter through WithWaves and Group, while the
 * last one walks through the real ones. Win gets a wave over with, whereas SpawnBots or PressStart
 * followed by Run or RunUntil lets the enemies walk in simulated time. Some tests change settings
 * that are static, and do so between building the battle and Begin. The tests of curses share the
 * battle that Cursed prepares.
 */
using static WindingKeep.Tests.ChapterBattle;

namespace WindingKeep.Tests;

/// <summary>Which enemies come in a wave, when, and how strong. Every wave comes to an end.</summary>
public sealed class BattleWaveTests
{
    [Fact]
    public void Enemies_of_a_group_grow_and_groups_of_a_gate_follow_one_another()
    {
        using var battle = new ChapterBattle(chapter: 5);
        // In a designer's battle the hit points are multiplied by the ratio of its own record, not by that of the chapter.
        GameClient.Instance!.typeBattleData = TypeBattleData.Custom;
        // The speeds serve as labels: 0.5 and 0.6 are the two groups of the first gate, 0.7 is the
        // group of the second.
        var growing = Group(3, delay: 2, speed: 0.5f);
        (growing.addNum, growing.mulNum) = (10, 2);
        battle.WithWaves([growing, Group(2, delay: 1, speed: 0.6f), Group(1, BLOCKTYPE.GATE2, speed: 0.7f)], [Group()]);
        battle.Record._allWaveInfor!.hpRatio = 1.5f;
        battle.Begin();

        battle.Waves.SpawnBots();
        var seen = new List<(float Hp, float Speed, int Second)>();
        // Looks before it runs, so step 0 already sees the enemies that come at once.
        for (var step = 0; step <= 8 * 60; step++)
        {
            // Takes the enemies not seen before by skipping as many as were seen. This holds only
            // while new ones are appended and none leaves the list during the eight seconds. Times
            // are rounded because an enemy may be noticed a frame late.
            foreach (var bot in battle.Board.listBots.Skip(seen.Count)) seen.Add((bot.GetMaxHp(), bot.GetMaxSpd(), (int)Math.Round(step / 60f)));
            battle.Run(1 / 60f);
        }
        // The ratio comes first, 100 * 1.5 = 150, then each next enemy adds 10 and doubles: (150 +
        // 10) * 2 = 320, (320 + 10) * 2 = 660. The second group begins one delay of the first
        // after its last enemy, 4 + 2 = 6, and continues with its own delay at 7. The other gate
        // does not wait and starts at 0.
        Assert.Equal([(150, 0.5f, 0), (150, 0.7f, 0), (320, 0.5f, 2), (660, 0.5f, 4), (150, 0.6f, 6), (150, 0.6f, 7)], seen);
    }

    /// <summary>Nobody defends the base, and the battle must still go on to the next wave.</summary>
    [Theory]
    [InlineData("a gate that the board lacks", 2)]
    [InlineData("an enemy that nobody knows", 2)]
    [InlineData("enemies without life or legs", 1)]
    [InlineData("nobody", 3)]
    [InlineData("a wave that is missing", 3)]
    [InlineData("a start that is pressed all the time", 1)]
    public void A_wave_ends_whatever_it_consists_of(string wave, int livesLeft)
    {
        // Each enemy that arrives costs one of three lives. The one with an unknown gate still
        // comes and leaves 2. Unknown enemies cost nothing, so only the known one beside them
        // counts. Those without life or legs both arrive and leave 1. Pressing start repeatedly
        // must not multiply the two enemies, so 1 remains.
        using var battle = new ChapterBattle();
        battle.World.Log.Written += static (_, _) => { };
        battle.WithWaves(wave switch
        {
            "a gate that the board lacks" => [Group(gate: BLOCKTYPE.GATE3, speed: 5)],
            "an enemy that nobody knows" => [Group(2, name: "Nobody"), Group(speed: 5)],
            "enemies without life or legs" => [Group(hp: 0, speed: 5), Group(hp: 5, speed: 0)],
            "nobody" => [],
            _ => [Group(2, speed: 5)],
        }, [Group()]);
        // Gives the first wave another number, so that no entry is found for wave 1 and its two
        // enemies never come.
        if (wave == "a wave that is missing") battle.Record._allWaveInfor!.waveInfors[0].stageNum = 7;
        battle.Begin();

        battle.Waves.SpawnBots();
        Assert.True(battle.RunUntil(() =>
        {
            // Runs with every check of the condition, so the start is pressed again and again
            // during the wave.
            if (wave == "a start that is pressed all the time" && battle.Game.gameState == GAMESTATE.INWAVE) battle.Waves.SpawnBots();
            return battle.Game.gameState == GAMESTATE.CHOOSETOWER;
        }));
        Assert.Equal((2, livesLeft), (battle.Waves.stageNum, battle.Battle.bloodController.CurrentBlood));
        Assert.Empty(battle.Board.listBots);
    }

    [Fact]
    public void A_hard_level_brings_stronger_enemies_more_bosses_and_dearer_summons()
    {
        using var battle = new ChapterBattle(hardMode: 3).WithWaves([Group(name: "Bull")], [Group()]).Begin();
        var (rules, price) = (battle.Battle._hardModeController, battle.Gold.currentNeedToSummon);
        Assert.Equal((120, 1, 50, ConfigManager.GetNeedToSummonGoldInNormal() + 1), (rules.HealthUpPercent, rules.MutilBoss, rules.HPMaxPercent, price));

        battle.Win();
        var ratio = battle.Waves.HpRatio;
        // A health increase of 120 percent turns 100 into 220. The one additional boss has 50
        // percent of that, 110. Enumerable.Repeat lists every enemy singly, whether or not the two
        // share a group.
        Assert.Equal([220 * ratio, 110 * ratio], battle.Waves.botInfors.SelectMany(static b => Enumerable.Repeat(b.hp, b.num)));
        Assert.Equal((2, 2), (battle.Battle.countBotDie, battle.Battle.countBossDie));

        // A normal level has the usual price again, also after a hard level that was prepared but never begun.
        battle.Battle.EnableMainGame();
        battle.Account.currentHardMode = battle.Record.hardModeLevel = 0;
        battle.Begin();
        Assert.Equal(price - 1, battle.Gold.currentNeedToSummon);
    }

    /// <summary>Begins a battle whose first wave is a boss with this curse, and places three towers with an item each.</summary>
    static ChapterBattle Cursed(AdditionalConfigStatHardMode curse)
    {
        var battle = new ChapterBattle(hardMode: 1).WithWaves([Group(name: "Bull")], [Group()], [Group()]);
        GameClient.Instance!.typeBattleData = TypeBattleData.Custom;
        // These numbers return in the expected effects: count 2 gives two cursed cells or two
        // locked towers and leaves 3 - 2 = 1 tower or item, statBuff 1 raises the price by 1, and
        // turn 3 is the lock that Effect looks for.
        var stats = new StatsHardMode { type = curse, count = 2, statBuff = 1, turn = 3 };
        ConfigManager.testBattleData = new TestDataConfig { isHardMode = true, hardModes = [new HardMode { type = AdditionalHadModeType.CurseAfterBoss, listStats = [stats] }] };
        battle.Begin();
        foreach (var cell in battle.Board.blocks.Where(static c => c.CanPut()).Take(3).ToList())
            cell.OnPutTowerInBlock(battle.Record.allTowerInfors!.listTowers[0], TOWERLEVEL.LEVEL1, [TestBattle.Gem()]);
        return battle;
    }

    /// <summary>
    /// Curses with a hint wait until ActiveCurseAfterBoss is called. Those with HintType.None act
    /// as soon as the boss wave is won, so their effect is already expected before that call.
    /// </summary>
    [Theory]
    [InlineData(AdditionalConfigStatHardMode.ReduceAtk, HintType.HardReduceAtk, "2 cursed cells")]
    [InlineData(AdditionalConfigStatHardMode.LockTower, HintType.HardLockTower, "2 locked")]
    [InlineData(AdditionalConfigStatHardMode.PriceIncrease, HintType.HardPriceIncrease, "1 dearer")]
    [InlineData(AdditionalConfigStatHardMode.DowngradeTower, HintType.HardDowngradeTower, "1 left")]
    [InlineData(AdditionalConfigStatHardMode.DowngradeItem, HintType.None, "1 items")]
    [InlineData(AdditionalConfigStatHardMode.HealthUp, HintType.None, "")]
    public void The_curse_of_a_boss_comes_when_its_announcement_is_closed(AdditionalConfigStatHardMode curse, HintType hint, string effect)
    {
        using var battle = Cursed(curse);
        var (towers, price) = (battle.Board._listTowerController, battle.Gold.currentNeedToSummon);

        // Names only what differs from an untouched board. Items are compared with the number of
        // towers left, not with 3, so a tower that vanishes together with its gem is reported
        // once, as a missing tower.
        string Effect() => string.Join(", ", new[]
        {
            (battle.Board.neftBlock.Count, 0, "cursed cells"), (towers._lisTowerController.Count(static t => t.turnIsFrozen == 3), 0, "locked"),
            (battle.Gold.currentNeedToSummon - price, 0, "dearer"), (towers._lisTowerController.Count, 3, "left"),
            (towers._lisTowerController.Sum(static t => t._itemController.items.Count), towers._lisTowerController.Count, "items"),
        }.Where(static e => e.Item1 != e.Item2).Select(static e => $"{e.Item1} {e.Item3}"));

        battle.Win();
        Assert.Equal(hint == HintType.None ? [] : [hint], battle.Hints.Select(static h => h.Hint));
        Assert.Equal(hint == HintType.None ? effect : "", Effect());
        // Called twice, because a second call must not apply the curse again.
        for (var i = 0; i < 2; i++) battle.Battle._hardModeController.ActiveCurseAfterBoss();
        Assert.Equal(effect, Effect());
        // The attack lost by each tower, in percent of its initial attack, must be what its own
        // cell prescribes. On a cell without a curse both are 0.
        Assert.All(towers._lisTowerController,
            static t => Assert.Equal(t.blockController!.buffBlockAuraStats[TypeStats.ReduceATK], 100 * t.currentStats[TypeStats.ReduceATK] / t.initStats[TypeStats.ATK], 2));

        battle.Win();
        // The second wave has no boss, so it must add no announcement.
        Assert.Equal(hint == HintType.None ? 0 : 1, battle.Hints.Count);
        Assert.Equal(0, battle.World.Log.Errors);
    }

    [Fact]
    public void Whoever_begins_a_wave_before_the_curse_is_announced_is_cursed_all_the_same()
    {
        using var battle = Cursed(AdditionalConfigStatHardMode.DowngradeTower);
        battle.Win();
        Assert.True(battle.RunUntil(() => battle.Game.CanPressStart));
        battle.Game.PressStart();
        // Starting the wave has already applied the curse, so this late call must do nothing: 3 -
        // 2 = 1 tower stays. The guide paths must also stay hidden, although towers vanished from
        // the board.
        battle.Battle._hardModeController.ActiveCurseAfterBoss();
        Assert.Single(battle.Board._listTowerController._lisTowerController);
        Assert.False(battle.Board.AreGuidePathsShown);
    }

    /// <summary>Goblins announce a drop. Either all of them come or none, and never as the last of a group.</summary>
    [Theory]
    [InlineData(8, 3)]
    [InlineData(3, 2)]
    [InlineData(1, 0)]
    public void Goblins_show_what_the_wave_will_drop(int enemies, int goblins)
    {
        // Collects the number of goblins over twenty seeds, since chance decides whether they
        // come. The event has three items, but one normal enemy must remain to come last: 8
        // enemies allow 3 goblins, 3 allow 2, and 1 allows none.
        var counts = new HashSet<int>();
        for (var seed = 1ul; seed <= 20; seed++)
        {
            using var battle = new ChapterBattle(seed: seed).WithWaves([Group(enemies)], [Group()]);
            battle.WithEvent(new EventInforInBattle { wave = 1, listItems = [new(), new(), new()] }).Begin().Win();
            Assert.Equal("NormalBot", battle.Waves.botInfors.Find(static b => b.codeName != "TreasureGoblin")?.codeName);
            counts.Add(battle.Waves.botInfors.Where(static b => b.codeName == "TreasureGoblin").Sum(static b => b.num));
        }
        // Demands both outcomes and nothing in between. With 0 goblins Distinct merges the two
        // expected values into one.
        Assert.Equal(new[] { 0, goblins }.Distinct(), counts.Order());
    }

    [Fact]
    public void Who_falls_at_the_gate_is_introduced_when_he_comes_again()
    {
        using var battle = new ChapterBattle().WithWaves([Group(name: "Bull", delay: 0.01f)], [Group(2, name: "Bull", delay: 3)], [Group()]).Begin();
        battle.Win();
        battle.Run(2);
        // The Bull of the first wave fell before it was introduced, so it must not count as met.
        Assert.Empty(battle.Met);
        battle.Game.PressStart();
        battle.Run(5);
        // Both enemies of the second wave have come within five seconds, the second after three,
        // yet the introduction appears once.
        Assert.Equal(["Bull"], battle.Met);
    }

    /// <summary>On the hardest level, with enough lives for every enemy.</summary>
    [Fact]
    public void Every_wave_of_the_game_walks_to_the_base()
    {
        // The real number of chapters is read only after the first battle has been built, so the
        // loop starts with a bound of 1 and corrects it inside.
        for (int chapter = 0, chapters = 1; chapter < chapters; chapter++)
        {
            using var battle = new ChapterBattle(chapter, hardMode: 4).Begin();
            chapters = ConfigManager.GetRealChapterCount();
            while (battle.Game.gameState == GAMESTATE.CHOOSETOWER)
            {
                // Renewed before every wave, so that lives lost earlier never add up to a defeat.
                battle.Battle.SetMaxBlood(1000);
                battle.Waves.SpawnBots();
                Assert.True(battle.RunUntil(() => battle.Game.gameState != GAMESTATE.INWAVE, 120), $"Chapter {chapter}, wave {battle.Waves.stageNum} never ends");
                // The wait above ends with any state other than INWAVE. This moment lets the
                // battle move on to CHOOSETOWER or to its end, otherwise the loop could stop at a
                // state in between.
                battle.Run(0.1f);
            }
            // Comparing the cleared waves with those of the record also shows that the loop did
            // not stop early.
            Assert.Equal((ResultBattle.WIN, battle.Record.allWaveInfor!.waveInfors.Count), (battle.Ends.Single().Result, battle.Ends[0].WaveClear));
            Assert.Equal(0, battle.World.Log.Errors);
        }
    }
}
