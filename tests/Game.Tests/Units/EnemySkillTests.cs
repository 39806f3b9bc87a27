/*
 * Plays one short battle for each special enemy and checks the skill that sets it apart. The
 * skills table maps a sentence to a scenario; xUnit gets the sentences as cases, and the test
 * looks the scenario up again by its sentence. Fight builds the battle, sends the enemy under test
 * with 1000 health and hands both to the scenario, which lets time pass and compares the state at
 * chosen moments. The seconds given to Run add up to the timeline of a skill. Skills that need
 * several cases or another setup have tests of their own below the table.
 */
namespace WindingKeep.Tests;

/// <summary>What makes each kind of enemy special, in a small battle of its own.</summary>
public class EnemySkillTests
{
    /// <summary>
    /// Rows and columns count from 1: battle[2, 3] is the third character of the second line, and
    /// lies at X = 2, Z = 3. Enemies walk from the 1 to the E, here nine steps. Brook has two
    /// stretches of water on its first row, columns 2 to 3 and column 6.
    /// </summary>
    const string Street = "1........E\n..........\n..........", Brook = "1~~..~...E\n..........";

    static readonly Dictionary<string, Action> skills = new()
    {
        ["BotYeti: no slow holds it"] = () => Fight(Street, "BotYeti", (battle, bot) =>
        {
            bot.Slow(50, 50, 5, true);
            battle.Run(0.1f);
            Assert.Equal((1, 0), (bot.GetCurrentSpeed(), bot.SlowPer()));
        }),
        ["BotYetiV2: a slow makes it faster until it ends"] = () => Fight(Street, "BotYetiV2", (battle, bot) =>
        {
            bot.Slow(30, 50, 1, true);
            battle.Run(0.5f);
            Assert.Equal(1.3f, bot.GetCurrentSpeed(), 3);
            battle.Run(0.6f);
            Assert.Equal(1, bot.GetCurrentSpeed());
        }),
        ["Naga: nothing weakens it"] = () => Fight(Street, "Naga", (_, bot) =>
        {
            bot.NhanThemSt(50, 50, 5);
            bot.Hurt(100, "", true, true);
            Assert.Equal(900, bot.currentHP);
        }),
        ["ToxicZombie: rots past armour and shield, and dies of it"] = () => Fight(Street, "ToxicZombie", (battle, bot) =>
        {
            bot.SetShield(500);
            battle.Run(2.1f);
            Assert.Equal(920, bot.currentHP, 2);
            bot.HurtReal(bot.currentHP - 1.05f);
            battle.Run(2.1f);
            Assert.True(bot.IsDie);
        }, 0.1f),
        ["GreedyGoblin: tells what health it had left"] = () => Fight(Street, "GreedyGoblin", (battle, bot) =>
        {
            var told = new List<object?>();
            EventDispatcher.Instance.RegisterListener(EventID.OnGoblinDie, told.Add);
            var killed = battle.Send("GreedyGoblin", speed: 0.1f);
            killed.Hurt(1000, "", true, true);
            bot.HurtReal(300);
            battle.Run(12);
            // The list holds the controllers, and their health is read only now, so the test
            // relies on enemies that are gone keeping their last value: 0 for the one killed, and
            // 1000 - 300 = 700 for the one that walked to the base within the 12 seconds.
            Assert.Equal([0f, 700f], told.Select(static gone => ((BotController)gone!).currentHP));
        }),
        ["ManaShield: its skill brings all shields back"] = () => Fight(Street, "ManaShield", (battle, bot) =>
        {
            for (var i = 0; i < 13; i++) bot.Hurt(100, "", true, true);
            // Twelve points swallow one whole hit each, and the thirteenth hit is the first to
            // reach the health: 1000 - 100 = 900.
            Assert.Equal((900, 0), (bot.currentHP, bot.ShieldPoints));
            battle.Run(10.1f);
            Assert.Equal(12, bot.ShieldPoints);
        }, 0.1f),
        ["ShieldCaster: everybody near gets the same shield"] = () => Fight(Street, "ShieldCaster", (battle, bot) =>
        {
            var (near, far) = (battle.Send(speed: 0.1f), battle.Send(speed: 1));
            near.SetShield(900);
            battle.Run(8.1f);
            Assert.Equal((150, 150, 0), (bot.ShieldPoints, near.ShieldPoints, far.ShieldPoints));
        }, 0.1f),
        ["CorruptedMedusa: petrifies the best tower until the wave ends"] = () => Fight(Street, "CorruptedMedusa", (battle, _) =>
        {
            var (weak, best) = (battle.Put(2, 1), battle.Put(3, 5, TOWERLEVEL.LEVEL3));
            battle.Run(12.1f);
            Assert.Equal((false, true, 1), (weak.isFrozen, best.isFrozen, best.turnIsFrozen));
        }, 0.1f),
        ["Witch: steals a tower near her from the middle of a cell"] = () => Fight(Street, "Witch", (battle, bot) =>
        {
            var (near, far) = (battle.Put(2, 3), battle.Put(2, 9));
            // She starts between two cells, at Z = 1.3, and walks 0.05 a second. After 11 seconds
            // she is at 1.85 and still short of the middle of the second cell; she passes it at
            // about 14 seconds, before the second check at 19.
            bot.Position += new System.Numerics.Vector3(0, 0, 0.3f);
            battle.Run(11);
            Assert.False(near.isVanish);
            battle.Run(8);
            Assert.Equal((true, false), (near.isVanish, far.isVanish));
        }, 0.05f),
        ["Joker: his trick comes even when he is dead"] = () => Fight(Street, "Joker", (battle, bot) =>
        {
            var (one, other) = (battle.Put(2, 1), battle.Put(3, 5));
            battle.Run(10.1f);
            bot.Hurt(1e6f, "", true, true);
            Assert.Equal(battle[2, 1], one.blockController);
            battle.Run(0.6f);
            Assert.Equal((battle[3, 5], battle[2, 1]), (one.blockController, other.blockController));
            battle.Run(0.6f);
            Assert.Equal((battle[3, 5].Position, battle[2, 1].Position), (one.Position, other.Position));
        }, 0.1f),
        ["JokerCorrupted: hides the best tower"] = () => Fight(Street, "JokerCorrupted", (battle, _) =>
        {
            var (weak, best) = (battle.Put(2, 1), battle.Put(3, 5, TOWERLEVEL.LEVEL2));
            battle.Run(12.2f);
            Assert.False(best.isVanish);
            battle.Run(0.5f);
            Assert.Equal((false, true), (weak.isVanish, best.isVanish));
        }, 0.1f),
        ["Spider: its web flies until it meets a tower, and holds the towers around"] = () => Fight("1....\n.....\n.....\n.....\nE....", "Spider", (battle, bot) =>
        {
            var (hit, beside, far) = (battle.Put(3, 1), battle.Put(4, 2), battle.Put(1, 5));
            bot.GetNewPath();
            // The path is set by hand because a searched one would lead around the tower at (3,
            // 1), which the spider has to face here. The tower at (4, 2) is one diagonal step from
            // that one, the tower at (1, 5) more than four cells.
            bot._aiGroundUnit.SetPath([new(2, 1), new(5, 1)]);
            battle.Run(9.8f);
            Assert.Equal((true, true, false), (hit.isFrozen, beside.isFrozen, far.isFrozen));
            battle.Run(3);
            Assert.False(hit.isFrozen || beside.isFrozen);
        }, 0.05f),
        ["BruteV2: charges on a straight stretch until the next turn"] = () => Fight("1........\n.........\n........E", "BruteV2", (battle, bot) =>
        {
            // The charge must have begun on the straight part before the turn is awaited, or the
            // second wait could end on a turn that no charge reached. The extra 0.01 seconds let
            // the enemy move once more before its speed is read.
            RunUntil(battle, () => bot.GetCurrentSpeed() == 2.8f && !bot._aiGroundUnit.changeDirection);
            RunUntil(battle, () => bot._aiGroundUnit.changeDirection);
            battle.Run(0.01f);
            Assert.Equal(1, bot.GetCurrentSpeed());
        }),
        ["Bull: a charge that ends on a free way hits nothing beside it"] = () => Fight("1.\n" + string.Concat(Enumerable.Repeat("..\n", 30)) + ".E", "Bull", (battle, bot) =>
        {
            bot._aiGroundUnit.SetPath([new(1, 1), .. Enumerable.Range(1, 32).Select(static x => new GridPos(x, 2))]);
            RunUntil(battle, () => bot.GetCurrentSpeed() > 1);
            // This wait would also end at speed 0, which a stunned bull has, so it doesn't tell a
            // plain end of the charge from a crash. The check of isStun does.
            RunUntil(battle, () => bot.GetCurrentSpeed() <= 1);
            battle.Run(0.05f);
            Assert.False(bot.isStun);
        }),
        ["Shark: shots end where it dived"] = () => Fight(Brook, "Shark", (battle, bot) =>
        {
            var tower = battle.Put(2, 3);
            RunUntil(battle, () => !bot.IsTangible);
            var shot = SimplePool.Spawn(battle.World.Resources.Find<Template>("Prefabs/Bullet/Crossbow")!, tower.Position).Get<BulletController>()!;
            shot.SetStats(10, 10, 5, tower.Position, bot, tower, true, false);
            battle.Run(0.4f);
            Assert.Equal((false, false, 1000), (bot.IsTangible, shot.Object.ActiveInHierarchy, bot.currentHP));
        }),
        ["Bull: no tower stuns it"] = () => Fight(Street, "Bull", (_, bot) => Assert.False(bot.SetStunState(5, true))),
        ["SharkV2: heals once in each stretch of water"] = () => Fight(Brook, "SharkV2", (battle, bot) =>
        {
            bot.HurtReal(500);
            // At speed 1 the enemy is then at column 3.2. It has touched both cells of the first
            // water but healed once, 500 + 150 = 650; column 6 brings the next 150.
            battle.Run(2.2f);
            Assert.Equal(650, bot.currentHP);
            battle.Run(3);
            Assert.Equal(800, bot.currentHP);
        }),
        ["FireCatCorrupted: water stuns it soon after a tower did, once in each stretch"] = () => Fight(Brook, "FireCatCorrupted", (battle, bot) =>
        {
            battle.Run(0.7f);
            bot.SetStunState(0.2f, true);
            // The tower's stun of 0.2 seconds began at 0.7 and is over at 0.9, so the one seen at
            // 1.2 comes from the water. The pause that otherwise follows a stun must not hold it
            // off.
            battle.Run(0.5f);
            Assert.True(bot.isStun);
            battle.Run(1.5f);
            Assert.False(bot.isStun);
            battle.Run(1);
            Assert.False(bot.isStun);
        }),
        ["Tidehunter: nothing but strength"] = () => Fight(Street, "Tidehunter", (_, bot) =>
        {
            bot.Hurt(100, "", true, true);
            Assert.Equal(900, bot.currentHP);
        }),
    };

