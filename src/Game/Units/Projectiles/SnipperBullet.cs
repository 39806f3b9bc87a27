namespace WindingKeep.Units;

/// <summary>Hits harder the farther it has flown.</summary>
public sealed class SnipperBullet : BulletController
{
    protected override void TriggerDamageOnBot(BotController bot)
    {
        _atk += _atk * (bot.Position - StartPos).Length() * Design(AttributeType.SniperDamageMultiply) / 100;
        Strike(bot);
    }
}
