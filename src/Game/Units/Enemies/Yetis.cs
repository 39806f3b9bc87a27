/*
 * Gives two enemies their own answer to slowing: one never passes it on to the base method, the
 * other turns it into speed.
 */
namespace WindingKeep.Units;

/// <summary>Cannot be slowed.</summary>
public sealed class BotYeti : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<BotYeti>(), EnemyTemplates.Enemy<BotYetiV2>()];

    public override void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        ResetSlow(true);
        botEffect.ShowRefused("icons/StatusSlow");
    }
}

/// <summary>Slows make it faster.</summary>
public sealed class BotYetiV2 : BotController
{
    public override bool IsHastenedBySlow => true;

    /// <summary>
    /// With a SlowPer() of 30 the speed is 1.3 times _maxSpeed.
    /// </summary>
    protected override float GetCurrentSlowSpeed() => MathF.Max(0, _maxSpeed * (1 + SlowPer() / 100));
}
