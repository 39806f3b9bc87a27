namespace WindingKeep.Units;

/// <summary>A boss without a skill. Its shell rings when it is hit, but stops no damage.</summary>
public sealed class Tidehunter : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Tidehunter>()];

    const float BetweenRings = 0.5f, RingSize = 1.2f;

    double nextRing;

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        base.Hurt(damage, towerCause, isNormal, true);
        if (World.Time.GameTime < nextRing) return;
        nextRing = World.Time.GameTime + BetweenRings;
        EnemyEffects.Show(EnemyEffects.Shield, Position, RingSize);
        if (battlefield.IsMain) SoundFXController.Instance?.PlaySFX("Tidehunter_impact", from: Position);
    }
}
