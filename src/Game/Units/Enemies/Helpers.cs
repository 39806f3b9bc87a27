namespace WindingKeep.Units;

/// <summary>Heals itself and everybody near it.</summary>
public sealed class OldTree : SkillBoss
{
    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        var healPer = Attribute(BotAttributeType.hpHealPer);
        FoundEnemies room = default;
        Span<BotController?> friends = room;
        HealHp(healPer);
        foreach (var friend in friends[..GetFriends(friends, Attribute(BotAttributeType.rangeActive))])
            if (friend != this) friend!.HealHp(healPer);
    }
}

/// <summary>Gives itself and everybody near it a shield, in place of an older one.</summary>
public sealed class ShieldCaster : SkillBoss
{
    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        var points = Attribute(BotAttributeType.bloodShield) * _maxhp / 100;
        FoundEnemies room = default;
        Span<BotController?> friends = room;
        SetShield(points);
        foreach (var friend in friends[..GetFriends(friends, Attribute(BotAttributeType.rangerSkill))])
        {
            friend!.SetShield(points);
            EnemyEffects.Show(EnemyEffects.Shield, friend.Position);
        }
    }
}
