namespace WindingKeep.Battle;

/// <summary>Drops things from the hand on another place of the hand or on the board. When a drop isn't allowed, nothing changes.</summary>
public static class HandDrops
{
    /// <summary>Within the hand, only stars below this level can merge or raise a tower.</summary>
    const int HighestStarLevel = 3;

    static BattleController Battle => BattleController.Instance!;
    static ListInventory Hand => Battle._listInventory;

    /// <summary>Returns true when the dragged thing would merge with the one at the target. Otherwise the two swap places.</summary>
    public static bool CanMerge(HandSlot dragged, HandSlot target) => dragged != target && (dragged, target) switch
    {
        ({ Tower: { } tower }, { Tower: { } other }) =>
            tower._towerlevel < TOWERLEVEL.LEVEL7 && tower._towerlevel == other._towerlevel && tower._towereInfor.codeName == other._towereInfor.codeName,
        ({ Item._infor: { } item }, { Item._infor: { } other }) =>
            item.level < (IsCarried(item) ? ListItem.HighestLevel : HighestStarLevel) && item.level == other.level && item.itemType == other.itemType,
        ({ Item._infor: { } item }, { Tower: { } tower }) =>
            !IsCarried(item) && item.level < HighestStarLevel && tower._towerlevel < TOWERLEVEL.LEVEL7 && (int)tower._towerlevel <= item.buffStats,
        _ => false,
    };

    /// <summary>Returns true for an item that towers carry, false for a star, which raises a tower.</summary>
    static bool IsCarried(ItemInfor item) => ConfigManager.itemConfigs.GetItemActiveType(item.itemType) == ItemActiveType.AttachToTower;

    public static BattleRefusal Drop(HandSlot dragged, HandSlot target)
    {
        if (!Battle.CanArrangeHand()) return BattleRefusal.NotNow;
        if (dragged == target || !dragged.isStore) return BattleRefusal.None;
        if (!CanMerge(dragged, target)) Hand.Slots.Swap(dragged, target);
        else if (target.Tower is { } tower) Raise(tower, dragged, target);
        else MergeItems(dragged.Item!, target.Item!);
        Battle._listItem.GetItemFromQueue();
        return BattleRefusal.None;
    }

    static void Raise(InventoryElement tower, HandSlot spent, HandSlot place)
    {
        tower.IncreaseLevel(place, out var forged);
        Hand.Slots.Put(spent, null);
        if (forged is not null) Battle._listItem.AddItem(forged);
    }

    /// <summary>Merges two items. When both have level 3, the result keeps the first skill of each.</summary>
    static void MergeItems(CompleteItemInfor dragged, CompleteItemInfor target)
    {
        var keepsSkills = IsCarried(dragged._infor) && dragged._infor.level == ListItem.HighestLevel - 1;
        Battle._listItem.IncreaseLevelItem(target, keepsSkills ? [.. dragged.additionalSkills.Take(1), .. target.additionalSkills.Take(1)] : []);
        Battle._listItem.DeleteItem(dragged);
        Battle.NoteItemMerge();
    }

    public static BattleRefusal WhyNotDrop(HandSlot dragged, BlockController cell) => !Battle.CanArrangeHand() ? BattleRefusal.NotNow : dragged switch
    {
        { Tower: { } tower } => cell.CanMerge(tower._towereInfor, tower._towerlevel) ? BattleRefusal.None : cell.WhyNotPut(tower._towereInfor),
        { Item: { } item } => WhyNotUse(item, cell._towerController),
        { Stones: not null } => cell.WhyNotPut(),
        _ => BattleRefusal.PutTowerInvalid,
    };

    static BattleRefusal WhyNotUse(CompleteItemInfor item, TowerController? tower)
    {
        if (tower is null) return BattleRefusal.PutItemInvalid;
        if (IsCarried(item._infor)) return tower._itemController.CheckSuitable(item) ? BattleRefusal.None : BattleRefusal.PutItemInventoryFull;
        return tower._itemController.CheckSuitableItemActiveOnce(item) && tower._level < TOWERLEVEL.LEVEL7 ? BattleRefusal.None : BattleRefusal.PutItemInvalid;
    }

    /// <summary>
    /// Drops something on a cell: a tower is placed or merged, an item is given to the tower
    /// there or raises it, a rock blocks the path.
    /// </summary>
    public static BattleRefusal Drop(HandSlot dragged, BlockController cell)
    {
        var refusal = WhyNotDrop(dragged, cell);
        if (refusal != BattleRefusal.None) return refusal;
        if (dragged.Tower is { } tower) refusal = cell.PutTower(tower._towereInfor, tower._towerlevel);
        else if (dragged.Item is { } item) Use(item, cell);
        else refusal = cell.PutObstacle();
        if (refusal != BattleRefusal.None) return refusal;
        if (dragged.Stones is not null) Hand.PopStoneStack();
        else Hand.Slots.Put(dragged, null);
        Battle._listItem.GetItemFromQueue();
        return BattleRefusal.None;
    }

    static void Use(CompleteItemInfor item, BlockController cell)
    {
        var carried = cell._towerController!._itemController;
        if (!IsCarried(item._infor)) cell.OnUpgradeMergeTower(0, 0);
        else if (!carried.CheckCanMergeItem(item)) carried.PutNewItem(item);
        else
        {
            carried.StartMergeItem(item);
            Battle.NoteItemMerge();
        }
        cell.World.Sounds.Play("button_click");
    }
}
