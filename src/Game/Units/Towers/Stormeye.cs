namespace WindingKeep.Units;

/// <summary>Strikes from above. Every few shots a thunder falls, and that is always critical.</summary>
public sealed class Stormeye : Blinder
{
    int hitCurrrent;
    Template? thunder;

    bool IsThunder => hitCurrrent >= (int)Design(AttributeType.ThunderFrequency);

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (hitCurrrent, thunder) = (0, World.Resources.Find<Template>($"Prefabs/Bullet/{infor.codeName}_Skill"));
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
        if (IsResting) hitCurrrent = 0;
    }

    protected override void Shoot(BotController target, bool isFullDamage)
    {
        if (isFullDamage) hitCurrrent++;
        var (isThunder, isNotCrit) = (IsThunder, false);
        var damage = isThunder ? GetAtkPerCritShot() : GetAtkPerShot(out isNotCrit);
        if (isThunder && isFullDamage) hitCurrrent = 0;
        PlayAttackSound();
        Fire((isThunder ? thunder : null) ?? towerBullet, target.Position, target, isFullDamage ? damage : damage / 2, isNotCrit, false);
    }
}
