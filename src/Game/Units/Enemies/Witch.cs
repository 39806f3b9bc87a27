namespace WindingKeep.Units;

/// <summary>Steals a tower near her until the wave ends, but only from the middle of a cell.</summary>
public sealed class Witch : SkillBoss
{
    const float NearMiddle = 0.2f;

    readonly List<BlockController> near = [];

    protected override void CanActiveSkill()
    {
        var middle = battlefield.GetWorldPosFromGridPos(battlefield.GetGridPosFromWorldPos(Position));
        if (EnemyFinder.GroundDistance(Position, middle) <= NearMiddle * NearMiddle) base.CanActiveSkill();
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        near.Clear();
        battlefield.GetSurroundingTowerByExactRangeNotVanish(near, battlefield.GetGridPosFromWorldPos(Position), Attribute(BotAttributeType.rangerSkill));
        if (near.Count > 0 && near[World.Random.Next(near.Count)]._towerController is { } stolen) battlefield.OnTowerGetVanish([stolen]);
    }
}
