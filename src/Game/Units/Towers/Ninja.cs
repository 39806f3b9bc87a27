namespace WindingKeep.Units;

/// <summary>Stronger while the four cells beside it are free. Its shots appear at their target.</summary>
public sealed class Ninja : MoodyTower
{
    internal static Template[] Templates =>
        [.. TowerTemplates.Tower<Ninja, BulletController>(addLooks: TowerTemplates.AddGlow), .. TowerTemplates.Shot<BombController>("Ninja_Skill")];

    protected override bool IsRuleMet() => DoesStandAlone();

    public bool DoesStandAlone()
    {
        if (blockController is not { } own) return true;
        foreach (var cell in own.neighbors)
            if (cell.isStore && (cell.postion.x == own.postion.x || cell.postion.y == own.postion.y)) return false;
        return true;
    }

    /// <summary>Raises the attack with all its bonuses, not only the tower's own.</summary>
    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        if (stat == TypeStats.ATK && isActiveSkill) currentStats[stat] *= 1 + FirstDesign(AttributeType.BonusDamage) / 100;
    }

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        PlayAttackSound();
        Fire(towerBullet, target.Position, target, Roll(isFullDamage, out var isNotCrit), isNotCrit, false);
    }
}
