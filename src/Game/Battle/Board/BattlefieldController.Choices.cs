namespace WindingKeep.Battle;

public sealed partial class BattlefieldController
{
    /// <summary>Marks the towers that can merge with a tower picked up on the board, and fades the others.</summary>
    public void ShowSuitbale(BlockController chosen)
    {
        if (chosen._towerController is not { } picked) return;
        foreach (var block in blocks)
        {
            if (block == chosen) block.ChangeSprite(isSelect: true);
            else if (block.CanMerge(picked._infor, picked._level)) block.ChangeSprite(isUpgrade: true);
            else if (block.isStore) block._towerController!.ShowNotSuitTower();
        }
    }

    /// <summary>Marks the towers that can merge with a tower from the hand, and fades the others. Free cells aren't marked.</summary>
    public void ShowSuitbale(TowerInfor tower, TOWERLEVEL level)
    {
        foreach (var block in blocks)
        {
            if (!block.isStore) continue;
            if (block.CanMerge(tower, level)) block.ChangeSprite(isUpgrade: true);
            else block._towerController!.ShowNotSuitTower();
        }
    }

    /// <summary>Marks the towers that carry an item with which this one can merge.</summary>
    public void ShowSuitbale(CompleteItemInfor item)
    {
        foreach (var block in blocks)
            if (block.isStore && block._towerController!._itemController.CheckCanMergeItem(item)) block.ChangeSprite(isUpgrade: true);
    }

    /// <summary>Shows or hides how far each tower reaches, for a player who leads enemies past them with rocks.</summary>
    public void ShowRanges(bool shown)
    {
        foreach (var tower in _listTowerController._lisTowerController)
        {
            if (shown) tower.blockController!.ShowRange();
            else tower.blockController!.HideRange();
        }
    }

    public void BackToDefaultMaterial()
    {
        foreach (var block in blocks) block.ChangeDefaultSprite();
    }
}
