namespace WindingKeep.SideModes;

/// <summary>The menu's place for modes outside the chapters, with a banner for each.</summary>
public sealed class GroupEvent : MenuPlace
{
    const float SecondsBetweenQuestions = 10;

    LeoThapEventVisual _leoThapEventVisual = null!;
    DuelCard duels = null!;
    DateTime day;
    float untilQuestion;

    public EventVisual rockBuilder { get; private set; } = null!;
    public EventVisual towerRush { get; private set; } = null!;

    protected override void OnWake()
    {
        rockBuilder = ModeCard.Create<EventVisual>(Object, BattleMode.RockBuilder, static () => PopupRockBuilderInfo.Create());
        towerRush = ModeCard.Create<EventVisual>(Object, BattleMode.TowerRush, static () => PopupGreedyGoblinInfo.Create());
        _leoThapEventVisual = ModeCard.Create<LeoThapEventVisual>(Object, BattleMode.LeoThap, static () => PopupLeoThapInfo.Create());
        duels = DuelCard.Create(Object);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        LoadEventGrp();
    }

    public override void SyncNetworkData() => LoadEventGrp();

    /// <summary>Asks the server for the new day's tries once the date has changed.</summary>
    protected override void OnUpdate()
    {
        var client = GameClient.Instance!;
        if ((untilQuestion -= World.Time.RealDelta) > 0 || client.ServerTime.Date == day || ScreenMain.instance is not { } menu || !menu.IsShowingEventPanel()) return;
        untilQuestion = SecondsBetweenQuestions;
        client.RequestGetUserInfo(["modePhu", "gamer"], isRunInBackground: true);
    }

    public void LoadEventGrp()
    {
        day = GameClient.Instance!.ServerTime.Date;
        Load(rockBuilder, BattleMode.RockBuilder);
        Load(towerRush, BattleMode.TowerRush);
        _leoThapEventVisual.SetLockObj(IsLocked(BattleMode.LeoThap));
        duels.SetLockObj(UserInfo.Current.IsLockedEventMode(EventModeType.PVP));
        duels.ShowPrize();
        SortEvent();
        CheckNotiEventLeoThap();
    }

    static void Load(EventVisual card, BattleMode mode)
    {
        card.SetLockObj(IsLocked(mode));
        card.SetStatus(UserInfo.Current.FindSideMode(mode)?.numPlay ?? 0);
    }

    static bool IsLocked(BattleMode mode) => UserInfo.Current.FindSideMode(mode) is { canUnlock: false };

    /// <summary>Orders the banners. The tower climb comes first once it is unlocked.</summary>
    void SortEvent()
    {
        ModeCard[] order = _leoThapEventVisual.IsLocked ? [rockBuilder, towerRush, _leoThapEventVisual, duels] : [_leoThapEventVisual, rockBuilder, towerRush, duels];
        for (var i = 0; i < order.Length; i++) order[i].PutAt(i);
    }

    /// <summary>Puts a red dot on the tab when a climb or a duel is over and its reward is waiting.</summary>
    static void CheckNotiEventLeoThap() => ScreenMain.instance?.ShowNotify(ScreenMain.Modes, DuelCard.HasPrize ||
        UserInfo.Current.gamer is { displayName.Length: > 0, leoThapData: { currentLeoThapGroup.Length: > 0, isExpire: true } });
}
