/*
 * Checks the rules of the hand: what a summon costs, when it is refused, and what happens when
 * something is dropped on another place or on the board. A TestBattle is built from a small map
 * written as text, and Deal sets the silver and the towers to summon from. The Hold methods fill
 * the first free place and return it, so that a test knows what lies where. HandDrops.Drop then
 * makes the move and answers with a BattleRefusal, which is None on success. Steps within a test
 * build on each other, so their order matters.
 */
namespace WindingKeep.Tests;

public class HandTests
{
    static readonly TowerInfor archer = TestBattle.Tower("Archer");

    /// <summary>
    /// The place is noted before it is filled, because afterwards FirstFree would be another one.
    /// There must be a free place.
    /// </summary>
    static HandSlot Hold(TestBattle battle, TOWERLEVEL level, TowerInfor? tower = null)
    {
        var place = battle.Hand.Slots.FirstFree!;
        battle.Hand.AddNewInventoryNotShow(place, (tower ?? archer).codeName, (int)level);
        return place;
    }

    /// <summary>
    /// AddItem picks the place itself, so the returned one is right only while there is room and
    /// the item goes to the first free place. Summon items take no place and can't be held this
    /// way.
    /// </summary>
    static HandSlot Hold(TestBattle battle, ITEMTYPE type, int level)
    {
        var place = battle.Hand.Slots.FirstFree!;
        battle.Items.AddItem(new ItemType(type, level));
        return place;
    }

    [Fact]
    public void A_summon_costs_its_price_and_needs_time_silver_and_room()
    {
        using var battle = new TestBattle("1.E\n...");
        battle.Deal(20, archer);
        battle.Silver.PriceIncreaseGold(1);
        for (var i = 0; i < 3; i++) Assert.Equal(BattleRefusal.None, battle.Hand.Summon());
        // Three summons at 4 silver each take 12 of the 20 and leave 8.
        Assert.Equal((8, 12, 4, 3), (battle.Silver.currentGold, battle.Silver.towerValue, battle.Silver.currentNeedToSummon, battle.Hand.listInventory.Count));

        // UpdateGold sets the silver and doesn't add to it, so 3 is one less than the price.
        battle.Silver.UpdateGold(3);
        Assert.Equal(BattleRefusal.NotEnoughSilver, battle.Hand.Summon());
        battle.Silver.UpdateGold(100);
        for (var i = 0; i < 3; i++) battle.Hand.Summon();
        for (var i = 0; i < 5; i++) battle.Items.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
        // Six towers and four items fill the ten places, and the fifth item waits in the queue.
        Assert.Equal((BattleRefusal.HandIsFull, BattleRefusal.HandIsFull, 1), (battle.Hand.Summon(), battle.Hand.SummonExactTower("Archer"), battle.Items._queueItems.Count));

        Assert.Equal(BattleRefusal.None, HandDrops.Drop(battle.Hand.Slots[0], battle[2, 2]));
        // The tower that went to the board made room, and the waiting item moved in by itself. The
        // hand is full again.
        Assert.Equal((0, 5, 5), (battle.Items._queueItems.Count, battle.Items._itemInfors.Count, battle.Hand.listInventory.Count));
        battle.Controller._gameController.SetGameState(GAMESTATE.INWAVE);
        // The wave is the reason given here, although the hand is full too.
        Assert.Equal(BattleRefusal.NotNow, battle.Hand.Summon());
        // Refused summons cost nothing: of the 100 silver only the three successful ones took 12.
        Assert.Equal(88, battle.Silver.currentGold);
    }

    [Fact]
    public void A_lesson_may_summon_on_credit()
    {
        using var battle = new TestBattle("1E");
        battle.Deal(1, TestBattle.Tower("Other"), archer);
        Assert.Equal(BattleRefusal.None, battle.Hand.SummonExactTower("Archer"));
        // The named tower comes at the price of 3 although there is only 1 silver, which leaves a
        // debt of 2.
        Assert.Equal(("Archer", TOWERLEVEL.LEVEL1, -2), (battle.Hand.listInventory[0]._towereInfor.codeName, battle.Hand.listInventory[0]._towerlevel, battle.Silver.currentGold));
    }

    /// <summary>Summon items never take a place in the hand, wherever they come from.</summary>
    [Fact]
    public void Summon_items_make_the_next_towers_better()
    {
        using var battle = new TestBattle("1E");
        battle.Deal(100, archer);
        battle.Items.SetUpStartGame(new() { blessingItems = [new(ITEMTYPE.item_summon, 1), new(ITEMTYPE.item_range, 1)] });
        battle.Items.AddItem(new(ITEMTYPE.item_summon, 2));
        // The two summon items add up to five better summons, whether they come as a blessing or
        // later. The range item waits in the queue as a blessing.
        Assert.Equal((5, 1, 0), (battle.Items.GetRemainSepcialSummon(), battle.Items._queueItems.Count, battle.Items._itemInfors.Count));
        for (var i = 0; i < 6; i++) battle.Hand.Summon();
        // Levels count from zero, so the first five towers are of LEVEL2 and the sixth is of
        // LEVEL1 again.
        Assert.Equal("111110", string.Concat(battle.Hand.listInventory.Select(t => (int)t._towerlevel)));

        // With a saved wave the battle is a continued one, and the blessings are not handed out.
        battle.SetUp.saveWave = new();
        battle.Items.SetUpStartGame(new() { blessingItems = [new(ITEMTYPE.item_range, 1)] });
        Assert.Empty(battle.Items._queueItems);
    }

