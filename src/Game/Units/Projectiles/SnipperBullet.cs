namespace WindingKeep.Units;

/// <summary>Hits harder the farther it has flown.</summary>
public sealed class SnipperBullet : BulletController
{
    const float Far = 2.5f, FarImpact = 1.6f;

    /// <summary>A shot from afar also shows a larger hit.</summary>
    protected override float ImpactSize => MathF.Max(base.ImpactSize, Vector3.Distance(Position, StartPos) > Far ? FarImpact : 1);

    protected override void TriggerDamageOnBot(BotController bot)
    {
        _atk += _atk * (bot.Position - StartPos).Length() * Design(AttributeType.SniperDamageMultiply) / 100;
        Strike(bot);
    }
}
