namespace WindingKeep.Battle;

/// <summary>Decides by chance whether a merged smith forges an item.</summary>
public sealed class RandomInBattle
{
    public PseudoRandomGenerator? randomRateBlackSmith { get; private set; }

    public void SetStats(int probBlackSmith) => randomRateBlackSmith = probBlackSmith > 0 ? new PseudoRandomGenerator(probBlackSmith) : null;

    public void SetStats(List<TowerInfor> towers)
    {
        if (towers.Find(t => t.codeName == "BlackSmith") is { } smith) SetStats((int)smith.GetValueAttribute(AttributeType.ForgeRate, 0));
    }

    public void Reset() => randomRateBlackSmith = null;

    /// <summary>Returns true when the smith forges an item. Always false without a smith in the deck.</summary>
    public bool CheckForge() => randomRateBlackSmith?.CheckRandom() ?? false;
}
