namespace WindingKeep.Battle;

/// <summary>
/// Follows the pointer on the battle screen. A tap explains something; a pull or a longer press picks it up. The rules
/// decide what a drop does, and the player sees it before letting go. When a wave begins, the game is paused or the window
/// loses the pointer, the drag is cancelled.
/// </summary>
public sealed class BattleDrag : Component
{
    const double TapSeconds = 0.25;
    const float TapReach = 50;

    readonly InvetoryUIElement[] hand = new InvetoryUIElement[HandSlots.Count];

    DragImg picture = null!;
    PreviewTower ghost = null!;
    Load? load;
    BlockController? pressed, over;
    HandPlace? from;
    RockPile pile = null!;
    CarryHint hint = null!;
    Vector2 pressedAt;
    double pressedTime;

    public IReadOnlyList<InvetoryUIElement> Hand => hand;
    public bool IsDragging => load is not null;

    static BattleController Battle => BattleController.Instance!;

    internal void SetUp(SceneObject panel, SceneObject above, Func<int, Vector2> placeOf)
    {
        for (var i = 0; i < hand.Length; i++) hand[i] = InvetoryUIElement.Create(panel, i, placeOf(i).X, placeOf(i).Y);
        pile = RockPile.Create(panel, Enumerable.Range(0, hand.Length).Min(i => placeOf(i).X), placeOf(0).Y);
        hint = CarryHint.Create(above, this, pile);
        picture = DragImg.Create(above);
    }

    /// <summary>Shows either the ten places for towers and items, or the pile of rocks.</summary>
    internal void UseRocks(bool hasRocks)
    {
        foreach (var view in hand) view.Object.SetActive(!hasRocks);
        pile.Object.SetActive(hasRocks);
    }

    protected override void OnStart()
    {
        ghost = PreviewTower.Template.Create<PreviewTower>(active: false);
        // Every battle clears the scene, but this screen stays.
        ghost.Object.Persistent = true;
        ShowHand();
    }

    protected override void OnDisable()
    {
        // When the whole game ends, the battle may be gone already.
        if (BattleController.Instance is not null) LetGo();
    }

    protected override void OnDestroy()
    {
        if (ghost != null) ghost.Object.Destroy();
    }

    public void ShowHand()
    {
        var slots = Battle._listInventory.Slots;
        if (pile.Object.Active) pile.Show(slots[0]);
        else
            for (var i = 0; i < hand.Length; i++) hand[i].Show(slots[i]);
    }

    protected override void OnUpdate()
    {
        if (World.Input.Pressed && !IsDragging) PressBoard();
        if (pressed is not null) WatchPress(pressed);
        if (load is not null) Carry(load);
    }

    void PressBoard()
    {
        (pressed, pressedAt, pressedTime) = (null, World.Input.PressedAt, World.Time.RealTime);
        if (HitTest.Top(World, pressedAt) is null) pressed = Battle._battleGround.GetBlockAtScreenPoint(pressedAt);
    }

    void WatchPress(BlockController cell)
    {
        var (held, moved) = (World.Time.RealTime - pressedTime, Vector2.Distance(World.Input.Position, pressedAt));
        if (World.Input.Lost)
        {
            pressed = null;
            return;
        }
        if (Battle.IsInWaveBattle && cell is { isStore: true, battlefield.IsMain: true } && (moved > TapReach || held >= TapSeconds))
        {
            pressed = null;
            Say("MoveInWave", MessagePopupType.TEXT);
            return;
        }
        // A flick that is over within one frame also counts as a pull.
        if (load is null && (moved > PointerRouter.TapReach || World.Input.Held && held >= TapSeconds)) PickUp(cell);
        if (World.Input.Held) return;
        pressed = null;
        if (held < TapSeconds && moved <= TapReach) Object.GetInParent<ScreenBattle>()!.ShowInfor(cell);
    }

    /// <summary>Shows how to place a rock, because the player has tapped a cell where one could lie.</summary>
    internal void ShowHowToLay(BlockController cell)
    {
        if (pile.Object.Active && pile.Slot.isStore && Battle.CanArrangeHand() && cell.CanPut()) hint.Show(pile, cell);
    }

    /// <summary>Shows how to place a tower, because the player wants to begin without any. Returns false when the hand has none either.</summary>
    internal bool ShowHowToBuild()
    {
        if (hand.FirstOrDefault(static place => place.Slot.Tower is not null) is not { } first) return false;
        hint.Show(first);
        return true;
    }

    internal void PickUp(HandPlace view)
    {
        if (IsDragging || !view.Slot.isStore) return;
        if (Battle.IsInWaveBattle) Say("MoveInWave", MessagePopupType.TEXT);
        if (!Battle.CanArrangeHand()) return;
        from = view;
        view.ShowTaken();
        foreach (var other in hand) other.ShowUpgradeBlock(HandDrops.CanMerge(view.Slot, other.Slot));
        PickUp(new HandLoad(view.Slot));
    }

