namespace WindingKeep.Units;

/// <summary>A boss that is stunned when it runs into a rock, the edge or a tower at the end of its charge. The tower is gone for the wave.</summary>
public sealed class Bull : ChargingBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Bull>()];

    const float ShakeStrength = 12, ShakeSeconds = 0.4f;

    readonly List<TowerController> hit = [];

    protected override void OnChargeEnd()
    {
        if (!Crashes()) return;
        BoardEffects.Show(BoardEffects.BaseHit, (Position + _aiGroundUnit.GetPosForward()) / 2);
        CameraShake.Begin(BattleController.Instance!, ShakeStrength, ShakeSeconds);
        SoundFXController.Instance?.PlaySFX("Bull_impact", isWarning: true, from: Position);
        ResetCooldownStun();
        SetStunState(Attribute(BotAttributeType.timeStun), false);
    }

    bool Crashes()
    {
        if (battlefield.GetBlockControllerFromPos(_aiGroundUnit.GetPosForward()) is not { } ahead) return _aiGroundUnit.CheckBorderMap();
        if (ahead.type == BLOCKTYPE.OBSTACLE) return true;
        if (ahead._towerController is not { isVanish: false } tower) return false;
        hit.Clear();
        hit.Add(tower);
        EnemyEffects.ShowKnockedOff(tower, _aiGroundUnit.GetPosForward() - Position);
        if (IsInMainBattlefield()) battlefield.OnTowerGetVanish(hit);
        return true;
    }

    /// <summary>Ignores stuns from towers.</summary>
    public override bool SetStunState(float timeActive, bool fromTower) => !fromTower && base.SetStunState(timeActive, fromTower);
}
