namespace WindingKeep.Units;

/// <summary>Winds up and runs. Nothing slows or stuns it until the charge is over.</summary>
public abstract class ChargingBoss : SkillBoss
{
    float chargeSpeed, timeCharge, timeInterval;

    /// <summary>The way turned, or another reason to end the charge before its time.</summary>
    protected virtual bool MustStop => _aiGroundUnit.changeDirection;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (chargeSpeed, timeCharge, timeInterval) = (Attribute(BotAttributeType.chargeSpeed), Attribute(BotAttributeType.timeCharge), 0);
    }

    /// <summary>It charges on a straight stretch; in a turn it cools down once more.</summary>
    protected override void CanActiveSkill()
    {
        if (_aiGroundUnit.changeDirection || isStun) CoolDownAgain();
        else if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected override void OnStartVanSuc() => Animate("isSkill");

    protected override void VanSucDungSkill()
    {
        ShrugOff();
        UpdateSpeed(0);
        stayTime += World.Time.Delta;
        if (stayTime < maxStayTime) return;
        stayTime = 0;
        base.VanSucDungSkill();
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        Animate("isMove");
        OnOffVisual(VisualBot.FastRun, true);
    }

    protected override void UsingSkill()
    {
        ShrugOff();
        timeInterval += World.Time.Delta;
        if (timeInterval < timeCharge && !MustStop)
        {
            UpdateSpeed(chargeSpeed);
            return;
        }
        timeInterval = 0;
        OnOffVisual(VisualBot.FastRun, false);
        EndSkill();
        OnChargeEnd();
    }

    protected virtual void OnChargeEnd() { }

    void ShrugOff()
    {
        ResetSlow(false);
        ClearStun();
    }
}
