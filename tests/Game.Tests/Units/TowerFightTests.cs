/*
 * Sets towers beside the road, lines up enemies that hardly move and compares the health they lose
 * with exact numbers. Design looks up a tower by its code, Item wraps a single skill, Enemies
 * places the targets, Lost writes their losses as a string such as "18 9 0", and Hits reports
 * damage frame by frame. With targets at a standstill, reach, timing and the choice of targets
 * decide the result. Changed base values of a tower therefore show up here as changed numbers.
 */
namespace WindingKeep.Tests;

/// <summary>Small fights: a tower below the road, and three enemies that stand on it side by side. The first is in front of the tower.</summary>
public class TowerFightTests
{
    const string Road = "1.......E\n.........\n.........";
    const float Health = 1000;

    static TowerInfor Design(string code) => new(ConfigManager.towerConfig.GetTowerConfigInfor(code)!, "");

    static CompleteItemInfor Item(AdditionalSkill skill, int level) =>
        new(new ItemType(ITEMTYPE.item_summon, 3, [new AdditionalSkillType(skill, level)]));

    /// <summary>
    /// At a speed of 0.0001 the enemies stay practically where they are put, in columns 4, 5 and 6
    /// of the road. A tower at (2, 4) has the first right in front of it.
    /// </summary>
    static BotController[] Enemies(TestBattle battle, int count = 3, string kind = "NormalBot")
    {
        var bots = new BotController[count];
        for (var i = 0; i < count; i++)
        {
            bots[i] = battle.Send(kind, Health, 0.0001f);
            bots[i].Position = battle[1, 4 + i].Position;
        }
        return bots;
    }

    static string Lost(IEnumerable<BotController> bots) => string.Join(" ", bots.Select(b => MathF.Round(Health - b.currentHP, 1)));