    /// <summary>
    /// Hands over the names alone, because xUnit can serialise and list strings as separate cases,
    /// which it can't do with delegates.
    /// </summary>
    public static TheoryData<string> Skills => [.. skills.Keys];

    [Theory]
    [MemberData(nameof(Skills))]
    public void A_kind_keeps_its_promise(string skill) => skills[skill]();

    /// <summary>
    /// The base gets 100 lives so that enemies may reach it without ending the battle. At speed 1
    /// the street takes about nine seconds, so scenarios that wait longer pass a lower speed: at
    /// 0.1 an enemy covers 1.2 cells in 12 seconds. An error in the log fails the test even if the
    /// scenario's own checks passed.
    /// </summary>
    static void Fight(string map, string kind, Action<TestBattle, BotController> course, float speed = 1)
    {
        using var battle = new TestBattle(map);
        battle.Controller.SetMaxBlood(100);
        course(battle, battle.Send(kind, 1000, speed));
        Assert.Equal(0, battle.World.Log.Errors);
    }

    /// <summary>
    /// Steps by 0.01 seconds for at most 1200 steps, which is 12 seconds. A condition that holds
    /// already costs no time, and one that never comes true fails here instead of looping on.
    /// </summary>
    static void RunUntil(TestBattle battle, Func<bool> isSo)
    {
        for (var i = 0; i < 1200 && !isSo(); i++) battle.Run(0.01f);
        Assert.True(isSo());
    }

