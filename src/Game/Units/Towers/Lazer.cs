namespace WindingKeep.Units;

/// <summary>Holds beams on enemies. A beam hurts more the longer it stays on the same enemy. Only the first beam has full strength.</summary>
public sealed class Lazer : TowerController
{
    const float BeamWidth = 0.13f;

    internal static Template[] Templates => [TowerTemplates.Tower<Lazer>(addLooks: AddBeams), TowerTemplates.Impact("Lazer")];

    static void AddBeams(SceneObject tower)
    {
        for (var i = 0; i < MostBeams; i++)
            tower.CreateChild("Beam").Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, new SKColor(0xFFF23D93), SKColors.White, BeamWidth));
    }

    public const int MostBeams = 10;
    const float RampSeconds = 3, ThinBeam = 0.08f, ThickBeam = 0.2f;

    struct Beam
    {
        /// <summary>
        /// The enemy that the beam is on, and the one on which it has grown. If it returns to that one before it hits
        /// another, it is as strong as before.
        /// </summary>
        public Life<BotController> Target, Known;
        public float Held;

        /// <summary>From 0 on a new target to 1 at full strength.</summary>
        public readonly float Growth => Held / RampSeconds;

        public void TurnTo(BotController? target)
        {
            Target = target;
            if (target is not null && target != Known.Value) (Known, Held) = (target, 0);
        }
    }

    readonly Beam[] beams = new Beam[MostBeams];
    int count;
    readonly List<Line> lines = new(MostBeams);

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAllInChildren(lines, includeInactive: true);
    }

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        base.SetStats(infor, level, items, blockType);
        Array.Clear(beams);
    }

    protected override void OnStep()
    {
        base.OnStep();
        // The beams go out while the tower can't attack, but each remembers its enemy and how strong it was.
        var isAble = !IsResting && !isFrozen && !IsMagnetic && !isVanish;
        count = isAble ? Math.Min(1 + GetTotalMultiShotTarget(), MostBeams) : 0;
        for (var i = count; i < lines.Count; i++) Draw(i, null);
        var (strikes, holds) = (canAttack, false);
        for (var i = 0; i < count; i++) holds |= Hold(i, strikes);
        if (holds && strikes) canAttack = false;
    }

    /// <summary>Keeps a beam on its enemy, or finds another one. Returns false when there is none.</summary>
    bool Hold(int number, bool strikes)
    {
        ref var beam = ref beams[number];
        if (beam.Target.Value is not { } held || held.CheckCanNhanSt() || !CheckInRangeAttack(held)) beam.TurnTo(NearestFree());
        var target = beam.Target.Value;
        Draw(number, target);
        if (target is null) return false;
        if (!strikes) return true;
        if (number == 0) FaceTo(target);
        Strike(target, beam.Growth, number == 0);
        beam.Held = MathF.Min(beam.Held + 1 / currentStats[TypeStats.SPEED], RampSeconds);
        return true;
    }

    void Draw(int number, BotController? target)
    {
        var line = lines[number];
        line.Opacity = target is null ? 0 : 1;
        if (target is null) return;
        line.SetPoints([bulletSpawnPos - Position, target.Position - Position]);
        line.Width = ThinBeam + (ThickBeam - ThinBeam) * beams[number].Growth;
    }

    BotController? NearestFree()
    {
        FoundEnemies found = default;
        var free = 0;
        foreach (var bot in found[..FindInRange(found)])
            if (CheckInRangeAttack(bot!) && !IsHeld(bot!)) found[free++] = bot;
        return EnemyFinder.Nearest(Position, found[..free]);
    }

    bool IsHeld(BotController bot)
    {
        foreach (ref readonly var beam in beams.AsSpan(0, count))
            if (beam.Target.Value == bot) return true;
        return false;
    }

    void Strike(BotController target, float growth, bool isFullDamage)
    {
        Animate("isAttack", TowerState.Attack);
        var most = FirstDesign(AttributeType.LaserDamageMultiply) / 100;
        var damage = GetAtkPerShot(currentStats[TypeStats.ATK] * (1 + growth * (most - 1)), out var isNotCrit);
        TriggerDamageOnBot(target, isFullDamage ? damage : damage / 2, isNotCrit, true);
    }
}
