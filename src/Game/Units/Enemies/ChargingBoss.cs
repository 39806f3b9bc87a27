namespace WindingKeep.Units;

/// <summary>A boss that winds up and charges. Nothing slows or stuns it until the charge is over.</summary>
public abstract class ChargingBoss : SkillBoss
{
    const float BetweenDust = 0.14f, SecondScrape = 0.3f;

    float chargeSpeed, timeCharge, timeInterval, nextDust;

    /// <summary>True when the charge must end before its time, usually because the way has turned.</summary>
    protected virtual bool MustStop => _aiGroundUnit.changeDirection;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (chargeSpeed, timeCharge, timeInterval, nextDust) = (Attribute(BotAttributeType.chargeSpeed), Attribute(BotAttributeType.timeCharge), 0, 0);
    }

    /// <summary>Begins the charge on a straight stretch. In a turn or while it is stunned, the boss cools down once more.</summary>
    protected override void CanActiveSkill()
    {
        if (_aiGroundUnit.changeDirection || isStun) CoolDownAgain();
        else if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    /// <summary>Shows how it lowers its head and scrapes the ground. Hits don't interrupt that.</summary>
    protected override void OnStartVanSuc()
    {
        ignoreHitAnim = true;
        Animate(RunsAside ? "isReady" : "isReadyAhead");
        ShowDust();
        Delay.Game(Object, SecondScrape, this, static boss => boss.ShowDust());
    }

    void ShowDust() => EnemyEffects.Show(EnemyEffects.Dust, Position);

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
        ShowRun();
    }

    /// <summary>True when it runs to the left or right, as its picture looks. Up and down it runs without leaning over.</summary>
    bool RunsAside => MathF.Abs(_aiGroundUnit.CurrentWay.Z) >= MathF.Abs(_aiGroundUnit.CurrentWay.X);

    void ShowRun() => Animate(RunsAside ? "isCharge" : "isChargeAhead");

    protected override void CastSkillOfOpponent() => CastSkill();

    protected override void UsingSkill()
    {
        ShrugOff();
        timeInterval += World.Time.Delta;
        if (timeInterval < timeCharge && !MustStop)
        {
            UpdateSpeed(chargeSpeed);
            if (_aiGroundUnit.changeDirection) ShowRun();
            LeaveDust();
            return;
        }
        EndCharge();
    }

    void EndCharge()
    {
        (timeInterval, nextDust) = (0, 0);
        Animate("isMove");
        EndSkill();
        OnChargeEnd();
    }

    /// <summary>Leaves clouds of dust that show where it ran.</summary>
    void LeaveDust()
    {
        if (timeInterval < nextDust) return;
        nextDust += BetweenDust;
        ShowDust();
    }

    protected virtual void OnChargeEnd() { }

    /// <summary>On an opponent's board, the message about its crash may come while it is still running there. Then the charge ends at once.</summary>
    public override void SetStunStateNotCheckCondition(float timeActive, bool fromTower)
    {
        if (!IsInMainBattlefield() && skillBotSate == SkillBotState.UsingSkill) EndCharge();
        base.SetStunStateNotCheckCondition(timeActive, fromTower);
    }

    void ShrugOff()
    {
        ResetSlow(false);
        ResetStun();
    }
}