    /// <summary>
    /// The places are written as the numbers of the levels, from zero, with a dash for an empty
    /// one: two towers of LEVEL1 leave "-1". LEVEL7 has no next level, so two of these change
    /// places like unequal ones.
    /// </summary>
    [Theory]
    [InlineData(TOWERLEVEL.LEVEL1, TOWERLEVEL.LEVEL1, "-1")]
    [InlineData(TOWERLEVEL.LEVEL6, TOWERLEVEL.LEVEL6, "-6")]
    [InlineData(TOWERLEVEL.LEVEL1, TOWERLEVEL.LEVEL2, "10")]
    [InlineData(TOWERLEVEL.LEVEL7, TOWERLEVEL.LEVEL7, "66")]
    public void Equal_towers_merge_and_others_change_places(TOWERLEVEL dragged, TOWERLEVEL target, string places)
    {
        using var battle = new TestBattle("1E");
        battle.Deal(0, archer);
        var (from, to) = (Hold(battle, dragged), Hold(battle, target));
        var (moved, other) = (from.Tower, to.Tower);
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(from, to));
        Assert.Equal(places, string.Concat(new[] { from, to }.Select(s => s.Tower is { } tower ? $"{(int)tower._towerlevel}" : "-")));
        // "66" looks the same with or without an exchange, so the towers themselves are compared.
        // After a merge the target is still the same object, and the merge has been counted.
        Assert.Equal(from.isStore ? (other, moved, 0) : (null, other, 1), (from.Tower, to.Tower, battle.Board.numMergeTower));
    }

    /// <summary>
    /// A star raises towers up to a certain level, one higher in the hand than on the board. The highest stars work only on the
    /// board.
    /// </summary>
    [Theory]
    [InlineData(1, TOWERLEVEL.LEVEL2, true, BattleRefusal.None)]
    [InlineData(1, TOWERLEVEL.LEVEL3, true, BattleRefusal.PutItemInvalid)]
    [InlineData(1, TOWERLEVEL.LEVEL4, false, BattleRefusal.PutItemInvalid)]
    [InlineData(3, TOWERLEVEL.LEVEL4, false, BattleRefusal.None)]
    public void Stars_raise_towers(int star, TOWERLEVEL level, bool inHand, BattleRefusal onBoard)
    {
        using var battle = new TestBattle("1.E\n...");
        battle.Deal(0, archer);
        // Two stars are needed, as the first is used up if the board accepts it.
        var (held, first, second) = (Hold(battle, level), Hold(battle, ITEMTYPE.item_up_star, star), Hold(battle, ITEMTYPE.item_up_star, star));
        battle.Put(2, 1, level);
        Assert.Equal(onBoard, HandDrops.Drop(first, battle[2, 1]));
        Assert.Equal(onBoard == BattleRefusal.None ? level + 1 : level, battle[2, 1]._towerController!._level);
        // A refused star stays in its place, and a used one is gone.
        Assert.Equal(onBoard != BattleRefusal.None, first.isStore);
        HandDrops.Drop(second, held);
        Assert.Equal(inHand ? level + 1 : level, battle.Hand.listInventory.Single()._towerlevel);
    }

    [Fact]
    public void What_a_tower_cannot_carry_stays_in_the_hand()
    {
        using var battle = new TestBattle("1.E\n...");
        battle.Deal(0, archer);
        var tower = battle.Put(2, 2, items: 3);
        var (other, equal) = (Hold(battle, ITEMTYPE.item_range, 1), Hold(battle, ITEMTYPE.item_atk, 1));
        Assert.Equal(BattleRefusal.PutItemInvalid, HandDrops.Drop(other, battle[2, 1]));
        Assert.Equal(BattleRefusal.PutItemInventoryFull, HandDrops.Drop(other, battle[2, 2]));
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(equal, battle[2, 2]));
        // The tower carried three attack items of level 1. A different item finds no room, but an
        // equal one merges with one of them, so no fourth place is needed.
        Assert.Equal(("112", true, false), (string.Concat(tower._itemController.items.Select(i => i._infor.level)), other.isStore, equal.isStore));
    }

    [Fact]
    public void Rocks_are_taken_off_their_stack_one_by_one()
    {
        using var battle = new TestBattle("1.E\n...");
        battle.Deal(0);
        battle.Hand.SetUpForRockBuilder(2);
        var stack = battle.Hand.Slots[0];
        for (var i = 0; i < 10; i++) battle.Items.AddItem(new(ITEMTYPE.item_atk, 1));
        // The whole stack takes one place, which leaves nine for the ten items.
        Assert.Equal((9, 1, true), (battle.Items._itemInfors.Count, battle.Items._queueItems.Count, battle.Hand.IsMaxElement()));

        Assert.Equal(BattleRefusal.PutTowerInvalid, HandDrops.Drop(stack, battle[1, 1]));
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(stack, battle[2, 2]));
        // The rock on [2, 2] has closed the lower row, so one on [1, 2] would cut the last way
        // from the entrance to the end. Refused rocks stay on the stack.
        Assert.Equal(BattleRefusal.CheckHasPathEnd, HandDrops.Drop(stack, battle[1, 2]));
        Assert.Equal(1, stack.Stones!.num);
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(stack, battle[2, 1]));
        // The last rock takes the stack with it, and the waiting item gets the place.
        Assert.Null(battle.Hand.stoneStack);
        Assert.Equal(10, battle.Items._itemInfors.Count);

        battle.Hand.SetUpForRockBuilder(2);
        // Setting up again starts a new hand: the stack is back in the first place and the ten
        // items are gone.
        Assert.Equal((2, 0), (battle.Hand.Slots[0].Stones!.num, battle.Items._itemInfors.Count));
    }
}
