namespace WindingKeep.Units;

/// <summary>A tower that shoots: it keeps its target until that dies or walks out of range.</summary>
public class CommonTower : TowerController
{
    readonly record struct Shot(Life<BotController> Target, bool IsFullDamage, double Due);

    readonly List<Shot> shots = [];

    /// <summary>From the beginning of the motion until the shot leaves.</summary>
    public float timeOffest { get; set; } = 0.1f;

    protected Life<BotController> _target { get; set; }

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (_target, shots.Capacity) = (default, Math.Max(shots.Capacity, 8));
        shots.Clear();
        base.SetStats(infor, level, items, blockType);
    }

    protected override void OnStep()
    {
        base.OnStep();
        ReleaseShots();
        if (IsResting) return;
        if (_target.Value is not { } kept || kept.CheckCanNhanSt()) _target = FindNearestEnemy();
        if (_target.Value is not { } target || !CheckInRangeAttack(target)) _target = default;
        else if (canAttack)
        {
            HandleAttack(target);
            canAttack = false;
        }
    }

    protected virtual void HandleAttack(BotController target)
    {
        Attack(target, true);
        HandleMultishot(target, GetTotalMultiShotTarget());
    }

    protected virtual void Attack(BotController target, bool isFullDamage)
    {
        Figure?.SetTrigger("isAttack");
        if (Figure is not null) Figure.FacesLeft = target.Position.Z < Position.Z;
        shots.Add(new Shot(target, isFullDamage, World.Time.GameTime + timeOffest));
    }

    /// <summary>Weaker shots at others in range; one may be chosen twice.</summary>
    void HandleMultishot(BotController main, int total)
    {
        if (total <= 0) return;
        FoundEnemies room = default;
        Span<BotController?> found = room;
        var others = 0;
        foreach (var bot in found[..FindInRange(found)])
            if (bot != main) found[others++] = bot;
        for (var i = 0; i < Math.Min(total, others); i++) Attack(found[World.Random.Next(others)]!, false);
    }

    void ReleaseShots()
    {
        for (var i = 0; i < shots.Count; i++)
        {
            if (shots[i].Due > World.Time.GameTime) continue;
            var shot = shots[i];
            shots.RemoveAt(i--);
            if (shot.Target.Value is { } target) Shoot(target, shot.IsFullDamage);
        }
    }

    /// <summary>Damage and luck are decided as the shot leaves.</summary>
    protected virtual void Shoot(BotController target, bool isFullDamage)
    {
        PlayAttackSound();
        var damage = GetAtkPerShot(out var isNotCrit);
        Fire(towerBullet, Position, target, isFullDamage ? damage : damage / 2, isNotCrit, true);
    }

    protected void Fire(Template? template, System.Numerics.Vector3 start, BotController target, float damage, bool isNotCrit, bool canSplit)
    {
        if (template is null) return;
        var bullet = SimplePool.Spawn(template, start).Get<BulletController>()!;
        bullet.SetStats(damage, FirstDesign(AttributeType.BulletSpeed), currentStats[TypeStats.RANGE], start, target, this, isNotCrit, canSplit);
    }
}
