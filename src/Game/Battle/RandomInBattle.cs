namespace WindingKeep.Battle;

/// <summary>Whether a merged smith makes an item.</summary>
public sealed class RandomInBattle
{
    public PseudoRandomGenerator? randomRateBlackSmith { get; private set; }

    public void SetStats(int probBlackSmith) => randomRateBlackSmith = probBlackSmith > 0 ? new PseudoRandomGenerator(probBlackSmith) : null;

    public void SetStats(List<TowerInfor> towers)
    {
        if (towers.Find(t => t.codeName == "BlackSmith") is { } smith) SetStats((int)smith.GetValueAttribute(AttributeType.ForgeRate, 0));
    }

    public void Reset() => randomRateBlackSmith = null;

    /// <summary>Without a smith in the deck the forge always fails.</summary>
    public bool CheckForge() => randomRateBlackSmith?.CheckRandom() ?? false;
}
