/*
 * Checks the offers that open after a won wave by comparing the items received and the silver
 * paid. AfterAWaveWith builds a battle with an event on wave 1 and wins that wave, which leaves
 * the offer open in battle.Offer. The table lists what a player does with an offer and what must
 * come of it, and one test plays it with an empty and with a full inventory. The other tests cover
 * missing videos, masteries and challenges that alter the next wave.
 */
using static WindingKeep.Tests.ChapterBattle;

namespace WindingKeep.Tests;

/// <summary>Offers between two waves: what the player pays and gets.</summary>
public sealed class BattleOfferTests
{
    /// <summary>
    /// The silver in hand when an offer opens.
    /// </summary>
    const int Gold = 20;

    /// <summary>Their prices are 6, 12 and 10 silver.</summary>
    static readonly ItemType[] offered = [new(ITEMTYPE.item_atk, 1), new(ITEMTYPE.item_atkspd, 2), new(ITEMTYPE.item_range, 2)];

    /// <summary>
    /// A row names the offer, its event, whether it has video extras, the player's actions, the
    /// items expected in order and the silver spent. A forge left at once hands over its first
    /// item. Its Exchange does nothing without videos; with them it swaps the row once for the
    /// extra items, so the second call changes nothing.
    /// </summary>
    static readonly (string What, EventTypeNum Kind, bool HasAds, Action<BattleOffer> Act, string Given, int Paid)[] table =
    [
        ("chests", EventTypeNum.DropItem, false, static _ => { }, "atk1 atkspd2 range2", 0),
        ("chests but the extra one", EventTypeNum.DropItem, true, static _ => { }, "atk1 atkspd2", 0),
        ("chests with the extra one", EventTypeNum.DropItem, true, static o => ((DropOffer)o).CloseWithExtra(), "atk1 atkspd2 range2", 0),
        ("a merchant who is left at once", EventTypeNum.Merchant, true, static _ => { }, "", 0),
        ("a merchant who sells each thing once, and nothing on credit", EventTypeNum.Merchant, true, static o =>
        {
            // Of 20 silver, 6 and 12 are spent, and the 2 left cannot pay for the third item at
            // 10. The second round fails for all three: two are sold and one is still too dear.
            // Select calls Buy only as the comparison walks the sequence, in that order.
            var merchant = (MerchantOffer)o;
            Assert.Equal([true, true, false, false, false, false], merchant.Goods.Take(3).Concat(merchant.Goods.Take(3)).Select(merchant.Buy));
            // The fourth good is the video extra. It can be taken once and costs nothing, and a
            // normal good cannot be had this way.
            Assert.Equal([false, true, false], new[] { merchant.Goods[0], merchant.Goods[3], merchant.Goods[3] }.Select(merchant.TakeExtra));
        }, "atk1 atkspd2 up_star1", 18),
        ("a forge that is left at once", EventTypeNum.Forge, true, static _ => { }, "atk1", 0),
        ("a forge with a choice", EventTypeNum.Forge, false, static o => { ((ForgeOffer)o).Exchange(); ((ForgeOffer)o).Selected = 2; }, "range2", 0),
        ("a forge with another row", EventTypeNum.Forge, true,
            static o => { ((ForgeOffer)o).Selected = 2; ((ForgeOffer)o).Exchange(); ((ForgeOffer)o).Exchange(); }, "up_star1", 0),
        ("hats that are left at once", EventTypeNum.MagicalHats, true, static _ => { }, "", 0),
        ("hats of which one can be opened", EventTypeNum.MagicalHats, false, static o => OpenAll((HatsOffer)o, 1), "atk1", 0),
        ("hats of which two can be opened", EventTypeNum.MagicalHats, true, static o => OpenAll((HatsOffer)o, 2), "atk1 atkspd2", 0),
        ("a challenge that is refused", EventTypeNum.BaseHPChallenge, false, static _ => { }, "", 0),
        ("nothing that anybody knows", (EventTypeNum)77, false, static _ => { }, "", 0),
    ];

