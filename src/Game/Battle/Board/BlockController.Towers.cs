namespace WindingKeep.Battle;

public sealed partial class BlockController
{
    /// <summary>Puts a tower that stands nowhere onto this free cell. Ways and stats are the caller's business.</summary>
    void DatTruVaoBlock(TowerController tower)
    {
        _towerController = tower;
        tower.blockController = this;
        tower.ChangeBlockType(type);
        // It may still be on its way to a cell that it has left again.
        Tween.StopAll(tower.Object);
        tower.Object.SetParent(Object);
        tower.Object.Position = Object.Position with { Y = 0 };
        tower.SetLayer(SortingOrder(postion));
        LooksVersion++;
    }

    /// <summary>Lifts the tower off; it exists on.</summary>
    public TowerController? DetachTowerFromBlock()
    {
        if (_towerController is not { } tower) return null;
        tower.BuffFlash(TypeStats.SPEED, 0);
        tower.blockController = null;
        _towerController = null;
        LooksVersion++;
        return tower;
    }

    /// <summary>
    /// Makes a tower here, in place of the one that stood here. None, and nothing is changed, when the game does not know such a tower.
    /// </summary>
    public TowerController? SpawnTowerInBlock(TowerInfor tower, TOWERLEVEL level, List<CompleteItemInfor>? items)
    {
        if (GetTowerPrefab(tower) is not { } template) return null;
        // A tower empties its own list when it is set up, and this may be that list.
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

    /// <summary>How far a tower would reach from here: one is tried out, with all that it carries.</summary>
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

    /// <summary>Puts a tower without asking the rules: what the rules allowed, a duel reported or a level begins with.</summary>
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

    /// <summary>Drops a tower from the hand: it merges with an equal one or is put on free ground. Refused, it stays in the hand.</summary>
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

    /// <summary>Takes the tower out of the battle.</summary>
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

    /// <summary>A curse: the tower loses levels. One that has none left is gone; what it carried goes back to the player.</summary>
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

    public void RemoveRock(bool needUpdateGraph)
    {
        if (type != BLOCKTYPE.OBSTACLE || isStore) return;
        BecomeGround(BLOCKTYPE.PATH);
        if (needUpdateGraph) battlefield.PreviewPath();
    }

    /// <summary>Carries the rock of another cell here.</summary>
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
