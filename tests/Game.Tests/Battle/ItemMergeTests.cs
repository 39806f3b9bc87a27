/*
 * Checks how two equal items become one of the next level in three situations: one is dropped on
 * the other in the hand, two towers merge, or two smiths forge something. Item and Names translate
 * between short names and items, so each case can state what goes in and what comes out as text.
 * Skills adds up the levels of the additional skills, which grow only from level 3 on.
 */
namespace WindingKeep.Tests;

/// <summary>Items are written as kind and level: a2 is for attack, r1 for range, s1 a star.</summary>
public class ItemMergeTests
{
    /// <summary>
    /// The level is a single digit, and any letter other than a and r means a star.
    /// </summary>
    static CompleteItemInfor Item(string name) =>
        TestBattle.Gem(name[0] switch { 'a' => ITEMTYPE.item_atk, 'r' => ITEMTYPE.item_range, _ => ITEMTYPE.item_up_star }, name[1] - '0');

    /// <summary>
    /// Empty parts are dropped, so an empty text gives an empty list.
    /// </summary>
    static List<CompleteItemInfor> Items(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Item)];

    static string Names(IEnumerable<CompleteItemInfor> items) =>
        string.Join(' ', items.Select(i => $"{(i._infor.itemType == ITEMTYPE.item_atk ? 'a' : i._infor.itemType == ITEMTYPE.item_range ? 'r' : 's')}{i._infor.level}"));

    static int Skills(CompleteItemInfor item) => item.additionalSkills.Sum(s => s._level);

    [Theory]
    [InlineData("r1 r1", "r2", 0)]
    [InlineData("r2 r2", "r3", 1)]
    [InlineData("r3 r3", "r4", 3)]
    [InlineData("s1 s1", "s2", 0)]
    [InlineData("s2 s2", "s3", 0)]
    [InlineData("s3 s3", "s3 s3", 0)]
    [InlineData("r4 r4", "r4 r4", 0)]
    [InlineData("a1 r1", "r1 a1", 0)]
    [InlineData("a1 a2", "a2 a1", 0)]
    public void Equal_items_of_the_hand_become_one_of_the_next_level(string held, string left, int skills)
    {
        using var battle = new TestBattle("1E");
        battle.Deal(0);
        foreach (var item in Items(held))
        {
            // Each of the two items brings Stun 1, so the test can see that a merge adds up the
            // skills of both.
            if (item._infor is { itemType: ITEMTYPE.item_range, level: 3 }) item.AddNewSkill(new(AdditionalSkill.Stun, 1));
            battle.Items.AddItemQueueAndShow(item);
        }
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(battle.Hand.Slots[0], battle.Hand.Slots[1]));
        Assert.Equal((left, skills), (Names(battle.Items._itemInfors), battle.Items._itemInfors.Sum(Skills)));
        // Stun 1 and Stun 1 make 2, and the merge adds one more level, 3 in all. That level may
        // fall on Stun itself, hence 2 or 3.
        if (left == "r4") Assert.InRange(battle.Items._itemInfors[0].FindItem(new(AdditionalSkill.Stun, 1))!._level, 2, 3);
    }

    /// <summary>A tower carries at most three items. The others go to the hand, and wait if it is full.</summary>
    [Theory]
    [InlineData("a2", "a2 r1", "a3 r1", "")]
    [InlineData("a2 a3", "a2", "a4", "")]
    [InlineData("a4 a3", "a3", "a4 a4", "")]
    [InlineData("", "a1 a1", "a1 a1", "")]
    [InlineData("a1 a2 a3", "r1 a1", "a4", "r1")]
    [InlineData("a4 r1 r2", "a4 r3", "a4 r1 r2", "a4 r3")]
    public void Merging_towers_put_their_items_together(string stays, string goes, string carried, string rest)
    {
        using var battle = new TestBattle("1E");
        // Only one place stays free, so the first item left over goes to the hand and the second
        // to the queue. The check skips these stars and reads both in that order.
        for (var i = 0; i < HandSlots.Count - 1; i++) battle.Items.AddItem(new(ITEMTYPE.item_up_star, 1));
        // A merge can set off the next: a1 joins a1, the new a2 joins a2 and the new a3 joins a3,
        // which leaves only a4. Even so, r1 ends in the hand.
        var merged = battle.Items.MergeTwoListItem(Items(stays), Items(goes));
        Assert.Equal((carried, rest), (Names(merged), Names(battle.Items._itemInfors.Skip(HandSlots.Count - 1).Concat(battle.Items._queueItems))));
        if (carried == "a3 r1") Assert.Equal(1, Skills(merged[0]));
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    [InlineData(4, 3)]
    public void A_smith_forges_as_well_as_its_level(int level, int skills)
    {
        using var battle = new TestBattle("1E");
        var smith = TestBattle.Tower("BlackSmith");
        smith.towerAttributesByTier.AddRange([new(AttributeType.LevelItem, level * 1000), new(AttributeType.ForgeRate, 40000)]);
        battle.Deal(0, smith);
        var merges = 0;
        // Forging is a matter of chance, so smiths are merged until the first item appears. The
        // limit ends the loop if none ever comes.
        for (; battle.Items._itemInfors.Count == 0 && merges < 100; merges++)
        {
            battle.Hand.AddNewInventoryNotShow(battle.Hand.Slots[0], smith.codeName, 0);
            battle.Hand.AddNewInventoryNotShow(battle.Hand.Slots[1], smith.codeName, 0);
            HandDrops.Drop(battle.Hand.Slots[0], battle.Hand.Slots[1]);
        }
        var made = Assert.Single(battle.Items._itemInfors);
        Assert.Equal((level, skills), (made._infor.level, Skills(made)));
        Assert.InRange(merges, 1, 5);

        // With a rate of zero nothing is forged.
        battle.Controller.randomRate.SetStats(0);
        Assert.False(battle.Controller.randomRate.CheckForge());
    }
}
