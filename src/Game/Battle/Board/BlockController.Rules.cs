namespace WindingKeep.Battle;

public sealed partial class BlockController
{
    public bool CanPut(TowerInfor tower) => WhyNotPut(tower) == BattleRefusal.None;

    /// <summary>May a new tower be put here?</summary>
    public BattleRefusal WhyNotPut(TowerInfor tower)
    {
        if (isStore || !MayStandHere(tower)) return BattleRefusal.PutTowerInvalid;
        return type == BLOCKTYPE.OBSTACLE ? BattleRefusal.None : WhyNotBlock();
    }

    /// <summary>May a rock, or anything that needs open ground, be put here?</summary>
    public BattleRefusal WhyNotPut() => isStore || type != BLOCKTYPE.PATH ? BattleRefusal.PutTowerInvalid : WhyNotBlock();

    public bool CanPut() => WhyNotPut() == BattleRefusal.None;

    /// <summary>Does the ground carry this tower? Gates and the base carry none.</summary>
    public bool MayStandHere(TowerInfor tower) => type switch
    {
        BLOCKTYPE.PATH => true,
        BLOCKTYPE.OBSTACLE => tower.CheckHasAttribute(AttributeType.PutOnRock),
        BLOCKTYPE.WATER => tower.CheckHasAttribute(AttributeType.PutOnWater),
        _ => false,
    };

    BattleRefusal WhyNotBlock() => battlefield.CheckHasPathToEnd(postion) ? BattleRefusal.None : BattleRefusal.CheckHasPathEnd;

    public bool CanPutRock(BlockController origin) => WhyNotPutRock(origin) == BattleRefusal.None;

    /// <summary>May the rock of another cell be moved here?</summary>
    public BattleRefusal WhyNotPutRock(BlockController origin)
    {
        if (origin.type != BLOCKTYPE.OBSTACLE || origin.isStore) return BattleRefusal.PutTowerInvalid;
        return WhyNotPutLifting(origin, null);
    }

    /// <summary>The same question while what stands on another cell is in the air.</summary>
    BattleRefusal WhyNotPutLifting(BlockController origin, TowerInfor? tower)
    {
        var rockStays = tower is not null && origin.type == BLOCKTYPE.OBSTACLE;
        var before = Ways.SetTemporaryCondition(origin.postion, !rockStays);
        var refusal = tower is null ? WhyNotPut() : WhyNotPut(tower);
        Ways.ResetTemporaryCondition(origin.postion, before);
        Ways.UpdateGraph();
        return refusal;
    }

    public bool CanMerge(TowerInfor tower, TOWERLEVEL level) =>
        _towerController is { } own && level < TOWERLEVEL.LEVEL7 && own._level == level && own._infor.codeName == tower.codeName;

    /// <summary>Each tower must be able to stand where the other one does.</summary>
    public bool CanSwap(BlockController source) =>
        source != this && _towerController is { } own && source._towerController is { } other && MayStandHere(other._infor) && source.MayStandHere(own._infor);

    /// <summary>What speaks against dropping the tower of another cell here: it merges, else swaps, else moves.</summary>
    public BattleRefusal WhyNotDrop(BlockController source)
    {
        if (source == this || source._towerController is not { } tower) return BattleRefusal.PutTowerInvalid;
        if (!isStore) return WhyNotPutLifting(source, tower._infor);
        return CanMerge(tower._infor, tower._level) || CanSwap(source) ? BattleRefusal.None : BattleRefusal.PutTowerInvalid;
    }
}
