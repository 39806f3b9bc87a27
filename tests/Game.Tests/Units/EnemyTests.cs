/*
 * Checks the basic rules of enemies: arriving at the base, taking damage, slows, poison, stuns and
 * being reused after death. Most tests send an enemy with the default 100 health and speed 1 down
 * a street of five steps. The last theory lets one tower of each listed design fight three passing
 * enemies twice with the same seed, which guards both its damage and the repeatability of a
 * battle.
 */
namespace WindingKeep.Tests;

public class EnemyTests
{
    const string Street = "1....E\n......";

    [Fact]
    public void An_enemy_that_reaches_the_base_costs_a_life_and_is_gone()
    {
        using var battle = new TestBattle(Street);
        battle.Controller.SetMaxBlood(10);
        var bot = battle.Send();
        battle.Run(4.5f);
        Assert.True(battle.Board.HasBotActive());
        battle.Run(1);
        // An enemy that arrives is counted in countBotDie as well, just like one that was killed.
        Assert.Equal((9, false, 1), (battle.Controller.bloodController.CurrentBlood, battle.Board.HasBotActive(), battle.Controller.countBotDie));
        Assert.False(bot.Object.Active);
    }

    [Theory]
    [InlineData(10, 0, 0, 90)]
    [InlineData(10, 50, 0, 85)]
    [InlineData(20, 0, 30, 100)]
    [InlineData(50, 0, 30, 80)]
    [InlineData(99.5, 0, 0, 0)]
    public void Weakness_adds_to_a_hit_and_a_shield_takes_from_it(float hit, float weaken, float shield, float left)
    {
        using var battle = new TestBattle(Street);
        var bot = battle.Send();
        bot.NhanThemSt(weaken, weaken, 1);
        bot.SetShield(shield);
        bot.Hurt(hit, "Crossbow", true, true);
        // A weakness of 50 percent turns 10 into 15 and leaves 85. A shield of 30 swallows 20
        // whole and lets 20 of 50 through. After 99.5 damage the remaining 0.5 isn't kept: the
        // enemy has 0 and is dead.
        Assert.Equal(left, bot.currentHP, 3);
        Assert.Equal(left == 0, bot.IsDie);
    }

    [Fact]
    public void Slows_add_up_to_the_limit_of_the_last()
    {
        using var battle = new TestBattle(Street);
        var bot = battle.Send();
        bot.Slow(20, 50, 3, true);
        bot.Slow(20, 50, 1, true);
        // The percentages add up, but the times don't: the longer one, 3 seconds, stays when a
        // slow of 1 second follows.
        Assert.Equal((40, 3), (bot.SlowPer(), bot.CurrentSlowTime()));
        battle.Run(0.1f);
        Assert.Equal(0.6f, bot.GetCurrentSpeed(), 3);
        bot.Slow(20, 30, 1, true);
        Assert.Equal(30, bot.SlowPer());
        battle.Run(3);
        Assert.Equal(1, bot.GetCurrentSpeed());
    }

    [Fact]
    public void Poison_hurts_once_a_second_and_a_stun_is_followed_by_a_pause()
    {
        using var battle = new TestBattle(Street);
        var bot = battle.Send(speed: 0.1f);
        bot.SetPoison(10, 2.5f);
        Assert.True(bot.SetStunState(1, true));
        Assert.False(bot.SetStunState(1, true));
        battle.Run(1.5f);
        // After 1.5 seconds poison has ticked once and the stun is over, yet a new one is still
        // refused. Three seconds later the pause has passed, and the 2.5 seconds of poison have
        // made three ticks in total.
        Assert.Equal((90, false, false), (bot.currentHP, bot.isStun, bot.SetStunState(1, true)));
        battle.Run(3);
        Assert.Equal(70, bot.currentHP);
        Assert.True(bot.SetStunState(1, true));
    }

    [Fact]
    public void A_dead_enemy_is_forgotten_by_those_who_remember_it()
    {
        using var battle = new TestBattle(Street);
        Life<BotController> remembered = battle.Send();
        remembered.Value!.SetExplosionOnDeath(40, 1);
        var friend = battle.Send();
        remembered.Value!.Hurt(200, "", true, false);
        Assert.Equal(60, friend.currentHP);
        battle.Run(1.1f);
        var next = battle.Send();
        // The next enemy may get the object of the dead one. The old memory must therefore be
        // over, and the newcomer must start with full health and without the death of its
        // predecessor.
        Assert.True(remembered.IsOver);
        Assert.Equal((100, false), (next.currentHP, next.IsDie));
    }

    [Theory]
    [InlineData("Crossbow")]
    [InlineData("Magic")]
    [InlineData("Bombard")]
    [InlineData("Slow")]
    [InlineData("Blaze")]
    [InlineData("Hydra")]
    [InlineData("Poison")]
    [InlineData("Sniper")]
    [InlineData("Radiance")]
    [InlineData("Blinder")]
    [InlineData("FocusFire")]
    [InlineData("Flash")]
    [InlineData("Scout")]
    [InlineData("Wukong")]
    [InlineData("Stormeye")]
    [InlineData("Solar")]
    [InlineData("Pirate")]
    [InlineData("Ninja")]
    [InlineData("Lazer")]
    [InlineData("BlackSmith")]
    [InlineData("FlaggerAttack")]
    public void Every_tower_hurts_who_passes_and_the_same_seed_gives_the_same_battle(string tower)
    {
        var (first, second) = (Fight(tower), Fight(tower));
        // Compares the health of the three enemies one by one and exactly, so even a tiny
        // difference between the two runs fails.
        Assert.Equal(first, second);
        Assert.True(first[0] < 5000, $"{tower} did no harm");
    }

    static float[] Fight(string code)
    {
        using var battle = new TestBattle("1........E\n..........", seed: 7);
        battle.Controller.SetMaxBlood(10);
        battle.Put(2, 3, tower: new TowerInfor(ConfigManager.towerConfig.GetTowerConfigInfor(code)!, ""));
        var bots = Enumerable.Range(0, 3).Select(_ => battle.Send(hp: 5000)).ToArray();
        battle.Run(5);
        return [.. bots.Select(b => b.currentHP)];
    }
}
