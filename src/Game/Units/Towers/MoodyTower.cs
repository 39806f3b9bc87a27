/*
 * Switches a tower between a normal and a skill state, depending on IsRuleMet, which subclasses
 * define. OnStep checks the rule after the base step, and PerfomSkill acts only when the answer
 * changes. It then swaps towerBullet, the glow and the animation, and recalculates the stats.
 */
namespace WindingKeep.Units;

/// <summary>A tower whose strength depends on the other towers. While its rule is met, it has another shot and other stats.</summary>
public abstract class MoodyTower : CommonTower
{
    Template? normalShot, skillShot;
    RangeCircle? glow;

    protected bool isActiveSkill { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        glow = Object.GetInChildren<RangeCircle>(includeInactive: true);
    }

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        // Cleared before the base call, so that stats calculated there don't include the skill of
        // an earlier use.
        isActiveSkill = false;
        glow?.Object.SetActive(false);
        base.SetStats(infor, level, items, blockType);
        (normalShot, skillShot) = (towerBullet, TowerTemplates.FindShot(World, infor, "_Skill"));
    }

    protected abstract bool IsRuleMet();

    protected override void OnStep()
    {
        base.OnStep();
        PerfomSkill();
    }

    void PerfomSkill()
    {
        if (IsRuleMet() is var isMet && isMet == isActiveSkill) return;
        // Must be set before CalculateFinalStats below, because subclasses read it when they
        // adjust each stat.
        isActiveSkill = isMet;
        towerBullet = isMet ? skillShot ?? normalShot : normalShot;
        glow?.Object.SetActive(isMet);
        if (isMet) EnemyEffects.Show(TowerTemplates.Shine, Position);
        else if (IsTowerInMainfield()) BattleController.Instance!.Hud.OnMoodLost(_infor.codeName);
        Figure?.SetBool("isSkill", isMet);
        CalculateFinalStats();
    }

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        // The state of the tower decides the sound here, not the isSkill argument. PerfomSkill has
        // already put the matching shot into towerBullet.
        PlayAttackSound(isActiveSkill);
        Fire(towerBullet, bulletSpawnPos, target, Roll(isFullDamage, out var isNotCrit), isNotCrit, true);
    }

    public override void PlayImpactSound()
    {
        if (isActiveSkill) PlaySkillImpactSound();
        else base.PlayImpactSound();
    }
}
