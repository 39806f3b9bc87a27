namespace WindingKeep.Units;

/// <summary>Towers near it cannot attack. They are free again when it is gone, wherever it went.</summary>
public sealed class Razor : BotController
{
    readonly List<BlockController> currentEffectBlocks = [];

    protected override void OnStep()
    {
        base.OnStep();
        if (IsDie || currentHP <= 0) return;
        Release();
        battlefield.GetSurroundingBlocks(currentEffectBlocks, Position, Attribute(BotAttributeType.magneticRange));
        SetMagnetic(true);
    }

    void Release()
    {
        SetMagnetic(false);
        currentEffectBlocks.Clear();
    }

    void SetMagnetic(bool magnetic)
    {
        foreach (var cell in currentEffectBlocks)
            if (cell._towerController is { } tower) tower.IsMagnetic = magnetic;
    }

    public override void Die(float delayTime)
    {
        Release();
        base.Die(delayTime);
    }

    public override void DespawnBot(bool countBot)
    {
        Release();
        base.DespawnBot(countBot);
    }
}
