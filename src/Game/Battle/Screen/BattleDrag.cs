using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>
/// Carries things from the hand to the board and from cell to cell. What a drop means is decided by the rules; here the
/// player sees it before letting go. A wave that begins, or a popup that opens meanwhile, puts everything back.
/// </summary>
public sealed class BattleDrag : Component
{
    readonly HandSlotView[] hand = new HandSlotView[HandSlots.Count];

    CarriedThing carried = null!;
    TowerGhost ghost = null!;
    HandSlotView? fromHand;
    BlockController? fromCell, pressedCell, over;
    Vector2 pressedAt;
    bool wasWalkable;

    public IReadOnlyList<HandSlotView> Hand => hand;
    public bool IsDragging => fromHand is not null || fromCell is not null;

    static BattleController Battle => BattleController.Instance!;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static bool CanMoveOnBoard => Battle.CheckCanSummonTime() || Battle.CanArrangeHand();

    internal void SetUp(SceneObject panel, SceneObject above, Func<int, Vector2> placeOf)
    {
        for (var i = 0; i < hand.Length; i++) hand[i] = HandSlotView.Create(panel, i, placeOf(i).X, placeOf(i).Y);
        carried = CarriedThing.Create(above);
    }

    protected override void OnStart()
    {
        ghost = TowerGhost.Template.Create<TowerGhost>(active: false);
        ShowHand();
    }

    protected override void OnDisable() => PutBack();

    protected override void OnDestroy()
    {
        if (ghost != null) ghost.Object.Destroy();
    }

    public void ShowHand()
    {
        var slots = Battle._listInventory.Slots;
        for (var i = 0; i < hand.Length; i++) hand[i].Show(slots[i]);
    }

    protected override void OnUpdate()
    {
        if (IsDragging) Carry();
        else if (pressedCell is not null) WaitForPull();
        else if (World.Input.Pressed && HitTest.Top(World, World.Input.Position) is null) PressBoard();
    }

    void PressBoard()
    {
        (pressedCell, pressedAt) = (Battle.GetBattlefieldCtl()?.GetBlockAtScreenPoint(World.Input.Position), World.Input.Position);
    }

    /// <summary>A press on the board is a question about the cell unless the finger moves on.</summary>
    void WaitForPull()
    {
        var cell = pressedCell!;
        if (World.Input.Released || !World.Input.Held)
        {
            pressedCell = null;
            Object.GetInParent<ScreenBattle>()!.ShowInfor(cell);
        }
        else if (Vector2.Distance(World.Input.Position, pressedAt) > PointerRouter.TapReach)
        {
            pressedCell = null;
            BeginFromBoard(cell);
        }
    }

    internal void BeginFromHand(HandSlotView view)
    {
        if (IsDragging || !view.Slot.isStore || !Battle.CanArrangeHand()) return;
        fromHand = view;
        view.ShowEmpty();
        foreach (var other in hand) other.ShowMergeMark(HandDrops.CanMerge(view.Slot, other.Slot));
        if (view.Slot.Tower is { } tower)
        {
            carried.Show(tower._towereInfor, tower._towerlevel);
            Board.ShowSuitbale(tower._towereInfor, tower._towerlevel);
        }
        else if (view.Slot.Item is { } item)
        {
            carried.Show(item._infor);
            Board.ShowSuitbale(item);
        }
        else carried.ShowRock("tiles/meadow-rock-1");
        Carry();
    }

    void BeginFromBoard(BlockController cell)
    {
        if (cell._towerController is not { } tower || cell.battlefield != Battle.GetBattlefieldCtl() || !CanMoveOnBoard) return;
        if (Battle.ModeCantMoveTower())
        {
            Say(Refusal.ModeMoveTower);
            return;
        }
        fromCell = cell;
        carried.Show(tower._infor, tower._level);
        Board.ShowSuitbale(cell);
        tower.ShowUnsuitable();
        // The ways are shown as they will be without the tower; a rock below it stays.
        wasWalkable = Board.StoreTemporaryBlock(cell.postion, cell.type != BLOCKTYPE.OBSTACLE);
        Carry();
    }

    void Carry()
    {
        if (!CanMoveOnBoard)
        {
            PutBack();
            return;
        }
        var place = World.Input.Position;
        var (slot, cell) = Below(place);
        Hover(cell);
        carried.MoveTo(place);
        carried.Object.SetActive(!(ghost.Object.Active || cell is { isStore: true } && fromHand?.Slot.Item is not null));
        if (World.Input.Released || !World.Input.Held) Drop(slot, cell);
    }