    /// <summary>Runs the battle and returns the damage of each hit as it happens.</summary>
    static IEnumerable<float> Hits(TestBattle battle, BotController bot, float seconds)
    {
        // Runs lazily: the battle moves on only while the caller asks for the next hit. Take(2)
        // thus stops the battle early, and a Select can read the state of the enemy at the moment
        // of a hit. Damage from several sources within one frame comes out as one sum.
        var before = bot.currentHP;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            battle.Run(1 / 60f);
            if (bot.currentHP != before) yield return before - bot.currentHP;
            before = bot.currentHP;
        }
    }

    [Theory]
    [InlineData("Crossbow", "18 0 0")]
    [InlineData("Magic", "12 8.4 0")]
    [InlineData("Bombard", "18 18 0")]
    [InlineData("Radiance", "12 12 0")]
    [InlineData("Blaze", "10 0 0")]
    [InlineData("Sniper", "44.8 0 0")]
    public void Each_tower_hits_in_its_own_way(string tower, string lost)
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design(tower));
        var bots = Enemies(battle);
        // Time for the first hit but not for a second. The other numbers show how it spreads:
        // Magic gives its second victim 8.4, which is 70 percent of 12, while Bombard gives the
        // neighbour the full 18.
        battle.Run(0.42f);
        Assert.Equal(lost, Lost(bots));
    }

    [Theory]
    [InlineData(AdditionalSkill.IceAtk, 2, "18 0 0", 13)]
    [InlineData(AdditionalSkill.LightningAtk, 1, "20.7 0 0", 0)]
    [InlineData(AdditionalSkill.CrossAtk, 1, "18 3.6 0", 0)]
    [InlineData(AdditionalSkill.WeakenAtk, 1, "18.5 0 0", 0)]
    [InlineData(AdditionalSkill.ChargeAtk, 1, "54 0 0", 0)]
    public void Skills_of_items_add_to_a_hit(AdditionalSkill skill, int level, string lost, float slow)
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Crossbow"))._itemController.PutItem(Item(skill, level));
        // Time without enemies, in which ChargeAtk fills up, so that its first shot does 3 * 18 =
        // 54. The other skills don't need the wait.
        battle.Run(8.1f);
        var bots = Enemies(battle);
        battle.Run(0.8f);
        Assert.Equal((lost, slow), (Lost(bots), bots[0].SlowPer()));
    }

    [Theory]
    [InlineData(AdditionalSkill.MoneyUp, 0)]
    [InlineData(AdditionalSkill.RangeUp, 18)]
    public void One_of_the_skills_lets_a_tower_reach_farther(AdditionalSkill skill, float lost)
    {
        using var battle = new TestBattle(Road);
        battle.Put(3, 4, tower: Design("Crossbow"))._itemController.PutItem(Item(skill, 1));
        var bot = Enemies(battle, 1)[0];
        // Two rows and two columns from the tower make a distance of about 2.8, just too far for a
        // plain Crossbow. MoneyUp serves as the control that shows the miss.
        bot.Position = battle[1, 6].Position;
        battle.Run(0.8f);
        Assert.Equal(lost, Health - bot.currentHP);
    }

    /// <summary>A removed tower doesn't pass on its charge, though the pool reuses its object for the next tower.</summary>
    [Fact]
    public void Every_tower_charges_itself()
    {
        using var battle = new TestBattle(Road);
        TowerController Charging()
        {
            var tower = battle.Put(2, 4, tower: Design("Crossbow"));
            tower._itemController.PutItem(Item(AdditionalSkill.ChargeAtk, 1));
            return tower;
        }
        var first = Charging();
        battle.Run(8.1f);
        battle[2, 4].RemoveTower(true);
        // The test means something only if the pool really gave back the same object. A charge
        // left over from it would make the hit 54 instead of 18.
        Assert.Same(first, Charging());
        var bots = Enemies(battle, 1);
        battle.Run(0.8f);
        Assert.Equal("18", Lost(bots));
    }

    [Fact]
    public void Extra_shots_are_weaker_and_go_to_others_only()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Crossbow"))._itemController.PutItem(Item(AdditionalSkill.Multishot, 5));
        var bots = Enemies(battle, 2);
        battle.Run(0.8f);
        // The extra shot does half of 18. Although the skill allows for more shots than there are
        // enemies, none of the spare ones hits the first again.
        Assert.Equal("18 9", Lost(bots));
    }

    [Fact]
    public void A_kill_drives_a_tower_into_a_rage_that_ends()
    {
        using var battle = new TestBattle(Road);
        var tower = battle.Put(2, 4, tower: Design("Crossbow"));
        tower._itemController.PutItem(Item(AdditionalSkill.BerserkForm, 1));
        battle.Towers.StorePreBattle();
        // Leaves one point of health, so the first shot kills.
        Enemies(battle, 1)[0].HurtReal(Health - 1);
        battle.Run(1);
        Assert.Equal((1.3f, true), (MathF.Round(tower.currentStats[TypeStats.SPEED], 3), tower.IsRaging));
        battle.Run(3);
        Assert.Equal((1, false), (tower.currentStats[TypeStats.SPEED], tower.IsRaging));
    }

    /// <summary>
    /// The last value tells whether the spell wears off by itself during the wave. The look of the
    /// last case shows the order of precedence: a tower that has vanished stays a shadow even if
    /// ice is added.
    /// </summary>
    public static TheoryData<string, Action<TowerController>, Look, bool> Spells => new()
    {
        { "ice of a second", t => t.Frozen(1), Look.Frozen, true },
        { "ice of a wave", t => t.FrozenByTurn(1), Look.Frozen, false },
        { "a magnet", t => t.IsMagnetic = true, Look.Grey, false },
        { "a tower that has vanished, ice and all", t => { t.SetVanish(); t.Frozen(1); }, Look.Shadow, false },
    };

    /// <summary>A tower shows what an enemy does to it for as long as it can't shoot.</summary>
    [Theory, MemberData(nameof(Spells))]
    public void A_spell_holds_a_tower_until_it_ends(string spell, Action<TowerController> cast, Look look, bool endsInTheWave)
    {
        using var battle = new TestBattle(Road);
        var tower = battle.Put(2, 4, tower: Design("Crossbow"));
        var bots = Enemies(battle, 1);
        cast(tower);
        // Just short of the one second that the first ice lasts; the next 0.9 seconds go past it
        // and leave time for a shot.
        battle.Run(0.9f);
        Assert.Equal((spell, look, "0"), (spell, tower.Figure!.Look, Lost(bots)));
        battle.Run(0.9f);
        Assert.Equal((spell, endsInTheWave ? Look.Normal : look, endsInTheWave), (spell, tower.Figure.Look, Lost(bots) != "0"));

        // Plays the end of a wave and the start of the next. The short run in between lets the
        // towers act on it before the wave flag is set again; afterwards every spell must be gone.
        battle.Controller.IsInWaveBattle = false;
        battle.Towers.ClearFronzeList();
        battle.Run(0.1f);
        battle.Controller.IsInWaveBattle = true;
        battle.Run(0.8f);
        Assert.Equal((spell, Look.Normal, true), (spell, tower.Figure.Look, Lost(bots) != "0"));
    }

    /// <summary>Expects the hits in their order, with a "!" whenever a mark appears over the tower.</summary>
    [Theory]
    [InlineData("Crossbow", AdditionalSkill.ChargeAtk, "18 18 18 18 18 18 18 18 ! 54 18")]
    [InlineData("Stormeye", AdditionalSkill.RangeUp, "26 26 26 26 ! 78 26 26 26 26 !")]
    [InlineData("Wukong", AdditionalSkill.RangeUp, "24 24 24 24 24 24 ! 60 24 24")]
    public void A_heavy_shot_is_announced(string name, AdditionalSkill skill, string expected)
    {
        using var battle = new TestBattle(Road);
        // A critical damage of 300 makes the fifth strike of Stormeye 3 * 26 = 78.
        battle.SetUp.battleUInfo = new BattleUInfo { _allTowerInfors = new BattleData { battleCritDamage = 300 } };
        var tower = battle.Put(2, 4, tower: Design(name));
        tower._itemController.PutItem(Item(skill, 1));
        var bot = Enemies(battle, 1)[0];
        var (events, before, wasCharged) = (new List<string>(), bot.currentHP, false);
        for (var frame = 0; frame < 60 * 10; frame++)
        {
            battle.Run(1 / 60f);
            // The hit is noted before the mark, so when both fall into one frame the mark stands
            // after the hit and before the heavy shot it announces. Only the change to charged
            // counts, not each frame in which the tower stays so.
            if (bot.currentHP != before) events.Add($"{before - bot.currentHP:0}");
            if (tower.IsCharged && !wasCharged) events.Add("!");
            (before, wasCharged) = (bot.currentHP, tower.IsCharged);
        }
        Assert.Equal(expected, string.Join(" ", events));
    }

    [Theory]
    [InlineData("Slow", 0.8f, "slow 15")]
    [InlineData("Scout", 0.8f, "weak")]
    [InlineData("Poison", 0.8f, "poison")]
    [InlineData("Blaze", 0.8f, "burn")]
    [InlineData("Blinder", 60, "stun")]
    [InlineData("Crossbow", 60, "stun", AdditionalSkill.Stun)]
    public void Towers_leave_their_mark(string tower, float seconds, string mark, AdditionalSkill skill = AdditionalSkill.RangeUp)
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design(tower))._itemController.PutItem(Item(skill, 1));
        var (bot, marks) = (Enemies(battle, 1)[0], new HashSet<string>());
        // Looks every 0.1 seconds, because a mark may be over before the end. A stun gets up to 60
        // seconds, as it need not come with the first hit. The set must hold exactly the expected
        // mark, so an unwanted second effect fails too.
        for (var time = 0f; time < seconds; time += 0.1f)
        {
            battle.Run(0.1f);
            if (bot.IsSlow()) marks.Add($"slow {bot.SlowPer()}");
            if (bot.IsNhanThemSt()) marks.Add("weak");
            if (bot.IsPoison()) marks.Add("poison");
            if (bot.IsBurning) marks.Add("burn");
            if (bot.isStun) marks.Add("stun");
        }
        Assert.Equal([mark], marks);
    }

    /// <summary>Hydra shoots in all directions at once, a third of a turn apart. Blinder throws at one enemy after the other.</summary>
    [Theory]
    [InlineData("Hydra", 0.8f, 14)]
    [InlineData("Blinder", 15, 22)]
    public void Some_towers_shoot_at_everybody_around(string tower, float seconds, float least)
    {
        using var battle = new TestBattle(Road);
        var place = battle.Put(2, 4, tower: Design(tower)).Position;
        var bots = Enemies(battle);
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            // The first enemy stands towards the road, the others a third and two thirds of a turn
            // further. Their distances are 1, 1.1 and 1.2 cells, so they also have a clear order
            // of nearness.
            bots[i].Position = place + new System.Numerics.Vector3(-cos, 0, sin) * (1 + i * 0.1f);
        }
        battle.Run(seconds);
        Assert.All(bots, b => Assert.InRange(Health - b.currentHP, least, Health));
    }

    [Fact]
    public void A_beam_grows_on_the_same_enemy()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Lazer"));
        var bot = Enemies(battle, 1)[0];
        // The beam hits twice a second and gains 3 with each hit, until it stays at 27, three
        // times its first 9.
        Assert.Equal([9, 12, 15, 18, 21, 24, 27, 27, 27, 27], Hits(battle, bot, 5).Select(h => MathF.Round(h, 1)));
    }

    /// <summary>The beam keeps its strength for the enemy that it hit last, and starts anew only on another one.</summary>
    [Fact]
    public void A_beam_remembers_whom_it_has_heated()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Lazer"));
        var bots = Enemies(battle, 2);
        var hits = new List<float>();
        // Each step names the enemy in reach, or -1 for nobody, while the others wait at column 9.
        // Four seconds heat the beam to 27 on the first enemy. A pause doesn't cool it, so the
        // next hit is 27 again; the second enemy gets 9, and so does the first after that, because
        // it was no longer the last one hit.
        foreach (var (near, seconds) in ((int, float)[])[(0, 4), (-1, 0.5f), (0, 0.5f), (1, 0.5f), (0, 0.5f)])
        {
            for (var i = 0; i < bots.Length; i++) bots[i].Position = battle[1, i == near ? 4 : 9].Position;
            var before = bots.Sum(b => b.currentHP);
            battle.Run(seconds);
            hits.Add(before - bots.Sum(b => b.currentHP));
        }
        // Skips the four seconds of heating, whose sum isn't of interest here.
        Assert.Equal([0, 27, 9, 9], hits.Skip(1));
    }

    [Fact]
    public void Only_the_first_beam_has_full_strength()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Lazer"))._itemController.PutItem(Item(AdditionalSkill.Multishot, 5));
        var bots = Enemies(battle, 3);
        battle.Run(0.1f);
        Assert.Equal("9 4.5 4.5", Lost(bots));
    }

    /// <summary>Enemies that were held by a lost beam become targets for the remaining ones.</summary>
    [Fact]
    public void A_prism_that_loses_beams_goes_on_with_the_others()
    {
        using var battle = new TestBattle(Road);
        var tower = battle.Put(2, 4, tower: Design("Lazer"));
        tower._itemController.PutItem(Item(AdditionalSkill.Multishot, 5));
        var bots = Enemies(battle, 2);
        battle.Run(0.1f);
        // Takes away the extra beams while both enemies are held, then the first enemy leaves. The
        // main beam must now move to the second, whose own beam is gone.
        tower._itemController.RemoveItem(0);
        bots[0].Position = battle[1, 9].Position;
        var before = bots[1].currentHP;
        battle.Run(2);
        Assert.True(bots[1].currentHP < before);
    }

    /// <summary>If a skin has no shots of its own, those of the tower are used.</summary>
    [Theory]
    [InlineData("Sniper", "", "Sniper")]
    [InlineData("Sniper", "Skin_SniperNight", "Skin_SniperNight")]
    [InlineData("Pirate", "Skin_PirateGhost", "Skin_PirateGhost")]
    [InlineData("Solar", "Skin_SolarLantern", "Skin_SolarLantern")]
    [InlineData("Hydra", "Skin_SniperKing", "Hydra")]
    public void A_skin_brings_its_own_shots(string tower, string skin, string shot)
    {
        using var battle = new TestBattle(Road);
        var design = Design(tower);
        design.skinName = skin;
        battle.Put(2, 4, tower: design);
        Enemies(battle, 1);
        var seen = new HashSet<string>();
        for (var i = 0; i < 300; i++)
        {
            battle.Run(Clock.Step * 2);
            // Looks every second clock step, since a shot may live only briefly, and gathers names
            // over the whole run. A single wrong shot would add a second name.
            seen.UnionWith(battle.World.Roots.Where(static thing => thing.Active && thing.Get<BulletController>() is not null).Select(static thing => thing.Name));
        }
        Assert.Equal([shot], seen);
    }

    [Fact]
    public void A_boomerang_hurts_half_as_much_on_its_way_back()
    {
        using var battle = new TestBattle(Road);
        var design = Design("Hydra");
        design.towerAttributesByTier.Add(new TowerAttribute(AttributeType.Mas_Boomerang, 1000));
        // Piercing is needed as well, so that the knife passes through the enemy and can hit it
        // again on its return. Values of attributes are given in thousandths: 1000 means 1.
        design.towerAttributesByTier.Add(new TowerAttribute(AttributeType.Mas_PiercingKnives, 1000));
        battle.Put(2, 4, tower: design);
        var bot = Enemies(battle, 1)[0];
        var hits = Hits(battle, bot, 3).Take(2).ToArray();
        Assert.Equal(hits[0] / 2, hits[1], 2);
    }

    [Fact]
    public void Every_fifth_strike_of_the_storm_is_a_thunder()
    {
        using var battle = new TestBattle(Road);
        battle.SetUp.battleUInfo = new BattleUInfo { _allTowerInfors = new BattleData { battleCritDamage = 300 } };
        battle.Put(2, 4, tower: Design("Stormeye"));
        var bots = Enemies(battle, 1);
        battle.Run(4);
        // Four strikes of 26 make 104, and the fifth adds 3 * 26 = 78, which gives 182.
        Assert.Equal("104", Lost(bots));
        battle.Run(1);
        Assert.Equal("182", Lost(bots));
    }

    [Fact]
    public void A_gunner_shoots_in_bursts()
    {
        using var battle = new TestBattle(Road);
        var tower = battle.Put(2, 4, tower: Design("FocusFire"));
        battle.Controller.IsInWaveBattle = true;
        string Speeds(float seconds)
        {
            battle.Run(seconds);
            return $"{tower.currentStats[TypeStats.SPEED]:0.0}";
        }
        Assert.Equal(["1.1", "2.2", "2.2", "1.1"], [Speeds(4.9f), Speeds(0.2f), Speeds(2.3f), Speeds(0.2f)]);
        tower._itemController.PutItem(Item(AdditionalSkill.BerserkForm, 1));
        tower.ActivateBersekForm();
        Assert.Equal("1.4", Speeds(0.1f));
        Speeds(4.8f);
        tower.ActivateBersekForm();
        // Counted from the start, bursts double the speed from about 5 to 7.5 seconds and again
        // from about 12.5. The second rage begins at 12.5 and overlaps that burst: 2.2 * 1.3 gives
        // 2.9. At 15.2 the burst is over and 1.1 * 1.3 gives 1.4; at 15.7 the rage has ended too.
        Assert.Equal(["2.9", "1.4", "1.1"], [Speeds(0.1f), Speeds(2.6f), Speeds(0.5f)]);
    }

    static int ShotsInFlight(TestBattle battle) => battle.World.Picking.OverlapCircle(battle[2, 4].Position, 50, LayerMask.Bullet, new Collider?[32]);

    /// <summary>
    /// Waits up to 60 frames, about one second. The final check makes sure that a shot was really
    /// under way, as a later finding of no shots or no damage would otherwise prove nothing.
    /// </summary>
    static void WaitForShots(TestBattle battle)
    {
        for (var i = 0; i < 60 && ShotsInFlight(battle) == 0; i++) battle.Run(1 / 60f);
        Assert.NotEqual(0, ShotsInFlight(battle));
    }

    /// <summary>A removed tower returns to the pool and may be placed elsewhere, where its old shots must not count.</summary>
    [Fact]
    public void A_shot_is_gone_with_its_tower()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Crossbow"));
        var bots = Enemies(battle);
        WaitForShots(battle);
        battle[2, 4].RemoveTower(true);
        // From (3, 9) the nearest enemy is about 3.6 cells away, out of reach for a plain
        // Crossbow, so damage could only come from the old shot.
        battle.Put(3, 9, tower: Design("Crossbow"));
        battle.Run(0.5f);
        Assert.Equal("0 0 0", Lost(bots));
    }

    [Fact]
    public void Stray_shots_end_at_the_edge_of_the_board_and_burst_nowhere()
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 4, tower: Design("Hydra"));
        var far = Enemies(battle, 1)[0];
        WaitForShots(battle);
        // Without its collider the enemy can't be hit, so the shots fly on past it. The loop then
        // covers 0.8 seconds and looks for an effect after each frame, not just at the end.
        far.SetColliderEnable(false);
        for (var i = 0; i < 48; i++)
        {
            battle.Run(1 / 60f);
            Assert.Null(battle.World.Find<Effect>());
        }
        Assert.Equal(0, ShotsInFlight(battle));
    }

    [Theory]
    [InlineData("Crossbow", AttributeType.Mas_ExtraATK, 10, "NormalBot", "19.8 0 0")]
    [InlineData("Crossbow", AttributeType.Mas_FirstTarget, 50, "NormalBot", "27 0 0")]
    [InlineData("Scout", AttributeType.Mas_BossHunt, 40, "NormalBot", "25.4 0 0")]
    [InlineData("Scout", AttributeType.Mas_BossHunt, 40, "Tidehunter", "35.6 0 0")]
    [InlineData("Hydra", AttributeType.Mas_PiercingKnives, 0, "NormalBot", "14 0 0")]
    [InlineData("Hydra", AttributeType.Mas_PiercingKnives, 1, "NormalBot", "14 14 14")]
    public void Masteries_add_to_a_hit(string tower, AttributeType mastery, int value, string enemy, string lost)
    {
        using var battle = new TestBattle(Road);
        var design = Design(tower);
        // A value of 0 leaves the mastery out and serves as the control. The enemies stand in one
        // line with the tower, so a piercing knife reaches all three. BossHunt changes 25.4 to
        // 25.4 * 1.4 = 35.6 for Tidehunter but not for NormalBot.
        if (value > 0) design.towerAttributesByTier.Add(new TowerAttribute(mastery, value * 1000));
        battle.Put(2, 2, tower: design);
        var bots = Enemies(battle, 3, enemy);
        for (var i = 0; i < 3; i++) bots[i].Position = battle[2, 3 + i].Position;
        battle.Run(0.9f);
        Assert.Equal(lost, Lost(bots));
    }

    /// <summary>The fire does half of the tower's attack every half second until it is out.</summary>
    [Fact]
    public void Hot_shots_go_on_hurting()
    {
        using var battle = new TestBattle(Road);
        var design = Design("Sniper");
        foreach (var (type, value) in ((AttributeType, float)[])[(AttributeType.Mas_Overheat, 1), (AttributeType.OverheatDmgPerHit, 50),
            (AttributeType.OverheatEffectTime, 1.2f), (AttributeType.TimeBetweenHits, 0.5f)])
            design.towerAttributesByTier.Add(new TowerAttribute(type, (int)(value * 1000)));
        battle.Put(2, 4, tower: design);
        var bot = Enemies(battle, 1)[0];
        // The first 65 is the shot of 44.8 and the first 20 of the fire in one frame. With 0.5
        // seconds between hits and 1.2 seconds of fire, further hits come at 0.5 and 1.0. At the
        // last one the fire already counts as out, since the next would come too late.
        Assert.Equal(["65 hot", "20 hot", "20 cold"], Hits(battle, bot, 2.1f).Select(hit => $"{hit:0} {(bot.IsOverheated ? "hot" : "cold")}"));
    }

    /// <summary>The staff comes down from time to time and hits all enemies on its line.</summary>
    [Fact]
    public void The_Monkey_king_sees_far_from_a_rock_and_hits_a_line()
    {
        using var battle = new TestBattle("1......E\n...#....");
        var king = battle.Put(2, 4, tower: Design("Wukong"));
        Assert.Equal(2.5f * 1.25f, king.currentStats[TypeStats.RANGE], 3);
        // Gives the staff time to get ready before an enemy is there, so that the first blow is
        // the heavy one, 2.5 * 24 = 60.
        battle.Run(6);
        var bots = Enemies(battle);
        // Puts the second enemy behind the first as seen from the tower, which makes one straight
        // line of all three. The third enemy, two columns aside, stays unhurt.
        bots[1].Position = battle[1, 4].Position + new System.Numerics.Vector3(-1, 0, 0);
        battle.Run(0.8f);
        Assert.Equal("60 60 0", Lost(bots));
    }

    [Fact]
    public void A_boost_is_a_share_of_what_a_tower_can_do_where_it_stands()
    {
        using var battle = new TestBattle("1......E\n...#....");
        var king = battle.Put(2, 2, tower: Design("Wukong"));
        king.BuffPassive(TypeStats.RANGE, 20);
        Assert.Equal(2.5f * 1.2f, king.currentStats[TypeStats.RANGE], 3);
        king.ChangeBlockType(BLOCKTYPE.OBSTACLE);
        // The share is taken of the range including the rock, 2.5 * 1.25 * 1.2 = 3.75, even though
        // the boost came before the change of ground.
        Assert.Equal(2.5f * 1.25f * 1.2f, king.currentStats[TypeStats.RANGE], 3);
    }

    /// <summary>
    /// The rows mark where a bonus begins and ends. Solar has 1.9 times its attack with three
    /// towers, but not with two or four. Ninja has 1.6 times its attack when alone, and a second
    /// Pirate divides the speed by 1.6. Flash gains 0.05 from the neighbour beside it, and nothing
    /// from the third tower two cells away.
    /// </summary>
    [Theory]
    [InlineData("Solar", 2, TypeStats.ATK, 22)]
    [InlineData("Solar", 3, TypeStats.ATK, 22 * 1.9f)]
    [InlineData("Solar", 4, TypeStats.ATK, 22)]
    [InlineData("Pirate", 1, TypeStats.SPEED, 0.7f)]
    [InlineData("Pirate", 2, TypeStats.SPEED, 0.7f / 1.6f)]
    [InlineData("Ninja", 1, TypeStats.ATK, 30 * 1.6f)]
    [InlineData("Ninja", 2, TypeStats.ATK, 30)]
    [InlineData("Flash", 1, TypeStats.SPEED, 1)]
    [InlineData("Flash", 3, TypeStats.SPEED, 1 + 0.05f)]
    public void Company_changes_a_tower(string name, int count, TypeStats stat, float expected)
    {
        using var battle = new TestBattle(Road);
        var first = battle.Put(2, 2, tower: Design(name));
        for (var i = 1; i < count; i++) battle.Put(2, 2 + i, tower: Design(name));
        battle.Run(0.1f);
        Assert.Equal(expected, first.currentStats[stat], 3);
    }

    [Theory]
    [InlineData(1, "22 22 0")]
    [InlineData(3, "41.8 41.8 41.8")]
    public void Suns_explode_farther_together(int count, string lost)
    {
        using var battle = new TestBattle(Road);
        battle.Put(2, 1, tower: Design("Solar"));
        // The other suns stand far from the enemies, so they don't add hits but raise the first
        // one's attack to 22 * 1.9 = 41.8. The enemies are 0.45 cells apart: a lone sun reaches
        // the second, three suns also the third at 0.9.
        for (var i = 1; i < count; i++) battle.Put(3, 9 - i, tower: Design("Solar"));
        var bots = Enemies(battle);
        for (var i = 0; i < bots.Length; i++) bots[i].Position = battle[1, 2].Position + new System.Numerics.Vector3(0, 0, i * 0.45f);
        battle.Run(0.5f);
        Assert.Equal(lost, Lost(bots));
    }

    /// <summary>This includes towers that calculated their values before it was placed.</summary>
    [Fact]
    public void An_inventor_shares_its_speed()
    {
        using var battle = new TestBattle(Road);
        var neighbour = battle.Put(2, 4, tower: Design("Crossbow"));
        var design = Design("Flash");
        design.towerAttributesByTier.Add(new TowerAttribute(AttributeType.Mas_SpeedShare, 50000));
        battle.Put(2, 5, tower: design);
        battle.Put(2, 6, TOWERLEVEL.LEVEL3);
        // The inventor gains 0.05 for each level of its neighbours, here 1 + 3, which makes 0.2.
        // Its mastery of 50 percent passes on half of that, so the neighbour has a speed of 1.1.
        Assert.Equal(1 + 0.5f * (1 + 3) * 0.05f, neighbour.currentStats[TypeStats.SPEED], 3);

        // Of two inventors only the stronger one counts.
        battle.Put(3, 4, tower: design);
        battle.Towers.RecalculateAllTowersStat();
        // The new inventor touches the first one diagonally and raises its sum to 5 levels, so it
        // shares 0.125. The new one has just 1 + 1 beside it and would share 0.05, which must not
        // be added on top.
        Assert.Equal(1 + 0.5f * (1 + 3 + 1) * 0.05f, neighbour.currentStats[TypeStats.SPEED], 3);
        battle[3, 4].RemoveTower(true);
        battle[2, 5].RemoveTower(true);
        // The shared speed has to go with its givers: after both are removed, recalculating brings
        // the neighbour back to exactly 1.
        battle.Towers.RecalculateAllTowersStat();
        Assert.Equal(1, neighbour.currentStats[TypeStats.SPEED], 3);
    }
}
