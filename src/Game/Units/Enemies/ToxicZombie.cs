/*
 * Takes a share of its current health at fixed intervals, counted in OnStep. On the main board
 * HurtToxic changes health and may kill; elsewhere it only shows the hit.
 */
namespace WindingKeep.Units;

/// <summary>Loses health by itself. Neither armour nor shield helps against that.</summary>
public sealed class ToxicZombie : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<ToxicZombie>()];

    float toxicHpPer, maxTimeToxiced, currentTimeToxic;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (toxicHpPer, maxTimeToxiced, currentTimeToxic) = (Attribute(BotAttributeType.toxicHpPer) / 100, Attribute(BotAttributeType.timeToBeToxic), 0);
    }

    protected override void OnStep()
    {
        base.OnStep();
        // Time is added inside the condition, so it stops counting once the enemy is dead.
        if (IsDie || (currentTimeToxic += World.Time.Delta) < maxTimeToxiced) return;
        currentTimeToxic = 0;
        HurtToxic();
    }

    public void HurtToxic()
    {
        // The loss shrinks with health: at a tenth, 200 loses 20, then 180 loses 18.
        var damage = toxicHpPer * currentHP;
        if (IsInMainBattlefield())
        {
            HurtReal(damage);
            // Such shares alone would never bring health to zero, so a rest below 1 counts as none
            // and ActiveDie can end it.
            if (currentHP < 1) currentHP = 0;
            ActiveDie();
        }
        ShowHit();
        EnemyEffects.Show(EnemyEffects.Rot, Position);
        DamageNumbers.Show(Position, damage, DamageKind.Poison);
    }
}