    /// <summary>A circle or beam that stayed after its owner has fallen would be a false warning.</summary>
    [Theory]
    [InlineData("Necromancer", 9.1f)]
    [InlineData("ShieldCaster", 8.1f)]
    [InlineData("OldTree", 7.1f)]
    [InlineData("Razor", 0.1f)]
    public void What_is_seen_of_a_skill_ends_with_its_owner(string kind, float seconds) => Fight(Street, kind, (battle, bot) =>
    {
        battle.Put(2, 1);
        battle.Run(seconds);
        // Proves that there was something to see; without it the check after the death would also
        // pass for a skill that never showed anything.
        Assert.Contains(bot.visualObjs, part => part.obj.Active);
        bot.Hurt(1e6f, "", true, true);
        Assert.DoesNotContain(bot.visualObjs, part => part.obj.Active);
    }, 0.05f);

    [Fact]
    public void Medusa_is_seen_coming_and_no_hit_interrupts_her() => Fight(Street, "Medusa", (battle, medusa) =>
    {
        var tower = battle.Put(2, 5);
        battle.Run(8.5f);
        Assert.False(medusa.ignoreHitAnim);
        battle.Run(0.3f);
        Assert.Equal((true, false), (medusa.ignoreHitAnim, tower.isFrozen));
        battle.Run(0.3f);
        Assert.True(tower.isFrozen);
        battle.Run(1.5f);
        Assert.False(medusa.ignoreHitAnim);
    }, 0.05f);

