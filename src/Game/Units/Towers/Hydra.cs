namespace WindingKeep.Units;

/// <summary>Shoots all round, the first shot at its target.</summary>
public sealed class Hydra : CommonTower
{
    protected override void Shoot(BotController target, bool isFullDamage)
    {
        PlayAttackSound();
        if (towerBullet is null) return;
        var (barrels, ahead) = (GetStar(), target.Position - Position);
        if (ahead.LengthSquared() > 0) ahead = System.Numerics.Vector3.Normalize(ahead);
        for (var i = 0; i < barrels; i++)
        {
            var damage = GetAtkPerShot(out var isNotCrit);
            var bullet = SimplePool.Spawn(towerBullet, Position).Get<BulletController>()!;
            bullet.SetStatsCanMissBullet(isFullDamage ? damage : damage / 2, FirstDesign(AttributeType.BulletSpeed), currentStats[TypeStats.RANGE], Position,
                Turned(ahead, 360 / barrels * i), this, isNotCrit, true);
        }
    }
}
