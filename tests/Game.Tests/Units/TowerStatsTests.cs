/*
 * Checks how a tower's final stats, its ability to attack and its picture follow from its
 * configured design and from what acts on it. The tests place towers in a TestBattle, apply items,
 * buffs, ice or magnetism and, where time matters, run the battle for fractions of a second before
 * reading the state.
 */
namespace WindingKeep.Tests;

public class TowerStatsTests
{
    static TowerInfor Design(string code) => new(ConfigManager.towerConfig.GetTowerConfigInfor(code)!, "");

    [Fact]
    public void Bonuses_are_shares_of_the_towers_own_values_and_add_up()
    {
        using var battle = new TestBattle("1....E\n......\n......\n......");
        var tower = battle.Put(2, 2, tower: Design("Crossbow"));
        Assert.Equal((18, 1), (tower.currentStats[TypeStats.ATK], tower.currentStats[TypeStats.SPEED]));

        battle.Put(3, 3, tower: Design("FlaggerAttack"));
        battle.Put(3, 1, tower: Design("FlaggerAttack"));
        tower._itemController.PutItem(TestBattle.Gem(ITEMTYPE.item_atk, 2));
        tower.CalculateFinalStats();
        Assert.Equal(18 * 1.45f, tower.currentStats[TypeStats.ATK], 3);

        tower.BuffPassive(TypeStats.ReduceATK, 30);
        tower.BuffPassive(TypeStats.ReduceATK, 20);
        // Of the two reductions only the later 20 counts: 1.45 - 0.20 = 1.25. Added up, they would
        // leave 0.95.
        Assert.Equal(18 * 1.25f, tower.currentStats[TypeStats.ATK], 3);
    }

    [Fact]
    public void Ice_ends_with_its_time_and_magnets_with_the_wave()
    {
        using var battle = new TestBattle("1....E\n......");
        battle.Controller.IsInWaveBattle = true;
        var tower = battle.Put(2, 2, tower: Design("Crossbow"));
        (tower.IsMagnetic, var second) = (true, battle.Put(2, 4, tower: Design("Crossbow")));
        second.Frozen(1);
        battle.Run(0.5f);
        Assert.Equal((true, false), (second.isFrozen, second.canAttack));
        // 1.1 seconds have now passed, more than the one second of ice, while the magnetic tower
        // still cannot attack.
        battle.Run(0.6f);
        Assert.Equal((false, true, false), (second.isFrozen, second.canAttack, tower.canAttack));
        battle.Controller.IsInWaveBattle = false;
        battle.Run(0.1f);
        Assert.Equal((false, true), (tower.IsMagnetic, tower.canAttack));
    }

    /// <summary>
    /// A skin name that is unknown or empty falls back to the picture named after the tower's code.
    /// </summary>
    [Theory]
    [InlineData("Skin_SniperNight", "Skin_SniperNight")]
    [InlineData("../Secret", "Sniper")]
    [InlineData("", "Sniper")]
    public void A_tower_wears_its_skin_if_the_game_knows_it(string skin, string shown)
    {
        using var battle = new TestBattle("1....E\n......");
        var tower = battle.Put(2, 2, tower: new TowerInfor(ConfigManager.towerConfig.GetTowerConfigInfor("Sniper")!, skin));
        Assert.Same(battle.World.Resources.Pictures.Get("towers/" + shown), tower.Figure!.Picture);
    }
}
