/*
 * Alternates between a normal phase and a faster burst during a wave, timed by currentTime. OnStep
 * runs KeepPhase before the base step, so IsFast and the speed in currentStats are already up to
 * date when the base code reads them. CalculateFinalStats stores the speed without a burst in
 * maxSpeed, and CalmSpeed derives the speed of both phases from it. The attack stat also grows
 * with the number of towers of the same codeName in range.
 */
namespace WindingKeep.Units;

/// <summary>Shoots as usual for a while, and then faster for a while.</summary>
public sealed class FocusFire : CommonTower, IAttacksInPhases
{
    internal static Template[] Templates => TowerTemplates.Tower<FocusFire, BulletController>(addLooks: TowerTemplates.AddGlow);

    const float NormalSeconds = 5, FastSeconds = 2.5f;

    float currentTime, maxSpeed;
    RangeCircle? glow;

    protected override string SecondAttack => "fastAttack";

    bool IsFast
    {
        get;
        set
        {
            // KeepPhase assigns this in every step, so only a real change may switch the glow or
            // play the sound.
            if (field == value) return;
            field = value;
            glow?.Object.SetActive(value);
            if (value) PlayAttackSound(isSkill: true);
        }
    }

    protected override float CalmSpeed => IsFast ? maxSpeed * Design(AttributeType.FocusSpeed) : maxSpeed;

    protected override void OnWake()
    {
        base.OnWake();
        glow = Object.GetInChildren<RangeCircle>(includeInactive: true);
    }

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (IsFast, currentTime) = (false, 0);
        base.SetStats(infor, level, items, blockType);
    }

    public override void CalculateFinalStats()
    {
        base.CalculateFinalStats();
        maxSpeed = currentStats[TypeStats.SPEED];
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        // The bonus is a percentage of the initial attack for each mate, so it doesn't compound:
        // 10 percent, 3 mates and an initial attack of 50 add 15.
        if (stat == TypeStats.ATK) currentStats[stat] += FirstDesign(AttributeType.Mas_TeamWork) / 100 * GetNumTowerInRange() * initStats[stat];
    }

    int GetNumTowerInRange()
    {
        var mates = 0;
        if (battlefield == null || FirstDesign(AttributeType.Mas_TeamWork) <= 0) return mates;
        var reach = currentStats[TypeStats.RANGE];
        foreach (var tower in battlefield._listTowerController._lisTowerController)
            if (tower != this && tower._infor.codeName == _infor.codeName && EnemyFinder.GroundDistanceSquared(tower.Position, Position) <= reach * reach) mates++;
        return mates;
    }

    protected override void OnStep()
    {
        if (IsResting) (IsFast, currentTime) = (false, 0);
        else KeepPhase();
        base.OnStep();
    }

    /// <summary>Sets the speed anew in every step, so that no recalculation of the stats ends a burst.</summary>
    void KeepPhase()
    {
        // The cycle lasts 7.5 seconds: normal from 0, fast from 5, then back to 0.
        if (currentTime >= NormalSeconds + FastSeconds) currentTime = 0;
        IsFast = currentTime >= NormalSeconds;
        currentTime += World.Time.Delta;
        // During a rage the speed is a multiple of CalmSpeed, which a plain CalmSpeed written here
        // would overwrite.
        if (!IsRaging) currentStats[TypeStats.SPEED] = CalmSpeed;
    }

    protected override void Attack(BotController target, bool isFullDamage)
    {
        if (IsFast) BeginShot(target, isFullDamage, isSkill: false, "isFastAttack", TowerState.Attack2);
        else base.Attack(target, isFullDamage);
    }

    /// <summary>Ends a burst, because the wave is over.</summary>
    public void ClearAnimForcusFire()
    {
        (IsFast, currentTime, currentStats[TypeStats.SPEED]) = (false, 0, maxSpeed);
        ChangeSpeedAnim(TowerState.Idle);
    }
}
