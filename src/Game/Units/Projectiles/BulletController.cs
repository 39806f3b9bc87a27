namespace WindingKeep.Units;

/// <summary>A shot on its way: it follows its target, or flies straight. What it does to enemies is in <c>.Hits.cs</c>.</summary>
public partial class BulletController : Component, ITriggerReceiver
{
    const float MaxFlyTime = 2, HomeRadius = 0.5f, PlungeRadius = 0.3f, HeavySize = 1.7f, PlungeSize = 0.6f;

    Life<BotController> target;
    Life<TowerController> shooter;
    Vector3 startPos, direction;
    Collider? body;
    Sprite? sprite;
    float speed, maxRange, liveTime, size;
    StrayShot stray;
    bool isPiercing, isBoomerang, didBack;

    protected float _atk { get; set; }
    protected Vector3 StartPos => startPos;
    protected TowerController _towerController { get; private set; } = null!;
    public bool CanMissBullet { get; private set; }
    /// <summary>The enemy that was hit last. It can't be hit again before another one.</summary>
    public Life<BotController> targetTakeDamage { get; set; }

    protected override void OnWake() => (body, sprite) = (Get<Collider>(), Object.GetInChildren<Sprite>(includeInactive: true));

    public void SetStats(float damage, float speed, float range, Vector3 start, BotController target, TowerController tower, bool isNotCrit, bool canSplit)
    {
        this.target = target;
        Begin(damage, speed, range, start, tower, isNotCrit, canSplit);
        CanMissBullet = false;
        Face(target.Position - Position);
    }

    public void SetStatsCanMissBullet(float damage, float speed, float range, Vector3 start, Vector3 direction, TowerController tower, bool isNotCrit, bool canSplit)
    {
        Begin(damage, speed, range, start, tower, isNotCrit, canSplit);
        (CanMissBullet, this.direction) = (true, direction);
        Face(direction);
    }

    protected virtual void Begin(float damage, float speed, float range, Vector3 start, TowerController tower, bool isNotCrit, bool canSplit)
    {
        (_atk, this.speed, maxRange, startPos, liveTime, stray) = (damage, speed, range, start, 0, default);
        (_towerController, shooter, isNormal, allowSpilit) = (tower, tower, isNotCrit, canSplit);
        (targetTakeDamage, isFirstTarget, didBack) = (default, true, false);
        isPiercing = tower._infor.CheckHasAttribute(AttributeType.Mas_PiercingKnives);
        isBoomerang = tower._infor.CheckHasAttribute(AttributeType.Mas_Boomerang);
        bounces = bouncesLeft = (int)Design(AttributeType.Ricochet);
        bounced.Clear();
        if (body is not null) body.Enabled = true;
        size = tower.IsShotHeavy ? HeavySize : 1;
        if (sprite is not null) (sprite.Size, sprite.Opacity) = (size, 1);
    }

    protected float Design(AttributeType type) => _towerController._infor.GetValueAttribute(type, (int)_towerController._level);

    protected override void OnStep()
    {
        // A hit needs the abilities of the tower, and the pool may already have made another tower out of one that is gone.
        if (shooter.IsOver) DespawnBullet();
        else if (CanMissBullet) FlyStraight();
        else FlyHome();
    }

    void FlyStraight()
    {
        var way = EnemyFinder.GroundDistanceSquared(Position, startPos);
        if (!isBoomerang && (liveTime += World.Time.Delta) >= MaxFlyTime) DespawnBullet();
        else if (!isBoomerang && _towerController.battlefield.GetBlockControllerFromPos(Position) is null && FadesAway()) DespawnBullet();
        else if (isBoomerang && !didBack && way >= 4 * maxRange * maxRange) TurnBack();
        // The distance alone isn't enough: the shot may have flown past its start in a single step.
        else if (didBack && (way <= HomeRadius * HomeRadius || Vector3.Dot(startPos - Position, direction) < 0)) DespawnBullet();
        else Position += direction * World.Time.Delta * speed;
    }

    bool FadesAway()
    {
        if (body is not null) body.Enabled = false;
        return stray.Fade(sprite, World.Time.Delta);
    }

    void TurnBack()
    {
        (targetTakeDamage, didBack) = (default, true);
        direction = new Vector3(-direction.X, 0, -direction.Z);
        _atk /= 2;
        Face(direction);
    }

    void FlyHome()
    {
        if ((liveTime += World.Time.Delta) >= MaxFlyTime || target.Value is not { IsDie: false } followed)
        {
            DespawnBullet();
            return;
        }
        var way = followed.Position - Position;
        if (!followed.IsTangible && way.Length() < PlungeRadius)
        {
            if (followed.currentBlock == BLOCKTYPE.WATER) EnemyEffects.Show(EnemyEffects.Splash, Position, PlungeSize);
            DespawnBullet();
            return;
        }
        if (way.Length() is var length and > 0.00001f) Position += way / length * World.Time.Delta * speed;
        Face(way);
    }

    void Face(Vector3 way)
    {
        if (sprite is not null) sprite.Degrees = DegreesOnScreen(way);
    }

    /// <summary>Converts a direction on the board to degrees on the screen. There the board's x runs down, height up and z to the right.</summary>
    public static float DegreesOnScreen(Vector3 way) => MathF.Atan2(way.X - way.Y, way.Z) * 180 / MathF.PI;

    public virtual void DespawnBullet()
    {
        if (body is not null) body.Enabled = false;
        SimplePool.Despawn(Object);
    }
}
