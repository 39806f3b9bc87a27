namespace WindingKeep.Units;

/// <summary>Turns up to two random towers to stone for a while.</summary>
public sealed class Medusa : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Medusa>(), EnemyTemplates.Boss<CorruptedMedusa>()];

    const int Victims = 2;

    readonly List<TowerController> chosen = [];

    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        battlefield._listTowerController.GetTowerNotFrozen(chosen);
        while (chosen.Count > Victims) chosen.RemoveAt(World.Random.Next(chosen.Count));
        foreach (var tower in chosen) EnemyEffects.ShowGaze(Position, tower.Position);
        battlefield.OnTowerFrozen(Attribute(BotAttributeType.timeFrozen), chosen);
    }
}

/// <summary>Turns the tower with the highest level to stone until the wave ends.</summary>
public sealed class CorruptedMedusa : SkillBoss
{
    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        if (battlefield._listTowerController.GetTowerHigestLevelNotFrozen() is not { isFrozen: false } best) return;
        EnemyEffects.ShowGaze(Position, best.Position);
        battlefield.OnTowerFrozenByTurn(1, [best]);
    }
}
