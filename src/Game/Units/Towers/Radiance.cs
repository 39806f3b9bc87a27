namespace WindingKeep.Units;

/// <summary>Sends out a pulse that hurts everybody in range, whether somebody is there or not.</summary>
public sealed class Radiance : TowerController
{
    const float PulseDelay = 0.1f;

    float untilPulse;

    protected override void OnStep()
    {
        base.OnStep();
        if (untilPulse > 0 && (untilPulse -= World.Time.Delta) <= 0) Pulse();
        if (IsResting || !canAttack) return;
        (canAttack, untilPulse) = (false, PulseDelay);
        Figure?.SetTrigger("isAttack");
    }

    void Pulse()
    {
        PlayAttackSound();
        var damage = GetAtkPerShot(out var isNotCrit);
        FoundEnemies room = default;
        Span<BotController?> found = room;
        foreach (var bot in found[..FindInRange(found)]) TriggerDamageOnBot(bot!, damage, isNotCrit, false);
    }
}
