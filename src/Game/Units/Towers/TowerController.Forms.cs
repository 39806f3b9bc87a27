namespace WindingKeep.Units;

public partial class TowerController
{
    float currentTimeBersek, currentTimeChargeAtk;
    bool isBersek, canChargeAtk;

    /// <summary>True for some seconds after a kill, if an item of the tower causes a rage.</summary>
    public bool IsRaging => isBersek;
    /// <summary>True when the next shot is a heavy one. False between waves, when the player doesn't need to know.</summary>
    public bool IsCharged => !IsResting && (IsSpecialShotNext || canChargeAtk && SkillLevel(AdditionalSkill.ChargeAtk) > 0);

    /// <summary>True when the tower's own heavy shot is next. Only some kinds have one.</summary>
    protected virtual bool IsSpecialShotNext => false;

    public bool isFrozen { get; protected set; }
    /// <summary>For how many more waves the tower is frozen.</summary>
    public int turnIsFrozen { get; set; }
    public float timeFrozen { get; protected set; }
    public bool isVanish { get; protected set; }

    /// <summary>True while an enemy with a magnet keeps the tower from attacking.</summary>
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

    /// <summary>Ends the ice on the tower. Ice that is counted in waves ends between waves, other ice after its time or with the wave.</summary>
    void Thaw(bool resting)
    {
        if (timeFrozen > 0) timeFrozen -= World.Time.Delta;
        if (!isFrozen || turnIsFrozen > 0 || (!resting && timeFrozen > 0)) return;
        (isFrozen, canAttack) = (false, true);
        ShowForm();
    }

    /// <summary>Must be called after a kill: starts a rage if the tower's items cause one.</summary>
    public void ActivateBersekForm()
    {
        if (SkillLevel(AdditionalSkill.BerserkForm) > 0) (isBersek, currentTimeBersek) = (true, 0);
    }

    /// <summary>The attack speed without a rage. A rage multiplies it, and the tower goes back to it afterwards.</summary>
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

    /// <summary>Clears the charge, because the pool may make another tower out of this one.</summary>
    void ForgetCharge() => (canChargeAtk, currentTimeChargeAtk) = (false, 0);

    void Charge()
    {
        if (canChargeAtk || SkillLevel(AdditionalSkill.ChargeAtk) == 0) return;
        currentTimeChargeAtk += World.Time.Delta;
        if (currentTimeChargeAtk >= Skill(AdditionalSkill.ChargeAtk, AdditionalConfigType.Cooldown)) (currentTimeChargeAtk, canChargeAtk) = (0, true);
    }
}
