/*
 * Attacks in two steps: Fight starts the animation and sets pulseDue, and OnStep releases the
 * pulse once game time reaches it. Fight needs no target, only canAttack, which it clears so that
 * the countdown to the next attack runs. A pulseDue of double.MaxValue means that no pulse is
 * waiting.
 */
namespace WindingKeep.Units;

/// <summary>Sends out a pulse that hurts all enemies in range. It does so even when there are none.</summary>
public sealed class Radiance : CommonTower
{
    internal static Template[] Templates => [TowerTemplates.Tower<Radiance>(), TowerTemplates.Impact("Radiance"), TowerTemplates.Wave("Prefabs/Bullet/Radiance", "ring")];

    const float RingSeconds = 0.5f;

    double pulseDue = double.MaxValue;

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        pulseDue = double.MaxValue;
        base.SetStats(infor, level, items, blockType);
    }

    protected override void Fight()
    {
        if (!canAttack) return;
        canAttack = false;
        Animate("isAttack", TowerState.Attack);
        pulseDue = World.Time.GameTime + GetAnimInfor(TowerState.Attack).timeOffest;
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (pulseDue > World.Time.GameTime) return;
        // Cleared before the pulse, or it would go off again in every following step.
        pulseDue = double.MaxValue;
        Pulse();
    }

    void Pulse()
    {
        PlayAttackSound();
        // Rolled once, so all enemies share the same damage and critical result, and a pulse uses
        // up at most one charge.
        var damage = GetAtkPerShot(out var isNotCrit);
        FoundEnemies found = default;
        foreach (var bot in found[..FindInRange(found)]) TriggerDamageOnBot(bot!, damage, isNotCrit, false);
        if (towerBullet is not null) SimplePool.SpawnAutoDespawn(towerBullet, Position, default, RingSeconds)!.Get<Effect>()!.Size = currentStats[TypeStats.RANGE];
    }
}
