namespace WindingKeep.Battle;

/// <summary>What happens between the waves of a battle, and whether the next wave may come.</summary>
public sealed class BattleEventController : SingletonMono<BattleEventController>
{
    readonly List<TowerAttribute> eventAttributes = [];

    public List<EventInforInBattle> events { get; } = [];
    /// <summary>The next wave waits until this is true again.</summary>
    public bool canSwitchToNextWave { get; set; } = true;
    /// <summary>Planned for the wave that is played; offered at its end.</summary>
    public EventInforInBattle? currentEventInfo { get; private set; }
    /// <summary>What the player is being offered.</summary>
    public BattleOffer? Offer { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    public void SetUpStartGame()
    {
        Offer?.Withdraw();
        (currentEventInfo, canSwitchToNextWave, Offer) = (null, true, null);
    }

    public void SetupEvents(List<EventInforInBattle>? planned)
    {
        events.Clear();
        events.AddRange(planned ?? []);
    }

    public void UpdateCurrentWaveEventInfo() => currentEventInfo = FindEventByWave(Battle._waveController.stageNum);

    public EventInforInBattle? FindEventByWave(int wave) => events.Find(e => e.wave == wave);

    /// <summary>Offers what is planned for the wave that has ended.</summary>
    public void Show()
    {
        UpdateCurrentWaveEventInfo();
        Show(currentEventInfo);
    }

    /// <summary>What the next wave waits for, for a battle that will go on another time.</summary>
    public EventInforInBattle? Rest => canSwitchToNextWave ? null : Offer?.Rest;

    public void Show(EventInforInBattle? planned)
    {
        Offer = planned is null ? null : Make(planned);
        canSwitchToNextWave = Offer is null;
        if (Offer is not null) Battle.Hud.ShowOffer(Offer);
    }

    /// <summary>A duel does not wait: what its last wave brought is offered while the player builds.</summary>
    public void ShowForPvP()
    {
        currentEventInfo = FindEventByWave(Battle._waveController.stageNum - 1);
        if (currentEventInfo is not { } planned) return;
        if (planned.type != EventTypeNum.DropItemPVP) World.Log.Error("Check type of event");
        else Battle.Hud.ShowOffer(Offer = new DropOffer(planned));
    }

    /// <summary>None for what nobody knows here: the battle must go on.</summary>
    BattleOffer? Make(EventInforInBattle planned)
    {
        switch (planned.type)
        {
            case EventTypeNum.BuffPassive when Battle.Mode is { buffCurrent: not null }: return new BuffOffer(planned);
            case EventTypeNum.DropItem: return new DropOffer(planned);
            case EventTypeNum.Merchant: return new MerchantOffer(planned);
            case EventTypeNum.Forge: return new ForgeOffer(planned);
            case EventTypeNum.MagicalHats: return new HatsOffer(planned);
            case >= EventTypeNum.BossChallenge and <= EventTypeNum.BaseHPChallenge: return new ChallengeOffer(planned);
            default:
                World.Log.Error("Check type of event");
                return null;
        }
    }

    internal void Release(BattleOffer offer)
    {
        if (Offer != offer) return;
        Offer = null;
        canSwitchToNextWave = true;
    }

    public void ResetEventAttribute() => eventAttributes.Clear();

    /// <summary>Of several of one kind the first counts.</summary>
    public void AddEvenAttribue(TowerAttribute attribute)
    {
        if (!CheckHasEventAttribute(attribute.attributeType)) eventAttributes.Add(attribute);
    }

    public bool CheckHasEventAttribute(AttributeType type) => eventAttributes.Exists(a => a.attributeType == type);

    public float GetValueTowerAttribute(AttributeType type) => eventAttributes.Find(a => a.attributeType == type)!.value[0] / 1000;
}
