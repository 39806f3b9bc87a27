namespace WindingKeep.Units;

/// <summary>Shoots as usual for a while, and then in a burst.</summary>
public sealed class FocusFire : CommonTower, IAttacksInPhases
{
    const float NormalSeconds = 5, FastSeconds = 2.5f;

    float currentTime, maxSpeed;
    bool isFast;

    public override void CalculateFinalStats()
    {
        base.CalculateFinalStats();
        maxSpeed = currentStats[TypeStats.SPEED];
        if (isFast) currentStats[TypeStats.SPEED] *= Design(AttributeType.FocusSpeed);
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
        base.OnStep();
        if (IsResting || (currentTime += World.Time.Delta) < (isFast ? FastSeconds : NormalSeconds)) return;
        (isFast, currentTime) = (!isFast, 0);
        currentStats[TypeStats.SPEED] = isFast ? maxSpeed * Design(AttributeType.FocusSpeed) : maxSpeed;
    }

    /// <summary>A burst ends with the wave.</summary>
    public void ClearAnimForcusFire() => (isFast, currentTime, currentStats[TypeStats.SPEED]) = (false, 0, maxSpeed);
}
