namespace WindingKeep.Units;

/// <summary>While one lives, only towers near one can attack.</summary>
public sealed class VampireCorrupted : BotController, IMakesTowersMagnetic
{
    readonly List<BlockController> currentEffectBlocks = [];
    float magneticRange;

    public bool updateThisFrame { get; set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (updateThisFrame, magneticRange) = (false, Attribute(BotAttributeType.magneticRange));
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsDie && currentHP > 0 && !updateThisFrame) battlefield._listTowerController.MagneticByAllVampireCorrupted(this);
    }

    public void CauseMagnetic()
    {
        battlefield.GetSurroundingBlocks(currentEffectBlocks, Position, magneticRange);
        Free();
        updateThisFrame = true;
    }

    void Free()
    {
        foreach (var cell in currentEffectBlocks)
            if (cell._towerController is { } tower) tower.IsMagnetic = false;
    }

    /// <summary>The others must count anew without this one, also when it has reached the base.</summary>
    void Release()
    {
        Free();
        currentEffectBlocks.Clear();
        battlefield._listTowerController.ResetVampireCorruptedInBattle();
    }

    public override void Die(float delayTime)
    {
        var dies = !IsDie;
        base.Die(delayTime);
        if (dies) Release();
    }

    protected override void OnLeave()
    {
        if (!IsDie) Release();
    }
}
