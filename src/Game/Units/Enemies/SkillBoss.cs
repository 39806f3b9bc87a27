namespace WindingKeep.Units;

public enum SkillBotState { CoolDown, CanActiveSkill, VanSuc, ActiveSkill, UsingSkill }

/// <summary>
/// An enemy with a skill. It cools down, waits until it may cast, winds up, casts, stands still while the skill lasts, and cools
/// down again. It can pass through several of these states in one step.
/// </summary>
public class SkillBoss : BotController
{
    /// <summary>Seconds from the beginning of the motion to the moment in it that shows the skill.</summary>
    const float MotionSeconds = 0.4f;

    double motionUntil;

    public float delayBetweenActive { get; private set; }
    public float maxStayTime { get; protected set; }
    protected float stayTime { get; set; }
    protected float currentTimeActive { get; set; }
    public SkillBotState skillBotSate { get; private set; }

    /// <summary>True when the motion begins before the skill, so that the skill happens at the right moment in it.</summary>
    protected virtual bool IsSeenComing => false;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (delayBetweenActive, maxStayTime) = (Attribute(BotAttributeType.delayBetweenActive), Attribute(BotAttributeType.maxStayTime));
        (currentTimeActive, stayTime, motionUntil, skillBotSate) = (0, 0, 0, SkillBotState.CoolDown);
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
        if (IsSeenComing && !ignoreHitAnim && !isStun && currentTimeActive >= delayBetweenActive - MotionSeconds) WindUp();
        if (currentTimeActive >= delayBetweenActive) (currentTimeActive, skillBotSate) = (0, SkillBotState.CanActiveSkill);
    }

    void WindUp()
    {
        (ignoreHitAnim, motionUntil) = (true, World.Time.GameTime + MotionSeconds);
        Animate("isSkill");
    }

    protected void CoolDownAgain() => (currentTimeActive, skillBotSate) = (0, SkillBotState.CoolDown);

    /// <summary>
    /// Begins to wind up as soon as the enemy may. On the board that shows an opponent's battle, it waits for the opponent's
    /// message.
    /// </summary>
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
        OnOffVisual(VisualBot.ActivateSkill, true);
        if (IsInMainBattlefield()) CastSkill();
        else CastSkillOfOpponent();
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
        OnOffVisual(VisualBot.ActivateSkill, false);
        (ignoreHitAnim, stayTime) = (false, 0);
        CoolDownAgain();
        ProcessSpeedByEffects();
    }

    /// <summary>Changes the state. In a duel, the opponent is told when a skill begins.</summary>
    public void SetSkillState(SkillBotState state)
    {
        if (state == skillBotSate) return;
        skillBotSate = state;
        if (state == SkillBotState.VanSuc) OnStartVanSuc();
        if (state is SkillBotState.VanSuc or SkillBotState.ActiveSkill) BattleController.Instance?.OnBotActiveSkill(this);
    }

    protected virtual void OnStartVanSuc() { }

    protected void CastSkillVisual()
    {
        SoundFXController.Instance?.PlaySFX(SkillSound, isWarning: true, from: Position);
        if (World.Time.GameTime > motionUntil) Animate("isSkill");
    }

    string SkillSound => field ??= codeName + "_skill";

    protected virtual void CastSkill() => CastSkillVisual();

    /// <summary>Shows the skill on the board that shows an opponent's battle. The opponent's game decides what it does.</summary>
    protected virtual void CastSkillOfOpponent() => CastSkillVisual();
}
