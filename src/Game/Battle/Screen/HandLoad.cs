namespace WindingKeep.Battle;

/// <summary>A tower, an item or a rock that the player drags out of the hand.</summary>
sealed class HandLoad(HandSlot slot) : Load
{
    readonly object? content = slot.Content;

    /// <summary>The answer of the cell that was last below the pointer.</summary>
    BattleRefusal lastAnswer;

    public override bool IsHeld => content is not null && ReferenceEquals(slot.Content, content) && Battle.CanArrangeHand();

    public override void PickUp(DragImg picture)
    {
        if (slot.Tower is { } tower)
        {
            picture.ShowImgTower(tower._towereInfor, tower._towerlevel);
            Board.ShowSuitbale(tower._towereInfor, tower._towerlevel);
        }
        else if (slot.Item is { } item)
        {
            picture.ShowImgItem(item._infor);
            Board.ShowSuitbale(item);
            Board._listTowerController.ShowItemSlots(ItemInfo.IsCarried(item._infor));
        }
        else picture.ShowImgStone();
    }

    public override BattleRefusal WhyNotDrop(BlockController cell) => lastAnswer = HandDrops.WhyNotDrop(slot, cell);

    public override bool Preview(BlockController cell, PreviewTower ghost)
    {
        var isFree = WhyNotDrop(cell) == BattleRefusal.None;
        if (slot.Tower is { } tower) ShowTower(cell, ghost, tower._towereInfor, tower._towerlevel, null, isFree);
        if (slot.Stones is not null && !ShowPreviewRock(cell, isFree) || !isFree) return false;
        if (slot.Item is { } item)
        {
            ShowPreviewItem(item, cell._towerController!);
            return true;
        }
        if (cell.isStore) return false;
        Board.ShowTemporaryPath(cell.postion, false);
        return true;
    }

    static void ShowPreviewItem(CompleteItemInfor item, TowerController tower)
    {
        if (ConfigManager.itemConfigs.GetItemActiveType(item._infor.itemType) == ItemActiveType.AttachToTower) tower._itemController.PreviewItem(item);
        else tower.ShowPreviewItemWhenIncreaseLevel(item);
    }

    public override void PreviewNowhere()
    {
        base.PreviewNowhere();
        if (slot.Stones is not null) Board.ShowRanges(true);
    }

    public override BattleRefusal Drop(BlockController cell) => HandDrops.Drop(slot, cell);

    public override BattleRefusal Drop(HandSlot place) => HandDrops.Drop(slot, place);

    /// <summary>Returns the last cell's refusal for a rock, because a player who tried there and gave up still wants to know the reason.</summary>
    public override BattleRefusal DropNowhere() => slot switch
    {
        { Item: not null } => BattleRefusal.PutItemInvalid,
        { Stones: not null } => lastAnswer,
        _ => BattleRefusal.None,
    };
}
