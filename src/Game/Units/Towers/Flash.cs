namespace WindingKeep.Units;

/// <summary>The more its neighbours have been merged, the faster it shoots. It may pass some of that on.</summary>
public sealed class Flash : CommonTower
{
    int CalculateCharge()
    {
        var charge = 0;
        if (blockController is not { } own) return charge;
        foreach (var cell in own.neighbors)
            if (cell._towerController is { } tower) charge += (int)tower._level + 1;
        return charge;
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat != TypeStats.SPEED) return;
        var percent = Design(AttributeType.SpeedBonusPerCharge) * CalculateCharge();
        currentStats[stat] += percent / 100 * initStats[stat];
        if (Has(AttributeType.Mas_SpeedShare)) BuffFlash(stat, Design(AttributeType.Mas_SpeedShare) / 100 * percent);
    }
}
