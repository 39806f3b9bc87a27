namespace WindingKeep.Units;

/// <summary>Shows dropped treasure, and takes its time to fall.</summary>
public sealed class TreasureGoblin : BotController
{
    const float FallSeconds = 1.133f;

    public override void Die(float delayTime)
    {
        if (!IsDie) EnemyEffects.Show(EnemyEffects.Loot, Position);
        base.Die(FallSeconds);
    }
}

/// <summary>Reports what health it had left when it went. The golden one ends a tower climb when it reaches the base.</summary>
public sealed class GreedyGoblin : BotController
{
    protected override void OnLeave() => EventDispatcher.Instance.PostEvent(EventID.OnGoblinDie, currentHP);
}
