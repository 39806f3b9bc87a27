/*
 * Supplies the rule and the speed penalty for the state switch in MoodyTower, which swaps the shot
 * and recalculates the stats when the rule changes.
 */
namespace WindingKeep.Units;

/// <summary>Fires bombs, but more slowly, while the board has an even number of these towers.</summary>
public sealed class Pirate : MoodyTower
{
    internal static Template[] Templates => [.. TowerTemplates.Tower<Pirate, BulletController>(addLooks: AddLooks), .. TowerTemplates.Shot<BombController>("Pirate_Skill")];

    static void AddLooks(SceneObject tower)
    {
        TowerTemplates.AddGlow(tower);
        tower.Add<Wake>(w => w.Sorting = SortingLayer.Marks);
    }

    protected override bool IsRuleMet() => NumTower() % 2 == 0;

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        // The value is a divisor, not a percentage: 2 halves the speed. Zero or less leaves the
        // speed alone.
        if (stat == TypeStats.SPEED && isActiveSkill && FirstDesign(AttributeType.ReduceAttakSpeed) is var slower and > 0) currentStats[stat] /= slower;
    }
}
