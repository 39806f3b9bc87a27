/*
 * Plays battles up to the popup that follows the first wave, presses its buttons by name and
 * checks what the player holds afterwards. AfterAWaveWith wins the wave and leaves the popup of
 * the wheel on its way, Do makes one press and lets a tenth of a second pass, and AssertGoesOn
 * checks that the battle has reached its second stage. Where the moment of a press matters, a test
 * repeats the same presses after several waits, with a new battle for each. The boosts and the
 * last blessing are created directly, and the crossing of the hats is tested without any battle.
 */
using static WindingKeep.Tests.ChapterBattle;
using static WindingKeep.Tests.OfferPopupTests;

namespace WindingKeep.Tests;

/// <summary>The popups of the wheel of fortune and of what it brings, challenges and magic hats. Then those of boosts and blessings.</summary>
public sealed class EventPopupTests
{
    /// <summary>
    /// Seconds to run after Shuffle before a hat is pressed. Presses that come too early bring
    /// nothing, so this has to cover the whole shuffling.
    /// </summary>
    const float Mixed = 5;

    /// <summary>
    /// Gives closing popups and the change of stage 1.5 seconds before it looks. Messages may still
    /// be up, but any other popup left open fails the test, and so does a logged error.
    /// </summary>
    static void AssertGoesOn(ChapterBattle battle)
    {
        battle.Run(1.5f);
        Assert.Equal((2, GAMESTATE.CHOOSETOWER, 0), (battle.Waves.stageNum, battle.Game.gameState, battle.World.Log.Errors));
        Assert.True(PopupManager.instance!.activePopups.All(static p => p is PopupMessage));
    }

    /// <summary>
    /// The actions include presses that must do nothing: a second Accept, an Accept after Decline,
    /// and the back key, which doesn't count as an answer. Accepting the first challenge also costs
    /// one of three lives, while the one about speed gives the same items and leaves all three.
    /// </summary>
    [Theory]
    [InlineData(EventTypeNum.BaseHPChallenge, "Accept Accept", "atk1 atkspd2 range2", 2)]
    [InlineData(EventTypeNum.BaseHPChallenge, "Back Back Decline Accept", "", 3)]
    [InlineData(EventTypeNum.MobSpeedChallenge, "Back Accept Decline", "atk1 atkspd2 range2", 3)]
    [InlineData(EventTypeNum.MobHpChallenge, "Decline", "", 3)]
    public void A_challenge_gives_its_items_once_and_only_to_those_who_accept(EventTypeNum kind, string actions, string given, int lives)
    {
        // The player can leave the wheel while it turns, when it slows down, and when it has stopped.
        foreach (var wait in new[] { 0, 0.8f, 1.9f, 2.2f })
        {
            using var battle = AfterAWaveWith(kind, hasAds: false, isPremium: false);
            battle.Run(wait);
            Assert.IsType<PopupRandomEvent>(Assert.Single(PopupManager.instance!.activePopups));
            // Beyond EventReel.Seconds the wheel is left with its button, before that with the
            // back key. Either way the challenge must still be answered, so the game stays in
            // PREPARENEXTWAVE.
            Do(battle, wait > EventReel.Seconds ? "Continue" : "Back");
            Assert.Equal(GAMESTATE.PREPARENEXTWAVE, battle.Game.gameState);
            foreach (var action in actions.Split(' ')) Do(battle, action);
            AssertGoesOn(battle);
            Assert.Equal((given, lives), (battle.Items, battle.Battle.bloodController.CurrentBlood));
        }
    }

    [Fact]
    public void Whoever_is_dared_reads_what_the_items_do()
    {
        using var battle = AfterAWaveWith(EventTypeNum.MobSpeedChallenge, hasAds: false, isPremium: false);
        Do(battle, "Back");
        var texts = PopupChallenge.Instance!.Object.GetAllInChildren<Label>().Select(static label => label.Text).ToList();
        // The texts are a list, so a label must hold the whole text of an effect and not just a
        // part of it.
        Assert.All(offered, item => Assert.Contains(ItemInfo.EffectOf(ConfigManager.itemConfigs.GetItemInfor(item)!), texts));
    }

