namespace WindingKeep.Units;

/// <summary>Charges where its way is straight. A rock or the edge stuns it; a tower in its way is gone for the wave.</summary>
public sealed class Bull : BruteV2
{
    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        currentTimeActive = 0;
    }

    protected override void OnChargeEnd()
    {
        if (!Crashes()) return;
        ResetCooldownStun();
        SetStunState(Attribute(BotAttributeType.timeStun), false);
    }

    bool Crashes()
    {
        if (battlefield.GetBlockControllerFromPos(_aiGroundUnit.GetPosForward()) is not { } ahead) return _aiGroundUnit.CheckBorderMap();
        if (ahead.type == BLOCKTYPE.OBSTACLE) return true;
        if (ahead._towerController is not { isVanish: false } tower) return false;
        if (IsInMainBattlefield()) battlefield.OnTowerGetVanish([tower]);
        return true;
    }

    /// <summary>No tower can stun it.</summary>
    public override bool SetStunState(float timeActive, bool fromTower) => !fromTower && base.SetStunState(timeActive, fromTower);
}
