/*
 * Checks on small boards written as text what items do for the tower that carries them: merging,
 * losing levels, being taken off and earning gold. Each test makes its own TestBattle, places a
 * tower with Put, works on its item controller directly and reads lists and stats back. The last
 * two tests turn to what certain tower types do by themselves.
 */
namespace WindingKeep.Tests;

public class TowerItemTests
{
    /// <summary>Each number is the level of an attack item. They are dropped on the tower one after the other.</summary>
    [Theory]
    [InlineData("1 1", "2", 0)]
    [InlineData("2 2", "3", 1)]
    [InlineData("3 2 2", "4", 2)]
    [InlineData("4 4", "4 4", 0)]
    [InlineData("1 2 3 4", "1 2 3", 0)]
    public void Equal_items_become_one_of_the_next_level(string dropped, string carried, int skills)
    {
        // With "3 2 2" the two 2s become a 3, which at once merges with the waiting 3 into a 4.
        // Level 4 is the top, so "4 4" stays apart, and a tower with three different items takes
        // no fourth. Skill levels add up to 1 on a merged level 3 item and to 2 on a level 4 one.
        using var battle = new TestBattle("1...E\n.....");
        var items = battle.Put(2, 2)._itemController;
        foreach (var level in dropped.Split(' ').Select(int.Parse)) items.StartMergeItem(TestBattle.Gem(level: level));
        Assert.Equal(carried, string.Join(" ", items.items.Select(i => i._infor.level)));
        Assert.Equal(skills, items.items.Sum(i => i.additionalSkills.Sum(s => s._level)));
    }

    /// <summary>
    /// A downgrade costs skills as well as levels: of three, one is left after the step from 4 to
    /// 3, and two after the step from 3 to 2. An item that falls to level 0 leaves the tower, which
    /// is recorded as (0, 0).
    /// </summary>
    [Theory]
    [InlineData(4, 1, 3, 1)]
    [InlineData(3, 1, 2, 2)]
    [InlineData(2, 2, 0, 0)]
    public void A_curse_takes_levels_and_skills(int level, int lost, int left, int skills)
    {
        using var battle = new TestBattle("1...E\n.....");
        var items = battle.Put(2, 2)._itemController;
        var item = TestBattle.Gem(level: level);
        item.additionalSkills = [new(AdditionalSkill.IceAtk, 1), new(AdditionalSkill.Stun, 1), new(AdditionalSkill.MoneyUp, 1)];
        items.PutItem(item);
        items.DowngradeItem(lost);
        Assert.Equal((left, skills), items.items.Count == 0 ? (0, 0) : (item._infor.level, item.additionalSkills.Count));
    }

    [Fact]
    public void A_taken_off_item_is_in_the_hand_and_its_strength_is_gone()
    {
        using var battle = new TestBattle("1...E\n.....");
        var tower = battle.Put(2, 2, tower: new TowerInfor("Crossbow", ""), items: 1);
        Assert.Equal(18 * 1.15f, tower.currentStats[TypeStats.ATK], 3);
        tower._itemController.RemoveItem(0);
        Assert.Equal((18, 1), (tower.currentStats[TypeStats.ATK], battle.Controller._listItem._itemInfors.Count));
    }

    [Fact]
    public void Money_items_earn_a_share_of_the_wave()
    {
        using var battle = new TestBattle("1...E\n.....");
        battle.SetUp.battleUInfo = new BattleUInfo { _allWaveInfor = new AllWaveInfor { waveInfors = [new WaveInfor { stageNum = 1, gold = 39 }] } };
        var tower = battle.Put(2, 2);
        Assert.Equal(0, battle.Towers.GetRewardGold());
        var item = TestBattle.Gem();
        item.additionalSkills = [new(AdditionalSkill.MoneyUp, 3)];
        tower._itemController.PutItem(item);
        // Tuple parts are evaluated left to right, so the balance is read after GetRewardGold has
        // run.
        Assert.Equal((7, 7), (battle.Towers.GetRewardGold(), battle.Silver.currentGold));
    }

    /// <summary>These values go into the record of a wave.</summary>
    [Theory]
    [InlineData("Slow", TypeStats.SLOW, 15)]
    [InlineData("Scout", TypeStats.WEAKEN, 25)]
    [InlineData("Flash", TypeStats.NUMLEVELFLASHBUFFED, 2)]
    [InlineData("Solar", TypeStats.NUMSOLARGROUP, 1)]
    public void A_tower_reports_what_is_special_about_it(string name, TypeStats stat, float expected)
    {
        using var battle = new TestBattle("1...E\n.....\n.....");
        var tower = battle.Put(2, 2, tower: new TowerInfor(name, ""));
        battle.Put(3, 1, tower: new TowerInfor(name, ""));
        battle.Put(3, 3, tower: new TowerInfor(name, ""));
        battle.Towers.StorePreBattle();
        tower.GetSpecialStats();
        Assert.Equal(expected, tower.specialStats[stat]);
        // Besides the expected value, no other special stat may be above zero.
        Assert.Equal([stat], tower.specialStats.Where(s => s.Value > 0).Select(s => s.Key));
    }

    [Fact]
    public void One_in_four_merges_of_a_smith_makes_an_item()
    {
        using var battle = new TestBattle("1...E\n.....");
        var smith = new TowerInfor("BlackSmith", "");
        battle.Controller.randomRate.SetStats([smith]);
        for (var i = 0; i < 100; i++)
        {
            battle.Put(2, 2, tower: smith);
            Assert.Equal(BattleRefusal.None, battle[2, 2].PutTower(smith, TOWERLEVEL.LEVEL1));
        }
        // Made items may be in the list or waiting in the queue, so both are counted. One in four
        // gives 25 on average over 100 merges, and the range allows 10 either way for chance.
        var made = battle.Controller._listItem;
        Assert.InRange(made._itemInfors.Count + made._queueItems.Count, 15, 35);
    }
}
