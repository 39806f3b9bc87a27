namespace WindingKeep.Units;

/// <summary>Rots by itself: neither armour nor shield helps it.</summary>
public sealed class ToxicZombie : BotController
{
    float currentTimeToxic;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        currentTimeToxic = 0;
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (IsDie || (currentTimeToxic += World.Time.Delta) < Attribute(BotAttributeType.timeToBeToxic)) return;
        currentTimeToxic = 0;
        HurtToxic();
    }

    void HurtToxic()
    {
        var damage = Attribute(BotAttributeType.toxicHpPer) / 100 * currentHP;
        DamageNumbers.Show(Position, damage, DamageKind.Poison);
        if (!IsInMainBattlefield()) return;
        HurtReal(damage);
        if (currentHP < 1) currentHP = 0;
        ActiveDie();
        if (!IsDie) Animate("isHitted");
    }
}
