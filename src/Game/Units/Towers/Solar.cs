/*
 * Adds a group rule to MoodyTower and scales its bonuses with the number of towers that NumTower
 * returns. The damage bonus needs the active skill, while the wider explosion needs only its two
 * attributes.
 */
namespace WindingKeep.Units;

/// <summary>Stronger while the number of these towers on the board can be divided by three.</summary>
public sealed class Solar : MoodyTower
{
    internal static Template[] Templates =>
        [.. TowerTemplates.Tower<Solar, BombController>(addLooks: TowerTemplates.AddGlow), .. TowerTemplates.Shot<BombController>("Solar_Skill")];

    protected override bool IsRuleMet() => NumTower() % 3 == 0;

    public override float GetExpolosionRange() => Has(AttributeType.SolarAOE) && Has(AttributeType.SolarGroupAOEBonus)
        ? FirstDesign(AttributeType.SolarAOE) + FirstDesign(AttributeType.SolarGroupAOEBonus) / 100 * NumTower()
        : base.GetExpolosionRange();

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat != TypeStats.ATK || !isActiveSkill) return;
        // With a base of 50, a group bonus of 20 and 6 towers, this is 50 + 20 * 6 / 3 = 90
        // percent of the initial attack.
        var percent = FirstDesign(AttributeType.SolarDamageMultiply) + FirstDesign(AttributeType.SolarGroupDamageBonus) * NumTower() / 3;
        currentStats[stat] += percent / 100 * initStats[stat];
    }

    public override void GetSpecialStats()
    {
        base.GetSpecialStats();
        specialStats[TypeStats.NUMSOLARGROUP] = IsRuleMet() ? NumTower() / 3 : 0;
    }
}
