namespace WindingKeep.Units;

/// <summary>While one lives, only towers near one can attack.</summary>
public sealed class VampireCorrupted : BotController, IMakesTowersMagnetic
{
    readonly List<BlockController> currentEffectBlocks = [];

    public bool updateThisFrame { get; set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        updateThisFrame = false;
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsDie && currentHP > 0 && !updateThisFrame) battlefield._listTowerController.MagneticByAllVampireCorrupted(this);
    }

    public void CauseMagnetic()
    {
        currentEffectBlocks.Clear();
        battlefield.GetSurroundingBlocks(currentEffectBlocks, Position, Attribute(BotAttributeType.magneticRange));
        Free();
        updateThisFrame = true;
    }

    void Free()
    {
        foreach (var cell in currentEffectBlocks)
            if (cell._towerController is { } tower) tower.IsMagnetic = false;
    }

    /// <summary>The others must count anew without this one, also when it has reached the base.</summary>
    void Leave()
    {
        Free();
        currentEffectBlocks.Clear();
        battlefield._listTowerController.ResetVampireCorruptedInBattle();
    }

    public override void Die(float delayTime)
    {
        if (!IsDie) Leave();
        base.Die(delayTime);
    }

    public override void DespawnBot(bool countBot)
    {
        if (!IsDie) Leave();
        base.DespawnBot(countBot);
    }
}
