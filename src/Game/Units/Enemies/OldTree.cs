/*
 * Heals with one value, read once per cast, for the caster and for those that GetFriends finds in
 * range.
 */
namespace WindingKeep.Units;

/// <summary>Heals itself and all enemies near it.</summary>
public sealed class OldTree : SkillBoss
{
    internal static Template[] Templates =>
        [EnemyTemplates.Enemy<OldTree>(more: EnemyTemplates.Reach(VisualBot.ActivateSkill, BotAttributeType.rangeActive, EnemyTemplates.Helping))];

    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        var healPer = Attribute(BotAttributeType.hpHealPer);
        FoundEnemies friends = default;
        HealHp(healPer);
        // GetFriends returns how many places it filled, and the slice leaves out the rest. The
        // caster has had its share already, so it is skipped here.
        foreach (var friend in friends[..GetFriends(friends, Attribute(BotAttributeType.rangeActive))])
            if (friend != this) friend!.HealHp(healPer);
    }
}
