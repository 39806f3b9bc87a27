namespace WindingKeep.Units;

public partial class BotController
{
    const float PoisonInterval = 1;

    float poisonDamage, currentPoisonTime, explosionDamage, explosionRange;
    float intervalPoison = PoisonInterval;
    bool isExolpsionOnDeath;
    Fire burn, overheat;

    /// <summary>Fire that hurts an enemy again and again. What is left of its time shrinks with each tick.</summary>
    struct Fire
    {
        public bool IsLit { get; private set; }
        float damage, interval, left, sinceTick;

        public void Light(float damage, float seconds, float interval)
        {
            left = IsLit ? MathF.Max(left, seconds) : seconds;
            (IsLit, this.damage, this.interval, sinceTick) = (true, damage, interval, 0);
        }

        public void Step(BotController bot)
        {
            if (!IsLit) return;
            if (interval > left || sinceTick >= left) this = default;
            else if (sinceTick < interval) sinceTick += bot.World.Time.Delta;
            else
            {
                (left, sinceTick) = (left - sinceTick, 0);
                bot.botEffect.FlashBurnt();
                bot.Hurt(damage, "", true, true);
            }
        }
    }

    public bool IsPoison() => currentPoisonTime > 0;
    public bool IsBurning => burn.IsLit;
    public bool IsOverheated => overheat.IsLit;

    public virtual void SetPoison(float damage, float effectTime) =>
        (poisonDamage, currentPoisonTime) = (MathF.Max(poisonDamage, damage), MathF.Max(currentPoisonTime, effectTime));

    void ProcessPoison()
    {
        if (currentPoisonTime <= 0 || (intervalPoison -= World.Time.Delta) > 0) return;
        intervalPoison = PoisonInterval;
        currentPoisonTime -= 1;
        Hurt(poisonDamage, "", true, true);
        if (currentPoisonTime <= 0) poisonDamage = 0;
    }

    /// <summary>Hurts the enemy at once and then in intervals. Burning and overheating run side by side.</summary>
    public void Burn(float damage, float effectTime, float interval, bool isBurnDmg)
    {
        if (isBurnDmg) burn.Light(damage, effectTime, interval);
        else overheat.Light(damage, effectTime, interval);
        botEffect.FlashBurnt();
        Hurt(damage, "", true, false);
    }

    public void SetExplosionOnDeath(float damage, float range) => (isExolpsionOnDeath, explosionDamage, explosionRange) = (true, damage, range);

    /// <summary>Hurts the enemies nearby, if a tower has prepared this one to explode.</summary>
    protected void ProcessExplosionOnDeath()
    {
        if (!isExolpsionOnDeath) return;
        isExolpsionOnDeath = false;
        EnemyEffects.Show(EnemyEffects.Explosion, Position, explosionRange);
        FoundEnemies friends = default;
        var count = GetFriends(friends, explosionRange);
        // One explosion can set off the next, so some of them may already be dead here.
        foreach (var friend in friends[..count])
            if (!friend!.CheckCanNhanSt()) friend.Hurt(explosionDamage, "", true, true);
    }

    void ResetBurns()
    {
        (poisonDamage, currentPoisonTime, isExolpsionOnDeath) = (0, 0, false);
        (burn, overheat) = (default, default);
    }
}
