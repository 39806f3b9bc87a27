namespace WindingKeep.Units;

/// <summary>A fox whose burning tail goes out in water.</summary>
public abstract class FlameTail : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<FireCat>(), EnemyTemplates.Enemy<FireCatCorrupted>()];

    protected override void PlayMoveOtherBlock()
    {
        base.PlayMoveOtherBlock();
        var isOut = currentBlock == BLOCKTYPE.WATER;
        mesh?.ShowPart("tail", !isOut);
        if (isOut) BoardEffects.Show(BoardEffects.Puff, Position);
    }
}

/// <summary>Takes more damage in water.</summary>
public sealed class FireCat : FlameTail
{
    float dmgUpWaterPer;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        dmgUpWaterPer = Attribute(BotAttributeType.dmgUpWaterPer);
    }

    public override float WeakenPer() => base.WeakenPer() + (currentBlock == BLOCKTYPE.WATER ? dmgUpWaterPer : 0);

    protected override float OutputDamage(float damage) => MathF.Max(1, damage * (1 + WeakenPer() / 100) - defCurrent);
}

/// <summary>Is stunned by water: once in each stretch of it, in the middle of a cell.</summary>
public sealed class FireCatCorrupted : FlameTail
{
    bool stunByWater;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        stunByWater = false;
    }

    protected override void PlayMoveOtherBlock()
    {
        base.PlayMoveOtherBlock();
        if (currentBlock == BLOCKTYPE.PATH) stunByWater = false;
    }

    protected override void PlayMoveCurrentBlock()
    {
        if (currentBlock != BLOCKTYPE.WATER || stunByWater || !IsNearMiddleOfCell()) return;
        stunByWater = true;
        SetStunState(Attribute(BotAttributeType.timeStun), false);
    }

    /// <summary>Stuns by towers have to wait until the enemy can be stunned again. Water doesn't.</summary>
    public override bool SetStunState(float timeActive, bool fromTower)
    {
        if (fromTower) return base.SetStunState(timeActive, false);
        if (!IsInMainBattlefield()) return false;
        SetStunStateNotCheckCondition(timeActive, false);
        return true;
    }
}
