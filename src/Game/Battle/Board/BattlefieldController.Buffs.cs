namespace WindingKeep.Battle;

public sealed partial class BattlefieldController
{
    /// <summary>Cells that strengthen the tower on them.</summary>
    public List<BuffBlock> buffBlock { get; } = [];
    /// <summary>Cells that weaken the tower on them.</summary>
    public List<BuffBlock> neftBlock { get; } = [];

    public void GetBuffTalent(List<BuffBlock>? cells, bool recalculate)
    {
        Apply(cells, buffBlock);
        if (recalculate) _listTowerController.RecalculateAllTowersStat();
    }

    public void NeftBlock(List<BuffBlock>? cells, bool recalculate)
    {
        Apply(cells, neftBlock);
        if (recalculate) _listTowerController.RecalculateAllTowersStat();
    }

    /// <summary>Replaces the kept cells with the given ones. Leaves them as they are when none are given.</summary>
    void Apply(List<BuffBlock>? cells, List<BuffBlock> kept)
    {
        if (cells is not { Count: > 0 }) return;
        var given = cells.ToArray();
        kept.Clear();
        foreach (var cell in given)
            if (AddBuffBlock(cell, kept) && kept == buffBlock) BattleController.Instance?.OnBuffBlock(cell, this);
    }

    /// <summary>Boosts a cell. Returns false when the board has no such cell, which can happen because records come from elsewhere.</summary>
    bool AddBuffBlock(BuffBlock cell, List<BuffBlock> kept)
    {
        if (GetBlockControllerFromPos(cell.pos) is not { } block)
        {
            World.Log.Error($"The board has no cell {cell.pos} to boost");
            return false;
        }
        kept.Add(cell);
        block.BuffBlockAura(cell.type, cell.stats);
        return true;
    }

    public BuffBlock? FindBuffBlockByPos(GridPos pos)
    {
        foreach (var cell in buffBlock)
            if (cell.pos == pos) return cell;
        return null;
    }

    /// <summary>
    /// Returns the cells that boosts in a tower climb can still light up. The record of a resumed climb also lists those that
    /// are lit already, which are removed here.
    /// </summary>
    List<BuffBlock> DarkCells()
    {
        var available = BattleController.Instance?.BattleRecord?.allTowerInfors?.availableBuffBlocks ?? [];
        available.RemoveAll(cell => FindBuffBlockByPos(cell.pos) is not null);
        return available;
    }

    public bool CanLightCells => DarkCells().Count > 0;

    /// <summary>Lights up the next cells that are still dark.</summary>
    public void GetBuffBlockFromBuffPassive(int count)
    {
        var available = DarkCells();
        var taken = Math.Clamp(count, 0, available.Count);
        for (var i = 0; i < taken; i++) AddBuffBlock(available[i], buffBlock);
        available.RemoveRange(0, taken);
    }

    /// <summary>Returns the strongest aura for this stat that covers the cell, in percent. 0 when there is none.</summary>
    public float CalculateBlockAuraBuff(BlockController block, TypeStats stat)
    {
        var strongest = 0f;
        foreach (var tower in _listTowerController._lisTowerController)
            if (tower is IGivesAura aura && tower.blockController != null && aura.GetBuffType() == stat && aura.IsBlockInRangeAura(block))
                strongest = MathF.Max(strongest, aura.GetBuffStats());
        return strongest;
    }

    /// <summary>Returns true when the cell is closer than the range. At exactly that distance an aura has no effect.</summary>
    public static bool IsInRangeAura(GridPos origin, GridPos pos, float range)
    {
        var (dx, dy) = (pos.x - origin.x, pos.y - origin.y);
        return range * range > dx * dx + dy * dy;
    }

    /// <summary>Makes towers vanish. Enemies can then walk across their cells, except where a tower stood on a rock.</summary>
    public void OnTowerGetVanish(IReadOnlyList<TowerController> towers)
    {
        foreach (var tower in towers)
        {
            if (tower == null || tower.blockController is not { } block) continue;
            mainBFS.SetTemporaryCondition(block.postion, block.type != BLOCKTYPE.OBSTACLE);
            tower.SetVanish();
        }
        SendEnemiesAnew();
        BattleController.Instance?.OnTowerGetEff(ENetTowerEFFType.VANISH, this, towers);
    }

    public void OnTowerResetVanish(IReadOnlyList<TowerController> towers)
    {
        foreach (var tower in towers)
        {
            if (tower == null || tower.blockController is not { } block) continue;
            mainBFS.ResetTemporaryCondition(block.postion, false);
            tower.ResetVanish();
        }
        SendEnemiesAnew();
        BattleController.Instance?.OnTowerGetEff(ENetTowerEFFType.UNVANISH, this, towers);
    }

    void SendEnemiesAnew()
    {
        mainBFS.UpdateGraph();
        CachePath();
        AllBotGetNewPath();
    }

    public void OnTowerFrozen(float seconds, IReadOnlyList<TowerController> towers)
    {
        foreach (var tower in towers)
            if (tower != null) tower.Frozen(seconds);
        BattleController.Instance?.OnTowerGetFrozen(seconds, this, towers);
    }

    public void OnTowerFrozenByTurn(int waves, IReadOnlyList<TowerController> towers)
    {
        foreach (var tower in towers)
            if (tower != null) tower.FrozenByTurn(waves);
        BattleController.Instance?.OnTowerGetFrozenByTurn(waves, this, towers);
    }
}
