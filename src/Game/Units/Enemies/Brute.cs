namespace WindingKeep.Units;

/// <summary>Charges when it is hit, and nothing slows or stuns it then.</summary>
public class Brute : SkillBoss
{
    const float RememberSeconds = 1;

    float timeInterval;
    double rememberUntil;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (currentTimeActive, timeInterval, rememberUntil) = (delayBetweenActive, 0, 0);
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        base.Hurt(damage, towerCause, isNormal, true);
        rememberUntil = World.Time.RealTime + RememberSeconds;
    }

    protected override void CanActiveSkill()
    {
        if (rememberUntil <= World.Time.RealTime) return;
        rememberUntil = 0;
        if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected override void VanSucDungSkill()
    {
        ShrugOff();
        UpdateSpeed(0);
        stayTime += World.Time.Delta;
        if (stayTime < maxStayTime) return;
        stayTime = 0;
        base.VanSucDungSkill();
    }

    protected override void UsingSkill()
    {
        ShrugOff();
        timeInterval += World.Time.Delta;
        if (timeInterval < Attribute(BotAttributeType.timeCharge) && !MustStop())
        {
            UpdateSpeed(Attribute(BotAttributeType.chargeSpeed));
            return;
        }
        timeInterval = 0;
        EndSkill();
        OnChargeEnd();
    }

    protected virtual bool MustStop() => false;

    protected virtual void OnChargeEnd() { }

    void ShrugOff()
    {
        ResetSlow(false);
        ClearStun();
    }
}

/// <summary>Charges wherever its way is straight, until the next turn.</summary>
public class BruteV2 : Brute
{
    protected override void CanActiveSkill()
    {
        if (_aiGroundUnit.changeDirection || isStun) (currentTimeActive, skillBotSate) = (0, SkillBotState.CoolDown);
        else if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected override bool MustStop() => _aiGroundUnit.changeDirection;
}
