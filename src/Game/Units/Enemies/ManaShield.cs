namespace WindingKeep.Units;

/// <summary>A boss with shields, each of which stops one hit, however hard. Its skill brings all of them back.</summary>
public sealed class ManaShield : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<ManaShield>(), EnemyTemplates.Enemy<ManaShieldV2>()];

    ManaShields shields;

    protected override bool IsSeenComing => true;

    public override int ShieldPoints => shields.Left > 0 ? shields.Left : base.ShieldPoints;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        shields.Left = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (!shields.Eat(this)) base.Hurt(damage, towerCause, isNormal, true);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        shields.Raise(this, (int)Attribute(BotAttributeType.maxShields));
    }

    protected override void CastSkillOfOpponent() => CastSkill();
}

/// <summary>An enemy with the same shields, but without a skill. They never come back.</summary>
public sealed class ManaShieldV2 : BotController
{
    ManaShields shields;

    public override int ShieldPoints => shields.Left > 0 ? shields.Left : base.ShieldPoints;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        shields.Left = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (!shields.Eat(this)) base.Hurt(damage, towerCause, isNormal, true);
    }
}

/// <summary>The shields that an enemy has left. Its figure holds one in front of it until the last is gone.</summary>
struct ManaShields
{
    const string Parts = "armBack armFront";
    const float RaisedSize = 1.6f;

    public int Left;

    /// <summary>Uses up a shield to stop a hit. Returns false when there is none left.</summary>
    public bool Eat(BotController owner)
    {
        if (Left == 0) return false;
        if (--Left > 0) return true;
        owner.mesh?.ShowPart(Parts, false);
        EnemyEffects.Show(EnemyEffects.Stone, owner.Position);
        return true;
    }

    public void Raise(BotController owner, int count)
    {
        Left = count;
        owner.mesh?.ShowPart(Parts, true);
        EnemyEffects.Show(EnemyEffects.Shield, owner.Position, RaisedSize);
    }
}
