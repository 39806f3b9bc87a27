namespace WindingKeep.Units;

/// <summary>One of two that revive each other: they fall for good when both are down, or when the other is gone.</summary>
public sealed class TwinDeer : SkillBoss
{
    const float DieSeconds = 1;

    Life<TwinDeer> twin;
    bool hasFriend;

    public bool isKnockdown { get; private set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (twin, hasFriend, isKnockdown) = (default, false, false);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!hasFriend && currentHP > 0) SpawnFriend();
        if (CheckDie()) Die(DieSeconds);
    }

    void SpawnFriend()
    {
        hasFriend = true;
        var ahead = _aiGroundUnit.GetWorldPosInPath(_aiGroundUnit.currentWayPoint + 1) - Position;
        if (ahead.Length() is var length and > 0.00001f) ahead *= Attribute(BotAttributeType.distanceFromBear) / length;
        var kind = codeName == "TwinDeer" ? "TwinDeerFriend" : "TwinDeer";
        if (SpawnBot(kind, _maxhp * Attribute(BotAttributeType.bearHpRatio), _maxSpeed, Position + ahead) is not TwinDeer other) return;
        (twin, other.twin, other.hasFriend) = (other, this, true);
    }

    public override bool CheckDie() => currentHP <= 0 && twin.Value is not { IsDie: false, isKnockdown: false };

    protected override void ActiveDie()
    {
        if (currentHP > 0) return;
        if (!isKnockdown) Animate("isKnockdown");
        (isKnockdown, ignoreHitAnim) = (true, true);
        if (!CheckDie()) return;
        twin.Value?.Die(DieSeconds);
        Die(DieSeconds);
    }

    protected override void CanActiveSkill()
    {
        if (twin.Value is { isKnockdown: true, IsDie: false } && IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        if (twin.Value is { } fallen) Delay.Game(fallen.Object, maxStayTime, fallen, static deer => deer.Revive());
    }

    void Revive()
    {
        if (IsDie) return;
        Animate("isRevive");
        currentHP = _maxhp * Attribute(BotAttributeType.reviveHpPer) / 100;
        (isKnockdown, ignoreHitAnim, stayTime) = (false, false, 0);
        UpdateSpeed(_maxSpeed);
    }
}
