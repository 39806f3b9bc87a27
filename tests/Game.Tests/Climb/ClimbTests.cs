/*
 * Plays battles in the LeoThap mode step by step and checks boosts, saved climbs and the damage of
 * the last wave. Begin creates a fresh run, and Resume continues a saved one in a second run until
 * the game asks for something. Tests that resume catch the wave through Notes.WaveSaved, which has
 * to be set before Keep is called, and take the record from the mode afterwards. Both pass through
 * JSON, so whatever doesn't survive writing and reading shows up as a difference between the two
 * runs.
 */
namespace WindingKeep.Tests;

public sealed class ClimbTests
{
    /// <summary>
    /// The plan is the same for each run, so a resumed climb differs from the first only by what
    /// was saved.
    /// </summary>
    static BattleRun Begin() => new(GameContent.Shared, new BattlePlan(0, 0, 5, 1.75f, BattleMode.LeoThap));

    static BattleRun Resume(string record, string saved)
    {
        var run = Begin();
        // The saved data has to be in place before the battle begins as a saved one.
        BattleUserInfor.Instance!.UpdateLeoThapBattleUserInfor(Json.Read<LeoThapBattleUInfor>(record)!, Json.Read<LeoThapSaveWaveInfor>(saved));
        run.Battle.Begin(BattleMode.LeoThap, isSaved: true);
        run.StepUntilAsked();
        return run;
    }

    /// <summary>
    /// Describes each tower as text. Sorting the stats and rounding them to three decimals keeps
    /// the order of the dictionary and tiny float errors from making equal towers look different.
    /// </summary>
    static IEnumerable<string> Towers(BattleController battle) => battle.GetMainListTowerController()!._lisTowerController.Select(static t =>
        $"{t._infor.codeName}{t._level} {t.blockController!.postion} {string.Join(' ', t.currentStats.OrderBy(static s => s.Key).Select(static s => $"{s.Key}:{s.Value:0.000}"))}");

    [Fact]
    public void A_climb_goes_on_with_its_boosts_and_none_is_given_twice()
    {
        using var run = Begin();
        run.Play(ScriptedPlayer.Create("greedy", 5), untilWave: 4);
        var climb = (LeoThapController)run.Mode;
        // SLATE and SILVER change the battlefield and the silver at the moment they are chosen,
        // while ATK comes twice to show that the list keeps repetitions.
        foreach (var boost in new[] { BuffType.SLATE, BuffType.CRITRATE_RANGE, BuffType.SILVER, BuffType.ATK, BuffType.ATK }) climb.GetBuff(boost);
        var saved = "";
        run.Notes.WaveSaved = wave => saved = Json.Write((LeoThapSaveWaveInfor)wave);
        climb.Keep();
        // ToList writes the towers down now. Left lazy, they would be read only at the comparison,
        // after the second run has begun.
        var (record, towers, silver, lit) = (Json.Write((LeoThapBattleUInfor)climb.Record!), Towers(run.Battle).ToList(),
            run.Battle._goldController.currentGold, run.Battle.GetBattlefieldCtl()!.buffBlock.Count);

        using var again = Resume(record, saved);
        var resumed = (LeoThapController)again.Mode;
        Assert.Equal(climb.playerInBattleLeoThap!.listBuffs, resumed.playerInBattleLeoThap!.listBuffs);
        Assert.Equal(towers, Towers(again.Battle));
        // A boost that was applied once more on resuming would show here as extra silver or extra
        // lit blocks.
        Assert.Equal((silver, lit), (again.Battle._goldController.currentGold, again.Battle.GetBattlefieldCtl()!.buffBlock.Count));
        resumed.GetBuff(BuffType.SLATE);
        Assert.True(again.Battle.GetBattlefieldCtl()!.buffBlock.Count > lit);
    }

