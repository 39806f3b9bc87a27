/*
 * Checks the special abilities of single kinds of enemies by sending them through a small battle
 * and looking at health, speed or towers after a given time. Each test builds its own TestBattle,
 * so nothing carries over. The times lie a little past the moment an ability acts, so changing a
 * kind's timing means changing the seconds here. Low speeds such as 0.1 keep an enemy near its
 * gate while the test waits.
 */
namespace WindingKeep.Tests;

public class EnemyKindTests
{
    /// <summary>
    /// The second row leaves room for towers beside the path. Brook has two blocks of water right
    /// after the gate.
    /// </summary>
    const string Street = "1........E\n..........", Brook = "1~~......E\n..........";

    [Fact]
    public void Mabu_grows_with_each_cast_and_old_tree_heals_its_neighbours()
    {
        using var battle = new TestBattle(Street);
        var mabu = battle.Send("Mabu", 1000, 0.1f);
        // The damage leaves 600 of 1000. Each cast adds 100 to both the maximum and the current
        // health, giving 1100 and 700, then 1200 and 800, so the missing 400 is never healed.
        mabu.HurtReal(400);
        battle.Run(6.1f);
        Assert.Equal((1100, 700), (mabu.GetMaxHp(), mabu.currentHP));
        battle.Run(7.1f);
        Assert.Equal((1200, 800), (mabu.GetMaxHp(), mabu.currentHP));

        var (tree, friend) = (battle.Send("OldTree", 100, 0.1f), battle.Send("NormalBot", 100, 0.1f));
        friend.HurtReal(50);
        battle.Run(7.1f);
        // The friend gains 8 on its 50, while the tree is already full and stays at its maximum of
        // 100.
        Assert.Equal((100, 58), (tree.currentHP, friend.currentHP));
    }

    [Fact]
    public void Each_mana_shield_eats_one_hit()
    {
        using var battle = new TestBattle(Street);
        var wisp = battle.Send("ManaShieldV2", 100);
        // Four hits far above its health take one shield each, whatever their size. The fifth, of
        // 30, is the first to reach the health.
        for (var i = 0; i < 4; i++) wisp.Hurt(500, "", true, true);
        Assert.Equal(100, wisp.currentHP);
        wisp.Hurt(30, "", true, true);
        Assert.Equal(70, wisp.currentHP);
    }

    [Fact]
    public void The_necromancers_children_are_enemies_like_others()
    {
        using var battle = new TestBattle(Street);
        battle.Controller.SetMaxBlood(20);
        var necromancer = battle.Send("Necromancer", 1000, 0.1f);
        battle.Run(11);
        // After 11 seconds three children of 80 health stand behind the necromancer in the list.
        Assert.Equal([1000, 80, 80, 80], battle.Board.listBots.Select(b => b.GetMaxHp()));
        necromancer.Hurt(5000, "", true, true);
        battle.Run(60);
        // The children reach the base and cost one life each, 20 - 3 = 17. The necromancer was
        // killed and costs none.
        Assert.Equal((17, false), (battle.Controller.bloodController.CurrentBlood, battle.Board.HasBotActive()));
    }

    [Fact]
    public void A_brute_charges_only_when_hit_and_nothing_slows_it_then()
    {
        using var battle = new TestBattle(Street);
        var brute = battle.Send("Brute", 1000, 0.1f);
        battle.Run(2);
        // Two seconds without a hit change nothing, so it is the hit below that starts the charge.
        Assert.Equal(0.1f, brute.GetCurrentSpeed());
        brute.Hurt(10, "", true, true);
        battle.Run(0.5f);
        // The brute first stands still before it charges; the slow is applied in this pause.
        Assert.Equal(0, brute.GetCurrentSpeed());
        brute.Slow(50, 50, 5, true);
        battle.Run(0.7f);
        Assert.Equal(2.4f, brute.GetCurrentSpeed());
        battle.Run(1.5f);
        // Back at the plain 0.1 and not below it: the slow was refused and not kept for after the
        // charge.
        Assert.Equal(0.1f, brute.GetCurrentSpeed());
    }

