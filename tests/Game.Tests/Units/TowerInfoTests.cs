/*
 * Plays the part of the player: a test puts towers or auras on the board directly, taps with the
 * simulated finger, runs the world briefly so that popups can open or move, and reads the texts
 * back by element name. Where a built tower is shown, the expected numbers come from that tower's
 * live stats. The popup is reached through its static Instance, which is null once it has closed,
 * so a test must look again after each tap.
 */
namespace WindingKeep.Tests;

/// <summary>The player taps towers and cells on the board, and towers in the hand, to learn what they are.</summary>
public sealed class TowerInfoTests : FirstBattleFixture
{
    static PopupTowerBattleInfo? Popup => PopupTowerBattleInfo.Instance;

    /// <summary>
    /// The search runs afresh at each call, so the number counts only cells that accept a tower at
    /// that moment. ElementAt throws if there are too few.
    /// </summary>
    static BlockController FreeCell(int number = 0) => Board.blocks.Where(static b => b is { type: BLOCKTYPE.PATH, isStore: false } && b.CanPut()).ElementAt(number);

    static TowerController Build(BlockController cell, TOWERLEVEL level, params ItemType[] items) =>
        cell.OnPutTowerInBlock(new TowerInfor("Crossbow", null), level, [.. items.Select(Complete)])!;

    static CompleteItemInfor Complete(ItemType type)
    {
        var item = new CompleteItemInfor();
        item.SetStats(type);
        return item;
    }

    /// <summary>Returns the texts on an element, in one line.</summary>
    static string Read(string element) => string.Join(' ', Finger.Read(element));

    static string Number(float value) => value.ToString("0.#");

