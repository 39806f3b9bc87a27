/*
 * Plays a real first battle through the pointer and checks what dragging does to the hand, the
 * board and the messages. Deal and Build put towers in place directly, so that the drag under test
 * is the first thing the pointer does; Finger then presses, moves and lets go at places on the
 * canvas. Everything records what the player owns and Looks records marks, ranges and guides, so a
 * test can compare them before and after and show that a refused or interrupted drag changed
 * nothing. Messages stay for a while, so tests run the battle on before they expect the next one.
 */
namespace WindingKeep.Tests;

/// <summary>Towers and items are dragged from the hand to the board, and to each other.</summary>
public sealed class DragTests : FirstBattleFixture
{
    /// <summary>
    /// A place low on the canvas with neither a cell nor a slot of the hand. Letting go here gives
    /// a drag up.
    /// </summary>
    static readonly Vector2 nowhere = new(540, 20);

    /// <summary>
    /// Runs anew for each test and each row of data, since xUnit creates an instance for every one.
    /// </summary>
    public DragTests() => Battle._goldController.PlusGold(1000, false);

    /// <summary>
    /// The pattern tests the bare reference, while != goes through an operator that the type may
    /// define. A toast that is no longer active counts as no message.
    /// </summary>
    static string? Message => PopupMessage.Instance is { } toast && toast != null && toast.Object.Active ? toast.Object.GetInChildren<Label>()!.Text : null;

    static string StartColour => Finger.Find("Start")!.Get<KitButton>()!.Colour;
    static string Advice => Finger.Find("Advice")!.Get<Label>()!.Text;

    /// <summary>
    /// Slots count from 0, like the indexes of Hand.
    /// </summary>
    Vector2 Place(int slot) => Finger.PlaceOf($"Slot{slot}");

    /// <summary>
    /// Counts from 0 over the cells that can take a tower at this moment. A tower built in between
    /// shifts the numbers, so tests that need several cells fetch them first. It throws when there
    /// are too few.
    /// </summary>
    static BlockController FreeCell(int number = 0) => Board.blocks.Where(b => b is { type: BLOCKTYPE.PATH, isStore: false } && b.CanPut()).ElementAt(number);

    /// <summary>
    /// Fills the slot directly, without summoning, so the tower and its level are known to the
    /// test.
    /// </summary>
    static void Deal(int slot, string tower, TOWERLEVEL level = TOWERLEVEL.LEVEL1) =>
        Battle._listInventory.AddNewInventoryNotShow(Hand[slot], tower, (int)level);

    static TowerController Build(BlockController cell, string tower, TOWERLEVEL level = TOWERLEVEL.LEVEL1) =>
        cell.OnPutTowerInBlock(Battle._listTower.Find(tower)!, level, null)!;

    static string[] Deck => [.. Battle._listTower._listTowerInfors.Select(t => t.codeName)];

    /// <summary>All that the player has in the hand and on the board, and where.</summary>
    static string Everything() =>
        string.Join(' ', Hand.All.Select(s => $"{s.Tower?._towereInfor.codeName}{s.Tower?._towerlevel}{s.Item?._infor.itemType}")) + " | " +
        string.Join(' ', Board.blocks.Where(b => b.isStore).Select(b => $"{b.postion}{b._towerController!._infor.codeName}{b._towerController._level}"));

    /// <summary>The marks, ranges and guides on the board, without its towers.</summary>
    static string Looks() =>
        string.Join(' ', Board.blocks.Where(b => b.Marks != BlockMarks.None || b.ShownRange > 0 || b.ShownType != b.type).Select(b => $"{b.postion} {b.Marks} {b.ShownRange}")) +
        string.Join(' ', Board.GuideArrows(BLOCKTYPE.GATE1));

