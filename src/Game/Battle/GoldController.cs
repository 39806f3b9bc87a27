using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>The silver of a battle.</summary>
public sealed class GoldController : Component
{
    public int gold { get; private set; }

    /// <summary>Credited at once; coins fly from the place.</summary>
    public void PlusRewardGold(int money, Vector3 pos) => gold += money;
}