    /// <summary>
    /// Tries all hats and expects exactly the allowed number to open. None may open before the
    /// shuffle. Sorting puts the hats in the order of the offered list, with empty ones last, so
    /// the items won are known in spite of the shuffle: atk1 first, then atkspd2.
    /// </summary>
    static void OpenAll(HatsOffer offer, int allowed)
    {
        Assert.False(offer.Open(offer.Hats[0]));
        offer.Shuffle();
        var hats = offer.Hats.OrderBy(static h => h.Item is null ? 9 : Array.IndexOf(offered, h.Item)).ToArray();
        Assert.Equal(allowed, hats.Count(h => offer.Open(h) || offer.OpenExtra(h)));
    }

    /// <summary>
    /// Leaves the battle just after wave 1, with the offer open. Waves 2 and 3 matter to the
    /// challenges, which may change the former and not the latter.
    /// </summary>
    static ChapterBattle AfterAWaveWith(EventTypeNum kind, bool hasAds = false, ParamsForEachChapter<float>? required = null, bool isPremium = true)
    {
        var battle = new ChapterBattle().WithWaves([Group()], [Group(2), Group(3, BLOCKTYPE.GATE2)], [Group()]);
        battle.WithEvent(new EventInforInBattle { wave = 1, type = kind, listItems = [.. offered], isShowAds = hasAds,
            adsItems = [new ItemType(ITEMTYPE.item_up_star, 1)], required = required });
        // Five less than wanted, because the win below pays 5.
        battle.Begin().Gold.UpdateGold(Gold - 5);
        // Premium stands in for watching videos, so the extras can be had at once. It has to be on
        // the account before CheckPremium, and that before the win that opens the offer.
        if (isPremium) battle.Account.premiumData = new PremiumData { expireTime = battle.World.UtcNow.AddDays(1) };
        battle.Battle.CheckPremium();
        battle.Win();
        return battle;
    }

    [Fact]
    public void What_is_given_and_paid_agrees_with_what_was_offered()
    {
        // In the full round a tower stands in every inventory slot before the offer is used. The
        // same items must arrive as with an empty inventory, so none may be dropped for want of
        // room.
        foreach (var isFull in new[] { false, true })
            foreach (var (what, kind, hasAds, act, given, paid) in table)
            {
                using var battle = AfterAWaveWith(kind, hasAds);
                foreach (var place in isFull ? battle.Battle._listInventory.Slots.All : [])
                    battle.Battle._listInventory.AddNewInventoryNotShow(place, battle.Record.allTowerInfors!.listTowers[0].codeName, 0);
                // An event of unknown kind opens no offer, and the battle must go on to wave 2 by
                // itself.
                if (battle.Offer is { } offer)
                {
                    Assert.Equal(GAMESTATE.PREPARENEXTWAVE, battle.Game.gameState);
                    act(offer);
                    offer.Close();
                    // The second Close must neither give the items again nor move the battle on
                    // twice.
                    offer.Close();
                }
                battle.Run(0.1f);
                // The row's name is on both sides so that a failure tells which row it was.
                Assert.Equal((what, given, Gold - paid), (what, battle.Items, battle.Gold.currentGold));
                Assert.Equal((what, 2, GAMESTATE.CHOOSETOWER), (what, battle.Waves.stageNum, battle.Game.gameState));
            }
    }

    [Fact]
    public void What_would_take_a_video_is_not_offered_where_there_is_none()
    {
        // Without premium and without videos, the third chest is not shown at all, and no chest is
        // marked as extra.
        Check<DropOffer>(EventTypeNum.DropItem, static chests => Assert.Equal((false, 2, false), (chests.HasExtra, chests.Items.Count, chests.IsExtra(1))));
        Check<MerchantOffer>(EventTypeNum.Merchant, static merchant => Assert.Equal(offered, merchant.Goods.Select(static g => g.Item)));
        Check<ForgeOffer>(EventTypeNum.Forge, static forge => Assert.False(forge.CanExchange));
        Check<HatsOffer>(EventTypeNum.MagicalHats, static hats => OpenAll(hats, 1));

        static void Check<T>(EventTypeNum kind, Action<T> check) where T : BattleOffer
        {
            using var battle = AfterAWaveWith(kind, hasAds: true, isPremium: false);
            check((T)battle.Offer!);
        }
    }