    (HandSlotView? Slot, BlockController? Cell) Below(Vector2 place) =>
        HitTest.Top(World, place) is { } hit ? (hit.GetInParent<HandSlotView>(), null) : (null, Board.GetBlockAtScreenPoint(place));

    void Hover(BlockController? cell)
    {
        if (cell == over) return;
        Leave();
        over = cell;
        if (cell is null) return;
        var isFree = WhyNot(cell) == Refusal.None;
        if (fromHand?.Slot.Item is { } item)
        {
            if (isFree) PreviewItem(item, cell._towerController!);
            return;
        }
        if (fromHand?.Slot.Stones is not null)
        {
            if (!isFree) return;
            cell.ShowVisual(BLOCKTYPE.OBSTACLE);
            Board.ShowTemporaryPath(cell.postion, false);
            return;
        }
        var (tower, level) = Carried;
        cell.ShowRange(tower.GetValueAttribute(AttributeType.Range, (int)level), isFree);
        if (cell == fromCell || !isFree || cell.isStore) return;
        ghost.Show(cell, tower, level);
        Board.ShowTemporaryPath(cell.postion, false);
    }

    (TowerInfor Tower, TOWERLEVEL Level) Carried => fromCell?._towerController is { } tower
        ? (tower._infor, tower._level)
        : (fromHand!.Slot.Tower!._towereInfor, fromHand.Slot.Tower._towerlevel);

    Refusal WhyNot(BlockController cell)
    {
        if (fromHand is not null) return HandDrops.WhyNotDrop(fromHand.Slot, cell);
        if (cell == fromCell) return Refusal.None;
        var (tower, level) = Carried;
        return ConfigManager.IsMoveTower() || cell.CanMerge(tower, level) ? cell.WhyNotDrop(fromCell!) : Refusal.NotNow;
    }

    static void PreviewItem(CompleteItemInfor item, TowerController tower)
    {
        if (ConfigManager.itemConfigs.GetItemActiveType(item._infor.itemType) == ItemActiveType.AttachToTower) tower._itemController.PreviewItem(item);
        else tower.ShowPreviewItemWhenIncreaseLevel(item);
    }

    void Leave()
    {
        if (over is not { } cell) return;
        over = null;
        ghost.Object.SetActive(false);
        cell.HideRange();
        if (cell.ShownType != cell.type) cell.ShowVisual(cell.type);
        if (cell._towerController is { } tower)
        {
            tower._itemController.UpdateItems();
            tower.UpdateSprite();
        }
        Board.PreviewPath();
    }

    void Drop(HandSlotView? slot, BlockController? cell)
    {
        var refusal = Refusal.None;
        var (hand, source) = (fromHand?.Slot, fromCell);
        var target = cell is not null ? WhyNot(cell) : Refusal.None;
        PutBack();
        if (cell is not null) refusal = target != Refusal.None ? target : hand is not null ? HandDrops.Drop(hand, cell) : cell == source ? Refusal.None : cell.MergeTower(source!);
        else if (slot is not null && hand is not null) refusal = HandDrops.Drop(hand, slot.Slot);
        else if (hand?.Item is not null) refusal = Refusal.PutItemInvalid;
        if (refusal is not (Refusal.None or Refusal.NotNow)) Say(refusal);
        ShowHand();
    }

    static void Say(Refusal refusal) => PopupMessage.Create(MessagePopupType.FAST_TEXT, Localization.Get(refusal.ToString()));

    /// <summary>Everything is where it was before the drag.</summary>
    void PutBack()
    {
        pressedCell = null;
        if (!IsDragging) return;
        if (Battle.GetBattlefieldCtl() is { } board)
        {
            Leave();
            if (fromCell is not null) board.RestTemporaryMergeBlock(fromCell.postion, wasWalkable);
            board.BackToDefaultMaterial();
            board._listTowerController.BackToNormalTower();
        }
        (fromHand, fromCell, over) = (null, null, null);
        if (carried != null) carried.Object.SetActive(false);
        if (ghost != null) ghost.Object.SetActive(false);
        foreach (var view in hand) view.ShowMergeMark(false);
        if (Object.ActiveInHierarchy) ShowHand();
    }
}
