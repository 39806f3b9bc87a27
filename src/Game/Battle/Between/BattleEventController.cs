namespace WindingKeep.Battle;

/// <summary>Runs the events between the waves of a battle, and holds the next wave back while an offer is open.</summary>
public sealed class BattleEventController : SingletonMono<BattleEventController>
{
    readonly List<TowerAttribute> eventAttributes = [];

    public List<EventInforInBattle> events { get; } = [];
    /// <summary>False while the next wave waits for an offer to be closed.</summary>
    public bool canSwitchToNextWave { get; set; } = true;
    /// <summary>The event planned for the current wave, which is offered when the wave ends. Null when there is none.</summary>
    public EventInforInBattle? currentEventInfo { get; private set; }
    /// <summary>The offer that is open now, or null.</summary>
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

    /// <summary>What is left of the offer that the next wave waits for, to be saved with the battle. Null when it waits for nothing.</summary>
    public EventInforInBattle? Rest => canSwitchToNextWave ? null : Offer?.Rest;

    public void Show(EventInforInBattle? planned)
    {
        Offer = planned is null ? null : Make(planned);
        canSwitchToNextWave = Offer is null;
        if (Offer is not null) Battle.Hud.ShowOffer(Offer);
    }

    /// <summary>Offers the loot of the last wave in a duel. A duel doesn't wait, so the player goes on building meanwhile.</summary>
    public void ShowForPvP()
    {
        currentEventInfo = FindEventByWave(Battle._waveController.stageNum - 1);
        if (currentEventInfo is not { } planned) return;
        if (planned.type != EventTypeNum.DropItemPVP) World.Log.Error("Check type of event");
        else Battle.Hud.ShowOffer(Offer = new DropOffer(planned));
    }

    /// <summary>Returns null for an event of an unknown kind, so that the battle goes on without it.</summary>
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

    /// <summary>Adds an attribute. Does nothing when there is already one of the same type.</summary>
    public void AddEvenAttribue(TowerAttribute attribute)
    {
        if (!CheckHasEventAttribute(attribute.attributeType)) eventAttributes.Add(attribute);
    }

    public bool CheckHasEventAttribute(AttributeType type) => eventAttributes.Exists(a => a.attributeType == type);

    public float GetValueTowerAttribute(AttributeType type) => eventAttributes.Find(a => a.attributeType == type)!.value[0] / 1000;
}
