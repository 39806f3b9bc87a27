namespace WindingKeep.Battle;

/// <summary>Draws the events between the waves of a battle. The items that they offer are drawn in <c>.Items.cs</c>.</summary>
public sealed partial class BattleEventDraw(RandomSource random)
{
    static BattleEventConfig Slots => ConfigManager.battleEventConfig;

    /// <summary>
    /// Returns the events of a chapter for this player. The first chapter has its own, with only items for towers while
    /// the player is still learning about items.
    /// </summary>
    public List<EventInforInBattle> RandomEventInfors(int chapter, UserInfo account)
    {
        var learnsItems = chapter == 0 && account.LearnsItems;
        var slots = chapter == 0 ? Slots.waveEventsForChap1 : Slots.waveEvents;
        return Draw(slots, Waves(chapter), offer => ChooseItems(offer, offer.totalItems, learnsItems, unlike: []), merchantHasAds: true);
    }

    /// <summary>Returns the events of any chapter by the common rules, whoever plays it.</summary>
    public List<EventInforInBattle> GetEventInfors(int chapter) => Draw(Slots.waveEvents, Waves(chapter), ChooseItems, merchantHasAds: true);

    /// <summary>Returns the events of a tower climb, where the merchant has nothing extra for watching a video.</summary>
    public List<EventInforInBattle> GetEventInforsLeoThap(int map, List<WaveInfor>? waves = null) =>
        Draw(Slots.waveEventsLeoThap, waves ?? ClimbWaves(map), ChooseItems, merchantHasAds: false);

    /// <summary>Returns how an accepted challenge after a wave changes the next one.</summary>
    public ParamsForEachChapter<float> ChooseRequire(EventTypeNum type, int tier, int chapter, int wave) => Require(type, tier, Waves(chapter), wave);

    public ParamsForEachChapter<float> ChooseRequireForLeoThap(EventTypeNum type, int tier, int mapRandom, int wave) => Require(type, tier, ClimbWaves(mapRandom), wave);

    static List<WaveInfor> Waves(int chapter) => ConfigManager.chapterConfigs.Find(chapter)!.allWaveInfor.waveInfors;

    static List<WaveInfor> ClimbWaves(int map) => ConfigManager.leoThapConfig.mapRandom[map].waveInfors;

    /// <summary>Draws one event for each wave that has a slot, except the last wave.</summary>
    List<EventInforInBattle> Draw(List<EventWaveInfor> slots, List<WaveInfor> waves, Func<EventTypeInfor, List<ItemType>> chooseItems, bool merchantHasAds)
    {
        var drawn = new List<EventInforInBattle>();
        foreach (var slot in slots.TakeWhile(slot => slot.wave < waves.Count))
        {
            var chosen = slot.events[random.Next(slot.events.Count)];
            var kind = ConfigManager.eventInforConfig.events.Find(e => e.type == chosen.type)!;
            var offer = kind.eventRewards.ElementAtOrDefault(chosen.tier - 1) ?? new EventTypeInfor();
            var made = new EventInforInBattle
            {
                wave = slot.wave,
                isShowAds = slot.isShowAds,
                type = chosen.type,
                listItems = chooseItems(offer),
                hasRequired = kind.hasRequired,
                required = kind.hasRequired ? Require(chosen.type, chosen.tier, waves, slot.wave) : null,
            };
            if (chosen.type == EventTypeNum.Forge) made.adsItems = chooseItems(offer);
            else if (chosen.type == EventTypeNum.Merchant && merchantHasAds)
                made.adsItems = ChooseItems(ConfigManager.eventInforConfig.adsItem, 1, onlyForTowers: false, unlike: made.listItems);
            drawn.Add(made);
        }
        return drawn;
    }

    /// <summary>
    /// Draws the terms of a challenge. A boss joins the next wave at one of its gates. Waves count from 1, so the next wave
    /// is at the index <paramref name="wave"/>.
    /// </summary>
    ParamsForEachChapter<float> Require(EventTypeNum type, int tier, List<WaveInfor> waves, int wave)
    {
        var options = ConfigManager.eventInforConfig.requires.Find(r => r.type == type)!.stats[tier - 1].options;
        var chosen = ParamsForEachChapter<float>.Clone(options[random.Next(options.Count)]);
        if (type != EventTypeNum.BossChallenge) return chosen;
        var groups = waves[wave].Groups.ToList();
        chosen.AddParam(new AParam<float>("gate", (float)groups[random.Next(groups.Count)].type));
        return chosen;
    }
}
