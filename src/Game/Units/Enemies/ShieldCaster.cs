/*
 * Works out one shield from the caster's own maximum health and gives it to the caster and to
 * those that GetFriends finds.
 */
namespace WindingKeep.Units;

/// <summary>Gives itself and all enemies near it a shield, in place of an older one.</summary>
public sealed class ShieldCaster : SkillBoss
{
    internal static Template[] Templates =>
        [EnemyTemplates.Enemy<ShieldCaster>(more: EnemyTemplates.Reach(VisualBot.ActivateSkill, BotAttributeType.rangerSkill, EnemyTemplates.Helping))];

    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        // A percentage: 20 with a maximum of 500 gives 100 points to each, however much health the
        // receiver has.
        var points = Attribute(BotAttributeType.bloodShield) * _maxhp / 100;
        FoundEnemies friends = default;
        // Set apart from the loop, so the caster's shield doesn't depend on its being among those
        // found.
        SetShield(points);
        foreach (var friend in friends[..GetFriends(friends, Attribute(BotAttributeType.rangerSkill))])
        {
            friend!.SetShield(points);
            EnemyEffects.Show(EnemyEffects.Shield, friend.Position);
        }
    }
}
