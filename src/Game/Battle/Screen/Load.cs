namespace WindingKeep.Battle;

/// <summary>Something that the player is dragging. It stays where it was until it is dropped, so cancelling a drag needs no undoing.</summary>
abstract class Load
{
    const float RefusedCell = 0.5f;

    protected static BattleController Battle => BattleController.Instance!;
    protected static BattlefieldController Board => Battle.GetBattlefieldCtl()!;

    /// <summary>False when it is gone from its place, or when the battle doesn't let it be moved any more.</summary>
    public abstract bool IsHeld { get; }

    /// <summary>Shows it at the pointer, and marks where it can merge.</summary>
    public abstract void PickUp(DragImg picture);

    public abstract BattleRefusal WhyNotDrop(BlockController cell);

    /// <summary>Shows what a drop on the cell would do. Returns true when the thing itself is shown there, and no longer at the pointer.</summary>
    public abstract bool Preview(BlockController cell, PreviewTower ghost);

    /// <summary>Shows the enemies' paths while the pointer is over no cell, or before a cell shows its own preview.</summary>
    public virtual void PreviewNowhere() => Board.PreviewPath();

    public abstract BattleRefusal Drop(BlockController cell);

    public virtual BattleRefusal Drop(HandSlot place) => BattleRefusal.None;

    /// <summary>Called for a drop where nothing can take it. Returns the reason to tell the player, or None.</summary>
    public virtual BattleRefusal DropNowhere() => BattleRefusal.None;

    /// <summary>Shows a rock on the cell and returns true. Where it can't be placed, returns false and marks the cell red.</summary>
    protected static bool ShowPreviewRock(BlockController cell, bool isFree)
    {
        if (isFree) cell.ShowVisual(BLOCKTYPE.OBSTACLE);
        else if (!cell.isStore) cell.ShowRange(RefusedCell, false);
        return isFree;
    }

    protected static void ShowTower(BlockController cell, PreviewTower ghost, TowerInfor tower, TOWERLEVEL level, List<CompleteItemInfor>? items, bool isFree)
    {
        cell.ShowRange(cell.ReachOf(tower, level, items), isFree);
        if (isFree && !cell.isStore) ghost.MovePreviewTower(cell, tower, level);
    }
}