    [Theory]
    [InlineData("FireCat", 840)]
    [InlineData("NormalBot", 900)]
    public void Water_weakens_a_fire_cat(string kind, float left)
    {
        using var battle = new TestBattle(Brook);
        var bot = battle.Send(kind, 1000);
        // Long enough for the enemy to step from the gate into the water. There the hit of 100
        // takes 160 from the fire cat and the usual 100 from the other.
        battle.Run(0.7f);
        bot.Hurt(100, "", true, true);
        Assert.Equal(left, bot.currentHP, 2);
    }

    [Fact]
    public void A_shark_cannot_be_aimed_at_in_water()
    {
        using var battle = new TestBattle(Brook);
        var shark = battle.Send("Shark", 1000);
        battle.Run(1.2f);
        // The water doesn't hide the shark at once: at this speed a fire cat is already weakened
        // after 0.7 seconds, but the shark can still be aimed at after 1.2.
        Assert.True(shark.CheckCanNhanSt());
        battle.Run(2);
        Assert.False(shark.CheckCanNhanSt());
    }

    [Fact]
    public void A_jelly_splits_twice_and_the_wave_waits_for_the_last()
    {
        using var battle = new TestBattle(Street);
        var jelly = battle.Send("JellyFish", 100);
        battle.Run(1.5f);
        jelly.Hurt(100, "", true, true);
        battle.Run(0.3f);
        Assert.Equal([50, 50], battle.Board.listBots.Select(b => b.currentHP));
        // A copy is needed because the fall of an enemy changes listBots during the loop. Each
        // part has half the health: 100 gives two of 50, then four of 25, and those leave nothing
        // behind.
        foreach (var small in battle.Board.listBots.ToArray()) small.Hurt(50, "", true, true);
        battle.Run(0.3f);
        Assert.Equal([25, 25, 25, 25], battle.Board.listBots.Select(b => b.currentHP));
        foreach (var small in battle.Board.listBots.ToArray()) small.Hurt(25, "", true, true);
        battle.Run(0.3f);
        Assert.Empty(battle.Board.listBots);
    }

    [Fact]
    public void Medusa_turns_two_towers_to_stone()
    {
        using var battle = new TestBattle(Street);
        for (var y = 1; y <= 4; y++) battle.Put(2, y);
        battle.Send("Medusa", 1000, 0.1f);
        battle.Run(9.2f);
        // Two of the four towers in reach are stone, so the number is limited by the ability and
        // not by the towers at hand. They are free again 4.2 seconds later.
        Assert.Equal(2, battle.Towers._lisTowerController.Count(t => t.isFrozen));
        battle.Run(4.2f);
        Assert.DoesNotContain(battle.Towers._lisTowerController, t => t.isFrozen);
    }

    [Fact]
    public void Twins_revive_each_other_until_both_are_down_or_one_is_gone()
    {
        using var battle = new TestBattle(Street);
        var deer = battle.Send("TwinDeer", 100, 0.1f);
        battle.Run(0.1f);
        // The second deer isn't sent by the test; it comes with the first.
        var twin = battle.Board.listBots.Single(b => b != deer);
        deer.Hurt(200, "", true, true);
        // A hit beyond its health brings the deer down, but it doesn't count as dead while its
        // twin stands. It rises again with 40 of its 100.
        Assert.False(deer.IsDie);
        battle.Run(6);
        Assert.Equal(40, deer.currentHP);
        deer.Hurt(200, "", true, true);
        // With the twin gone nobody can revive the fallen deer, so it must leave too, or the wave
        // would never end.
        twin.DespawnBot(true);
        battle.Run(1.2f);
        Assert.Empty(battle.Board.listBots);
    }

    [Fact]
    public void A_tamers_bears_die_with_him_and_no_other_does()
    {
        using var battle = new TestBattle(Street);
        var tamer = battle.Send("AnieCorrupted", 100);
        // The tamer brings two bears of his own. One is killed first, to show that the tamer stays
        // without it.
        Assert.Equal(3, battle.Board.listBots.Count);
        battle.Board.listBots.First(b => b != tamer).Hurt(500, "", true, true);
        battle.Run(1.1f);
        // The same kind of bear, but sent alone. Only the tamer's own may fall with him, so this
        // one is left at the end.
        var stranger = battle.Send("BearCorrupted", 100);
        tamer.Hurt(500, "", true, true);
        battle.Run(1.1f);
        Assert.Equal([stranger], battle.Board.listBots);
    }

