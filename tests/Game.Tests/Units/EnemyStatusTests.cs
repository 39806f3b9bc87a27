/*
 * Puts slows, stuns, poison, fire, weakness and shields on one enemy and compares its health and
 * speed after a given time. The statuses table holds the action, the seconds to wait and both
 * expected values, and a single theory runs it by name. Separate tests cover what doesn't fit that
 * form: the look of the enemy, explosions that spread, armour, and a board on which hits don't
 * decide. Enemies start with the health given to Send, mostly 1000, so losses can be read off
 * directly.
 */
namespace WindingKeep.Tests;

/// <summary>What towers can do to an enemy for a while, each in a small battle of its own.</summary>
public class EnemyStatusTests
{
    const string Street = "1........E\n..........";

    /// <summary>
    /// What is done to an enemy with 1000 hit points and speed 1, how many seconds the battle then goes on, and what is left of
    /// both.
    /// </summary>
    static readonly Dictionary<string, (Action<BotController> Do, float Seconds, float Hp, float Speed)> statuses = new()
    {
        ["slows add up"] = (b => { b.Slow(20, 50, 3, true); b.Slow(20, 50, 1, true); }, 2, 1000, 0.6f),
        ["a weaker slow lowers the sum to its own limit"] = (b => { b.Slow(40, 50, 3, true); b.Slow(20, 30, 1, true); }, 2, 1000, 0.7f),
        ["a slow of everything stops"] = (b => b.Slow(130, 200, 3, true), 2, 1000, 0),
        ["a slow ends"] = (b => b.Slow(40, 50, 1, true), 1.1f, 1000, 1),
        ["a stun stops"] = (b => b.SetStunState(2, true), 1, 1000, 0),
        ["a stun ends"] = (b => b.SetStunState(1, true), 1.1f, 1000, 1),
        ["a slow outlasts a stun"] = (b => { b.SetStunState(1, true); b.Slow(40, 50, 3, true); }, 1.1f, 1000, 0.6f),
        ["poison ticks for each second that began"] = (b => b.SetPoison(10, 2.5f), 6, 970, 1),
        ["the strongest poison counts"] = (b => { b.SetPoison(10, 1); b.SetPoison(5, 2); }, 6, 980, 1),
        ["fire hurts at once and then in intervals"] = (b => b.Burn(10, 3, 1, true), 6, 970, 1),
        ["fire that is out before its interval hurts once"] = (b => b.Burn(10, 1, 2, true), 6, 990, 1),
        ["burning and overheating go on side by side"] = (b => { b.Burn(10, 3, 1, true); b.Burn(1, 3, 1, false); }, 6, 967, 1),
        ["weakness adds up to its limit"] = (b => { for (var i = 0; i < 3; i++) b.NhanThemSt(10, 25, 3); b.Hurt(100, "", true, true); }, 0, 875, 1),
        ["weakness ends"] = (b => { b.NhanThemSt(10, 25, 1); for (var i = 0; i < 70; i++) b.World.Frame(Clock.UsualFrame); b.Hurt(100, "", true, true); }, 0, 900, 1),
        ["what is left of a shield takes from the next hit"] = (b => { b.SetShield(30); b.Hurt(20, "", true, true); b.Hurt(20, "", true, true); }, 0, 990, 1),
        ["a new shield replaces a stronger one"] = (b => { b.SetShield(300); b.SetShield(30); b.Hurt(50, "", true, true); }, 0, 980, 1),
        ["healing stops at the full health"] = (b => { b.HurtReal(100); b.HealHp(50); }, 0, 1000, 1),
    };

    public static TheoryData<string> Statuses => [.. statuses.Keys];

    [Theory]
    [MemberData(nameof(Statuses))]
    public void A_status_does_what_it_says(string status)
    {
        var (act, seconds, hp, speed) = statuses[status];
        using var battle = new TestBattle(Street);
        var bot = battle.Send(hp: 1000);
        act(bot);
        // The action has run before any of this time passes. Poison of 10 for 2.5 seconds ticks in
        // three begun seconds and takes 30. Fire of 10 for 3 seconds at an interval of 1 also
        // takes 30, and an overheating of 1 beside it takes 3 more, which leaves 967.
        battle.Run(seconds);
        Assert.Equal((hp, speed), (MathF.Round(bot.currentHP, 2), MathF.Round(bot.GetCurrentSpeed(), 3)));
    }

    [Fact]
    public void A_slowed_enemy_looks_cold_until_its_slow_ends_whatever_flashes_meanwhile()
    {
        using var battle = new TestBattle(Street);
        var bot = battle.Send(hp: 1000);
        // Goes on from where the last call stopped. The list below is evaluated from left to
        // right, so its looks are those at 0.15, 0.35 and 1.35 seconds; the slow of one second has
        // ended before the last.
        Look After(float seconds)
        {
            battle.Run(seconds);
            return bot.mesh!.Look;
        }
        bot.Slow(20, 50, 1, true);
        Assert.Equal(Look.Cold, After(0.1f));
        bot.Burn(1, 1, 5, true);
        Assert.Equal([Look.Burnt, Look.Cold, Look.Normal], [After(0.05f), After(0.2f), After(1)]);
    }

    [Fact]
    public void An_explosion_takes_along_who_is_near_and_sets_off_the_next()
    {
        using var battle = new TestBattle(Street);
        var bots = new BotController[4];
        for (var i = 0; i < bots.Length; i++)
        {
            bots[i] = battle.Send(hp: 100, speed: 0.1f);
            // The first three stand one cell apart, within the radius of 1, and the fourth is
            // three cells from the third. Killing the first must pass from neighbour to neighbour,
            // since the third is out of its direct reach.
            bots[i].Position += new Vector3(0, 0, i == 3 ? 5 : i);
            bots[i].SetExplosionOnDeath(100, 1);
        }
        bots[0].Hurt(100, "", true, true);
        Assert.Equal([true, true, true, false], bots.Select(b => b.IsDie));
    }

    [Fact]
    public void Armour_takes_from_each_hit_but_never_all_of_it()
    {
        using var battle = new TestBattle(Street);
        var beetle = battle.Send("BeetleBot", 2500);
        beetle.Hurt(10, "", true, true);
        // A hit of 100 loses 25 to the armour and does 75. The same 25 would swallow a hit of 10,
        // but 1 point still gets through.
        Assert.Equal(2499, beetle.currentHP);
        beetle.Hurt(100, "", true, true);
        Assert.Equal(2424, beetle.currentHP);
    }

    [Fact]
    public void On_the_board_of_an_opponent_only_the_opponent_decides()
    {
        using var battle = new TestBattle(Street);
        var mirror = BattlefieldController.Create("Mirror");
        mirror.SetUpGeneral(battle.Board.sizeBatlle, battle.Board.boardInfors, default);
        var bot = battle.Controller.SpawnBot(5, 1, "Brute", BLOCKTYPE.GATE1, new GridPos(1, 1), mirror, 7)!;
        bot.Hurt(100, "", true, true);
        bot.Slow(50, 50, 5, true);
        Assert.False(bot.SetStunState(1, true));
        // A hit of 100 leaves 0.1 health instead of killing, the slow isn't taken and the stun is
        // refused. The given ID of 7 is kept.
        Assert.Equal((7, 0.1f, false, 0f), (bot.ID, bot.currentHP, bot.IsDie, bot.SlowPer()));
        battle.Run(20);
        Assert.Single(mirror.listBots);
    }
}
