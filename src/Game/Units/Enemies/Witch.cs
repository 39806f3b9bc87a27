namespace WindingKeep.Units;

/// <summary>Steals a tower near her until the wave ends. She can do so only in the middle of a cell.</summary>
public sealed class Witch : SkillBoss
{
    internal static Template[] Templates =>
        [EnemyTemplates.Boss<Witch>(more: EnemyTemplates.ReachOfCells(VisualBot.ActivateSkill, BotAttributeType.rangerSkill, new SKColor(0xFFB58CFF)))];

    readonly List<BlockController> near = [];

    protected override bool IsSeenComing => true;

    /// <summary>
    /// Shows the square around her while she still walks to the middle of a cell, so that the player sees which towers are in
    /// danger.
    /// </summary>
    protected override void CanActiveSkill()
    {
        OnOffVisual(VisualBot.ActivateSkill, true);
        if (IsNearMiddleOfCell()) base.CanActiveSkill();
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        battlefield.GetSurroundingTowerByExactRangeNotVanish(near, battlefield.GetGridPosFromWorldPos(Position), Attribute(BotAttributeType.rangerSkill));
        if (near.Count == 0 || near[World.Random.Next(near.Count)]._towerController is not { } stolen) return;
        EnemyEffects.ShowTheft(stolen, Position, maxStayTime);
        battlefield.OnTowerGetVanish([stolen]);
        Delay.Game(Object, maxStayTime, this, static witch => BoardEffects.Show(BoardEffects.Puff, witch.Position));
    }
}
