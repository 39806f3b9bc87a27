namespace WindingKeep.Units;

public partial class BulletController
{
    const float ImpactSeconds = 0.5f, IntoBody = 0.6f;

    readonly List<Life<BotController>> bounced = [];
    bool isNormal, allowSpilit, isFirstTarget;
    int bounces, bouncesLeft;

    /// <summary>The effect that is shown where it hits.</summary>
    public Template? impactPrefab { get; set; }

    public void OnTriggerEnter(Collider other)
    {
        if (other.Object.Layer == LayerMan.shieldLayer)
        {
            DespawnBullet();
            return;
        }
        if (other.Get<BotController>() is not { } bot || bot.battlefield != _towerController.battlefield || bot == targetTakeDamage.Value) return;
        targetTakeDamage = bot;
        _towerController.PlayImpactSound();
        PlayImpact(ImpactOn(bot), ImpactSize);
        TriggerDamageOnBot(bot);
        _towerController.ItemAttakLightning(bot);
        if (allowSpilit)
        {
            allowSpilit = false;
            _towerController.ItemCorssAtk(bot);
        }
        if (!OnCatchTarget(bot) && !isPiercing) DespawnBullet();
    }

    void PlayImpact(Vector3 place, float size)
    {
        var board = _towerController.battlefield;
        if (impactPrefab is not null && board.vfxController.PlayVFX(impactPrefab, ImpactSeconds, place, board) is { } effect) effect.Get<Effect>()!.Size = size;
    }

    /// <summary>Where to show the hit. A shot touches an enemy some way before it, so the place is moved onto its body.</summary>
    protected virtual Vector3 ImpactOn(BotController bot) => Vector3.Lerp(Position, bot.Position, IntoBody);

    protected virtual float ImpactSize => size;

    protected virtual void TriggerDamageOnBot(BotController bot) => Strike(bot);

    /// <summary>Hits an enemy. The bonuses are shares of the shot's own damage, so they add up.</summary>
    protected void Strike(BotController bot)
    {
        var (tower, damage) = (_towerController, _atk);
        tower.ProcessAdditionalSkillStun(bot);
        if (bouncesLeft < bounces && Has(AttributeType.DmgPerRicochet)) damage *= Design(AttributeType.DmgPerRicochet) / 100;
        tower.Weaken(bot);
        SetOnFire(bot);
        if (bot.IsBoss) damage += _atk * Design(AttributeType.Mas_BossHunt) / 100;
        if (isFirstTarget) damage += _atk * Design(AttributeType.Mas_FirstTarget) / 100;
        isFirstTarget = false;
        tower.Slow(bot);
        bot.Hurt(damage, tower._infor.codeName, isNormal, true);
        if (bot.CheckCanNhanSt()) tower.ActivateBersekForm();
    }

    void SetOnFire(BotController bot)
    {
        var attack = _towerController.currentStats[TypeStats.ATK] / 100;
        if (Has(AttributeType.Mas_Overheat))
            bot.Burn(Design(AttributeType.OverheatDmgPerHit) * attack, Design(AttributeType.OverheatEffectTime), Design(AttributeType.TimeBetweenHits), false);
        if (Has(AttributeType.Mas_BurningDPS))
            bot.Burn(Design(AttributeType.BurningDmgPerHit) * attack, Design(AttributeType.BurningEffectTime), Design(AttributeType.TimeBetweenHits), true);
        if (Has(AttributeType.Mas_ExplodeOnDeath)) bot.SetExplosionOnDeath(Design(AttributeType.OverExplode) * attack, _towerController.GetExpolosionRange());
    }

    protected bool Has(AttributeType type) => _towerController._infor.CheckHasAttribute(type);

    /// <summary>
    /// Sends a bouncing shot on to the nearest enemy that it has not hit yet. Returns false when there is none or the shot no
    /// longer bounces.
    /// </summary>
    bool OnCatchTarget(BotController hit)
    {
        if (bouncesLeft <= 0) return false;
        bouncesLeft--;
        bounced.Add(hit);
        FoundEnemies found = default;
        var fresh = 0;
        foreach (var bot in found[..EnemyFinder.Find(_towerController.battlefield, Position, Design(AttributeType.RicochetRange), found)])
            if (!bounced.Contains(bot)) found[fresh++] = bot;
        if (EnemyFinder.Nearest(Position, found[..fresh]) is not { } next) return false;
        (target, allowSpilit) = (next, false);
        return true;
    }
}
