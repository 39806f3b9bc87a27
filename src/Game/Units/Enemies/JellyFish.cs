namespace WindingKeep.Units;

/// <summary>Splits into two smaller ones, and those again.</summary>
public sealed class JellyFish : BotController
{
    const float DieSeconds = 0.2f;

    int numSpilit;
    float originHpJelly;

    /// <summary>Only the first of a family counts as a kill of the wave.</summary>
    protected override bool IsAnnounced => numSpilit == 0;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (numSpilit, originHpJelly) = (0, infor.maxhp);
    }

    public void SetJellyStats(BotStatInitInfor infor, int numSplit)
    {
        SetStats(infor);
        numSpilit = numSplit;
    }

    public override void Die(float delayTime)
    {
        if (IsDie) return;
        // The small ones are there before the big one is gone: the wave must not end in between.
        if (IsInMainBattlefield() && numSpilit < (int)Attribute(BotAttributeType.numSpilit))
        {
            Split(_aiGroundUnit.currentWayPoint - 1);
            Split(_aiGroundUnit.currentWayPoint);
        }
        base.Die(DieSeconds);
    }

    void Split(int waypoint)
    {
        var hp = originHpJelly * _botConfig.GetValueInArrayAttribute(BotAttributeType.spilitHp, numSpilit);
        if (SpawnBot(codeName, hp, _maxSpeed, _aiGroundUnit.GetWorldPosInPath(waypoint)) is not JellyFish small) return;
        (small.numSpilit, small.originHpJelly) = (numSpilit + 1, originHpJelly);
    }
}
