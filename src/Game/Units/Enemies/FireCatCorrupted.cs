namespace WindingKeep.Units;

/// <summary>Water stuns it, once in each stretch, in the middle of a cell.</summary>
public sealed class FireCatCorrupted : BotController
{
    const float NearMiddle = 0.2f;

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
        if (currentBlock != BLOCKTYPE.WATER || stunByWater || !IsInMainBattlefield()) return;
        var middle = battlefield.GetWorldPosFromGridPos(battlefield.GetGridPosFromWorldPos(Position));
        if (EnemyFinder.GroundDistance(Position, middle) > NearMiddle * NearMiddle) return;
        stunByWater = true;
        SetStunStateNotCheckCondition(Attribute(BotAttributeType.timeStun), false);
    }
}
