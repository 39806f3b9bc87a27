/*
 * Counts hits instead of damage: while shields remain, Hurt takes one off and drops the damage,
 * and only at zero does it reach the base class. Each change is copied to botEffect.ShieldPoints,
 * so both hold the same count.
 */
namespace WindingKeep.Units;

/// <summary>Each of its shields eats one hit, however hard.</summary>
public sealed class ManaShieldV2 : BotController
{
    public int shields { get; private set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        botEffect.ShieldPoints = shields = (int)Attribute(BotAttributeType.maxShields);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        // With 2 shields, hits of 5, 500 and 7 leave 1, then 0, and only the 7 goes on to the base
        // class.
        if (shields > 0) botEffect.ShieldPoints = --shields;
        else base.Hurt(damage, towerCause, isNormal, true);
    }
}

/// <summary>The same for a boss, whose skill brings all shields back.</summary>
public sealed class ManaShield : SkillBoss
{
    public int shields { get; private set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        Refill();
    }

    void Refill() => botEffect.ShieldPoints = shields = (int)Attribute(BotAttributeType.maxShields);

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        if (shields > 0) botEffect.ShieldPoints = --shields;
        else base.Hurt(damage, towerCause, isNormal, true);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        // Sets the count and doesn't add to it: with 1 of 3 left, a cast gives 3, not 4.
        Refill();
    }
}
