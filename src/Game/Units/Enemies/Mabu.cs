namespace WindingKeep.Units;

/// <summary>A boss that grows with every cast, and its health with it.</summary>
public sealed class Mabu : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Mabu>()];

    const float GrowSeconds = 0.5f;

    int numCastSkill;
    float healPer, usualSize, effectSize;

    protected override void OnWake()
    {
        base.OnWake();
        usualSize = initSize;
    }

    public override void SetStats(BotStatInitInfor infor)
    {
        initSize = usualSize;
        base.SetStats(infor);
        (numCastSkill, healPer, effectSize) = (0, Attribute(BotAttributeType.hpHealPer), 0);
        GrowBody(0);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        numCastSkill++;
        effectSize = MathF.Max(effectSize, _botConfig.GetValueInArrayAttribute(BotAttributeType.visualEffect, numCastSkill));
        EnemyEffects.Show(EnemyEffects.Heal, Position, effectSize);
        Delay.Game(Object, maxStayTime, this, static mabu => mabu.GrowBody(GrowSeconds));
        UpdateMaxHp();
    }

    /// <summary>Grows to the size that the table names for this number of casts. After the end of the table, it keeps its size.</summary>
    void GrowBody(float seconds)
    {
        if (IsDie || _botConfig.GetValueInArrayAttribute(BotAttributeType.visualBoss, numCastSkill) is not (var size and > 0)) return;
        initSize = usualSize * size;
        PlaceMarks();
        Grow(initSize, seconds);
    }

    public void UpdateMaxHp()
    {
        var gain = _infor.maxhp * healPer / 100;
        _maxhp = _infor.maxhp + gain * numCastSkill;
        currentHP = MathF.Min(currentHP + gain, _maxhp);
    }
}
