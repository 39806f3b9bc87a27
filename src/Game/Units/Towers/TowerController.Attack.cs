namespace WindingKeep.Units;

public partial class TowerController
{
    float remainTimeToNextAttack;

    public bool canAttack { get; protected set; } = true;

    protected bool IsResting => BattleController.Instance?.CheckSateDifferInWave(battlefield) ?? true;

    protected override void OnStep()
    {
        ProcessRateOfFire();
        ProcessAddditionalForm();
    }

    /// <summary>Allows the next attack after a countdown, which runs while no attack is allowed. An allowed attack waits for a target.</summary>
    protected virtual void ProcessRateOfFire()
    {
        if (IsResting) (remainTimeToNextAttack, canAttack) = (1 / currentStats[TypeStats.SPEED], true);
        else if (!canAttack && remainTimeToNextAttack > 0 && (remainTimeToNextAttack -= World.Time.Delta) <= 0)
            (remainTimeToNextAttack, canAttack) = (1 / currentStats[TypeStats.SPEED], true);
    }

    /// <summary>Finds the living enemies in range. Returns their number.</summary>
    protected int FindInRange(Span<BotController?> found) => EnemyFinder.Find(battlefield, Position, currentStats[TypeStats.RANGE], found);

    public BotController? FindNearestEnemy()
    {
        FoundEnemies found = default;
        return EnemyFinder.Nearest(Position, found[..FindInRange(found)]);
    }

    public BotController? FindRandomEnmyInRanger()
    {
        FoundEnemies found = default;
        var count = FindInRange(found);
        return count > 0 ? found[World.Random.Next(count)] : null;
    }

    public bool CheckInRangeAttack(BotController target) =>
        currentStats[TypeStats.RANGE] * currentStats[TypeStats.RANGE] >= (target.Position - Position).LengthSquared();

    bool RollCrit()
    {
        var roll = World.Random.Range(0f, 100f);
        var rate = currentStats[TypeStats.CRITRATE];
        return rate >= 100 || (roll > 0 && roll < rate);
    }

    public virtual float GetAtkPerShot(out bool isNotCrit) => GetAtkPerShot(currentStats[TypeStats.ATK], out isNotCrit);

    protected float GetAtkPerShot(float attack, out bool isNotCrit)
    {
        isNotCrit = !RollCrit();
        return GetChargeAtkDamage(isNotCrit ? attack : attack * currentStats[TypeStats.CRITDMG] / 100);
    }

    public float GetAtkPerCritShot() => currentStats[TypeStats.ATK] * currentStats[TypeStats.CRITDMG] / 100;

    /// <summary>True when the shot that leaves now has used up a charge.</summary>
    public bool IsShotHeavy { get; protected set; }

    /// <summary>Returns the damage of a shot. If there is a charge, it is used up and raises the damage.</summary>
    public float GetChargeAtkDamage(float damage)
    {
        IsShotHeavy = canChargeAtk && SkillLevel(AdditionalSkill.ChargeAtk) > 0;
        if (IsShotHeavy)
        {
            canChargeAtk = false;
            damage *= Skill(AdditionalSkill.ChargeAtk, AdditionalConfigType.AtkPer);
        }
        specialStats[TypeStats.ATK] = MathF.Max(specialStats[TypeStats.ATK], damage);
        return damage;
    }

    public int GetTotalMultiShotTarget() => (int)Skill(AdditionalSkill.Multishot, AdditionalConfigType.None) + (int)Design(AttributeType.Mas_Multishot);

    /// <summary>Hits an enemy without a shot, by a beam or a pulse.</summary>
    protected void TriggerDamageOnBot(BotController bot, float damage, bool isNotCrit, bool isShowMusic)
    {
        if (isShowMusic) PlayImpactSound();
        ShowHit(impact, bot);
        ProcessAdditionalSkillStun(bot);
        Weaken(bot);
        Slow(bot);
        bot.Hurt(damage, _infor.codeName, isNotCrit, true);
        if (bot.CheckCanNhanSt()) ActivateBersekForm();
        ItemAttakLightning(bot);
    }
}
