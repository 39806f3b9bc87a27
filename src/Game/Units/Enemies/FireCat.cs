namespace WindingKeep.Units;

/// <summary>Its flame goes out in water, and it is weak there.</summary>
public sealed class FireCat : BotController
{
    protected override float OutputDamage(float damage)
    {
        var more = currentBlock == BLOCKTYPE.WATER ? Attribute(BotAttributeType.dmgUpWaterPer) : 0;
        return MathF.Max(1, damage * (1 + (_dmgUpPercentage + more) / 100) - defCurrent);
    }

    protected override void PlayMoveOtherBlock()
    {
        base.PlayMoveOtherBlock();
        Animate(currentBlock == BLOCKTYPE.WATER ? "flameOff" : "flameOn");
    }
}
