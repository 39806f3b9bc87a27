using static WindingKeep.Tables.EventTypeNum;

namespace WindingKeep.TableMaker;

/// <summary>The events between waves: after which wave they come, and what they offer.</summary>
static class BattleEvents
{
    const int Tiers = 2;
    /// <summary>Per cent of the merchant's wares that are a level better than the others.</summary>
    const int BetterWares = 25;

    static readonly EventTypeNum[] challenges = [EventTypeNum.BossChallenge, MobSpeedChallenge, MobHpChallenge, BaseHPChallenge];

    public static EventInforConfig Offers => new()
    {
        events = [.. Enum.GetValues<EventTypeNum>().Select(Make)],
        requires =
        [
            Challenge(EventTypeNum.BossChallenge, [("Tidehunter", 4, 1), ("Mabu", 4, 1)], [("Bull", 8, 1), ("Medusa", 8, 1)]),
            Challenge(MobSpeedChallenge, [("", 1.4f, 30)], [("", 1.5f, 40)]),
            Challenge(MobHpChallenge, [("", 2, 25)], [("", 2.5f, 30)]),
        ],
        adsItem = Offer(1, 2),
    };

    static EventInfo Make(EventTypeNum type) => new()
    {
        type = type, codeName = type.ToString(), description = challenges.Contains(type) ? type + "Desc" : type.ToString(),
        hasRequired = type is EventTypeNum.BossChallenge or MobSpeedChallenge or MobHpChallenge,
        eventRewards = type == BuffPassive ? [] : [.. Enumerable.Range(1, Tiers).Select(tier => Offer(type, tier))],
    };

    static EventTypeInfor Offer(EventTypeNum type, int tier) => type switch
    {
        DropItem or DropItemPVP => Offer(2, tier),
        Merchant => Wares(tier),
        Forge or MagicalHats => Offer(3, tier),
        _ => Offer(1, tier + 1),
    };

    /// <summary>Returns the merchant's wares: four different things, some of them better than what else is found at that time.</summary>
    static EventTypeInfor Wares(int tier)
    {
        var (wares, better) = (Offer(4, tier), Offer(4, tier + 1));
        wares.itemGroups[0].rate -= BetterWares;
        wares.itemGroups.Add(Group(BetterWares, [.. better.itemGroups[0].itemTypes]));
        return wares;
    }

    /// <summary>Returns an offer of mostly swords, boots and spyglasses, and now and then a star or a horn.</summary>
    public static EventTypeInfor Offer(int count, int level) => new()
    {
        totalItems = count,
        itemGroups =
        [
            Group(80, new ItemType(ITEMTYPE.item_atk, level), new ItemType(ITEMTYPE.item_atkspd, level), new ItemType(ITEMTYPE.item_range, level)),
            Group(10, new ItemType(ITEMTYPE.item_up_star, level)),
            Group(10, new ItemType(ITEMTYPE.item_summon, level)),
        ],
    };

    static EventTypeInfor.ItemRate Group(float rate, params ItemType[] items) => new() { rate = rate, itemTypes = [.. items] };

    static BossChallenge Challenge(EventTypeNum type, params (string Enemy, float First, float Second)[][] tiers) => new()
    {
        type = type,
        stats = [.. tiers.Select(options => new Params
        {
            options = [.. options.Select(o => new ParamsForEachChapter<float> { codename = o.Enemy, _params = [new("first", o.First), new("second", o.Second)] })],
        })],
    };

    public static BattleEventConfig Slots => new()
    {
        waveEvents =
        [
            // Neighbouring slots have few events in common, so that the same one rarely comes twice in a row.
            Slot(2, 1, DropItem), Slot(4, 1, Merchant, MagicalHats), Slot(6, 1, Forge, BaseHPChallenge),
            Slot(7, 1, DropItem, EventTypeNum.BossChallenge, MobSpeedChallenge, MobHpChallenge),
            Slot(9, 2, DropItem, Merchant, MagicalHats), Slot(11, 2, Merchant, Forge), Slot(12, 2, [DropItem, .. challenges]), Slot(13, 2, MagicalHats, Forge),
        ],
        waveEventsForChap1 = [Slot(2, 1, DropItem), Slot(5, 1, Merchant), Slot(8, 1, Forge, MagicalHats)],
        waveEventsLeoThap =
        [
            .. Enumerable.Range(1, 16).Select(wave => wave % 2 == 1 ? Slot(wave, 1, BuffPassive) : wave switch
            {
                4 => Slot(wave, 1, DropItem), 6 => Slot(wave, 1, Merchant), 8 => Slot(wave, 1, Forge),
                10 => Slot(wave, 2, DropItem), 12 => Slot(wave, 2, Merchant), 14 => Slot(wave, 2, Forge), _ => null,
            }).OfType<EventWaveInfor>(),
        ],
        waveEventsForPvP = [Slot(2, 1, DropItemPVP), Slot(4, 2, DropItemPVP)],
    };

    static EventWaveInfor Slot(int wave, int tier, params EventTypeNum[] types) => new()
    {
        wave = wave, isShowAds = !types.All(challenges.Contains), events = [.. types.Select(t => new EventConfig { type = t, tier = tier })],
    };
}
