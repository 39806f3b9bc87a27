namespace WindingKeep.Battle;

public sealed partial class BlockController
{
    /// <summary>
    /// Drops the tower of another cell here. It merges if it can, else the two towers swap, or it moves to this free cell.
    /// Returns the reason when that isn't allowed; nothing has changed then.
    /// </summary>
    public BattleRefusal MergeTower(BlockController source)
    {
        var refusal = WhyNotDrop(source);
        if (refusal != BattleRefusal.None) return refusal;
        var dropped = source._towerController!;
        if (!isStore) OnMoveTower(source, this);
        else if (CanMerge(dropped._infor, dropped._level)) OnMergeTower(0, source, this, 0, null);
        else SwapTowerInBlock(source, this, true, true);
        return BattleRefusal.None;
    }

    /// <summary>Merges a tower from the hand into the one here. With 0 for the id it keeps its own, with 0 for the level it rises by one.</summary>
    public void OnUpgradeMergeTower(int newID, int newLevel)
    {
        if (_towerController is not { } tower) return;
        if (battlefield.IsMain) MergeSound.Play((int)tower._level + 1);
        Raise(tower, newID, newLevel, tower._itemController.items);
        if (battlefield.IsMain)
        {
            TryForge(tower);
            Battle?.OnUpTower(tower.ID, this, (int)tower._level);
        }
        battlefield._listTowerController.RecalculateAllTowersStat();
    }

    /// <summary>
    /// Merges the tower of one cell into that of another. When <paramref name="items"/> is null, the tower keeps the items of
    /// both as far as they fit, and the rest goes to the hand.
    /// </summary>
    public static TowerController? OnMergeTower(int newID, BlockController source, BlockController target, int newLevel, List<CompleteItemInfor>? items)
    {
        if (source == target || source._towerController is not { } dropped || target._towerController is not { } tower) return null;
        var board = target.battlefield;
        if (board.IsMain) MergeSound.Play((int)tower._level + 1);
        // Copied, because merging changes the lists and setting up a tower empties its own.
        items ??= Battle!._listItem.MergeTwoListItem([.. tower._itemController.items], [.. dropped._itemController.items]);
        target.Raise(tower, newID, newLevel, items);
        tower.ActivateWhenPutTower(0);
        if (board.IsMain) target.TryForge(tower);
        source.RemoveTower(true);
        Battle?.OnMergeTower(tower.ID, source, target, (int)tower._level, items);
        board._listTowerController.RecalculateAllTowersStat();
        return tower;
    }

    void Raise(TowerController tower, int newID, int newLevel, List<CompleteItemInfor> items)
    {
        MergeEffects++;
        var level = newLevel > 0 ? (TOWERLEVEL)newLevel : tower._level + 1;
        tower.SetStats(tower._infor, level < TOWERLEVEL.LEVEL7 ? level : TOWERLEVEL.LEVEL7, [.. items], type);
        if (newID > 0) tower.ID = newID;
        battlefield.numMergeTower++;
    }

    /// <summary>Lets a merged smith try to forge an item. The player gets the item at once, and the tower only plays the animation.</summary>
    void TryForge(TowerController tower)
    {
        if (Battle is not { } battle || !tower._infor.codeName.Contains("BlackSmith")) return;
        ItemType? item = null;
        if (battle.randomRate.CheckForge())
        {
            item = battle._listItem.AddItemByBlackSmith((int)tower._infor.GetValueAttribute(AttributeType.LevelItem, (int)tower._level - 1));
            battle._listItem.AddItem(item);
        }
        (tower as IForgesItems)?.ActiveSkillSpecial(item is not null, item);
    }

    /// <summary>Swaps the towers of two cells. The enemies' paths stay the same, because both cells stay blocked.</summary>
    public static void SwapTowerInBlock(BlockController cell1, BlockController cell2, bool playSwapVisual, bool callNotifySwapTower)
    {
        if (cell1 == cell2 || !cell1.isStore || !cell2.isStore) return;
        var (first, second) = (cell1.DetachTowerFromBlock()!, cell2.DetachTowerFromBlock()!);
        var from = second.Position;
        cell1.DatTruVaoBlock(second);
        cell2.DatTruVaoBlock(first);
        cell1.battlefield._listTowerController.RecalculateAllTowersStat();
        if (playSwapVisual)
        {
            var place = second.Position;
            second.Position = from;
            Tween.MoveTo(second.Object, place, ConfigManager.GetTimeMoveSwapTower());
        }
        if (callNotifySwapTower) Battle?.OnSwapTower(cell1, cell2);
    }

    /// <summary>Moves a tower to another cell, and removes what stood there.</summary>
    public static TowerController? OnMoveTower(BlockController source, BlockController target)
    {
        if (source == target || source.DetachTowerFromBlock() is not { } tower) return null;
        source.RemoveTower(false);
        target.RemoveTower(false);
        target.OnOffVestigateBlock(false);
        target.DatTruVaoBlock(tower);
        target.Ways.UpdateGraphAtBlock(target.postion, true);
        target.battlefield.PreviewPath();
        target.battlefield._listTowerController.RecalculateAllTowersStat();
        Battle?.OnMoveTower(source, target);
        return tower;
    }
}