    [Fact]
    public void Who_closes_the_game_before_choosing_a_boost_is_offered_the_same_ones_again()
    {
        using var run = Begin();
        var player = ScriptedPlayer.Create("greedy", 5);
        // Waves are started until an offer of boosts is open and unanswered, which is the state to
        // be saved.
        while (run.Battle.battleEvent.Offer is not BuffOffer)
        {
            if (run.Mode.CanPressStart) run.StartWave(player);
            run.StepUntilAsked();
        }
        var saved = "";
        run.Notes.WaveSaved = wave => saved = Json.Write((LeoThapSaveWaveInfor)wave);
        run.Mode.Keep();
        var (record, choices, wave) = (Json.Write((LeoThapBattleUInfor)run.Mode.Record!), Choices(run), run.Battle._waveController.stageNum);

        using var again = Resume(record, saved);
        Assert.Equal(choices, Choices(again));
        var offer = (BuffOffer)again.Battle.battleEvent.Offer!;
        // The second choice is taken, so a mix-up with the first one would show in the list of
        // boosts.
        offer.Choose(offer.Choices[1]);
        again.StepUntilAsked();
        Assert.Equal([choices[1]], ((LeoThapController)again.Mode).playerInBattleLeoThap!.listBuffs);
        // Only the answer moves the climb on: saved in wave n, it now stands at n + 1 and can be
        // started.
        Assert.Equal((wave + 1, true), (again.Battle._waveController.stageNum, again.Mode.CanPressStart));

        static List<BuffType> Choices(BattleRun run) => [.. ((BuffOffer)run.Battle.battleEvent.Offer!).Choices.Select(static boost => boost.Type)];
    }

    [Fact]
    public void Every_boost_does_what_its_name_says()
    {
        using var run = Begin();
        run.Play(ScriptedPlayer.Create("greedy", 5), untilWave: 3);
        var climb = (LeoThapController)run.Mode;
        var (battle, totals, chosen) = (run.Battle, climb.buffCurrent!, climb.playerInBattleLeoThap!.listBuffs.Count);
        foreach (var boost in ConfigManager.leoThapConfig.buffsPassive)
        {
            // totals is the dictionary that GetBuff changes, so the old values have to be copied
            // first.
            var before = new Dictionary<TypeStats, float>(totals);
            var (silver, items, lit, levels) = State();
            climb.GetBuff(boost.Type);
            var count = (int)boost.Param1;
            var (silverNow, itemsNow, litNow, levelsNow) = State();
            Assert.Equal(boost.Type == BuffType.SILVER ? count : 0, silverNow - silver);
            // An item can land in the list or in the queue behind it, so State counts both
            // together.
            Assert.Equal(boost.Type is BuffType.GOLDITEM or BuffType.STAR ? count : 0, itemsNow - items);
            Assert.Equal(boost.Type == BuffType.SLATE, litNow > lit);
            Assert.Equal(boost.Type == BuffType.UPRANDOMHERO ? count : 0, levelsNow - levels);
            // The name of a boost lists its stats, and the parameters follow in the same order: in
            // CRITRATE_RANGE, Param1 belongs to the first part and Param2 to the second. Parts
            // that are no TypeStats are dropped.
            var expected = boost.Type.ToString().Split('_').Zip([boost.Param1, boost.Param2]).Where(static e => Enum.TryParse<TypeStats>(e.First, out _))
                .ToDictionary(static e => Enum.Parse<TypeStats>(e.First), static e => e.Second);
            // Stats that the boost doesn't name get 0 here, so they must not change at all.
            foreach (var (stat, total) in totals) Assert.Equal(before[stat] + expected.GetValueOrDefault(stat), total, 0.001f);
        }
        Assert.Equal(chosen + ConfigManager.leoThapConfig.buffsPassive.Count, climb.playerInBattleLeoThap!.listBuffs.Count);

        (int, int, int, int) State() => (battle._goldController.currentGold, battle._listItem._itemInfors.Count + battle._listItem._queueItems.Count,
            battle.GetBattlefieldCtl()!.buffBlock.Count, battle.GetMainListTowerController()!._lisTowerController.Sum(static t => (int)t._level));
    }

    [Fact]
    public void What_the_last_wave_has_suffered_decides_between_equals_also_after_a_declined_revive()
    {
        using var run = Begin();
        run.Battle.ReviveWith(1);
        run.StartWave(ScriptedPlayer.Create("careless", 5));
        while (!run.Mode.IsReviveOffered && !run.IsOver)
        {
            run.Step();
            // Blood is taken only once the wave has suffered some damage. Otherwise the battle
            // could be lost with 0, and the comparison would prove nothing.
            if (run.Battle.IsInWaveBattle && ((LeoThapController)run.Mode).dmgInWave > 0) run.Battle.DecreaseBlood(3);
        }
        // Read before the revive is declined, to show that the end of the battle reports the same
        // number.
        var suffered = ((LeoThapController)run.Mode).dmgInWave;
        run.Mode.ComeToLose(false, false);
        Assert.True(suffered > 0);
        Assert.Equal(suffered, ((LeoThapSaveWaveInfor)run.Notes.End!.Wave).dmgInWave);
        run.Battle.DisableAllMode();
        Assert.Null(run.Mode.buffCurrent);
    }
}
