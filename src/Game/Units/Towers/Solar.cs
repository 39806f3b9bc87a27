namespace WindingKeep.Units;

/// <summary>A tower whose strength depends on who else is there. While its rule holds it has another shot and other numbers.</summary>
public abstract class MoodyTower : CommonTower
{
    Template? normalShot, skillShot;

    protected bool isActiveSkill { get; private set; }

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        isActiveSkill = false;
        base.SetStats(infor, level, items, blockType);
        (normalShot, skillShot) = (towerBullet, World.Resources.Find<Template>($"Prefabs/Bullet/{infor.codeName}_Skill"));
    }

    protected abstract bool IsRuleMet();

    protected override void OnStep()
    {
        base.OnStep();
        if (IsRuleMet() is var isMet && isMet == isActiveSkill) return;
        isActiveSkill = isMet;
        towerBullet = isMet ? skillShot ?? normalShot : normalShot;
        Figure?.SetBool("isSkill", isMet);
        CalculateFinalStats();
    }
}

/// <summary>Strong in groups of three.</summary>
public sealed class Solar : MoodyTower
{
    protected override bool IsRuleMet() => NumTower() % 3 == 0;

    public override float GetExpolosionRange() => Design(AttributeType.SolarAOE) + Design(AttributeType.SolarGroupAOEBonus) / 100 * NumTower();

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat != TypeStats.ATK || !isActiveSkill) return;
        var percent = FirstDesign(AttributeType.SolarDamageMultiply) + FirstDesign(AttributeType.SolarGroupDamageBonus) * NumTower() / 3;
        currentStats[stat] += percent / 100 * initStats[stat];
    }
}

/// <summary>Fires bombs, but more slowly, while there is an even number of them.</summary>
public sealed class Pirate : MoodyTower
{
    protected override bool IsRuleMet() => NumTower() % 2 == 0;

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat == TypeStats.SPEED && isActiveSkill && FirstDesign(AttributeType.ReduceAttakSpeed) is var slower and > 0) currentStats[stat] /= slower;
    }
}

/// <summary>Strong while the four cells beside it are free; its shots begin at their target.</summary>
public sealed class Ninja : MoodyTower
{
    protected override bool IsRuleMet() => DoesStandAlone();

    public bool DoesStandAlone()
    {
        if (blockController is not { } own) return true;
        foreach (var cell in own.neighbors)
            if (cell.isStore && (cell.postion.x == own.postion.x || cell.postion.y == own.postion.y)) return false;
        return true;
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat == TypeStats.ATK && isActiveSkill) currentStats[stat] *= 1 + FirstDesign(AttributeType.BonusDamage) / 100;
    }

    protected override void Shoot(BotController target, bool isFullDamage)
    {
        PlayAttackSound();
        var damage = GetAtkPerShot(out var isNotCrit);
        Fire(towerBullet, target.Position, target, isFullDamage ? damage : damage / 2, isNotCrit, false);
    }
}