    [Fact]
    public void A_tower_is_summoned_shown_where_it_would_stand_and_put_there()
    {
        Finger.Tap("Summon");
        var tower = Hand[0].Tower!._towereInfor.codeName;
        // The third arrow lies on the way from gate 1, so a tower there forces the enemies around
        // it. That makes the change of the way visible.
        var cell = Board.GetBlockControllerFromPos(Board.GuideArrows(BLOCKTYPE.GATE1)[2].at)!;
        var way = Looks();

        Finger.Press(Place(0));
        Finger.MoveTo(Finger.PlaceOf(cell));
        Assert.True(cell.ShownRange > 0 && cell.IsRangeSuitable);
        // The way is shown as it would be if the tower stood here, before it is let go.
        Assert.DoesNotContain(Board.GuideArrows(BLOCKTYPE.GATE1), a => a.at == cell.postion);
        // A rock cannot take the tower, so the old way comes back, leading through the cell again.
        Finger.MoveTo(Finger.PlaceOf(Board.blocks.Find(b => b.type == BLOCKTYPE.OBSTACLE)!));
        Assert.Contains(Board.GuideArrows(BLOCKTYPE.GATE1), a => a.at == cell.postion);
        Finger.MoveTo(nowhere);
        Assert.Equal(way, Looks());
        Finger.MoveTo(Finger.PlaceOf(cell));
        Finger.LetGo();
        // The tower has moved from the slot to the cell, and a drag that succeeds gives no
        // message.
        Assert.Equal((tower, false, null), (cell._towerController?._infor.codeName, Hand[0].isStore, Message));
    }

