namespace WindingKeep.Units;

/// <summary>Holds beams on enemies. A beam hurts more the longer it stays on the same one; only the first has full strength.</summary>
public sealed class Lazer : TowerController
{
    const int MostBeams = 10;
    const float RampSeconds = 3;

    struct Beam
    {
        public Life<BotController> Target;
        public float Held;
    }

    readonly Beam[] beams = new Beam[MostBeams];

    protected override void OnStep()
    {
        base.OnStep();
        if (IsResting) return;
        var (strikes, hits) = (canAttack, false);
        for (var i = 0; i < Math.Min(1 + GetTotalMultiShotTarget(), MostBeams); i++)
        {
            if (beams[i].Target.Value is not { } held || held.CheckCanNhanSt() || !CheckInRangeAttack(held)) beams[i] = new Beam { Target = NearestFree() };
            if (!strikes || beams[i].Target.Value is not { } target) continue;
            Strike(target, beams[i].Held, i == 0);
            beams[i].Held = MathF.Min(beams[i].Held + 1 / currentStats[TypeStats.SPEED], RampSeconds);
            hits = true;
        }
        if (hits) canAttack = false;
    }

    BotController? NearestFree()
    {
        FoundEnemies room = default;
        Span<BotController?> found = room;
        var free = 0;
        foreach (var bot in found[..FindInRange(found)])
            if (CheckInRangeAttack(bot!) && !IsHeld(bot!)) found[free++] = bot;
        return EnemyFinder.Nearest(Position, found[..free]);
    }

    bool IsHeld(BotController bot)
    {
        foreach (var beam in beams)
            if (beam.Target.Value == bot) return true;
        return false;
    }

    void Strike(BotController target, float held, bool isFullDamage)
    {
        Figure?.SetTrigger("isAttack");
        var most = FirstDesign(AttributeType.LaserDamageMultiply) / 100;
        var damage = GetAtkPerShot(out var isNotCrit) * (1 + held / RampSeconds * (most - 1));
        TriggerDamageOnBot(target, isFullDamage ? damage : damage / 2, isNotCrit, true);
    }
}
