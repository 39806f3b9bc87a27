/*
 * Shows the popups of events between waves above a battle that has just been started. Planned
 * starts the battle and describes the event, an offer wraps that description, and the popup takes
 * the offer. Blessing needs no event and passes the items directly.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the events between two waves that the wheel announces, and of boosts and blessings.</summary>
static class EventSamples
{
    static readonly ItemType[] items = [new(ITEMTYPE.item_atk, 2), new(ITEMTYPE.item_atkspd, 3, [new(AdditionalSkill.Stun, 2), new(AdditionalSkill.IceAtk, 1)]),
        new(ITEMTYPE.item_up_star, 1)];

    /// <summary>
    /// Premium is bought after the battle has started, and only together with the extra item. The
    /// event gets its own list, so adding or removing items there leaves the shared array alone.
    /// </summary>
    static EventInforInBattle Planned(EventTypeNum kind, bool hasExtra = false)
    {
        BattleSamples.Battle();
        if (hasExtra) BattleSamples.BuyPremium();
        return new EventInforInBattle { type = kind, listItems = [.. items], isShowAds = hasExtra,
            required = new ParamsForEachChapter<float> { codename = "Medusa", _params = [] } };
    }

    public static void Roll(EventTypeNum kind) => PopupRandomEvent.Create(kind == EventTypeNum.MagicalHats ? new HatsOffer(Planned(kind)) : new ChallengeOffer(Planned(kind)));

    public static void Challenge(EventTypeNum kind, int lives = 3)
    {
        // Has to come before the lives are set, because it starts the battle they belong to.
        var planned = Planned(kind);
        BattleController.Instance!.SetMaxBlood(lives);
        PopupChallenge.Create(new ChallengeOffer(planned));
    }

    public static void Boosts() => PopupBuffPassive.Create(new BuffOffer(Planned(EventTypeNum.BuffPassive)));

    public static void Blessing()
    {
        BattleSamples.Battle();
        PopupVisualBlessing.Create(items);
    }

    public static void Hats() => PopupMagicalHats.Create(new HatsOffer(Planned(EventTypeNum.MagicalHats)));

    public static void Shuffle()
    {
        Hats();
        Delay.Real(PopupMagicalHats.Instance!, 0.2f, PopupMagicalHats.Instance!.RandomItems);
    }

    /// <summary>Shows the hats after the one that covered the sword was opened. With an extra item, premium players can open another.</summary>
    public static void Open(bool hasExtra)
    {
        var offer = new HatsOffer(Planned(EventTypeNum.MagicalHats, hasExtra));
        var popup = PopupMagicalHats.Create(offer);
        popup.RandomItems();
        // Leaves the shuffle four seconds. The first hat is looked up when they have passed, not
        // before.
        Delay.Real(popup, 4, () => popup.ChooseItem(popup.Hats[0]));
    }
}