    [Fact]
    public void A_tower_that_is_caught_on_its_way_into_the_hand_and_let_go_again_lies_in_its_place()
    {
        Finger.Tap("Summon");
        // No time passes after the summon, so the tower is caught while it still moves into its
        // slot.
        Finger.Drag(Place(0), nowhere);
        var hand = World.Find<BattleDrag>()!.Hand;
        // Slot 1 is empty and its tower was not touched, so its local position is the one at rest
        // to compare with.
        Assert.Equal((hand[1].Tower.Object.LocalPosition, Look.Normal), (hand[0].Tower.Object.LocalPosition, hand[0].Tower.Look));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_circle_below_a_carried_tower_is_as_wide_as_it_will_reach_there(bool isFromHand)
    {
        // Both cells are chosen before anything is built, so they differ. The boost of 20 is given
        // to the second one alone.
        var (stands, lit) = (FreeCell(), FreeCell(3));
        Board.GetBuffTalent([new BuffBlock(lit.postion.ToRecord(), TypeStats.RANGE, 20)], false);
        if (isFromHand) Deal(0, Deck[0]);
        else Build(stands, Deck[0])._itemController.PutNewItem(TestBattle.Gem(ITEMTYPE.item_range));
        Finger.Press(isFromHand ? Place(0) : Finger.PlaceOf(stands));
        Finger.MoveTo(Finger.PlaceOf(lit));
        // Read before the pointer is let go, because the circle vanishes with the drag. It must
        // already include the boost of the cell and, for a tower from the board, its gem.
        var shown = lit.ShownRange;
        Finger.LetGo();
        Assert.Equal(lit._towerController!.currentStats[TypeStats.RANGE], shown, 3);
    }

    [Fact]
    public void What_is_refused_stays_where_it_was_and_one_message_says_why()
    {
        Deal(0, Deck[0]);
        Battle._listItem.Resume(Hand[1], new ItemType(ITEMTYPE.item_atk, 1));
        var (rock, taken, free) = (Board.blocks.Find(b => b.type == BLOCKTYPE.OBSTACLE)!, FreeCell(), FreeCell(1));
        Build(taken, Deck[1]);
        // Each row below is compared with this one record, so a change made by an earlier row
        // would show in the later ones too.
        var before = Everything();
        // A null key stands for silence: a tower dropped nowhere or back on its own slot is simply
        // a change of mind. An item dropped nowhere does get a message.
        foreach (var (from, to, key) in new (Vector2, Vector2, string?)[]
        {
            (Place(0), Finger.PlaceOf(rock), "PutTowerInvalid"),
            (Place(0), Finger.PlaceOf(taken), "PutOnTowerInvalid"),
            (Place(0), nowhere, null),
            (Place(0), Place(0), null),
            (Place(1), Finger.PlaceOf(free), "PutItemInvalid"),
            (Place(1), nowhere, "PutItemInvalid"),
            (Finger.PlaceOf(taken), Finger.PlaceOf(rock), "PutTowerInvalid"),
            (Finger.PlaceOf(taken), Place(5), "TowerStays"),
        })
        {
            Finger.Drag(from, to);
            Assert.Equal(key is null ? null : Localization.Get(key), Message);
            Assert.Equal(before, Everything());
            // Lets the message run out, so that the next row cannot pass on a leftover.
            Run(3);
        }
        // The item brings a message, and the tower dragged right after it puts that message away,
        // without waiting.
        Finger.Drag(Place(1), nowhere);
        Finger.Drag(Place(0), nowhere);
        Assert.Null(Message);

        // Once the wave runs, even a cell that would take the tower refuses it, from the hand as
        // from the board.
        Battle._waveController.SpawnBots();
        foreach (var from in (Vector2[])[Place(0), Finger.PlaceOf(taken)])
        {
            Finger.Drag(from, Finger.PlaceOf(free));
            Assert.Equal(Localization.Get("MoveInWave"), Message);
            Run(2);
        }
    }

    /// <summary>Only filling the last gap of a wall closes the way, with a tower from the hand or from the board.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_would_close_the_way_is_told_so(bool isFromHand)
    {
        // The list is fixed before building, but each cell is asked again at its turn: a tower
        // just built can turn a remaining cell into the last gap, which must stay open.
        foreach (var cell in Board.blocks.Where(static b => b.postion.x == 5 && b.CanPut()).ToList())
            if (cell.CanPut()) Build(cell, Deck[0]);
        var gap = Board.blocks.Find(static b => b is { type: BLOCKTYPE.PATH, isStore: false } && b.WhyNotPut() == BattleRefusal.CheckHasPathEnd)!;
        // This tower stands away from the gap, so moving it off its own cell opens no other way.
        var outside = Build(FreeCell(), Deck[1]).blockController!;
        Deal(0, Deck[1]);
        Run(3);
        var before = Everything();
        Finger.Drag(isFromHand ? Place(0) : Finger.PlaceOf(outside), Finger.PlaceOf(gap));
        Assert.Equal((Localization.Get("CheckHasPathEnd"), before), (Message, Everything()));
    }

    /// <summary>A fast pointer can reach the next place between two frames.</summary>
    [Fact]
    public void Taken_and_put_is_what_the_pointer_was_on_however_fast_it_moves_on()
    {
        Deal(0, Deck[0]);
        Deal(1, Deck[1]);
        var (cell, next, last) = (FreeCell(), FreeCell(1), FreeCell(2));
        // Down and move arrive with no frame between them. The drag must take the tower of slot 0,
        // where the pointer went down, not that of slot 1, where it is when the frame runs.
        World.Input.PointerDown(Place(0));
        World.Input.PointerMove(Place(1));
        Run(0.1);
        Finger.MoveTo(Finger.PlaceOf(cell));
        // The same at the end: the drop counts where the pointer went up, though it has moved on
        // before the next frame.
        World.Input.PointerUp(Finger.PlaceOf(cell));
        World.Input.PointerMove(Finger.PlaceOf(next));
        Run(0.1);
        Assert.Equal((Deck[0], null, false, true), (cell._towerController?._infor.codeName, next._towerController, Hand[0].isStore, Hand[1].isStore));

        // Once more with a tower on the board. The next cell is empty, so a drag begun there would
        // move nothing.
        World.Input.PointerDown(Finger.PlaceOf(cell));
        World.Input.PointerMove(Finger.PlaceOf(next));
        Run(0.1);
        Finger.MoveTo(Finger.PlaceOf(last));
        Finger.LetGo();
        Assert.Equal((null, Deck[0]), (cell._towerController, last._towerController?._infor.codeName));
    }

    [Fact]
    public void Whoever_spoils_a_group_with_one_more_is_told_what_it_needs()
    {
        var (sun, needs) = (new TowerInfor(ConfigManager.towerConfig.GetTowerConfigInfor("Solar")!, ""), Localization.Get("SolarTowerDescription"));
        for (var count = 1; count <= 4; count++)
        {
            FreeCell().OnPutTowerInBlock(sun, TOWERLEVEL.LEVEL1, null);
            Run(0.1);
            // Up to three of these towers bring no advice; the fourth spoils the group.
            Assert.Equal(count == 4, Advice == needs);
        }
    }

    [Fact]
    public void Whoever_turns_the_way_from_all_towers_is_told_so_before_the_wave()
    {
        var tower = Build(FreeCell(), Deck[0]);
        Run(3);
        Assert.Equal("", Advice);
        // The search itself moves the tower: each candidate is tried by dragging it there, until
        // no tower reaches the way. First stops at that cell, so the tower still stands there
        // afterwards.
        var far = Board.blocks.Where(static b => b.CanPut()).First(b =>
        {
            Finger.Drag(Finger.PlaceOf(tower.blockController!), Finger.PlaceOf(b));
            return Board.WayWatch.IsFree;
        });
        Run(0.1);
        Assert.Equal((far, Localization.Get("WayOutOfReach"), Tint.Red), (tower.blockController, Advice, StartColour));
        // The arrows are asked for again at each step, since the first tower has already turned
        // the way. Two towers now stand where the enemies pass.
        foreach (var step in new[] { 1, 2 }) Build(Board.GetBlockControllerFromPos(Board.GuideArrows(BLOCKTYPE.GATE1)[step].at)!, Deck[0]);
        Run(0.1);
        Assert.Equal(("", Tint.Green), (Advice, StartColour));
        // Taken once, after the way has settled. Each tower below goes to the free cell whose
        // nearest arrow is furthest off, so the number that reach the way stays 2 while the total
        // grows from 4 to 8.
        var way = Board.GuideArrows(BLOCKTYPE.GATE1);
        foreach (var count in new[] { 4, 5, 6, 7, 8 })
        {
            Build(Board.blocks.Where(static b => b.CanPut()).MaxBy(b => way.Min(a => Math.Abs(a.at.x - b.postion.x) + Math.Abs(a.at.y - b.postion.y)))!, Deck[0]);
            Run(0.1);
            // The advice appears from 4 towers on, but the start button turns red at 2 of 8 and is
            // still green at 2 of 7.
            Assert.Equal((Localization.Format("FewReachTheirWay", 2, count), count == 8 ? Tint.Red : Tint.Green), (Advice, StartColour));
        }
    }

    [Fact]
    public void Equal_towers_merge_and_others_change_places_as_do_those_of_the_highest_level()
    {
        var (a, b) = (Deck[0], Deck[1]);
        Deal(0, a);
        Deal(1, a);
        Deal(2, b);
        // Two equal towers become one of the next level in the slot they are dropped on, and the
        // other slot is emptied.
        Finger.Drag(Place(0), Place(1));
        Assert.Equal((false, TOWERLEVEL.LEVEL2), (Hand[0].isStore, Hand[1].Tower!._towerlevel));
        Finger.Drag(Place(1), Place(2));
        Assert.Equal((b, a), (Hand[1].Tower!._towereInfor.codeName, Hand[2].Tower!._towereInfor.codeName));

        var (left, right) = (FreeCell(), FreeCell(1));
        // These cannot rise any further, so instead of merging they change places.
        var (first, second) = (Build(left, a, TOWERLEVEL.LEVEL7), Build(right, a, TOWERLEVEL.LEVEL7));
        Deal(3, a, TOWERLEVEL.LEVEL7);
        Deal(4, a, TOWERLEVEL.LEVEL7);
        // All four have the same name and level, so only the objects themselves can show that they
        // changed places.
        var (third, fourth) = (Hand[3].Tower, Hand[4].Tower);
        Finger.Drag(Finger.PlaceOf(left), Finger.PlaceOf(right));
        Finger.Drag(Place(3), Place(4));
        Assert.True(left._towerController == second && right._towerController == first);
        Assert.Equal((fourth, third), (Hand[3].Tower, Hand[4].Tower));
    }

    [Fact]
    public void A_tap_tells_about_a_tower_a_hold_lifts_it_and_what_was_told_is_not_in_the_way_of_a_drag()
    {
        var (stands, free) = (FreeCell(), FreeCell(3));
        var tower = Build(stands, Deck[0]);
        Finger.Press(Finger.PlaceOf(stands));
        // Holding still is enough to begin a drag. It then ends on the same cell, and must not
        // count as a tap that opens the note.
        Run(0.3);
        Assert.True(World.Find<BattleDrag>()!.IsDragging);
        Finger.LetGo();
        Run(0.1);
        Assert.Empty(PopupManager.instance!.activePopups);

        Finger.Tap(Finger.PlaceOf(stands));
        Assert.IsType<PopupTowerBattleInfo>(Assert.Single(PopupManager.instance.activePopups));
        // The note from the tap is still open. The drag has to pass it and close it.
        Finger.Drag(Finger.PlaceOf(stands), Finger.PlaceOf(free));
        Run(0.3);
        Assert.Same(tower, free._towerController);
        Assert.Null(PopupTowerBattleInfo.Instance);
        Assert.All(Board.blocks, b => Assert.Equal(0, b.ShownRange));
    }

    [Fact]
    public void The_towers_of_an_opponent_can_be_looked_at_but_not_touched()
    {
        var opponent = BattlefieldController.Create("Opponent");
        opponent.Object.LocalPosition = new Vector3(0, 0, BattleGround.OpponentPlace);
        // The layout is empty, so this board has neither gates nor a base; the battle goes on with
        // the player's own.
        opponent.SetUpGeneral(Board.sizeBatlle, [], default);
        Battle._battleGround.pvpTeam2Field = opponent;
        Run(0.1);
        var stands = opponent.GetBlockControllerFromPos(3, 3)!;
        var tower = Build(stands, Deck[0]);
        // The gem gives the note something that could be taken off, so the button below is refused
        // for the owner's sake and not for lack of an item.
        tower._itemController.PutNewItem(TestBattle.Gem());
        Finger.Drag(Finger.PlaceOf(stands), Finger.PlaceOf(opponent.GetBlockControllerFromPos(5, 3)!));
        // Moving a tower over to the player's own board must fail as quietly as moving it on the
        // opponent's.
        Finger.Drag(Finger.PlaceOf(stands), Finger.PlaceOf(FreeCell()));
        Assert.Equal((stands, null), (tower.blockController, Message));

        Finger.Tap(Finger.PlaceOf(stands));
        Assert.Same(tower, PopupTowerBattleInfo.Instance!.TowerCtrl);
        Assert.False(Player.CanPress("Unequip0"));
    }

    [Fact]
    public void Rocks_are_put_from_the_hand_and_moved_where_they_block_no_way()
    {
        var mode = TestMode.Enable();
        // Rocks are switched on before the battle data is loaded and the mode begins.
        mode.Rocks = true;
        BattleUserInfor.Instance!.LoadBattleUInfor();
        mode.Begin();
        Run(0.1);
        Battle._listInventory.SetUpForRockBuilder(2);
        Run(0.1);
        var (first, second) = (FreeCell(), FreeCell(3));
        // Either way the rock is let go nowhere and both stay in the pile. Passing over the base
        // already brings the message, which is still there at the end.
        foreach (var (over, message) in new (BlockController, string?)[] { (first, null), (Board._blockEnd!, Localization.Get("PutTowerInvalid")) })
        {
            Finger.Press(Finger.PlaceOf("Pile"));
            Finger.MoveTo(Finger.PlaceOf(over));
            Finger.MoveTo(nowhere);
            Finger.LetGo();
            Assert.Equal((2, message), (Hand[0].Stones?.num, Message));
        }
        // Building takes one rock from the pile and turns the cell into an obstacle.
        Finger.Drag(Finger.PlaceOf("Pile"), Finger.PlaceOf(first));
        Assert.Equal((BLOCKTYPE.OBSTACLE, 1), (first.type, Hand[0].Stones?.num));
        Finger.Drag(Finger.PlaceOf(first), Finger.PlaceOf(Board._blockEnd!));
        Assert.Equal((BLOCKTYPE.OBSTACLE, Localization.Get("PutTowerInvalid")), (first.type, Message));
        // Moving a rock frees its old cell and leaves the pile as it was.
        Finger.Drag(Finger.PlaceOf(first), Finger.PlaceOf(second));
        Assert.Equal((BLOCKTYPE.PATH, BLOCKTYPE.OBSTACLE), (first.type, second.type));
        // The last rock empties the slot, yet the place of the pile can still be dropped on: the
        // next drag brings a rock back and the pile starts again at 1.
        Finger.Drag(Finger.PlaceOf("Pile"), Finger.PlaceOf(first));
        Assert.Equal((BLOCKTYPE.OBSTACLE, false), (first.type, Hand[0].isStore));
        Finger.Drag(Finger.PlaceOf(first), Finger.PlaceOf("Pile"));
        Assert.Equal((BLOCKTYPE.PATH, 1), (first.type, Hand[0].Stones?.num));
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("pause")]
    [InlineData("wave")]
    [InlineData("defeat")]
    [InlineData("another battle")]
    [InlineData("gone")]
    public void However_a_drag_is_interrupted_nothing_is_lost_and_nothing_is_dropped(string by)
    {
        var (stands, free) = (FreeCell(), FreeCell(3));
        foreach (var isFromHand in (bool[])[true, false])
        {
            // An earlier round may have taken away the tower or the hand, so only what is missing
            // is added.
            if (!stands.isStore) Build(stands, Deck[0]);
            if (!Hand[0].isStore) Deal(0, Deck[1]);
            var (before, looks) = (Everything(), Looks());
            Finger.Press(isFromHand ? Place(0) : Finger.PlaceOf(stands));
            Finger.MoveTo(Finger.PlaceOf(free));
            Assert.True(free.ShownRange > 0);
            Interrupt(by, ref before);
            Finger.Frame();
            // The finger is still down after the interruption. It moves a little and lets go over
            // a free cell, which must not drop anything.
            Finger.MoveTo(Finger.PlaceOf(free) + new Vector2(5, 0));
            Finger.LetGo();
            Run(0.1);
            Assert.Equal(before, Everything());
            Assert.Equal(0, World.Log.Errors);
            // The trace of the way may remain, but no other mark and no range.
            Assert.All(Board.blocks, b => Assert.True(b is { Marks: BlockMarks.None or BlockMarks.Trace, ShownRange: 0 }));
            if (by is "focus" or "pause") Assert.Equal(looks, Looks());
            // After these there is no board on which the second kind of drag could be tried, or
            // its towers can no longer be moved, so they are tested from the hand alone.
            if (by is "defeat" or "wave" or "another battle") return;
            // Closes the pause menu, which would otherwise be in the way of the next round.
            PopupManager.instance!.ClearAll();
            (stands, free) = (FreeCell(), FreeCell(3));
        }
    }

    /// <summary>
    /// Where the interruption itself changes what the player has, the record is taken again, so the
    /// test judges what the drag does afterwards and not the interruption.
    /// </summary>
    void Interrupt(string by, ref string before)
    {
        switch (by)
        {
            case "focus": World.Input.LoseFocus(); break;
            case "pause": PressBack(); break;
            case "wave": Battle._waveController.SpawnBots(); break;
            case "defeat": Battle.BackToMenu(); break;
            case "another battle":
                Battle.ClearAll();
                BattleFlow.Start(0);
                Run(0.1);
                before = Everything();
                break;
            // What is being carried disappears with the rest of the hand and the towers, while the
            // drag still goes on.
            default:
                Battle._listInventory.Despawn();
                Board.RemoveAllTower();
                before = Everything();
                break;
        }
    }

    [Fact]
    public void The_back_key_puts_a_note_away_before_it_pauses_the_battle()
    {
        Battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
        Run(0.1);
        Finger.Tap(Place(0));
        Assert.NotNull(PopupItemTooltip.Instance);
        PressBack();
        // The first press closes the note alone; pausing takes a second one.
        Assert.True(PopupItemTooltip.Instance == null && PopupPause.Instance == null);
        PressBack();
        Assert.NotNull(PopupPause.Instance);
    }

    [Fact]
    public void While_an_item_is_carried_every_tower_shows_its_room_for_it()
    {
        var tower = Build(FreeCell(), Deck[0]);
        Battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
        Run(0.5);
        // Counts the places for items that can be seen on the tower; the others exist but are
        // fully transparent.
        int Seen() => tower._itemController.itemShows.Count(static place => place.Get<Sprite>()!.Opacity > 0);
        Assert.Equal(0, Seen());
        Finger.Press(Place(0));
        Finger.MoveTo(Finger.PlaceOf(tower.blockController!));
        Finger.MoveTo(nowhere);
        // The item is no longer over the tower, and the room still shows: carrying it is enough.
        Assert.Equal(ConfigManager.itemConfigs.maxItemPerTower, Seen());
        Finger.MoveTo(Finger.PlaceOf(tower.blockController!));
        Finger.LetGo();
        // After the drop the empty places vanish again, and the one with the item remains.
        Assert.Equal(1, Seen());
    }
}
