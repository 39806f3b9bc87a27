namespace WindingKeep.Battle;

public sealed partial class BlockController
{
    public bool CanPut(TowerInfor tower) => WhyNotPut(tower) == BattleRefusal.None;

    /// <summary>Returns why this new tower can't be placed here, or None.</summary>
    public BattleRefusal WhyNotPut(TowerInfor tower)
    {
        if (isStore || !MayStandHere(tower)) return BattleRefusal.PutTowerInvalid;
        return type == BLOCKTYPE.OBSTACLE ? BattleRefusal.None : WhyNotBlock();
    }

    /// <summary>Returns why a rock, or anything else that needs open ground, can't be placed here, or None.</summary>
    public BattleRefusal WhyNotPut() => isStore || type != BLOCKTYPE.PATH ? BattleRefusal.PutTowerInvalid : WhyNotBlock();

    public bool CanPut() => WhyNotPut() == BattleRefusal.None;

    /// <summary>Returns true when the ground can carry this tower. Gates and the base can't carry any.</summary>
    public bool MayStandHere(TowerInfor tower) => type switch
    {
        BLOCKTYPE.PATH => true,
        BLOCKTYPE.OBSTACLE => tower.CheckHasAttribute(AttributeType.PutOnRock),
        BLOCKTYPE.WATER => tower.CheckHasAttribute(AttributeType.PutOnWater),
        _ => false,
    };

    BattleRefusal WhyNotBlock() => battlefield.CheckHasPathToEnd(postion) ? BattleRefusal.None : BattleRefusal.CheckHasPathEnd;

    public bool CanPutRock(BlockController origin) => WhyNotPutRock(origin) == BattleRefusal.None;

    /// <summary>Returns why the rock of another cell can't be moved here, or None.</summary>
    public BattleRefusal WhyNotPutRock(BlockController origin)
    {
        if (origin.type != BLOCKTYPE.OBSTACLE || origin.isStore) return BattleRefusal.PutTowerInvalid;
        return WhyNotPutLifting(origin, null);
    }

    /// <summary>
    /// Returns why the tower of another cell, or its rock when <paramref name="tower"/> is null, can't be moved here, or None.
    /// Paths are checked as if it were lifted already.
    /// </summary>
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

    /// <summary>Returns true when each of the two towers can stand where the other one does.</summary>
    public bool CanSwap(BlockController source) =>
        source != this && _towerController is { } own && source._towerController is { } other && MayStandHere(other._infor) && source.MayStandHere(own._infor);

    /// <summary>Returns why the tower of another cell can't be dropped here, whether it would merge, swap or move, or None.</summary>
    public BattleRefusal WhyNotDrop(BlockController source)
    {
        if (source == this || source._towerController is not { } tower) return BattleRefusal.PutTowerInvalid;
        if (!isStore) return WhyNotPutLifting(source, tower._infor);
        return CanMerge(tower._infor, tower._level) || CanSwap(source) ? BattleRefusal.None : BattleRefusal.PutTowerInvalid;
    }
}
