namespace WindingKeep.Units;

public partial class TowerController
{
    float currentTimeBersek, currentTimeChargeAtk;
    bool isBersek, canChargeAtk;

    /// <summary>In a rage since its last kill.</summary>
    public bool IsRaging => isBersek;
    /// <summary>The next shot is a heavy one. Between waves nobody needs to know.</summary>
    public bool IsCharged => !IsResting && (IsSpecialShotNext || canChargeAtk && SkillLevel(AdditionalSkill.ChargeAtk) > 0);

    /// <summary>Some kinds have a heavy shot of their own once in a while.</summary>
    protected virtual bool IsSpecialShotNext => false;

    public bool isFrozen { get; protected set; }
    /// <summary>Waves that the ice still lasts.</summary>
    public int turnIsFrozen { get; set; }
    public float timeFrozen { get; protected set; }
    public bool isVanish { get; protected set; }

    public bool IsMagnetic
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowForm();
        }
    }

    void ResetForms()
    {
        (isFrozen, turnIsFrozen, timeFrozen, IsMagnetic, isVanish) = (false, 0, 0, false, false);
        (isBersek, currentTimeBersek, canAttack) = (false, 0, true);
    }

    public void Frozen(float timeFr)
    {
        (isFrozen, timeFrozen) = (true, timeFr);
        ShowForm();
    }

    public void FrozenByTurn(int turn)
    {
        (isFrozen, turnIsFrozen) = (true, turn);
        ShowForm();
    }

    public void SetVanish()
    {
        (isVanish, canAttack) = (true, false);
        ShowForm();
    }

    public virtual void ResetVanish()
    {
        (isVanish, canAttack) = (false, true);
        ShowForm();
    }

    void ProcessAddditionalForm()
    {
        var resting = IsResting;
        Thaw(resting);
        Rage(resting);
        if (resting && IsMagnetic) (IsMagnetic, canAttack) = (false, true);
        if (resting && isVanish) ResetVanish();
        if (isFrozen || IsMagnetic || isVanish) canAttack = false;
        Charge();
    }

    /// <summary>Ice that is counted in waves ends between waves, other ice with its time or the wave.</summary>
    void Thaw(bool resting)
    {
        if (timeFrozen > 0) timeFrozen -= World.Time.Delta;
        if (!isFrozen || turnIsFrozen > 0 || (!resting && timeFrozen > 0)) return;
        (isFrozen, canAttack) = (false, true);
        ShowForm();
    }

    /// <summary>The tower has killed: its items may drive it into a rage.</summary>
    public void ActivateBersekForm()
    {
        if (SkillLevel(AdditionalSkill.BerserkForm) > 0) (isBersek, currentTimeBersek) = (true, 0);
    }

    /// <summary>What a rage multiplies and the tower goes back to after it.</summary>
    protected virtual float CalmSpeed => prebattleStats[TypeStats.SPEED];

    void Rage(bool resting)
    {
        if (!isBersek) return;
        if (!resting && currentTimeBersek < Skill(AdditionalSkill.BerserkForm, AdditionalConfigType.TimeActive))
        {
            currentStats[TypeStats.SPEED] = Skill(AdditionalSkill.BerserkForm, AdditionalConfigType.SpeedPer) * CalmSpeed;
            if (currentTimeBersek == 0) StatsVersion++;
            currentTimeBersek += World.Time.Delta;
            return;
        }
        currentStats[TypeStats.SPEED] = CalmSpeed;
        (isBersek, currentTimeBersek) = (false, 0);
        StatsVersion++;
    }

    /// <summary>Whoever comes out of the pool next has to charge itself.</summary>
    void ForgetCharge() => (canChargeAtk, currentTimeChargeAtk) = (false, 0);

    void Charge()
    {
        if (canChargeAtk || SkillLevel(AdditionalSkill.ChargeAtk) == 0) return;
        currentTimeChargeAtk += World.Time.Delta;
        if (currentTimeChargeAtk >= Skill(AdditionalSkill.ChargeAtk, AdditionalConfigType.Cooldown)) (currentTimeChargeAtk, canChargeAtk) = (0, true);
    }
}
