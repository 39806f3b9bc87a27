namespace WindingKeep.Battle;

/// <summary>
/// What the player is carrying. Until it is dropped it really stays where it was taken from, so however a drag ends there
/// is nothing to be brought back.
/// </summary>
abstract class Load
{
    const float RefusedCell = 0.5f;

    protected static BattleController Battle => BattleController.Instance!;
    protected static BattlefieldController Board => Battle.GetBattlefieldCtl()!;

    /// <summary>It still lies there, and the battle still lets it be moved.</summary>
    public abstract bool IsHeld { get; }

    /// <summary>Shows it at the pointer, and marks what can become of it.</summary>
    public abstract void PickUp(DragImg picture);

    public abstract BattleRefusal WhyNotDrop(BlockController cell);

    /// <summary>Shows what a drop on the cell would do. Answers whether it can be seen there, or else still at the pointer.</summary>
    public abstract bool Preview(BlockController cell, PreviewTower ghost);

    /// <summary>Shows the enemies' ways while it is in the air.</summary>
    public virtual void PreviewNowhere() => Board.PreviewPath();

    public abstract BattleRefusal Drop(BlockController cell);

    public virtual BattleRefusal Drop(HandSlot place) => BattleRefusal.None;

    /// <summary>Let go over nothing that could take it.</summary>
    public virtual BattleRefusal DropNowhere() => BattleRefusal.None;

    /// <summary>A rock that may not lie there stays at the pointer, and the cell turns red.</summary>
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
