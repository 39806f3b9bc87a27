namespace WindingKeep.Units;

/// <summary>Hurts all enemies around the place where it hits.</summary>
public class BombController : BulletController
{
    protected override float ImpactSize => _towerController.GetExpolosionRange();

    /// <summary>Shows the explosion in the middle of the area that it hurts.</summary>
    protected override Vector3 ImpactOn(BotController bot) => Position;

    protected override void TriggerDamageOnBot(BotController bot)
    {
        FoundEnemies found = default;
        foreach (var near in found[..EnemyFinder.Find(bot.battlefield, Position, _towerController.GetExpolosionRange(), found)])
            if (!near!.CheckCanNhanSt()) Blast(near);
    }

    protected virtual void Blast(BotController bot) => Strike(bot);
}

/// <summary>A bomb that also poisons.</summary>
public sealed class BombPoisonController : BombController
{
    protected override void Blast(BotController bot)
    {
        bot.SetPoison(_towerController.currentStats[TypeStats.ATK] * Design(AttributeType.PoisonDamage) / 100, Design(AttributeType.PoisonEffectTime));
        Strike(bot);
    }
}
