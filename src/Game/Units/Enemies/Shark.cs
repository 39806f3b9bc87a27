namespace WindingKeep.Units;

/// <summary>Dives where there is water, and nothing hits it there.</summary>
public class Shark : BotController
{
    bool IsDiving => currentBlock == BLOCKTYPE.WATER;

    public override bool CheckCanNhanSt() => base.CheckCanNhanSt() || IsDiving;

    protected override void PlayMoveOtherBlock()
    {
        base.PlayMoveOtherBlock();
        SetColliderEnable(!IsDiving);
        ignoreHitAnim = IsDiving;
        Animate(IsDiving ? "isDive" : "isMove");
    }
}

/// <summary>Also heals, once in each stretch of water.</summary>
public sealed class SharkV2 : Shark
{
    protected override void PlayMoveOtherBlock()
    {
        base.PlayMoveOtherBlock();
        if (currentBlock == BLOCKTYPE.WATER) HealHp(Attribute(BotAttributeType.hpHealPer));
    }
}
