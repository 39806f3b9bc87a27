/*
 * Puts the damage increase back to zero whenever something tries to raise it, and replaces the
 * delay that a caller of Die asks for.
 */
namespace WindingKeep.Units;

/// <summary>Cannot be weakened.</summary>
public sealed class Naga : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<Naga>()];

    const float FallSeconds = 0.5f;

    public override void NhanThemSt(float dmgUpPercentage, float dmgMaxUpPercentage, float effectTime)
    {
        _dmgUpPercentage = 0;
        botEffect.ShowRefused("icons/StatusWeaken");
    }

    public override void Die(float delayTime) => base.Die(FallSeconds);
}
