namespace WindingKeep.Units;

public partial class BotController
{
    const float PoisonInterval = 1;

    float poisonDamage, currentPoisonTime, explosionDamage, explosionRange;
    float intervalPoison = PoisonInterval;
    bool isExolpsionOnDeath;
    Fire burn, overheat;

    /// <summary>Fire that hurts again and again. What is left of its time shrinks with each tick.</summary>
    struct Fire
    {
        public bool IsLit;
        float damage, interval, left, sinceTick;

        public void Light(float damage, float seconds, float interval)
        {
            left = IsLit ? MathF.Max(left, seconds) : seconds;
            (IsLit, this.damage, this.interval, sinceTick) = (true, damage, interval, 0);
        }

        public void Step(BotController bot)
        {
            if (!IsLit) return;
            if (interval > left) this = default;
            else if (sinceTick >= interval && sinceTick < left)
            {
                (left, sinceTick) = (left - sinceTick, 0);
                bot.Hurt(damage, "", true, true);
            }
            else sinceTick += bot.World.Time.Delta;
        }
    }

    public bool IsPoison() => currentPoisonTime > 0;

    public virtual void SetPoison(float damage, float effectTime)
    {
        (poisonDamage, currentPoisonTime) = (MathF.Max(poisonDamage, damage), MathF.Max(currentPoisonTime, effectTime));
        botEffect.IsPoisoned = true;
    }

    void ProcessPoison()
    {
        if (currentPoisonTime <= 0 || (intervalPoison -= World.Time.Delta) > 0) return;
        intervalPoison = PoisonInterval;
        currentPoisonTime -= 1;
        Hurt(poisonDamage, "", true, true);
        if (currentPoisonTime <= 0) (poisonDamage, botEffect.IsPoisoned) = (0, false);
    }

    /// <summary>Hurts at once and then in intervals; burning and overheating go on side by side.</summary>
    public void Burn(float damage, float effectTime, float interval, bool isBurnDmg)
    {
        if (isBurnDmg) burn.Light(damage, effectTime, interval);
        else overheat.Light(damage, effectTime, interval);
        Hurt(damage, "", true, false);
    }

    public void SetExplosionOnDeath(float damage, float range) => (isExolpsionOnDeath, explosionDamage, explosionRange) = (true, damage, range);

    void ProcessExplosionOnDeath()
    {
        FoundEnemies room = default;
        Span<BotController?> friends = room;
        var count = GetFriends(friends, explosionRange);
        foreach (var friend in friends[..count])
            if (!friend!.CheckCanNhanSt()) friend.Hurt(explosionDamage, "", true, true);
    }

    void ResetBurns()
    {
        (poisonDamage, currentPoisonTime, isExolpsionOnDeath) = (0, 0, false);
        (burn, overheat) = (default, default);
    }
}
