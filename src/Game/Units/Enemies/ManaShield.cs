namespace WindingKeep.Units;

/// <summary>Each of its shields eats one hit, however hard. The skill of the boss brings all of them back.</summary>
public sealed class ManaShield : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<ManaShield>(), EnemyTemplates.Enemy<ManaShieldV2>()];

    int maxShield;

    protected override bool IsSeenComing => true;

    public int shields { get; private set; }

    public override int ShieldPoints => shields > 0 ? shields : base.ShieldPoints;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        shields = maxShield = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (shields == 0) base.Hurt(damage, towerCause, isNormal, true);
        else if (--shields == 0) ManaShields.Break(this);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        shields = maxShield;
        ManaShields.Raise(this);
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
        if (shields == 0) base.Hurt(damage, towerCause, isNormal, true);
        else if (--shields == 0) ManaShields.Break(this);
    }
}

/// <summary>What is seen of the shields: without any left, there is nothing in front of their owner.</summary>
static class ManaShields
{
    const string Parts = "armBack armFront";
    const float RaisedSize = 1.6f;

    public static void Break(BotController owner)
    {
        owner.mesh?.ShowPart(Parts, false);
        EnemyEffects.Show(EnemyEffects.Stone, owner.Position);
    }

    public static void Raise(BotController owner)
    {
        owner.mesh?.ShowPart(Parts, true);
        EnemyEffects.Show(EnemyEffects.Shield, owner.Position, RaisedSize);
    }
}
