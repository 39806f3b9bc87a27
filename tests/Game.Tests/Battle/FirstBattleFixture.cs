namespace WindingKeep.Tests;

/// <summary>Tests on the screen of the first battle, before its first wave. The player's finger does everything.</summary>
public abstract class FirstBattleFixture : MenuFixture
{
    protected FirstBattleFixture()
    {
        BattleFlow.Start(0);
        Run(0.2);
    }

    protected static BattleController Battle => BattleController.Instance!;
    protected static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    protected static HandSlots Hand => Battle._listInventory.Slots;
}
