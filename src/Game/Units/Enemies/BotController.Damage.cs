namespace WindingKeep.Units;

public partial class BotController
{
    const float DieSeconds = 1, MirrorHp = 0.1f;

    /// <summary>Taken off each hit.</summary>
    protected float defCurrent { get; set; }
    /// <summary>Replaces the pause between death and leaving the board, unless 0.</summary>
    public float dieDelayTime { get; set; }
    public float bloodShield { get; private set; }

    public virtual bool CheckDie() => currentHP <= 0;

    /// <summary>May not be aimed at.</summary>
    public virtual bool CheckCanNhanSt() => currentHP <= 0 || IsDie;

    /// <summary>What is left of a hit: weakness adds to it before armour takes from it, and it always hurts a little.</summary>
    protected virtual float OutputDamage(float damage) => MathF.Max(1, damage + damage * _dmgUpPercentage / 100 - defCurrent);

    /// <summary>A hit. The tower that caused it is named unless the damage comes from an effect.</summary>
    public virtual void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        var left = AfterShield(OutputDamage(damage));
        var isMain = IsInMainBattlefield();
        if (left > 0)
        {
            HurtReal(left);
            if (isMain && towerCause.Length > 0) BattleController.Instance!._waveController.FindBotInfor(codeName)?.UpdateDamgeCause(towerCause, left, _dmgUpPercentage);
        }
        if (currentHP < 1) currentHP = isMain ? 0 : MirrorHp;
        if (isMain) ActiveDie();
        if (!ignoreHitAnim && !IsDie) Animate("isHitted");
        if (isShowText) DamageNumbers.Show(Position, left, isNormal ? DamageKind.Normal : DamageKind.Critical);
    }

    float AfterShield(float damage)
    {
        if (bloodShield <= 0) return damage;
        bloodShield -= damage;
        botEffect.ShieldPoints = Math.Max(0, (int)bloodShield);
        return bloodShield < 0 ? -bloodShield : 0;
    }

    /// <summary>Damage that neither armour nor shield can stop.</summary>
    public void HurtReal(float damage) => currentHP -= damage;

    /// <summary>Replaces what is left of an earlier shield.</summary>
    public void SetShield(float points)
    {
        bloodShield = points;
        botEffect.ShieldPoints = (int)points;
    }

    public void HealHp(float healPer) => currentHP = MathF.Min(currentHP + _maxhp * healPer / 100, _maxhp);

    protected virtual void ActiveDie()
    {
        if (CheckDie()) Die(DieSeconds);
    }

    /// <summary>Its death counts for the wave.</summary>
    protected virtual bool IsAnnounced => true;

    public virtual void Die(float delayTime)
    {
        if (IsDie) return;
        IsDie = true;
        var delay = dieDelayTime != 0 ? dieDelayTime : delayTime;
        // Before anybody else hears of it: whatever they do, the enemy leaves the board.
        Delay.Game(Object, delay, this, static bot => bot.DespawnBot(true));
        if (IsAnnounced) EventDispatcher.Instance.PostEvent(EventID.OnMonsterDie, this);
        Animate("isDie");
        SetColliderEnable(false);
        if (isExolpsionOnDeath) ProcessExplosionOnDeath();
        BattleController.Instance?.OnBotDie(this, delay, false);
    }

    /// <summary>Living enemies near this one, which is among them while it can be hit itself.</summary>
    public int GetFriends(Span<BotController?> friends, float range) => EnemyFinder.Find(battlefield, Position, range, friends);
}