    [Theory]
    [InlineData("Razor")]
    [InlineData("VampireCorrupted")]
    public void A_magnet_that_leaves_lets_go_of_the_towers(string kind)
    {
        using var battle = new TestBattle(Street);
        // One tower stands beside the gate and one at the far end. Razor holds the near one, the
        // vampire only the far one.
        var (near, far) = (battle.Put(2, 1), battle.Put(2, 9));
        var magnet = battle.Send(kind, 100, 0.1f);
        battle.Run(0.1f);
        Assert.Equal((kind == "Razor", kind != "Razor"), (near.IsMagnetic, far.IsMagnetic));
        magnet.DespawnBot(true);
        battle.Run(0.1f);
        Assert.False(near.IsMagnetic);
    }

    /// <summary>
    /// The order doesn't matter. The magnet holds towers near it. The vampire holds distant towers and frees the others from
    /// itself, but not from the magnet.
    /// </summary>
    [Theory]
    [InlineData("Razor", "VampireCorrupted")]
    [InlineData("VampireCorrupted", "Razor")]
    public void A_magnet_holds_even_what_a_vampire_frees(string first, string second)
    {
        using var battle = new TestBattle(Street);
        // The first tower is in reach of the magnet, the last is distant enough for the vampire,
        // and the middle one is held by neither.
        TowerController[] towers = [battle.Put(2, 1), battle.Put(2, 3), battle.Put(2, 9)];
        bool[] Magnetic() => [.. towers.Select(t => t.IsMagnetic)];
        BotController[] bots = [battle.Send(first, 100, 0.1f), battle.Send(second, 100, 0.1f)];
        battle.Run(0.1f);
        Assert.Equal([true, false, true], Magnetic());
        // When the magnet goes, only the first tower is freed; the vampire's hold on the last must
        // remain.
        bots.Single(b => b is Razor).DespawnBot(true);
        battle.Run(0.1f);
        Assert.Equal([false, false, true], Magnetic());
    }

    /// <summary>Marks show the effect on this enemy: the same slow can make another one faster.</summary>
    [Theory]
    [InlineData("NormalBot", 2, 0, 0)]
    [InlineData("BotYetiV2", 0, 2, 0)]
    [InlineData("BotYeti", 0, 0, 0)]
    [InlineData("FireCat", 2, 0, 3)]
    public void Marks_tell_what_holds_an_enemy(string kind, int slow, int haste, int weak)
    {
        using var battle = new TestBattle(Brook);
        var bot = battle.Send(kind, 1000);
        // Brings the enemy into the water, which is where the fire cat's 3 marks of weakness come
        // from.
        battle.Run(0.7f);
        bot.Slow(20, 50, 5, true);
        var marks = new int[8];
        // Count writes into the caller's array: place 1 is slow, 2 haste and 3 weakness. BotYeti
        // gets no mark, so the slow doesn't touch it at all.
        bot.botEffect.Count(marks);
        Assert.Equal([0, slow, haste, weak, 0, 0, 0, 0], marks);
    }

    [Fact]
    public void A_battle_in_full_swing_allocates_nothing()
    {
        using var battle = new TestBattle(Street);
        battle.Put(2, 3, tower: new(ConfigManager.towerConfig.GetTowerConfigInfor("Crossbow")!, ""));
        // The huge health keeps all thirty alive, so the tower goes on shooting throughout the
        // measured time.
        for (var i = 0; i < 30; i++) battle.Send("NormalBot", 1e6f, 0.1f);
        // Warms up first, so that pools and lists have grown to the size they need before the
        // measurement begins.
        battle.Run(20);
        Assert.InRange(Allocated.By(() => battle.Run(5)), 0, 1_000);
    }
}