    [Fact]
    public void Masteries_make_the_merchant_cheaper_and_empty_all_hats()
    {
        using (var merchant = AfterAWaveWith(EventTypeNum.Merchant))
        {
            foreach (var (discount, price) in new[] { (25000, 8), (0, 10), (101000, 10) })
            {
                // Cleared first, or the discounts of the three rounds would add up.
                merchant.Battle.battleEvent.ResetEventAttribute();
                merchant.Battle.battleEvent.AddEvenAttribue(new TowerAttribute(AttributeType.Mas_MerchantDiscount, discount));
                // A discount of 25000 lowers a price of 10 to 8. With 101000 the price stays at
                // 10, as with none, so too large a discount is ignored and never makes a price
                // negative.
                Assert.Equal(price, MerchantOffer.CalculatePriceItem(new ItemInfor { price = 10 }));
            }
        }
        using var hats = AfterAWaveWith(EventTypeNum.MagicalHats);
        hats.Battle.battleEvent.AddEvenAttribue(new TowerAttribute(AttributeType.Mas_AllHats, 1000));
        OpenAll((HatsOffer)hats.Offer!, 1);
        hats.Offer!.Close();
        // One hat is opened and gives atk1, and the mastery adds the content of all three, so atk1
        // is there twice. The items are sorted because their order does not matter here.
        Assert.Equal("atk1 atk1 atkspd2 range2", string.Join(' ', hats.Items.Split(' ').Order()));
    }

    [Fact]
    public void A_challenge_is_paid_with_a_life_or_with_a_harder_wave()
    {
        // The values are found by their position, so the names stay empty and the order of the
        // arguments counts.
        static ParamsForEachChapter<float> Needs(string? boss, params float[] values) =>
            new() { codename = boss!, _params = [.. values.Select(static v => new AParam<float>("", v))] };

        using (var life = AfterAWaveWith(EventTypeNum.BaseHPChallenge))
        {
            Assert.False(((ChallengeOffer)life.Offer!).IsFree);
            ((ChallengeOffer)life.Offer).Accept();
            // The battle starts with three hearts, and one of them is the price.
            Assert.Equal(("atk1 atkspd2 range2", 2), (life.Items, life.Battle.bloodController.CurrentBlood));
        }
        // GATE3 is not used by the next wave, which comes through GATE1 and GATE2. The boss must
        // therefore be moved to a gate that is in use.
        using (var boss = AfterAWaveWith(EventTypeNum.BossChallenge, required: Needs("Bull", 4, 1, (int)BLOCKTYPE.GATE3)))
        {
            ((ChallengeOffer)boss.Offer!).Accept();
            // The pattern with var always matches and only gives the last group a name.
            Assert.Equal(("Bull", BLOCKTYPE.GATE1, 1), boss.Waves._waveInfor!.Groups.Last() is var g ? (g.codeName, g.type, g.num) : default);
            boss.Run(0.1f);
            boss.Win();
            // One enemy of wave 1, then 2 + 3 of wave 2 and the boss make 7. Wave 3 still has its
            // one group, so the challenge lasts for a single wave.
            Assert.Equal((7, 1, 3, 1), (boss.Battle.countBotDie, boss.Battle.countBossDie, boss.Waves.stageNum, boss.Waves.FindWaveInfor(3)!.Groups.Count()));
        }
        using var fast = AfterAWaveWith(EventTypeNum.MobSpeedChallenge, required: Needs(null, 2, 100));
        ((ChallengeOffer)fast.Offer!).Accept();
        fast.Run(0.1f);
        fast.Win();
        // Distinct leaves one entry only if all recorded enemies share the same name and the speed
        // of 2.
        Assert.Equal([("MiniBoss", 2f)], fast.Waves.botInfors.Select(static b => (b.codeName, b.speed)).Distinct());
    }
}
