namespace WindingKeep.Units;

/// <summary>Drops visible treasure when it dies, and takes longer than others to fall.</summary>
public sealed class TreasureGoblin : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<TreasureGoblin>()];

    const float FallSeconds = 1.133f;

    public override void Die(float delayTime)
    {
        if (!IsDie) EnemyEffects.Show(EnemyEffects.Loot, Position);
        base.Die(FallSeconds);
    }
}
