namespace WindingKeep.Units;

/// <summary>Spits a web along its way. It sticks to the first tower or rock and holds the towers around.</summary>
public sealed class Spider : SkillBoss
{
    const float WebSeconds = 2;

    readonly List<BlockController> near = [];
    readonly List<TowerController> caught = [];

    /// <summary>A web flies straight, so where it will stick is known when it leaves.</summary>
    protected override void CastSkill()
    {
        base.CastSkill();
        var way = _aiGroundUnit.GetCurrentWayPoint() - Position;
        if (way.Length() is not (var length and > 0.00001f)) return;
        var speed = Attribute(BotAttributeType.bulletSpeed);
        for (var flown = 0f; flown < WebSeconds * speed; flown += 0.1f)
        {
            if (battlefield.GetBlockControllerFromPos(Position + way / length * flown) is not { } cell) return;
            if (!cell.isStore && cell.type != BLOCKTYPE.OBSTACLE) continue;
            Delay.Game(battlefield.Object, flown / speed, () => Catch(cell));
            return;
        }
    }

    void Catch(BlockController cell)
    {
        near.Clear();
        caught.Clear();
        battlefield.GetSurroundingTowerByExactRange(near, cell.postion, Attribute(BotAttributeType.AOE));
        near.Add(cell);
        foreach (var hit in near)
            if (hit._towerController is { } tower) caught.Add(tower);
        battlefield.OnTowerFrozen(Attribute(BotAttributeType.timeFrozen), caught);
    }
}
