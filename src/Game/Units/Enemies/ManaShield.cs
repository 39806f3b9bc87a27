namespace WindingKeep.Units;

/// <summary>Each of its shields eats one hit, however hard. The skill of the boss brings all of them back.</summary>
public sealed class ManaShield : SkillBoss
{
    int maxShield;

    public int shields { get; private set; }

    public override int ShieldPoints => shields > 0 ? shields : base.ShieldPoints;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        shields = maxShield = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (shields > 0) shields--;
        else base.Hurt(damage, towerCause, isNormal, true);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        shields = maxShield;
    }

    protected override void CastSkillOfOpponent() => CastSkill();
}

/// <summary>The same without a skill: its shields never return.</summary>
public sealed class ManaShieldV2 : BotController
{
    public int shields { get; private set; }

    public override int ShieldPoints => shields > 0 ? shields : base.ShieldPoints;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        shields = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (shields > 0) shields--;
        else base.Hurt(damage, towerCause, isNormal, true);
    }
}
