namespace WindingKeep.Units;

/// <summary>A tamer who shares stuns, slows and his death with his bears. The group walks in single file.</summary>
public class Anine : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<Anine>(), EnemyTemplates.Enemy<AnieCorrupted>()];

    const float BothDieSeconds = 0.75f;

    readonly List<Life<Bear>> bears = [];

    protected virtual string NameBear => "Bear";
    protected virtual int BearCount => 1;

    /// <summary>False while he waits to walk. Until then nothing can hit him.</summary>
    public bool ReadyStart { get; private set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        bears.Clear();
        SetReadyStart(false);
        Delay.Game(Object, 1 / infor.speed, this, static tamer => tamer.SetReadyStart(true));
        if (!IsInMainBattlefield()) return;
        for (var i = 0; i < BearCount; i++) SpawnBear(i * 2 / infor.speed);
    }

    void SpawnBear(float delay)
    {
        var hp = _maxhp * Attribute(BotAttributeType.bearHpRatio);
        var place = battlefield.GetLocalPosFromWorldPos(Position);
        if (BattleController.Instance!.SpawnBotNotInGate(hp, _maxSpeed, NameBear, startGate, place, battlefield, 0) is not Bear bear) return;
        bear.Follow(this, delay);
        bears.Add(bear);
    }

    void SetReadyStart(bool ready)
    {
        ReadyStart = ready;
        SetColliderEnable(ready && !IsDie);
        if (ready) BattleController.Instance?.OnBotTurn(this);
    }

    public override bool MayWalk => ReadyStart;

    public override void Die(float delayTime)
    {
        if (IsDie) return;
        base.Die(BothDieSeconds);
        foreach (var bear in bears) bear.Value?.Die(BothDieSeconds);
    }

    public override bool SetStunState(float timeActive, bool fromTower)
    {
        if (!base.SetStunState(timeActive, fromTower)) return false;
        foreach (var bear in bears) bear.Value?.SetStunStateNotTransmitToChild(timeActive);
        return true;
    }

    /// <summary>Stuns only this one, not the rest of its family.</summary>
    public void SetStunStateNotTransmitToChild(float timeActive) => base.SetStunState(timeActive, false);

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

    /// <summary>Slows the bears as much as the tamer. All of them are slowed for the mean of their times.</summary>
    public override void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        if (!IsInMainBattlefield()) return;
        Span<float> before = stackalloc float[bears.Count + 1];
        before[^1] = SlowPer();
        for (var i = 0; i < bears.Count; i++) before[i] = bears[i].Value?.SlowPer() ?? 0;
        base.Slow(changeSlowPer, slowMax, effectTime, false);
        XuLySlow();
        if (!notifySlow) return;
        if (SlowPer() != before[^1]) TellSlow(slowMax, CurrentSlowTime());
        for (var i = 0; i < bears.Count; i++)
            if (bears[i].Value is { } bear && bear.SlowPer() != before[i]) bear.TellSlowOfGroup(slowMax, CurrentSlowTime());
    }

    void XuLySlow()
    {
        var (sum, members) = (CurrentSlowTime(), 1);
        foreach (var bear in bears)
            if (bear.Value is { IsDie: false } member) (sum, members) = (sum + member.CurrentSlowTime(), members + 1);
        ChangeCurrentSlowTime(sum / members);
    }
}

/// <summary>A tamer with two bears.</summary>
public sealed class AnieCorrupted : Anine
{
    protected override string NameBear => "BearCorrupted";
    protected override int BearCount => 2;
}
