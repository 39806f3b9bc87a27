/*
 * Switches between two forms by the type of block it enters. Water turns off its collider and
 * health bar, and path turns them on again; other types change nothing. While it swims, each
 * change of direction may change the clip, which depends on the stored direction.
 */
namespace WindingKeep.Units;

/// <summary>Dives in water, where nothing can hit it.</summary>
public class Shark : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<Shark>(), EnemyTemplates.Enemy<SharkV2>()];

    const float PlungeSeconds = 0.3f;

    Vector3 oldDirection;

    public override bool CheckCanNhanSt() => base.CheckCanNhanSt() || currentBlock == BLOCKTYPE.WATER;

    protected override void PlayMoveOtherBlock()
    {
        if (currentBlock == BLOCKTYPE.WATER) Dive();
        else if (currentBlock == BLOCKTYPE.PATH) Surface();
    }

    protected virtual void Dive()
    {
        SetColliderEnable(false);
        ShowHealthBar(false);
        ignoreHitAnim = true;
        // Must be stored before the next line, because SwimClip reads it.
        oldDirection = _aiGroundUnit.CurrentWay;
        mesh?.Play("dive", then: SwimClip);
        // Splash reads the position when it runs, so the effect appears where the shark is 0.3
        // seconds later.
        Delay.Game(Object, PlungeSeconds, this, static shark => shark.Splash());
    }

    void Splash() => EnemyEffects.Show(EnemyEffects.Splash, Position);

    protected virtual void Surface()
    {
        SetColliderEnable(true);
        ShowHealthBar(true);
        ignoreHitAnim = false;
        Animate("isMove");
        Splash();
    }

    /// <summary>
    /// Compares the axes without their signs: (-0.9, 0, 0.3) gives "swimUp", and equal parts give
    /// "swim".
    /// </summary>
    string SwimClip => MathF.Abs(oldDirection.X) > MathF.Abs(oldDirection.Z) ? "swimUp" : "swim";

    protected override void PlayMoveCurrentBlock()
    {
        if (currentBlock != BLOCKTYPE.WATER || !_aiGroundUnit.changeDirection) return;
        var before = SwimClip;
        oldDirection = _aiGroundUnit.CurrentWay;
        // A turn from +X to -X keeps the same clip, which then plays on without a restart.
        if (SwimClip != before) mesh?.Play(SwimClip);
    }
}

/// <summary>Also heals itself, once in each stretch of water.</summary>
public sealed class SharkV2 : Shark
{
    /// <summary>
    /// Cleared by the first dive and set again on surfacing, so a second Dive without a Surface in
    /// between heals nothing.
    /// </summary>
    bool canHeal;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        canHeal = true;
    }

    protected override void Dive()
    {
        base.Dive();
        if (!canHeal) return;
        canHeal = false;
        HealHp(Attribute(BotAttributeType.hpHealPer));
    }

    protected override void Surface()
    {
        base.Surface();
        canHeal = true;
    }
}
