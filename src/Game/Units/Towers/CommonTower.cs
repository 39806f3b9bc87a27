namespace WindingKeep.Units;

/// <summary>A tower that shoots. It keeps its target until that dies or walks out of range.</summary>
public class CommonTower : TowerController
{
    /// <summary>An attack that has begun. The shot leaves later, at its moment in the motion.</summary>
    readonly record struct Shot(Life<BotController> Target, bool IsFullDamage, bool IsSkill, double Due);

    readonly List<Shot> shots = new(8);

    protected Life<BotController> _target { get; set; }
    protected bool IsShooting => shots.Count > 0;

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        _target = default;
        shots.Clear();
        base.SetStats(infor, level, items, blockType);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsResting) Fight();
        ReleaseShots();
    }

    protected virtual void Fight()
    {
        if (_target.Value is not { } kept || kept.CheckCanNhanSt()) _target = FindNearestEnemy();
        if (_target.Value is not { } target || !CheckInRangeAttack(target)) _target = default;
        else if (canAttack)
        {
            canAttack = false;
            HandleAttack(target);
        }
    }

    protected virtual void HandleAttack(BotController target)
    {
        Attack(target, true);
        HandleMultishot(target, GetTotalMultiShotTarget());
    }

    protected virtual void Attack(BotController target, bool isFullDamage) => BeginShot(target, isFullDamage);

    /// <summary>Starts the motion of an attack. The shot leaves at its moment in the motion.</summary>
    protected void BeginShot(BotController target, bool isFullDamage, bool isSkill = false, string trigger = "isAttack", TowerState state = TowerState.Attack)
    {
        if (isFullDamage) FaceTo(target);
        Animate(trigger, state);
        shots.Add(new Shot(target, isFullDamage, isSkill, World.Time.GameTime + GetAnimInfor(state).timeOffest));
    }

    /// <summary>Fires weaker shots at other enemies in range. The same one may be chosen twice.</summary>
    void HandleMultishot(BotController main, int total)
    {
        if (total <= 0) return;
        FoundEnemies found = default;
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
            if (shot.Target.Value is not { } target) continue;
            Shoot(target, shot.IsFullDamage, shot.IsSkill);
            ChangeSpeedAnim(TowerState.Idle);
        }
    }

    /// <summary>Fires the shot. Only now its damage is worked out, and whether it is critical.</summary>
    protected virtual void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        PlayAttackSound();
        Fire(towerBullet, bulletSpawnPos, target, Roll(isFullDamage, out var isNotCrit), isNotCrit, true);
    }

    protected float Roll(bool isFullDamage, out bool isNotCrit) => GetAtkPerShot(out isNotCrit) * (isFullDamage ? 1 : 0.5f);

    /// <summary>Fires a shot. The distance that it has flown counts from the tower, even if the shot appears elsewhere.</summary>
    protected void Fire(Template? template, Vector3 start, BotController target, float damage, bool isNotCrit, bool canSplit)
    {
        if (template is null) return;
        var bullet = SimplePool.Spawn(template, start).Get<BulletController>()!;
        bullet.SetStats(damage, FirstDesign(AttributeType.BulletSpeed), currentStats[TypeStats.RANGE], Position, target, this, isNotCrit, canSplit);
    }
}
