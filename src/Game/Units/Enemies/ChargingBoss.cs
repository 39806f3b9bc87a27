namespace WindingKeep.Units;

/// <summary>Winds up and runs. Nothing slows or stuns it until the charge is over.</summary>
public abstract class ChargingBoss : SkillBoss
{
    const float BetweenDust = 0.14f, SecondScrape = 0.3f;

    float chargeSpeed, timeCharge, timeInterval, nextDust;

    /// <summary>The way turned, or another reason to end the charge before its time.</summary>
    protected virtual bool MustStop => _aiGroundUnit.changeDirection;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (chargeSpeed, timeCharge, timeInterval, nextDust) = (Attribute(BotAttributeType.chargeSpeed), Attribute(BotAttributeType.timeCharge), 0, 0);
    }

    /// <summary>It charges on a straight stretch; in a turn it cools down once more.</summary>
    protected override void CanActiveSkill()
    {
        if (_aiGroundUnit.changeDirection || isStun) CoolDownAgain();
        else if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    /// <summary>It lowers its head and scrapes the ground, whatever hits it.</summary>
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

    /// <summary>To the left or right, as its picture looks. Up and down it runs without leaning over.</summary>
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

    /// <summary>Clouds that stay behind show the way it ran.</summary>
    void LeaveDust()
    {
        if (timeInterval < nextDust) return;
        nextDust += BetweenDust;
        ShowDust();
    }

    protected virtual void OnChargeEnd() { }

    /// <summary>Whoever watches it on an opponent's board may see it run still when the news of its crash comes.</summary>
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
