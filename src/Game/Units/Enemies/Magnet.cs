/*
 * Keeps the list of blocks within magnetic range of a moving enemy, for subclasses that tie towers
 * to it. A subclass calls LookAround before it asks IsNear, which only searches the list filled
 * there. Die and OnLeave both lead to Release, where the subclass undoes its effect.
 */
namespace WindingKeep.Units;

/// <summary>An enemy whose place decides which towers can attack. Its effect ends when it leaves the board, for whatever reason.</summary>
public abstract class Magnet : BotController
{
    readonly List<BlockController> currentEffectBlocks = [];
    BlockController? here;
    float magneticRange;

    string Sound => field ??= codeName + "_skill";

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (here, magneticRange) = (null, Attribute(BotAttributeType.magneticRange));
        currentEffectBlocks.Clear();
    }

    protected void LookAround()
    {
        // Off the board or still in the same cell, the last list stays in use, so the range search
        // runs only on entering another cell.
        if (battlefield.GetBlockControllerFromPos(Position) is not { } cell || cell == here) return;
        here = cell;
        battlefield.GetSurroundingBlocksByExactRange(currentEffectBlocks, cell.postion, magneticRange);
    }

    protected bool IsNear(TowerController tower) => tower.blockController is { } cell && currentEffectBlocks.Contains(cell);

    protected void PlaySound() => SoundFXController.Instance?.PlaySFX(Sound, isWarning: true, from: Position);

    protected abstract void Release();

    public override void Die(float delayTime)
    {
        // Must be read before the base call, which can change IsDie; a repeated Die then releases
        // nothing.
        var dies = !IsDie;
        base.Die(delayTime);
        if (dies) Release();
    }

    protected override void OnLeave()
    {
        if (!IsDie) Release();
    }
}
