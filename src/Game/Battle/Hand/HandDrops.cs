namespace WindingKeep.Battle;

/// <summary>What becomes of a thing that is dropped from the hand, on another place of the hand or on the board. Refused, nothing has changed.</summary>
public static class HandDrops
{
    const int HighestItemLevel = 4, HighestStarLevel = 3;

    static BattleController Battle => BattleController.Instance!;
    static ListInventory Hand => Battle._listInventory;

    /// <summary>Would the dragged thing become one with what lies there?</summary>
    public static bool CanMerge(HandSlot dragged, HandSlot target)
    {
        if (dragged == target) return false;
        if (dragged.Tower is { } tower) return target.Tower is { } other && IsEqual(tower, other) && tower._towerlevel < TOWERLEVEL.LEVEL7;
        if (dragged.Item?._infor is not { } item) return false;
        var isStar = ActiveType(item) == ItemActiveType.ActiveOnce;
        if (target.Item?._infor is { } same) return same.itemType == item.itemType && same.level == item.level && item.level < (isStar ? HighestStarLevel : HighestItemLevel);
        return isStar && target.Tower is { _towerlevel: < TOWERLEVEL.LEVEL7 } raised && (int)raised._towerlevel <= item.buffStats;
    }

    static bool IsEqual(InventoryElement a, InventoryElement b) => a._towereInfor.codeName == b._towereInfor.codeName && a._towerlevel == b._towerlevel;

    static ItemActiveType ActiveType(ItemInfor item) => ConfigManager.itemConfigs.GetItemActiveType(item.itemType);

    /// <summary>The two merge, or else change places.</summary>
    public static Refusal Drop(HandSlot dragged, HandSlot target)
    {
        if (!Battle.CanArrangeHand()) return Refusal.NotNow;
        if (dragged == target || !dragged.isStore) return Refusal.None;
        if (!CanMerge(dragged, target)) Hand.Slots.Swap(dragged, target);
        else if (target.Tower is { } tower) MergeInto(tower, dragged, target);
        else MergeItems(dragged.Item!, target.Item!);
        Battle._listItem.GetItemFromQueue();
        return Refusal.None;
    }

    static void MergeInto(InventoryElement tower, HandSlot dragged, HandSlot target)
    {
        tower.IncreaseLevel(target, out var forged);
        Hand.Slots.Touch();
        if (dragged.Tower is { } spent) Hand.DeleteAnElement(spent);
        else Battle._listItem.DeleteItem(dragged.Item!);
        if (forged is not null) Battle._listItem.AddItem(forged, true);
    }

    static void MergeItems(CompleteItemInfor dragged, CompleteItemInfor target)
    {
        var keepsSkills = ActiveType(dragged._infor) == ItemActiveType.AttachToTower && dragged._infor.level == HighestItemLevel - 1;
        Battle._listItem.IncreaseLevelItem(target, keepsSkills ? [.. dragged.additionalSkills.Take(1), .. target.additionalSkills.Take(1)] : []);
        Battle._listItem.DeleteItem(dragged);
        Battle.NoteItemMerge();
    }

    public static Refusal WhyNotDrop(HandSlot dragged, BlockController cell) => !Battle.CanArrangeHand() ? Refusal.NotNow : dragged switch
    {
        { Tower: { } tower } => cell.CanMerge(tower._towereInfor, tower._towerlevel) ? Refusal.None : cell.WhyNotPut(tower._towereInfor),
        { Item: { } item } => WhyNotUse(item, cell._towerController),
        { Stones: not null } => cell.WhyNotPut(),
        _ => Refusal.PutTowerInvalid,
    };

    static Refusal WhyNotUse(CompleteItemInfor item, TowerController? tower)
    {
        if (tower is null) return Refusal.PutItemInvalid;
        if (ActiveType(item._infor) == ItemActiveType.AttachToTower) return tower._itemController.CheckSuitable(item) ? Refusal.None : Refusal.PutItemInventoryFull;
        return tower._itemController.CheckSuitableItemActiveOnce(item) && tower._level < TOWERLEVEL.LEVEL7 ? Refusal.None : Refusal.PutItemInvalid;
    }

    /// <summary>Towers are placed or merge, items are put on towers or raise them, rocks block the way.</summary>
    public static Refusal Drop(HandSlot dragged, BlockController cell)
    {
        var refusal = WhyNotDrop(dragged, cell);
        if (refusal != Refusal.None) return refusal;
        if (dragged.Tower is { } tower)
        {
            refusal = cell.PutTower(tower._towereInfor, tower._towerlevel);
            if (refusal != Refusal.None) return refusal;
            Hand.DeleteAnElement(tower);
        }
        else if (dragged.Item is { } item) Use(item, cell);
        else if (cell.PutObstacle() == Refusal.None) Hand.PopStoneStack();
        Battle._listItem.GetItemFromQueue();
        return Refusal.None;
    }

    static void Use(CompleteItemInfor item, BlockController cell)
    {
        var carried = cell._towerController!._itemController;
        // First out of the hand: what the tower gives back needs the room.
        Battle._listItem.DeleteItem(item);
        if (ActiveType(item._infor) != ItemActiveType.AttachToTower) cell.OnUpgradeMergeTower(0, 0);
        else if (!carried.CheckCanMergeItem(item)) carried.PutNewItem(item);
        else
        {
            carried.StartMergeItem(item);
            Battle.NoteItemMerge();
        }
        cell.World.Sounds.Play("button_click");
    }
}
