/*
 * Picks another target as soon as an attack begins; the shot already under way keeps the enemy it
 * was begun for.
 */
namespace WindingKeep.Units;

/// <summary>Chooses a new target after each shot.</summary>
public class Blinder : CommonTower
{
    internal static Template[] Templates => TowerTemplates.Tower<Blinder, BulletController>();

    protected override void Attack(BotController target, bool isFullDamage)
    {
        base.Attack(target, isFullDamage);
        _target = FindRandomEnmyInRanger();
    }
}
