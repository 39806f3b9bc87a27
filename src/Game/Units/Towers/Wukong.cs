namespace WindingKeep.Units;

/// <summary>Sees farther from a rock. From time to time its staff hits everybody on a line.</summary>
public sealed class Wukong : CommonTower
{
    const float StaffWidth = 0.1f;

    float currentTimeSkill;

    protected override void OnStep()
    {
        currentTimeSkill += World.Time.Delta;
        base.OnStep();
    }

    public override float GetInitStats(AttributeType type, int level)
    {
        var extra = type == AttributeType.Range && _blocktype == BLOCKTYPE.OBSTACLE ? FirstDesign(AttributeType.ExtraRangeOnRock) : 0;
        return base.GetInitStats(type, level) + _infor.GetValueAttribute(type, level) * extra / 100;
    }

    public override void ChangeBlockType(BLOCKTYPE blocktype)
    {
        if (blocktype == _blocktype) return;
        base.ChangeBlockType(blocktype);
        initStats[TypeStats.RANGE] = GetInitStats(AttributeType.Range, (int)_level);
        CalculateFinalStats();
    }

    protected override void Shoot(BotController target, bool isFullDamage)
    {
        if (!isFullDamage || currentTimeSkill < Design(AttributeType.TimeCrit))
        {
            base.Shoot(target, isFullDamage);
            return;
        }
        currentTimeSkill = 0;
        Figure?.SetTrigger("isAttack2");
        PlayAttackSound();
        var damage = GetAtkPerShot(out var isNotCrit) * (1 + Design(AttributeType.WukongChargeShot) / 100);
        if (Has(AttributeType.WukongChargeDamage)) damage *= Design(AttributeType.WukongChargeDamage) / 100;
        StrikeLine(target, damage, isNotCrit);
    }

    void StrikeLine(BotController target, float damage, bool isNotCrit)
    {
        FoundEnemies room = default;
        Span<BotController?> found = room;
        foreach (var bot in found[..EnemyFinder.OnLine(battlefield, Position, target.Position - Position, currentStats[TypeStats.RANGE], StaffWidth, found)])
            TriggerDamageOnBot(bot!, damage, isNotCrit, true);
    }
}