    void PickUp(BlockController cell)
    {
        if (cell.battlefield != Battle.GetBattlefieldCtl()) return;
        if (RockLoad.CanLift(cell)) PickUp(new RockLoad(cell));
        else if (TowerLoad.CanLift(cell)) PickUp(new TowerLoad(cell));
    }

    void PickUp(Load taken)
    {
        load = taken;
        // The message about the last refusal would cover the board.
        if (!Battle.IsInWaveBattle) PopupMessage.Hush();
        World.Sounds.Play("picked_up");
        Battle.GetBattlefieldCtl()!.AreGuidePathsTried = true;
        taken.PickUp(picture);
        taken.PreviewNowhere();
        picture.Object.SetActive(true);
        Follow(taken, World.Input.Position);
    }

    void Carry(Load carried)
    {
        if (World.Input.Lost || !carried.IsHeld || PopupManager.instance is { HasPausingPopup: true })
        {
            LetGo();
            return;
        }
        var place = World.Input.Position;
        Follow(carried, place);
        if (World.Input.Released || !World.Input.Held) Drop(carried, place);
    }

    void Follow(Load carried, Vector2 place)
    {
        picture.MoveTo(place);
        var cell = CellAt(place);
        if (cell == over) return;
        Leave();
        over = cell;
        carried.PreviewNowhere();
        picture.Object.SetActive(cell is null || !carried.Preview(cell, ghost));
    }

    BlockController? CellAt(Vector2 place) => HitTest.Top(World, place) is null ? Battle.GetBattlefieldCtl()!.GetBlockAtScreenPoint(place) : null;

    /// <summary>Ends the preview on the cell below the pointer.</summary>
    void Leave()
    {
        ghost.Object.SetActive(false);
        if (over is not { } cell) return;
        over = null;
        cell.HideRange();
        if (cell.ShownType != cell.type) cell.ShowVisual(cell.type);
        if (cell._towerController is not { } tower) return;
        tower._itemController.UpdateItems();
        tower.UpdateSprite();
    }

    void Drop(Load carried, Vector2 place)
    {
        var (cell, view) = (over, HitTest.Top(World, place)?.GetInParent<HandPlace>());
        var (isTower, item) = (from?.Slot.Tower is not null, from?.Slot.Item?._infor);
        var home = from as InvetoryUIElement;
        var merges = from is not null && view is not null && HandDrops.CanMerge(from.Slot, view.Slot);
        LetGo();
        var refusal = cell is not null ? carried.Drop(cell) : view is not null ? carried.Drop(view.Slot) : carried.DropNowhere();
        ShowHand();
        if (refusal != BattleRefusal.None) home?.Greet();
        if (refusal == BattleRefusal.PutTowerInvalid && cell is { type: BLOCKTYPE.WATER, isStore: false }) Say("PutOnWaterInvalid", MessagePopupType.TEXT);
        else if (refusal == BattleRefusal.PutTowerInvalid && isTower && cell is { isStore: true }) Say("PutOnTowerInvalid", MessagePopupType.TEXT);
        else if (refusal == BattleRefusal.PutItemInvalid && item is not null && cell?._towerController is not null)
            PopupMessage.Create(MessagePopupType.TEXT, ItemInfo.EffectOf(item));
        else if (refusal is not (BattleRefusal.None or BattleRefusal.NotNow)) Say(refusal);
        else if (merges) (view as InvetoryUIElement)?.Celebrate();
    }

    public static void Say(BattleRefusal refusal)
    {
        QuarnTools.PlaySound("refused");
        Say(refusal.ToString(),
            refusal is BattleRefusal.PutItemInvalid or BattleRefusal.PutItemInventoryFull or BattleRefusal.CheckHasPathEnd ? MessagePopupType.TEXT : MessagePopupType.FAST_TEXT);
    }

    static void Say(string key, MessagePopupType pace) => PopupMessage.Create(pace, Localization.Get(key));

    /// <summary>Ends the drag without a drop, and removes all previews and marks.</summary>
    void LetGo()
    {
        pressed = null;
        if (load is null) return;
        load = null;
        Leave();
        if (Battle.GetBattlefieldCtl() is { } board)
        {
            board.AreGuidePathsTried = false;
            // When a wave has begun, the paths are hidden already.
            if (board.AreGuidePathsShown) board.PreviewPath();
            board.BackToDefaultMaterial();
            board.ShowRanges(false);
            board._listTowerController.BackToNormalTower();
            board._listTowerController.ShowItemSlots(false);
        }
        from = null;
        picture.Object.SetActive(false);
        foreach (var view in hand) view.ShowUpgradeBlock(false);
        ShowHand();
    }
}
