namespace WindingKeep.Units;

/// <summary>Shoots as usual for a while, and then in a burst.</summary>
public sealed class FocusFire : CommonTower, IAttacksInPhases
{
    const float NormalSeconds = 5, FastSeconds = 2.5f;

    float currentTime, maxSpeed;
    bool isFast;

    protected override string SecondAttack => "fastAttack";

    public override void CalculateFinalStats()
    {
        base.CalculateFinalStats();
        maxSpeed = currentStats[TypeStats.SPEED];
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat == TypeStats.ATK) currentStats[stat] += FirstDesign(AttributeType.Mas_TeamWork) / 100 * Mates() * initStats[stat];
    }

    int Mates()
    {
        var mates = 0;
        if (battlefield == null || FirstDesign(AttributeType.Mas_TeamWork) <= 0) return mates;
        var reach = currentStats[TypeStats.RANGE];
        foreach (var tower in battlefield._listTowerController._lisTowerController)
            if (tower != this && tower._infor.codeName == _infor.codeName && EnemyFinder.GroundDistance(tower.Position, Position) <= reach * reach) mates++;
        return mates;
    }

    protected override void OnStep()
    {
        if (IsResting) (isFast, currentTime) = (false, 0);
        else KeepPhase();
        base.OnStep();
    }

    /// <summary>The speed is written anew in every step, so that no recalculation ends a burst.</summary>
    void KeepPhase()
    {
        if (currentTime >= NormalSeconds + FastSeconds) currentTime = 0;
        isFast = currentTime >= NormalSeconds;
        currentTime += World.Time.Delta;
        currentStats[TypeStats.SPEED] = isFast ? maxSpeed * Design(AttributeType.FocusSpeed) : maxSpeed;
    }

    protected override void Attack(BotController target, bool isFullDamage)
    {
        if (isFast) BeginShot(target, isFullDamage, isSkill: false, "isFastAttack", TowerState.Attack2);
        else base.Attack(target, isFullDamage);
    }

    /// <summary>A burst ends with the wave.</summary>
    public void ClearAnimForcusFire()
    {
        (isFast, currentTime, currentStats[TypeStats.SPEED]) = (false, 0, maxSpeed);
        ChangeSpeedAnim(TowerState.Idle);
    }
}
