/*
 * Carries out the dragging of a tower or a rock that already stands on a board cell. Each load
 * remembers its source cell and the board's CellsVersion, and is held only while that version is
 * unchanged and the cell can still be lifted. Previews and drops both ask WhyNotDrop, and the
 * source cell keeps its content until a Drop succeeds.
 */
namespace WindingKeep.Battle;

/// <summary>A tower that the player moves to another cell.</summary>
sealed class TowerLoad(BlockController from) : Load
{
    readonly Life<TowerController> tower = from._towerController;
    readonly int cells = from.battlefield.CellsVersion;

    /// <summary>
    /// The lifted tower must still be the one in the source cell: another tower there, or any
    /// change of CellsVersion, ends the hold, so a drop can't move the wrong tower.
    /// </summary>
    public override bool IsHeld =>
        tower.Value is { } lifted && ReferenceEquals(from._towerController, lifted) && from.battlefield.CellsVersion == cells && CanLift(from);

    public static bool CanLift(BlockController cell) => cell.isStore && (Battle.CheckCanSummonTime() || Battle.CanArrangeHand());

    public override void PickUp(DragImg picture)
    {
        picture.ShowImgTower(from._towerController!._infor, from._towerController._level);
        Board.ShowSuitbale(from);
        Board._listTowerController.ShowItemSlots(true);
        from._towerController.ShowNotSuitTower();
    }

    public override BattleRefusal WhyNotDrop(BlockController cell)
    {
        // Putting the tower back comes first, so it is allowed even in modes that forbid moving
        // towers.
        if (cell == from) return BattleRefusal.None;
        var lifted = from._towerController!;
        // When IsMoveTower is false, a tower may only go where it can merge.
        if (!ConfigManager.IsMoveTower() && !cell.CanMerge(lifted._infor, lifted._level)) return BattleRefusal.NotNow;
        return Battle.ModeCantMoveTower() ? BattleRefusal.ModeMoveTower : cell.WhyNotDrop(from);
    }

    public override bool Preview(BlockController cell, PreviewTower ghost)
    {
        var (lifted, isFree) = (from._towerController!, WhyNotDrop(cell) == BattleRefusal.None);
        ShowTower(cell, ghost, lifted._infor, lifted._level, lifted._itemController.items, isFree);
        // A merge returns here without a path preview. The source cell is excluded, because its
        // own tower could pass as a partner of the same kind and level.
        if (!isFree || cell != from && cell.CanMerge(lifted._infor, lifted._level)) return false;
        // When the tower is put back or two towers swap, the same cells are blocked as before.
        if (cell.isStore) Board.PreviewPath();
        else Board.PreviewMove(from, cell);
        // True only for a free cell, the one case where ShowTower has moved the ghost there; over
        // an occupied cell the picture stays at the pointer.
        return !cell.isStore;
    }

    public override void PreviewNowhere() => Board.PreviewMove(from, null);

    /// <summary>
    /// Asks again before acting, because MergeTower must not run for a refused cell, nor for the
    /// source cell, where the drop succeeds and changes nothing.
    /// </summary>
    public override BattleRefusal Drop(BlockController cell) =>
        WhyNotDrop(cell) is not BattleRefusal.None and var refusal ? refusal : cell == from ? BattleRefusal.None : cell.MergeTower(from);

    public override BattleRefusal Drop(HandSlot place) => BattleRefusal.TowerStays;
}

/// <summary>A rock that the player moves to another cell in the rock mode.</summary>
sealed class RockLoad(BlockController from) : Load
{
    readonly int cells = from.battlefield.CellsVersion;

    public static bool CanLift(BlockController cell) =>
        Battle.Mode is { CanMoveRocks: true } && cell is { type: BLOCKTYPE.OBSTACLE, isStore: false } && Battle.CanArrangeHand();

    public override bool IsHeld => from.battlefield.CellsVersion == cells && CanLift(from);

    public override void PickUp(DragImg picture)
    {
        picture.ShowImgStone();
        from.ChangeSprite(isSelect: true);
    }

    public override BattleRefusal WhyNotDrop(BlockController cell) => cell == from ? BattleRefusal.None : cell.WhyNotPutRock(from);

    public override bool Preview(BlockController cell, PreviewTower ghost)
    {
        // The source cell returns before ShowPreviewRock, so it is neither drawn as a new rock nor
        // marked red.
        if (cell == from || !ShowPreviewRock(cell, WhyNotDrop(cell) == BattleRefusal.None)) return false;
        Board.PreviewMove(from, cell);
        return true;
    }

    public override void PreviewNowhere()
    {
        Board.PreviewMove(from, null);
        Board.ShowRanges(true);
    }

    public override BattleRefusal Drop(BlockController cell) => cell == from ? BattleRefusal.None : cell.MoveRock(from);

    /// <summary>
    /// The place itself doesn't matter: the rock leaves the board and joins the stone stack,
    /// wherever in the hand it was dropped.
    /// </summary>
    public override BattleRefusal Drop(HandSlot place)
    {
        from.RemoveRock(true);
        Battle._listInventory.PushStoneStack();
        return BattleRefusal.None;
    }
}
