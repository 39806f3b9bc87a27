namespace WindingKeep.Units;

/// <summary>Throws each shot at somebody else.</summary>
public class Blinder : CommonTower
{
    protected override void Attack(BotController target, bool isFullDamage)
    {
        base.Attack(target, isFullDamage);
        _target = FindRandomEnmyInRanger();
    }
}
