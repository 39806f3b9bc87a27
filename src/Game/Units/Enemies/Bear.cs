namespace WindingKeep.Units;

/// <summary>A tamer's bear. It shares stuns and slows with him, but not its own death.</summary>
public sealed class Bear : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<Bear>(), EnemyTemplates.Enemy<Bear>("BearCorrupted")];

    Life<Anine> _parent;

    public bool ReadyStart { get; private set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (_parent, ReadyStart) = (default, true);
    }

    public void Follow(Anine parent, float delay)
    {
        _parent = parent;
        if (delay <= 0) return;
        SetReadyStart(false);
        Delay.Game(Object, delay, this, static bear => bear.SetReadyStart(true));
    }

    void SetReadyStart(bool ready)
    {
        ReadyStart = ready;
        SetColliderEnable(ready && !IsDie);
        BattleController.Instance?.OnBotTurn(this);
    }

    public override bool MayWalk => ReadyStart;

    public override bool SetStunState(float timeActive, bool fromTower)
    {
        if (!base.SetStunState(timeActive, fromTower)) return false;
        _parent.Value?.SetStunStateNotTransmitToChild(timeActive);
        return true;
    }

    /// <summary>Stuns only this one, not the rest of its family.</summary>
    public void SetStunStateNotTransmitToChild(float timeActive) => base.SetStunState(timeActive, false);

    public void TellSlowOfGroup(float slowMax, float seconds) => TellSlow(slowMax, seconds);

    /// <summary>A slow that hits only the bear is shared: the whole group gets the mean of the bear's slow and the tamer's.</summary>
    public override void Slow(float changeSlowPer, float slowMax, float effectTime, bool notifySlow)
    {
        if (!IsInMainBattlefield()) return;
        base.Slow(changeSlowPer, slowMax, effectTime, false);
        if (_parent.Value is { IsDie: false } tamer)
        {
            if (SlowPer() != tamer.SlowPer()) tamer.ChangeCurrentSlowPer((SlowPer() + tamer.SlowPer()) / 2, slowMax);
            if (CurrentSlowTime() != tamer.CurrentSlowTime()) tamer.ChangeCurrentSlowTime((CurrentSlowTime() + tamer.CurrentSlowTime()) / 2);
        }
        if (notifySlow) BattleController.Instance!.OnBotGetSlow(this, changeSlowPer, slowMax, effectTime);
    }
}
