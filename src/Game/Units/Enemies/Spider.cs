/*
 * Fires a pooled web in the spider's walking direction, which then lives on its own. In each step
 * the web ages, moves and looks up the cell below it. It ends in one of three ways: its time runs
 * out, it fades away outside the board, or it strikes a cell that stops it and freezes the towers
 * around. SetStats must run after each spawn, because it resets what an earlier flight left
 * behind.
 */
namespace WindingKeep.Units;

/// <summary>A boss that spits a web along its way.</summary>
public sealed class Spider : SkillBoss
{
    internal static Template[] Templates =>
    [
        EnemyTemplates.Boss<Spider>(),
        new("Prefabs/Bullet/Spider", static made =>
        {
            made.Add<SipderBullet>();
            made.Add<Sprite>(s => (s.Sorting, s.Moves) = (SortingLayer.Effects, true)).SetPicture("shots/Spider");
        }),
    ];

    protected override bool IsSeenComing => true;

    protected override void CastSkill()
    {
        base.CastSkill();
        // The template is looked up by codeName, and if there is none, the cast ends without a
        // web.
        if (World.Resources.Find<Template>("Prefabs/Bullet/" + codeName) is not { } web) return;
        SimplePool.Spawn(web, Position).Get<SipderBullet>()!.SetStats(Attribute(BotAttributeType.bulletSpeed), _aiGroundUnit.CurrentWay, this);
    }
}

/// <summary>A web that flies straight on until it sticks to a tower or a rock. Then it freezes the towers around it.</summary>
public sealed class SipderBullet : Component
{
    const float maxFlyTime = 2;

    readonly List<BlockController> near = [];
    readonly List<TowerController> caught = [];
    BattlefieldController battlefield = null!;
    Vector3 step;
    float liveTime, range, timeFrozen;
    string impactSound = "";
    Sprite? picture;
    StrayShot stray;

    /// <summary>Copies what the web needs from its spider, because the web can outlive it.</summary>
    public void SetStats(float speed, Vector3 dir, Spider spider)
    {
        (battlefield, liveTime) = (spider.battlefield, 0);
        // Scales the direction to the speed: (0, 0, 2) at speed 6 gives (0, 0, 6) per second. A
        // direction of almost no length gives no movement, which avoids a division by zero.
        step = dir.Length() is var length and > 0.00001f ? dir / length * speed : default;
        range = spider._botConfig.GetValueAttribute(BotAttributeType.AOE);
        timeFrozen = spider._botConfig.GetValueAttribute(BotAttributeType.timeFrozen);
        // Built only once per web object, so reuse from the pool doesn't join the strings again.
        if (impactSound.Length == 0) impactSound = spider.codeName + "_impact";
        (stray, picture) = (default, Get<Sprite>());
        // With X before Z, a flight along +Z gives 0 degrees and one along +X gives 90. Opacity
        // goes back to 1 because an earlier flight may have ended in a fade.
        if (picture is not null) (picture.Degrees, picture.Opacity) = (MathF.Atan2(dir.X, dir.Z) * 180 / MathF.PI, 1);
    }

    protected override void OnStep()
    {
        liveTime += World.Time.Delta;
        if (liveTime >= maxFlyTime)
        {
            SimplePool.Despawn(Object);
            return;
        }
        Position += step * World.Time.Delta;
        if (battlefield.GetBlockControllerFromPos(Position) is not { } cell)
        {
            // Off the board, it keeps moving while it fades, and goes back to the pool once Fade
            // returns true.
            if (stray.Fade(picture, World.Time.Delta)) SimplePool.Despawn(Object);
            return;
        }
        // Flies on over other cells; only a store cell or an obstacle stops it.
        if (!cell.isStore && cell.type != BLOCKTYPE.OBSTACLE) return;
        EnemyEffects.ShowWeb(cell.Position, range, timeFrozen);
        if (battlefield.IsMain) SoundFXController.Instance?.PlaySFX(impactSound, from: Position);
        TriggerDamageOnTower(cell);
        SimplePool.Despawn(Object);
    }

    void TriggerDamageOnTower(BlockController cell)
    {
        caught.Clear();
        battlefield.GetSurroundingTowerByExactRange(near, cell.postion, range);
        // Adds the struck cell itself, so that a tower standing on it is caught as well.
        near.Add(cell);
        foreach (var hit in near)
            if (hit._towerController is { } tower) caught.Add(tower);
        // Only the main board freezes towers here; on another, the web and its effect are just
        // shown.
        if (battlefield.IsMain) battlefield.OnTowerFrozen(timeFrozen, caught);
    }
}
