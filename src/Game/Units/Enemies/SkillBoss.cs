namespace WindingKeep.Units;

public enum SkillBotState { CoolDown, CanActiveSkill, VanSuc, ActiveSkill, UsingSkill }

/// <summary>
/// An enemy with a skill: it cools down, waits until it may, winds up, casts, stands still while the skill lasts, and cools
/// down again. Several of these can pass in one step.
/// </summary>
public class SkillBoss : BotController
{
    public float delayBetweenActive { get; protected set; }
    public float maxStayTime { get; protected set; }
    protected float stayTime { get; set; }
    protected float currentTimeActive { get; set; }
    public SkillBotState skillBotSate { get; protected set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (delayBetweenActive, maxStayTime) = (Attribute(BotAttributeType.delayBetweenActive), Attribute(BotAttributeType.maxStayTime));
        (currentTimeActive, stayTime, skillBotSate) = (0, 0, SkillBotState.CoolDown);
    }

    public SkillBotState GetSkillBotState() => skillBotSate;

    protected override void OnStep()
    {
        UpdateGeneral();
        if (!IsDie && !CheckDie()) ControlSkillState();
    }

    void ControlSkillState()
    {
        if (skillBotSate == SkillBotState.CoolDown) CoolDownSkill();
        if (skillBotSate == SkillBotState.CanActiveSkill) CanActiveSkill();
        if (skillBotSate == SkillBotState.VanSuc) VanSucDungSkill();
        if (skillBotSate == SkillBotState.ActiveSkill) ActiveSkill();
        if (skillBotSate == SkillBotState.UsingSkill) UsingSkill();
    }

    void CoolDownSkill()
    {
        currentTimeActive += World.Time.Delta;
        if (currentTimeActive >= delayBetweenActive) (currentTimeActive, skillBotSate) = (0, SkillBotState.CanActiveSkill);
    }

    protected virtual void CanActiveSkill()
    {
        if (!isStun && IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected virtual void VanSucDungSkill()
    {
        if (IsInMainBattlefield()) SetSkillState(SkillBotState.ActiveSkill);
    }

    void ActiveSkill()
    {
        if (IsInMainBattlefield()) CastSkill();
        else CastSkillVisual();
        (ignoreHitAnim, skillBotSate) = (true, SkillBotState.UsingSkill);
    }

    protected virtual void UsingSkill()
    {
        stayTime += World.Time.Delta;
        if (stayTime < maxStayTime) UpdateSpeed(0);
        else EndSkill();
    }

    protected void EndSkill()
    {
        (ignoreHitAnim, stayTime, currentTimeActive, skillBotSate) = (false, 0, 0, SkillBotState.CoolDown);
        ProcessSpeedByEffects();
    }

    /// <summary>The opponent in a duel is told when a skill begins.</summary>
    public void SetSkillState(SkillBotState state)
    {
        var isNew = state != skillBotSate;
        skillBotSate = state;
        if (isNew && state is SkillBotState.VanSuc or SkillBotState.ActiveSkill) BattleController.Instance?.OnBotActiveSkill(this);
    }

    protected void CastSkillVisual()
    {
        SoundFXController.Instance?.PlaySFX(SkillSound);
        Animate("isSkill");
    }

    string SkillSound => field ??= codeName + "_skill";

    protected virtual void CastSkill() => CastSkillVisual();
}
