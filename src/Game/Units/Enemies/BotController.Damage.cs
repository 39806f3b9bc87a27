namespace WindingKeep.Units;

public partial class BotController
{
    protected const float DieSeconds = 1;
    const float BetweenDeaths = 0.16f, BetweenBossDeaths = 1.5f;
    const float MirrorHp = 0.1f;

    AddInforBot? suffered;

    /// <summary>Armour: subtracted from each hit.</summary>
    protected float defCurrent { get; private set; }
    /// <summary>Seconds from death until the enemy leaves the board. 0 means the usual time.</summary>
    public float dieDelayTime { get; set; }
    public float bloodShield { get; private set; }
    /// <summary>The number on the mark of its shield. 0 without a shield.</summary>
    public virtual int ShieldPoints => Math.Max(0, (int)bloodShield);

    public virtual bool CheckDie() => currentHP <= 0;

    /// <summary>True when the enemy can't be aimed at or hit.</summary>
    public virtual bool CheckCanNhanSt() => currentHP <= 0 || IsDie;

    /// <summary>Returns the damage that is left of a hit. Weakness adds to it, then armour takes from it. At least 1 is left.</summary>
    protected virtual float OutputDamage(float damage) => MathF.Max(1, damage + damage * _dmgUpPercentage / 100 - defCurrent);

    /// <summary>Hits the enemy. <paramref name="towerCause"/> names the tower, and is empty when the damage comes from an effect.</summary>
    public virtual void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        var left = AfterShield(OutputDamage(damage));
        var isMain = IsInMainBattlefield();
        if (left > 0)
        {
            HurtReal(left);
            if (isMain && towerCause.Length > 0) Note(towerCause, left);
        }
        if (currentHP < 1) currentHP = isMain ? 0 : MirrorHp;
        if (isMain) ActiveDie();
        ShowHit();
        if (isShowText) DamageNumbers.Show(Position, left, isNormal ? DamageKind.Normal : DamageKind.Critical);
        if (defCurrent * 2 >= damage) botEffect.ShowRefused("icons/StatusShield");
    }

    void Note(string towerCause, float damage)
    {
        suffered ??= BattleController.Instance!._waveController.FindBotInfor(codeName);
        suffered?.UpdateDamgeCause(towerCause, damage, _dmgUpPercentage);
    }

    float AfterShield(float damage)
    {
        if (bloodShield <= 0) return damage;
        bloodShield -= damage;
        return bloodShield < 0 ? -bloodShield : 0;
    }

    /// <summary>Deals damage that neither armour nor shield can stop.</summary>
    public void HurtReal(float damage)
    {
        currentHP -= damage;
        if (IsInMainBattlefield()) BattleController.Instance!.Mode?.OnDamage(this, (long)damage);
    }

    /// <summary>Gives the enemy a shield in place of what is left of an earlier one.</summary>
    public void SetShield(float points) => bloodShield = points;

    public void HealHp(float healPer)
    {
        if (currentHP < _maxhp) EnemyEffects.Show(EnemyEffects.Heal, Position);
        currentHP = MathF.Min(currentHP + _maxhp * healPer / 100, _maxhp);
    }

    protected virtual void ActiveDie()
    {
        if (!CheckDie()) return;
        ShakeForBoss();
        Die(DieSeconds);
    }

    public virtual void Die(float delayTime)
    {
        if (IsDie) return;
        var delay = dieDelayTime != 0 ? dieDelayTime : delayTime;
        BeginToDie(delay);
        this.PostEvent(EventID.OnMonsterDie, this);
        ShowDeath(DeathMotion);
        if (IsInMainBattlefield())
            SoundFXController.Instance?.PlaySFX(IsBoss ? "boss_dies" : "enemy_dies", IsBoss ? BetweenBossDeaths : BetweenDeaths, isWarning: true, from: Position);
        ProcessExplosionOnDeath();
        BattleController.Instance?.OnBotDie(this, delay, false);
    }

    /// <summary>Must run before anything else hears of the death. Whatever the others then do, the enemy leaves the board.</summary>
    protected void BeginToDie(float seconds)
    {
        (IsDie, fallen) = (true, World.Time.GameTime + seconds);
        if (IsInMainBattlefield()) BattleController.Instance!.LetFall(seconds);
        SetColliderEnable(false);
        HideVisual();
        Delay.Game(Object, seconds, this, static bot => bot.DespawnBot(true));
    }

    /// <summary>Finds living enemies near this one, which is among them if it can be hit itself. Returns their number.</summary>
    public int GetFriends(Span<BotController?> friends, float range) => EnemyFinder.Find(battlefield, Position, range, friends);
}
