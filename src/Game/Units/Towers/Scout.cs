namespace WindingKeep.Units;

/// <summary>Sends out a falcon, which starts above the tower itself, wherever the scout looks.</summary>
public sealed class Scout : CommonTower
{
    internal static Template[] Templates => TowerTemplates.Tower<Scout, BulletController>();

    const float Height = 0.5f;

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        PlayAttackSound();
        Fire(towerBullet, Position + new Vector3(0, Height, 0), target, Roll(isFullDamage, out var isNotCrit), isNotCrit, true);
    }
}