    [Theory]
    [InlineData(0, "atk1")]
    [InlineData(1, "atkspd2")]
    [InlineData(2, "range2")]
    [InlineData(3, "")]
    public void Whoever_watches_a_hat_closely_finds_what_it_has_covered(int hat, string found)
    {
        using var battle = AfterAWaveWith(EventTypeNum.MagicalHats, hasAds: false, isPremium: false);
        // The first Back leaves the wheel. After that neither the back key nor a press on a hat,
        // before the shuffling or just after its start, may bring an item or use up the choice.
        foreach (var action in $"Back Hat{hat} Back Shuffle Hat{hat}".Split(' ')) Do(battle, action);
        Assert.Equal("", battle.Items);
        battle.Run(Mixed);
        // Only the first hat counts here, as there is neither premium nor a video. For hat 3 the
        // presses are Hat3, Hat0 and Hat1, and nothing is found, because three items lie under
        // four hats.
        foreach (var action in $"Back Hat{hat} Hat{(hat + 1) % 4} Back Hat{(hat + 2) % 4}".Split(' ')) Do(battle, action);
        Assert.Equal(found, battle.Items);
        Do(battle, "Continue");
        AssertGoesOn(battle);
        Assert.Equal(found, battle.Items);
    }

    /// <summary>
    /// AfterAWaveWith leaves no service for videos, so without premium the second hat stays shut.
    /// With premium Hat0 and Hat2 give their items, and the third press, on Hat1, gives nothing.
    /// </summary>
    [Theory]
    [InlineData(false, "atk1")]
    [InlineData(true, "atk1 range2")]
    public void A_second_hat_is_for_those_who_have_premium_or_see_a_video(bool isPremium, string found)
    {
        // The other hats are lifted for a moment. The player can press a second one before, during and after that.
        foreach (var wait in new[] { 0, 0.8f, 3 })
        {
            using var battle = AfterAWaveWith(EventTypeNum.MagicalHats, hasAds: true, isPremium);
            foreach (var action in "Back Shuffle".Split(' ')) Do(battle, action);
            battle.Run(Mixed);
            Do(battle, "Hat0");
            battle.Run(wait);
            Do(battle, "Hat2");
            battle.Run(wait);
            Do(battle, "Hat1");
            Assert.Equal(found, battle.Items);
            Do(battle, "Continue");
            AssertGoesOn(battle);
        }
    }

    [Fact]
    public void Hats_that_cross_each_other_end_where_they_should()
    {
        // The fixed seed makes each run of the test see the same 200 shuffles.
        var random = new RandomSource(3);
        var sword = new ItemType(ITEMTYPE.item_atk, 1);
        for (var i = 0; i < 200; i++)
        {
            // The two swords are alike in kind and level but are separate objects, and two hats
            // are empty. A plan that mixed up the swords would look right if only their values
            // were compared.
            ItemType?[] before = [sword, new ItemType(ITEMTYPE.item_atk, 1), null, null], after = [.. before];
            random.Shuffle(after);
            ItemType?[] moved = [.. before];
            var crossings = HatCrossings.Plan(HatCrossings.EndsOf(before, after), random);
            // Each crossing swaps two places, and the order matters: (0, 1) and then (1, 2) turn a
            // b c d into b c a d.
            foreach (var (one, other) in crossings)
            {
                Assert.NotEqual(one, other);
                (moved[one], moved[other]) = (moved[other], moved[one]);
            }
            Assert.True(after.Zip(moved).All(static p => ReferenceEquals(p.First, p.Second)));
            // The number of crossings stays in this range even if a shuffle leaves the items where
            // they were.
            Assert.InRange(crossings.Count, 7, 10);
        }
    }

