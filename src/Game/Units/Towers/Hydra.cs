/*
 * Spawns one bullet per barrel at the tower's position, spread evenly around the circle and
 * starting with the direction of the target.
 */
namespace WindingKeep.Units;

/// <summary>Fires shots in all directions. The first one flies at its target.</summary>
public sealed class Hydra : CommonTower
{
    internal static Template[] Templates => TowerTemplates.Tower<Hydra, BulletController>();

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        PlayAttackSound();
        if (towerBullet is null) return;
        var (barrels, ahead) = (GetStar(), (target.Position - Position) with { Y = 0 });
        // Normalizing a zero vector would give NaN, so a target straight above or below leaves the
        // direction at zero.
        if (ahead.LengthSquared() > 0) ahead = Vector3.Normalize(ahead);
        for (var i = 0; i < barrels; i++)
        {
            // Rolled inside the loop, so each bullet has its own critical chance.
            var damage = Roll(isFullDamage, out var isNotCrit);
            var bullet = SimplePool.Spawn(towerBullet, Position).Get<BulletController>()!;
            bullet.SetStatsCanMissBullet(damage, Design(AttributeType.BulletSpeed), currentStats[TypeStats.RANGE], Position,
                Turned(ahead, 360 / barrels * i), this, isNotCrit, true);
        }
    }
}
