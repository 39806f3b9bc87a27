/*
 * Counts attacks in hitCurrrent and turns the attack that reaches Frequency into a thunder.
 * HandleAttack raises the count, lets the base code start the shots through Attack, and then
 * clears the count. Shoot later gets the choice as isSkill, so it doesn't depend on the count any
 * more.
 */
namespace WindingKeep.Units;

/// <summary>Strikes enemies from above. Every few attacks it throws a thunder, which is always critical.</summary>
public sealed class Stormeye : CommonTower
{
    internal static Template[] Templates => [.. TowerTemplates.Tower<Stormeye, BulletController>(), .. TowerTemplates.Shot<BulletController>("Stormeye_Skill")];

    int hitCurrrent;
    Template? thunder;

    int Frequency => (int)Design(AttributeType.ThunderFrequency);
    bool IsThunderDue => hitCurrrent >= Frequency;
    /// <summary>
    /// Looks one attack ahead: with a Frequency of 4, it turns true after the third attack, once
    /// that is no longer shooting.
    /// </summary>
    protected override bool IsSpecialShotNext => !IsShooting && hitCurrrent + 1 >= Frequency;

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (hitCurrrent, thunder) = (0, TowerTemplates.FindShot(World, infor, "_Skill"));
        base.SetStats(infor, level, items, blockType);
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat == TypeStats.CRITDMG) currentStats[stat] += FirstDesign(AttributeType.Mas_ExtraCritDMG);
    }

    protected override void OnStep()
    {
        base.OnStep();
        // The count doesn't carry over from one wave to the next.
        if (IsResting) hitCurrrent = 0;
    }

    /// <summary>Counts the attacks. When a thunder is due, all shots of the attack are thunders.</summary>
    protected override void HandleAttack(BotController target)
    {
        // Raised before the base call, because Attack reads IsThunderDue.
        hitCurrrent++;
        base.HandleAttack(target);
        if (IsThunderDue) hitCurrrent = 0;
        _target = FindRandomEnmyInRanger();
    }

    protected override void Attack(BotController target, bool isFullDamage) => BeginShot(target, isFullDamage, IsThunderDue);

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        // A thunder skips the charge calculation, so the flag is cleared here, or it could keep
        // the value of an earlier shot.
        var isNotCrit = IsShotHeavy = false;
        var damage = isSkill ? GetAtkPerCritShot() * (isFullDamage ? 1 : 0.5f) : Roll(isFullDamage, out isNotCrit);
        PlayAttackSound(isSkill);
        Fire((isSkill ? thunder : null) ?? towerBullet, target.Position, target, damage, isNotCrit, false);
    }
}