    /// <summary>The bull is stunned only if it runs into something at the end of its charge, here a rock or a tower.</summary>
    [Theory]
    [InlineData("........", false, false)]
    [InlineData("......#.", false, true)]
    [InlineData("........", true, true)]
    public void A_bull_crashes_at_the_end_of_its_charge(string row, bool hasTower, bool isStunned)
    {
        using var battle = new TestBattle($"........\n{row}\n........\n1...E...");
        var bull = battle.Send("Bull", 1000, 0.5f);
        bull.Position = battle[2, 1].Position;
        // The straight run along row 2 ends at (2, 6), where the way turns down. What the bull
        // would run into is therefore the cell straight ahead, (2, 7), which holds the rock, the
        // tower or nothing. A tower that is hit vanishes.
        bull._aiGroundUnit.SetPath([new(2, 1), new(2, 2), new(2, 3), new(2, 4), new(2, 5), new(2, 6), new(3, 6), new(4, 6), new(4, 5)]);
        var tower = hasTower ? battle.Put(2, 7) : null;
        battle.Run(10.5f);
        Assert.Equal((isStunned, hasTower), (bull.isStun, tower?.isVanish ?? false));
    }

    /// <summary>
    /// In the first row both end with the means of what they had before, (0 + 40) / 2 = 20 percent
    /// and (2 + 4) / 2 = 3 seconds. In the second neither had anything, and a hit of 20 percent for
    /// 2 seconds on the bear leaves both with half of it, 10 percent for 1 second.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 40, 20, 20, 20, 2, 4, 1, 3)]
    [InlineData(true, 0, 0, 20, 10, 10, 0, 0, 2, 1)]
    public void A_tamer_and_his_bear_share_slows(bool hitsBear, float his, float bears, float hit, float hisAfter,
        float bearsAfter, float hisTime, float bearsTime, float hitTime, float timeAfter)
    {
        using var battle = new TestBattle(Street);
        var tamer = battle.Send("Anine");
        var bear = battle.Board.listBots.Single(b => b != tamer);
        tamer.ChangeCurrentSlowPer(his, 50);
        bear.ChangeCurrentSlowPer(bears, 50);
        tamer.ChangeCurrentSlowTime(hisTime);
        bear.ChangeCurrentSlowTime(bearsTime);
        (hitsBear ? bear : tamer).Slow(hit, 50, hitTime, true);
        Assert.Equal((hisAfter, bearsAfter, timeAfter, timeAfter), (tamer.SlowPer(), bear.SlowPer(), tamer.CurrentSlowTime(), bear.CurrentSlowTime()));
    }

    [Fact]
    public void A_tamers_group_walks_in_single_file()
    {
        using var battle = new TestBattle(Street);
        var tamer = battle.Send("AnieCorrupted", speed: 2);
        battle.Run(2);
        // Sorted, because the order in the list doesn't matter. Three walkers keep one cell of
        // distance, and the tamer is the middle one, at 4, while the leader has covered the full 2
        // * 2 = 4 cells from column 1.
        Assert.Equal([3, 4, 5], battle.Board.listBots.Select(b => MathF.Round(b.Position.Z, 1)).Order());
        Assert.Equal(4, tamer.Position.Z, 0.05f);
    }
}
