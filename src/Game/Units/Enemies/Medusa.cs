namespace WindingKeep.Units;

/// <summary>Turns two towers to stone for a while.</summary>
public sealed class Medusa : SkillBoss
{
    const int Victims = 2;

    readonly List<TowerController> free = [];

    protected override void CastSkill()
    {
        base.CastSkill();
        battlefield._listTowerController.GetTowerNotFrozen(free);
        while (free.Count > Victims) free.RemoveAt(World.Random.Next(free.Count));
        battlefield.OnTowerFrozen(Attribute(BotAttributeType.timeFrozen), free);
    }
}

/// <summary>Turns the best tower to stone until the wave ends.</summary>
public sealed class CorruptedMedusa : SkillBoss
{
    protected override void CastSkill()
    {
        base.CastSkill();
        if (battlefield._listTowerController.GetTowerHigestLevelNotFrozen() is { isFrozen: false } best) battlefield.OnTowerFrozenByTurn(1, [best]);
    }
}