    [Fact]
    public void Wherever_a_tower_stands_it_is_told_about_and_stays_in_sight()
    {
        // Every fifth path cell gets a tower, which samples positions across the board. ToList is
        // needed because reading the query builds the towers: without it, counting and looping
        // would each build them.
        var towers = Board.blocks.Where(static b => b.type == BLOCKTYPE.PATH).Where((_, i) => i % 5 == 0)
            .Select(static cell => Build(cell, TOWERLEVEL.LEVEL2, new(ITEMTYPE.item_atk, 1), new(ITEMTYPE.item_atk, 3), new(ITEMTYPE.item_range, 2))).ToList();
        Assert.True(towers.Count > 8);
        foreach (var tower in towers)
        {
            var place = Finger.PlaceOf(tower.blockController!);
            Finger.Tap(place);
            Run(0.4);
            Assert.Equal((tower, tower.currentStats[TypeStats.RANGE]), (Popup!.TowerCtrl, tower.blockController!.ShownRange));
            var panel = Popup.Object.GetInChildren<Interface.Kit.PopupPanel>()!.Object.Rect!;
            Assert.False(panel.Contains(place), $"{tower.blockController} {place} {panel.OnCanvas}");
            Assert.True(panel.OnCanvas.Min.Y > 0 && panel.OnCanvas.Min.Y + panel.Height < Canvas.Height);
            // The press alone has to close the popup and clear the shown range, so both are
            // checked before the finger is lifted. LetGo then frees the finger for the next tower.
            Finger.Press(new Vector2(8, 8));
            Assert.True(Popup == null && tower.blockController.ShownRange == 0);
            Finger.LetGo();
        }
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void The_next_tier_is_seen_as_long_as_the_player_looks_ahead()
    {
        var tower = Build(FreeCell(), TOWERLEVEL.LEVEL6);
        Finger.Tap(Finger.PlaceOf(tower.blockController!));
        Run(0.4);
        Assert.Equal($"Damage {Number(tower.currentStats[TypeStats.ATK])}", Read("BasicDamage"));
        Finger.Press(Finger.PlaceOf("Preview"));
        // Attribute levels count from zero: index 5 is tier 6 and index 6 is tier 7. Their
        // difference is what the preview has to add.
        var gain = tower._infor.GetValueAttribute(AttributeType.BasicDamage, 6) - tower._infor.GetValueAttribute(AttributeType.BasicDamage, 5);
        Assert.EndsWith($" +{Number(gain)}", Read("BasicDamage"));
        Assert.Contains("Tier 7", Read("Panel"));
        Finger.LetGo();
        Assert.Contains("Tier 6", Read("Panel"));
        Assert.DoesNotContain("+", Read("BasicDamage"));

        // The popup stays open during the upgrade and must follow the tower. At tier 7 the preview
        // button is gone.
        tower.blockController!.OnUpgradeMergeTower(0, 0);
        Run(0.1);
        Assert.Contains("Tier 7", Read("Panel"));
        Assert.Null(Finger.Find("Preview"));
    }

    /// <summary>
    /// The level counts from one and is held within 1 to 4; the values are thousandths. Level 0
    /// reads like level 1: 5000 gives 5, and the next entry, 8000, adds 3. Level 2 is followed by
    /// an equal value, so no gain appears. From level 4 on, "Max" takes its place.
    /// </summary>
    [Theory]
    [InlineData(0, "5 +3")]
    [InlineData(1, "5 +3")]
    [InlineData(2, "8")]
    [InlineData(3, "8 +4")]
    [InlineData(4, "12 Max")]
    [InlineData(9, "12 Max")]
    public void A_card_shows_what_its_level_gives_and_what_the_next_one_adds(int level, string expected)
    {
        var info = new AttributeInfo { attributeType = AttributeType.Ricochet, attributeName = "Att_Ricochet", attributeIcon = "Ricochet", attributeFormatString = "{0:0.##}" };
        AttributeOnTower.Create(GUIManager.Instance!.screenContainer, 0, 0, info).SetUpAttribute(new TowerAttribute { value = [5000, 8000, 8000, 12000] }, level);
        EventDispatcher.Instance.PostEvent(EventID.OnPreviewBtnDown);
        Assert.Equal("Jumps " + expected, Read("Ricochet"));
    }

    [Fact]
    public void An_item_is_taken_off_between_waves_and_flies_into_the_hand()
    {
        var tower = Build(FreeCell(), TOWERLEVEL.LEVEL1, new(ITEMTYPE.item_atk, 2), new(ITEMTYPE.item_range, 1));
        var place = Finger.PlaceOf(tower.blockController!);
        Finger.Tap(place);
        Run(0.4);
        var (strong, sword) = (Read("BasicDamage"), tower._itemController.items[0]);
        Finger.Tap("Unequip0");
        Assert.Equal(sword, Hand[0].Item);
        // The hand holds the item at once, but its slot counts as awaited until the flight is
        // over.
        Assert.True(ViewOf(0).IsAwaited);
        Run(1);
        Assert.False(ViewOf(0).IsAwaited);
        Assert.Equal((1, null), (tower._itemController.items.Count, Finger.Find("Unequip1")));
        Assert.NotEqual(strong, Read("BasicDamage"));

        // With a wave running, the same tap must leave the item on the tower and the popup open.
        Battle._waveController.SpawnBots();
        Run(0.1);
        Finger.Tap("Unequip0");
        Assert.Single(tower._itemController.items);
        Assert.NotNull(Popup);
        Assert.Equal(0, World.Log.Errors);
    }

    static InvetoryUIElement ViewOf(int slot) => Finger.Find($"Slot{slot}")!.Get<InvetoryUIElement>()!;

    [Fact]
    public void A_tower_of_the_hand_and_a_slate_are_told_about_too_and_plain_ground_is_not()
    {
        Battle._listInventory.AddNewInventoryNotShow(Hand[3], Battle._listTower._listTowerInfors[0].codeName, (int)TOWERLEVEL.LEVEL3);
        Finger.Tap("Slot3");
        Run(0.4);
        Assert.Contains("Tier 3", Read("Panel"));
        Assert.Null(Popup!.TowerCtrl);

        var (plain, marked) = (FreeCell(), FreeCell(1));
        marked.BuffBlockAura(TypeStats.SPEED, 15);
        marked.BuffBlockAura(TypeStats.ReduceATK, 20);
        Finger.Tap(Finger.PlaceOf(plain));
        Assert.True(Popup == null && PopupInforSlate.Instance == null);
        Finger.Tap(Finger.PlaceOf(marked));
        // Both amounts are given as positive numbers, and ReduceATK is shown with a minus.
        Assert.Equal($"{Localization.Get("SPEED_Slate_Name")} +15% attack speed {Localization.Get("ReduceATK_Slate_Name")} -20% damage", Read("Bubble"));
        Finger.Tap(Finger.PlaceOf(plain));
        Assert.True(PopupInforSlate.Instance == null);
    }

    [Fact]
    public void Whoever_wonders_why_the_way_leads_through_a_pond_taps_it()
    {
        BattleFlow.Start(1);
        Run(0.2);
        // The battle just started must have water on its board, as First throws if there is none.
        Finger.Tap(Finger.PlaceOf(Board.blocks.First(static b => b.type == BLOCKTYPE.WATER)));
        Assert.Equal(Localization.Get("FirstWater"), Read("PondHint"));
    }
}
