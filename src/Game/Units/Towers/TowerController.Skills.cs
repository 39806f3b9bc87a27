namespace WindingKeep.Units;

public partial class TowerController
{
    const int FirstLevel = 1, CrossReach = 4;

    int SkillLevel(AdditionalSkill skill) => _itemController.SkillLevel(skill);

    protected float Skill(AdditionalSkill skill, AdditionalConfigType value) =>
        SkillLevel(skill) is var level and > 0 ? ConfigManager.itemConfigs.GetAdditonalStas(skill, level, value) : 0;

    float FirstSkill(AdditionalSkill skill, AdditionalConfigType value) =>
        SkillLevel(skill) > 0 ? ConfigManager.itemConfigs.GetAdditonalStas(skill, FirstLevel, value) : 0;

    public float GetStunPer() => Skill(AdditionalSkill.Stun, AdditionalConfigType.StunPer) + Design(AttributeType.Mas_StunRate);
    public float GetWeakenPer() => Skill(AdditionalSkill.WeakenAtk, AdditionalConfigType.WeakenPer) + Design(AttributeType.Weaken);
    public float GetWeakenMax() => MathF.Max(Skill(AdditionalSkill.WeakenAtk, AdditionalConfigType.WeakenMax), Design(AttributeType.WeakenMax));
    public virtual float GetWeakenTime() => MathF.Max(Skill(AdditionalSkill.WeakenAtk, AdditionalConfigType.TimeActive), Design(AttributeType.WeakenEffectTime));
    public float GetSlowPer() => Skill(AdditionalSkill.IceAtk, AdditionalConfigType.SpeedPer) + Design(AttributeType.Slow);
    public float GetSlowMax() => MathF.Max(FirstSkill(AdditionalSkill.IceAtk, AdditionalConfigType.SlowMax), Design(AttributeType.SlowMax));
    public float GetSlowTime() => MathF.Max(FirstSkill(AdditionalSkill.IceAtk, AdditionalConfigType.TimeActive), Design(AttributeType.SlowEffectTime));

    /// <summary>Seconds that a stun lasts. Taken from the first level of the skill, because towers without a stunning item can stun too.</summary>
    static float GetTimeActiveStun() => ConfigManager.itemConfigs.GetAdditonalStas(AdditionalSkill.Stun, FirstLevel, AdditionalConfigType.TimeActive);

    public void ProcessAdditionalSkillStun(BotController bot)
    {
        var chance = GetStunPer();
        if (chance > 0 && (World.Random.Next(100) is var roll && (chance >= 100 || chance >= roll)))
            bot.SetStunState(bot.IsBoss ? GetTimeActiveStun() / 2 : GetTimeActiveStun(), true);
    }

    public void Weaken(BotController bot)
    {
        if (IsTowerInMainfield() && GetWeakenPer() is var percent and > 0) bot.NhanThemSt(percent, GetWeakenMax(), GetWeakenTime());
    }

    /// <summary>Slows the enemy that was hit. A tower that slows an area slows all enemies around that one instead, but not the one itself.</summary>
    public void Slow(BotController bot)
    {
        if (!IsTowerInMainfield() || GetSlowPer() is not (var percent and > 0)) return;
        var area = FirstDesign(AttributeType.Mas_SlowArea);
        if (area <= 0)
        {
            bot.Slow(percent, GetSlowMax(), GetSlowTime(), true);
            return;
        }
        FoundEnemies found = default;
        foreach (var near in found[..EnemyFinder.Find(battlefield, bot.Position, area, found)])
            if (near != bot) near!.Slow(percent, GetSlowMax(), GetSlowTime(), true);
    }

    public virtual void ItemAttakLightning(BotController target)
    {
        if (SkillLevel(AdditionalSkill.LightningAtk) == 0 || target.CheckCanNhanSt()) return;
        var isCrit = RollCrit();
        var damage = Skill(AdditionalSkill.LightningAtk, AdditionalConfigType.AtkPer) / 100 * currentStats[TypeStats.ATK];
        target.Hurt(isCrit ? damage * currentStats[TypeStats.CRITDMG] / 100 : damage, _infor.codeName, !isCrit, true);
        ShowHit(TowerTemplates.Lightning, target);
    }

    /// <summary>Fires shots from the enemy in all directions, if an item has that skill.</summary>
    public virtual void ItemCorssAtk(BotController target)
    {
        var shots = (int)Skill(AdditionalSkill.CrossAtk, AdditionalConfigType.NumBullets);
        if (shots <= 0 || towerBullet is null) return;
        var damage = Skill(AdditionalSkill.CrossAtk, AdditionalConfigType.AtkPer) * GetAtkPerShot(out var isNotCrit) / 100;
        var start = target.Position with { Y = 0.1f };
        for (var i = 0; i < shots; i++)
        {
            var bullet = SimplePool.Spawn(towerBullet, start).Get<BulletController>()!;
            bullet.SetStatsCanMissBullet(damage, FirstDesign(AttributeType.BulletSpeed), CrossReach * currentStats[TypeStats.RANGE], start,
                Turned(target.Object.Forward, 360 / shots * i), this, isNotCrit, false);
            bullet.targetTakeDamage = target;
        }
    }

    protected static Vector3 Turned(Vector3 direction, float degrees) =>
        Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180));

    /// <summary>Returns the money that the tower earns at the end of a wave.</summary>
    public int ProcessAdditionalSkillMoneyUp()
    {
        var percent = Skill(AdditionalSkill.MoneyUp, AdditionalConfigType.None);
        if (percent <= 0 || BattleController.Instance is not { } battle) return 0;
        return (int)(percent / 100 * (battle.GetWaveInfor(battle._waveController.stageNum)?.gold ?? 0));
    }
}
