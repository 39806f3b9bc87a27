namespace WindingKeep.Battle;

public sealed partial class BlockController
{
    /// <summary>Puts a tower that stands on no cell onto this free one. The caller must update the paths and the stats.</summary>
    void DatTruVaoBlock(TowerController tower)
    {
        _towerController = tower;
        tower.blockController = this;
        tower.ChangeBlockType(type);
        // The tower may still be gliding to a cell that it has left again.
        Tween.StopAll(tower.Object);
        tower.Object.SetParent(Object);
        tower.Object.Position = Object.Position with { Y = 0 };
        tower.SetLayer(SortingOrder(postion));
        LooksVersion++;
    }

    /// <summary>Takes the tower off the cell, but not out of the battle. Returns null when there is none.</summary>
    public TowerController? DetachTowerFromBlock()
    {
        if (_towerController is not { } tower) return null;
        tower.BuffFlash(TypeStats.SPEED, 0);
        tower.blockController = null;
        _towerController = null;
        LooksVersion++;
        return tower;
    }

    /// <summary>Creates a tower here, in place of the one that stood here. Returns null, and changes nothing, when there is no such tower.</summary>
    public TowerController? SpawnTowerInBlock(TowerInfor tower, TOWERLEVEL level, List<CompleteItemInfor>? items)
    {
        if (GetTowerPrefab(tower) is not { } template) return null;
        // Copied, because this may be the tower's own list, which it empties when it is set up.
        var carried = items?.ToList();
        DespawnTower();
        var made = SimplePool.Spawn(template, Object).Get<TowerController>()!;
        battlefield._listTowerController.AddNewTower(made);
        made.AssignBattlefield(battlefield);
        made.SetStats(tower, level, carried, type);
        OnOffVestigateBlock(false);
        DatTruVaoBlock(made);
        Ways.UpdateGraphAtBlock(postion, true);
        battlefield.PreviewPath();
        made.ActivateWhenPutTower(0);
        return made;
    }

    Template? GetTowerPrefab(TowerInfor tower)
    {
        var found = World.Resources.Find<Template>("Prefabs/Tower/" + tower.prefab);
        if (found is null) World.Log.Error($"There is no tower {tower.prefab}");
        return found;
    }

    /// <summary>Returns how far a tower with these items would reach from here, in cells. Creates a tower for a moment to find out.</summary>
    public float ReachOf(TowerInfor tower, TOWERLEVEL level, List<CompleteItemInfor>? items)
    {
        if (GetTowerPrefab(tower) is not { } template) return 0;
        var tried = SimplePool.Spawn(template, Object).Get<TowerController>()!;
        tried.AssignBattlefield(battlefield);
        tried.SetStats(tower, level, items, type);
        var reach = tried.currentStats[TypeStats.RANGE] + buffBlockAuraStats[TypeStats.RANGE] / 100 * tried.initStats[TypeStats.RANGE];
        tried.Despawn();
        return reach;
    }

    void DespawnTower()
    {
        if (DetachTowerFromBlock() is not { } tower) return;
        battlefield._listTowerController.DeleteAnTower(tower);
        tower.Despawn();
    }

    /// <summary>Places a tower without checking the rules, because they were checked before or don't apply, as for the opponent's towers.</summary>
    public TowerController? OnPutTowerInBlock(TowerInfor tower, TOWERLEVEL level, List<CompleteItemInfor>? items)
    {
        ChangeDefaultSprite();
        if (battlefield.IsMain) World.Sounds.Play("button_click_02");
        var made = SpawnTowerInBlock(tower, level, items);
        if (made is null) return null;
        battlefield._listTowerController.RecalculateAllTowersStat();
        Battle?.OnPutTower(made, this);
        return made;
    }

    /// <summary>
    /// Drops a tower from the hand here. It merges with an equal tower, or is placed on free ground. Returns the reason when that
    /// isn't allowed; the tower then stays in the hand.
    /// </summary>
    public BattleRefusal PutTower(TowerInfor tower, TOWERLEVEL level)
    {
        if (CanMerge(tower, level))
        {
            OnUpgradeMergeTower(0, 0);
            return BattleRefusal.None;
        }
        var refusal = WhyNotPut(tower);
        if (refusal != BattleRefusal.None) return refusal;
        return OnPutTowerInBlock(tower, level, null) is null ? BattleRefusal.PutTowerInvalid : BattleRefusal.None;
    }

    /// <summary>Removes the tower from the battle. Enemies can walk here from now on, unless there is a rock.</summary>
    /// <param name="needUpdateGraph">Whether the arrows of the paths are refreshed. The paths themselves always are.</param>
    public void RemoveTower(bool needUpdateGraph)
    {
        ChangeDefaultSprite();
        OnOffVestigateBlock(true);
        DespawnTower();
        LeaveFree(needUpdateGraph);
    }

    void LeaveFree(bool showPath)
    {
        Ways.UpdateGraphAtBlock(postion, type == BLOCKTYPE.OBSTACLE);
        if (showPath) battlefield.PreviewPath();
    }

    /// <summary>Takes levels from the tower, because of a curse. Below level 1 it is removed, and its items go back to the player.</summary>
    public void DowngradeTower(int levels)
    {
        if (_towerController is not { } tower || levels <= 0) return;
        var level = tower._level - levels;
        if (level < TOWERLEVEL.LEVEL1)
        {
            foreach (var item in tower._itemController.items) Battle?._listItem.AddItemQueueAndShow(item);
            RemoveTower(true);
        }
        else SpawnTowerInBlock(tower._infor, level, tower._itemController.items);
        battlefield._listTowerController.RecalculateAllTowersStat();
    }

    public BattleRefusal PutObstacle()
    {
        var refusal = WhyNotPut();
        if (refusal != BattleRefusal.None) return refusal;
        if (battlefield.IsMain) World.Sounds.Play("button_click_02");
        BecomeGround(BLOCKTYPE.OBSTACLE);
        battlefield.PreviewPath();
        return BattleRefusal.None;
    }

    /// <param name="needUpdateGraph">Whether the arrows of the paths are refreshed. The paths themselves always are.</param>
    public void RemoveRock(bool needUpdateGraph)
    {
        if (type != BLOCKTYPE.OBSTACLE || isStore) return;
        BecomeGround(BLOCKTYPE.PATH);
        if (needUpdateGraph) battlefield.PreviewPath();
    }

    /// <summary>Moves the rock of another cell here. Returns the reason when that isn't allowed.</summary>
    public BattleRefusal MoveRock(BlockController origin)
    {
        var refusal = WhyNotPutRock(origin);
        if (refusal != BattleRefusal.None) return refusal;
        origin.RemoveRock(false);
        return PutObstacle();
    }

    void BecomeGround(BLOCKTYPE kind)
    {
        type = kind;
        ResetLooks();
        Ways.UpdateGraphAtBlock(postion, kind == BLOCKTYPE.OBSTACLE);
    }
}