    [Fact]
    public void Whoever_holds_the_eye_sees_the_battle_until_it_is_let_go_or_the_popup_ends()
    {
        using var battle = AfterAWaveWith(EventTypeNum.MagicalHats, hasAds: false, isPremium: false);
        Do(battle, "Back");
        battle.Run(0.5f);
        var heard = "";
        EventDispatcher.Instance.RegisterListener(EventID.OnPreviewBtnDown, _ => heard += "down ");
        EventDispatcher.Instance.RegisterListener(EventID.OnPreviewBtnUp, _ => heard += "up ");
        var popup = PopupMagicalHats.Instance!;
        var cover = popup.Object.GetInChildren<OpacityGroup>()!;
        var (min, size) = popup.Object.GetInChildren<PreviewButton>()!.Object.Rect!.OnCanvas;
        // The eye is pressed, let go and pressed again. The last press is not followed by a
        // release, so the popup ends while the eye is still held.
        foreach (var isHeld in new[] { true, false, true })
        {
            if (isHeld) battle.World.Input.PointerDown(min + size / 2);
            else battle.World.Input.PointerUp(min + size / 2);
            battle.Run(0.1f);
            Assert.Equal(isHeld ? 0 : 1, cover.Opacity);
        }
        popup.OnCloseBtnClick(false);
        AssertGoesOn(battle);
        // The last "up" can only come from the end of the popup, since the pointer was never
        // lifted. Without it, listeners would go on as if the eye were held.
        Assert.Equal("down up down up ", heard);
    }

    [Fact]
    public void One_of_three_boosts_must_be_taken()
    {
        using var battle = AfterAWaveWith(EventTypeNum.MobHpChallenge, hasAds: false, isPremium: false);
        foreach (var action in "Back Decline".Split(' ')) Do(battle, action);
        // This offer doesn't come from the battle's own events, so the test keeps it and can ask
        // it directly whether it is closed.
        var offer = new BuffOffer(new EventInforInBattle { type = EventTypeNum.BuffPassive });
        PopupBuffPassive.Create(offer);
        battle.Run(0.5f);
        Do(battle, "Back");
        Assert.False(offer.IsClosed);
        Do(battle, "Boost1");
        Assert.True(offer.IsClosed);
        // The choice has been made, so this press comes too late and must neither log an error nor
        // hold up the battle.
        Do(battle, "Boost2");
        AssertGoesOn(battle);
    }

    [Fact]
    public void A_blessing_comes_into_the_hand_as_far_as_there_is_room()
    {
        using var battle = new ChapterBattle().WithWaves([Group()], [Group()]);
        battle.Record.blessingItems = [.. offered];
        WindingKeepGame.Begin(battle.World);
        battle.Run(0.1f);
        battle.Begin();
        battle.Run(2);
        var (hand, items) = (battle.Battle._listInventory, battle.Battle._listItem);
        Assert.Equal((0, 3), (items._itemInfors.Count, items._queueItems.Count));
        // Fills the places from the third on with towers, which leaves room for two of the three
        // blessings. The third stays in the queue, yet the popup closes.
        foreach (var place in hand.Slots.All.Skip(2)) hand.AddNewInventoryNotShow(place, battle.Record.allTowerInfors!.listTowers[0].codeName, 0);
        foreach (var action in "Back Claim Claim".Split(' ')) Do(battle, action);
        Assert.Equal((2, 1), (items._itemInfors.Count, items._queueItems.Count));
        Assert.Empty(PopupManager.instance!.activePopups);

        // A duel doesn't wait: after five seconds the player gets the items without a press.
        items.DeleteItem(items._itemInfors[0]);
        TestMode.Enable().Pauses = false;
        PopupVisualBlessing.Create([offered[2]]);
        // After 4.8 seconds the popup is still open and one item waits. At 5.2 seconds both are
        // gone.
        foreach (var (seconds, waiting) in new[] { (4.8f, 1), (0.4f, 0) })
        {
            battle.Run(seconds);
            Assert.Equal((waiting, waiting), (items._queueItems.Count, PopupManager.instance.activePopups.Count));
        }
    }
}
