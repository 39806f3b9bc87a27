namespace WindingKeep.Units;

/// <summary>Strengthens the towers around it, in attack or in speed. Of several only the strongest counts.</summary>
public sealed class Flagger : CommonTower, IGivesAura
{
    public TypeStats _typeBuff { get; set; } = TypeStats.ATK;

    public TypeStats GetBuffType() => _typeBuff;

    public float GetBuffStats() => Design(_typeBuff == TypeStats.SPEED ? AttributeType.SpeedSupport : AttributeType.DamageSupport);

    public bool IsBlockInRangeAura(BlockController? block) =>
        block is not null && blockController is { } own && block != own
        && BattlefieldController.IsInRangeAura(own.postion, block.postion, currentStats[TypeStats.RANGE]);
}
