namespace WindingKeep.Units;

public partial class BotController
{
    protected float _slowPer { get; private set; }
    protected float currentSlowTime { get; private set; }
    protected float _dmgUpPercentage { get; set; }
    float dmgMaxUpPercentage, weakenTime;
    float currentStunTime, currentCooldownStun, maxCooldownStun;

    public bool isStun { get; private set; }
    public bool IsSlow() => currentSlowTime > 0;
    public float SlowPer() => _slowPer;
    public float CurrentSlowTime() => currentSlowTime;
    public bool IsNhanThemSt() => weakenTime > 0;
    /// <summary>How much harder every hit is, in percent.</summary>
    public virtual float WeakenPer() => _dmgUpPercentage;
    /// <summary>True when slows make this enemy faster.</summary>
    public virtual bool IsHastenedBySlow => false;
    public bool canStun() => currentCooldownStun <= 0;

    void ResetEffects()
    {
        ResetTruDef();
        ResetSlow(false);
        (isStun, currentStunTime, bloodShield) = (false, 0, 0);
        ResetCooldownStun();
        ResetBurns();
    }

    protected void UpdateGeneral()
    {
        if (currentHP <= 0 || IsDie)
        {
            UpdateSpeed(0);
            return;
        }
        if (weakenTime > 0 && (weakenTime -= World.Time.Delta) <= 0) ResetTruDef();
        ProcessSlow();
        ProcessPoison();
        PlayAnimMoveInWater();
        burn.Step(this);
        overheat.Step(this);
        ProcessStunState();
        ShowState();
    }

    public void ProcessSpeedByEffects()
    {
        if (currentHP <= 0 || IsDie || (isStun && currentStunTime > 0)) UpdateSpeed(0);
        else UpdateSpeed(currentSlowTime > 0 ? GetCurrentSlowSpeed() : _maxSpeed);
    }

    protected void UpdateSpeed(float speed)
    {
        if (speed == _speed) return;
        _speed = speed;
        BattleController.Instance?.OnBotTurn(this);
    }

    /// <summary>Slows the enemy. Slows add up, but none raises the sum above its own limit.</summary>
    public virtual void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        if (!IsInMainBattlefield()) return;
        currentSlowTime = MathF.Max(currentSlowTime, effectTime);
        if (ChangeCurrentSlowPer(_slowPer + changeSlowPer, slowMax) && notifySlow) TellSlow(slowMax, currentSlowTime);
    }

    protected void TellSlow(float slowMax, float seconds) => BattleController.Instance!.OnBotGetSlow(this, _slowPer, slowMax, seconds);

    public virtual bool ChangeCurrentSlowPer(float slowPer, float slowMax)
    {
        var before = _slowPer;
        _slowPer = MathF.Min(slowPer, slowMax);
        return _slowPer != before;
    }

    public virtual void ChangeCurrentSlowTime(float seconds) => currentSlowTime = seconds;

    protected virtual float GetCurrentSlowSpeed() => MathF.Max(0, _maxSpeed * (1 - _slowPer / 100));

    void ProcessSlow()
    {
        if (currentSlowTime <= 0) return;
        currentSlowTime -= World.Time.Delta;
        if (currentSlowTime > 0) ProcessSpeedByEffects();
        else ResetSlow(true);
    }

    public void ResetSlow(bool updateSpd)
    {
        (_slowPer, currentSlowTime) = (0, 0);
        if (updateSpd) ProcessSpeedByEffects();
    }

    /// <summary>Makes every later hit hurt more, for some seconds.</summary>
    public virtual void NhanThemSt(float dmgUpPercentage, float dmgMaxUpPercentage, float effectTime)
    {
        if (!IsInMainBattlefield()) return;
        this.dmgMaxUpPercentage = MathF.Max(this.dmgMaxUpPercentage, dmgMaxUpPercentage);
        _dmgUpPercentage = MathF.Min(this.dmgMaxUpPercentage, _dmgUpPercentage + dmgUpPercentage);
        weakenTime = MathF.Max(weakenTime, effectTime);
        BattleController.Instance!.OnBotGetWeaken(this, dmgUpPercentage, dmgMaxUpPercentage, effectTime);
    }

    void ResetTruDef() => (weakenTime, _dmgUpPercentage, dmgMaxUpPercentage) = (0, 0, 0);

    /// <summary>Stuns the enemy. Returns false while an earlier stun lasts, and for a while after it.</summary>
    public virtual bool SetStunState(float timeActive, bool fromTower)
    {
        if (!IsInMainBattlefield() || isStun || !canStun()) return false;
        SetStunStateNotCheckCondition(timeActive, fromTower);
        return true;
    }

    public virtual void SetStunStateNotCheckCondition(float timeActive, bool fromTower)
    {
        (isStun, currentStunTime, currentCooldownStun) = (true, timeActive, maxCooldownStun);
        BattleController.Instance?.OnBotGetStun(this, timeActive, fromTower);
    }

    void ProcessStunState()
    {
        if (!isStun)
        {
            if (currentCooldownStun > 0 && (currentCooldownStun -= World.Time.Delta) < 0) ResetCooldownStun();
            return;
        }
        currentStunTime -= World.Time.Delta;
        if (currentStunTime <= 0) ResetStun();
        ProcessSpeedByEffects();
    }

    protected void ResetStun() => isStun = false;

    protected void ResetCooldownStun() => (maxCooldownStun, currentCooldownStun) = (ConfigManager.GetCooldownStun(), 0);
}
