using System.Numerics;

namespace WindingKeep.Units;

/// <summary>A tamer and what the bears share with him: stuns, slows, and his death. The bears go first and last.</summary>
public class Anine : BotController
{
    const float DieSeconds = 0.75f;

    readonly List<Life<Bear>> bears = [];
    float untilStart;

    protected virtual string BearName => "Bear";
    protected virtual int BearCount => 1;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        bears.Clear();
        untilStart = 1 / infor.speed;
        if (!IsInMainBattlefield()) return;
        for (var i = 0; i < BearCount; i++)
            if (SpawnBot(BearName, _maxhp * Attribute(BotAttributeType.bearHpRatio), _maxSpeed, Position) is Bear bear)
            {
                bear.Follow(this, i * 2 / infor.speed);
                bears.Add(bear);
            }
    }

    public override void Move(Vector3 target, float deltaTime)
    {
        if ((untilStart -= deltaTime) <= 0) base.Move(target, deltaTime);
    }

    public override bool SetStunState(float timeActive, bool fromTower)
    {
        if (!base.SetStunState(timeActive, fromTower)) return false;
        foreach (var bear in bears) bear.Value?.StunAlone(timeActive);
        return true;
    }

    public void StunAlone(float seconds) => base.SetStunState(seconds, false);

    public override bool ChangeCurrentSlowPer(float slowPer, float slowMax)
    {
        foreach (var bear in bears) bear.Value?.ChangeCurrentSlowPer(slowPer, slowMax);
        return base.ChangeCurrentSlowPer(slowPer, slowMax);
    }

    public override void ChangeCurrentSlowTime(float seconds)
    {
        foreach (var bear in bears) bear.Value?.ChangeCurrentSlowTime(seconds);
        base.ChangeCurrentSlowTime(seconds);
    }

    /// <summary>The group is slowed for the mean of its members' times.</summary>
    public override void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        base.Slow(changeSlowPer, slowMax, effectTime, notifySlow);
        var (sum, members) = (CurrentSlowTime(), 1);
        foreach (var bear in bears)
            if (bear.Value is { } member) (sum, members) = (sum + member.CurrentSlowTime(), members + 1);
        ChangeCurrentSlowTime(sum / members);
    }

    public override void Die(float delayTime)
    {
        if (IsDie) return;
        base.Die(DieSeconds);
        foreach (var bear in bears) bear.Value?.Die(DieSeconds);
    }
}

/// <summary>Brings two bears.</summary>
public sealed class AnieCorrupted : Anine
{
    protected override string BearName => "BearCorrupted";
    protected override int BearCount => 2;
}

/// <summary>Shares stuns and slows with its tamer.</summary>
public sealed class Bear : BotController
{
    Life<Anine> parent;
    float untilStart;

    public void Follow(Anine tamer, float delay) => (parent, untilStart) = (tamer, delay);

    public override void Move(Vector3 target, float deltaTime)
    {
        if ((untilStart -= deltaTime) <= 0) base.Move(target, deltaTime);
    }

    public override bool SetStunState(float timeActive, bool fromTower)
    {
        if (!base.SetStunState(timeActive, fromTower)) return false;
        parent.Value?.StunAlone(timeActive);
        return true;
    }

    public void StunAlone(float seconds) => base.SetStunState(seconds, false);

    public override void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        base.Slow(changeSlowPer, slowMax, effectTime, notifySlow);
        if (parent.Value is not { } tamer) return;
        tamer.ChangeCurrentSlowPer((SlowPer() + tamer.SlowPer()) / 2, slowMax);
        tamer.ChangeCurrentSlowTime((CurrentSlowTime() + tamer.CurrentSlowTime()) / 2);
    }
}
