/*
 * Plays a battle up to some moment, then builds a second one with ChapterBattle.Resume from two
 * JSON strings: the record and the last text in Saved. The tests compare what the second battle
 * holds with what the first one left, and often play on to see that it still works. All but the
 * last test write the record before the battle begins, so whatever play has changed must come
 * through Saved. Furnish makes a state with much to lose for the first test, and the interruptions
 * table drives the test of the offers.
 */
namespace WindingKeep.Tests;

/// <summary>The game can be closed at any moment. The battle then resumes before the interrupted wave.</summary>
public sealed class BattleResumeTests
{
    /// <summary>
    /// The number `waves` says how many waves are won before the game is closed. With 1 the loop of
    /// plain wins does not run, the only win follows Furnish, and the battle resumes at wave 2.
    /// With 3 there are two plain wins, then Furnish and the third win, and it resumes at wave 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(3, 2, 3)]
    [InlineData(7, 1, 8)]
    public void An_interrupted_battle_goes_on_as_it_was_left(int chapter, int hardMode, int waves)
    {
        // Declared outside the using block because only these strings outlive the first battle,
        // which is disposed before the second one is built.
        string record, saved, towers;
        using (var battle = new ChapterBattle(chapter, hardMode))
        {
            // Placed in the wave after the last one won, so that the resumed battle has to show
            // the Drop icon for the wave it is about to play.
            battle.WithEvent(new EventInforInBattle { wave = waves + 1, type = EventTypeNum.DropItem, listItems = [new ItemType(ITEMTYPE.item_atk, 1)] });
            battle.Record.blessingItems = [new ItemType(ITEMTYPE.item_summon, 2), new ItemType(ITEMTYPE.item_range, 1)];
            record = Json.Write(battle.Record);
            battle.Begin().Lose();
            battle.Game.RequestHoiSinh();
            // The revive must be in Saved at once, not only after the next wave. Otherwise closing
            // the game here would give it back.
            Assert.Equal(Json.Write(battle.Battle.GenerateWaveInforInMainGame()), battle.Saved);
            for (var wave = 1; wave < waves; wave++) battle.Win();
            // Comes before the last win, so that the furnished board and hand go through the save
            // made at the end of that wave.
            Furnish(battle);
            battle.Win();
            Assert.Equal(GAMESTATE.CHOOSETOWER, battle.Game.gameState);
            (saved, towers) = (battle.Saved, Json.Write(battle.Battle.GenerateProtectInforWave().towers));
            Assert.Equal(0, battle.World.Log.Errors);
        }

        using var resumed = ChapterBattle.Resume(record, saved);
        // Generating the save again from the resumed battle must give the same text. Anything that
        // Resume drops or changes shows up as a difference here.
        Assert.Equal(saved, Json.Write(resumed.Battle.GenerateWaveInforInMainGame()));
        Assert.Equal(towers, Json.Write(resumed.Battle.GenerateProtectInforWave().towers));
        Assert.Equal((waves + 1, GAMESTATE.CHOOSETOWER, NextWaveIcon.Drop), (resumed.Waves.stageNum, resumed.Game.gameState, resumed.Game.NextWave));
        // Furnish left no room in the hand, which makes ten stored slots. The revive was used up
        // in wave 1, so soLanHoiSinh must still be 0.
        Assert.Equal((10, 0), (resumed.Battle._listInventory.Slots.All.Count(s => s.isStore), resumed.Game.soLanHoiSinh));
        Assert.Equal("", resumed.Saved);

        // This is the wave with the drop event, so its offer is closed before waiting. The wait
        // ends with a new save, or with an entry in Ends if the chapter has no further wave.
        resumed.Win();
        resumed.Offer?.Close();
        Assert.True(resumed.RunUntil(() => resumed.Saved.Length > 0 || resumed.Ends.Count == 1));
        Assert.Equal(0, resumed.World.Log.Errors);
    }

    /// <summary>
    /// The first wave is a boss and also carries the challenge event, so a single win brings both
    /// the announced curse and the offer.
    /// </summary>
    [Fact]
    public void An_accepted_challenge_and_an_announced_curse_outlive_a_restart()
    {
        using var battle = new ChapterBattle(hardMode: 2).WithWaves([ChapterBattle.Group(name: "Bull")], [ChapterBattle.Group()], [ChapterBattle.Group()]);
        battle.WithEvent(new EventInforInBattle { wave = 1, type = EventTypeNum.MobHpChallenge, required = new() { _params = [new("", 2), new("", 100)] } });
        var record = Json.Write(battle.Record);
        battle.Begin().Win();
        ((ChallengeOffer)battle.Offer!).Accept();
        Assert.True(battle.RunUntil(() => battle.Game.gameState == GAMESTATE.CHOOSETOWER));
        // Taken while the curse is only announced, since ActiveCurseAfterBoss has not been called
        // yet. The resumed battle must hold the same pending curse and the same hint.
        var curse = Json.Write(battle.Battle._hardModeController.statsHardMode!);

        using var resumed = ChapterBattle.Resume(record, battle.Saved);
        Assert.Equal(battle.Hints, resumed.Hints);
        Assert.Equal(curse, Json.Write(resumed.Battle._hardModeController.statsHardMode!));
        Assert.Equal(battle.Saved, Json.Write(resumed.Battle.GenerateWaveInforInMainGame()));
        // The accepted challenge acts by marking the groups of the coming wave, and this mark must
        // be there again after the restart.
        Assert.All(resumed.Waves._waveInfor!.Groups, static g => Assert.Equal(BotSpecialType.Hp, g.specialType));
        resumed.Battle._hardModeController.ActiveCurseAfterBoss();
        resumed.Win();
        // A challenge lasts for one wave, so winning that wave must remove it.
        Assert.Null(resumed.Waves.Challenge);

        // In this first battle the curse was never applied, and clearing the battle must drop it
        // all the same.
        battle.Battle.ClearAll();
        Assert.Null(battle.Battle._hardModeController.statsHardMode);
    }

    /// <summary>
    /// Two items, which is why a drop and an accepted challenge in the table below end with 2. Each
    /// event gets its own list of them.
    /// </summary>
    static readonly ItemType[] offered = [new(ITEMTYPE.item_atk, 1), new(ITEMTYPE.item_range, 2)];

    /// <summary>What the player does before and after the game was closed, and how many items there are in the end.</summary>
    static readonly (EventTypeNum Kind, Action<BattleOffer> Before, Action<BattleOffer> After, int Items)[] interruptions =
    [
        (EventTypeNum.DropItem, static _ => { }, static _ => { }, 2),
        (EventTypeNum.Merchant, static o => Buy(o, 0), static o => Buy(o, 0), 2),
        (EventTypeNum.Forge, static o => ((ForgeOffer)o).Selected = 1, static _ => { }, 1),
        (EventTypeNum.MagicalHats, static o => ((HatsOffer)o).Shuffle(), static _ => { }, 0),
        (EventTypeNum.BaseHPChallenge, static _ => { }, static o => ((ChallengeOffer)o).Accept(), 2),
        (EventTypeNum.MobHpChallenge, static _ => { }, static o => ((ChallengeOffer)o).Accept(), 2),
    ];

    /// <summary>
    /// Fails right here if the purchase is refused, not later through a wrong number of items. The
    /// good is looked up in the offer passed in, so after a restart it comes from the resumed
    /// merchant.
    /// </summary>
    static void Buy(BattleOffer merchant, int good) => Assert.True(((MerchantOffer)merchant).Buy(((MerchantOffer)merchant).Goods[good]));

    /// <summary>
    /// Only the kind becomes test data, and the test finds the row again by it. Kinds must
    /// therefore be unique in the table, because Array.Find returns the first match.
    /// </summary>
    public static TheoryData<EventTypeNum> Kinds => [.. interruptions.Select(static i => i.Kind)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void What_was_offered_when_the_game_was_closed_comes_again_once(EventTypeNum kind)
    {
        // The expected items follow from both halves: one purchase before and one after the
        // restart make 2, a forge item selected before it is still received after it and makes 1,
        // and hats that were shuffled but not chosen from make 0.
        var (_, before, after, items) = Array.Find(interruptions, i => i.Kind == kind);
        using var battle = new ChapterBattle().WithEvent(new EventInforInBattle { wave = 1, type = kind, listItems = [.. offered],
            required = new() { _params = [new("", 2), new("", 100)] } });
        var record = Json.Write(battle.Record);
        battle.Begin();
        battle.Gold.PlusGold(100, false);
        battle.Win();
        before(battle.Offer!);
        // Puts what was just done within the open offer into Saved, while the battle still waits
        // in PREPARENEXTWAVE.
        battle.Battle.Keep();
        Assert.Equal(GAMESTATE.PREPARENEXTWAVE, battle.Game.gameState);

        using var resumed = ChapterBattle.Resume(record, battle.Saved);
        Assert.Equal((kind, GAMESTATE.PREPARENEXTWAVE), (resumed.Offer!.Kind, resumed.Game.gameState));
        // Saving again without having done anything must give the same text, so that closing the
        // game repeatedly changes nothing.
        resumed.Battle.Keep();
        Assert.Equal(battle.Saved, resumed.Saved);
        after(resumed.Offer);
        // Accepting a challenge already leads on without a call of Close, hence the null check.
        resumed.Offer?.Close();
        Assert.True(resumed.RunUntil(() => resumed.Game.gameState == GAMESTATE.CHOOSETOWER));
        Assert.Equal((2, items), (resumed.Waves.stageNum, resumed.Battle._listInventory.Slots.All.Count(static s => s.Item is not null)));
        Assert.Equal(kind == EventTypeNum.MobHpChallenge, resumed.Waves.Challenge is not null);

        // A third battle, from the save made after the offer was dealt with. It must not show the
        // offer again, or the reward could be collected twice.
        using var later = ChapterBattle.Resume(record, resumed.Saved);
        Assert.Equal((null, 2, GAMESTATE.CHOOSETOWER), (later.Offer, later.Waves.stageNum, later.Game.gameState));
    }

    [Fact]
    public void Whoever_closes_the_game_gets_neither_other_towers_nor_a_free_second_try()
    {
        using var battle = new ChapterBattle();
        var record = Json.Write(battle.Record);
        battle.Begin();
        battle.Gold.PlusGold(100, false);
        battle.Battle._listInventory.Summon();
        // Saves after one summon. The first battle then draws the rest of its hand, and the
        // resumed one must draw the same towers in the same order, so the state of the random
        // draws has to be part of the save.
        battle.Battle.Keep();
        var saved = battle.Saved;
        var drawn = Summon(battle);
        using (var resumed = ChapterBattle.Resume(record, saved)) Assert.Equal(drawn, Summon(resumed));

        battle.Lose();
        using (var resumed = ChapterBattle.Resume(record, battle.Saved))
        {
            // Closing the game on the revive screen must lead back to that screen, not to the
            // start of the wave.
            Assert.Equal((1, GAMESTATE.OUTBATTLE, true), (resumed.RevivesOffered, resumed.Game.gameState, resumed.Game.IsReviveOffered));
            Assert.Contains("\n1/", resumed.Game.StageLabel);
            // Declines the revive. No wave was won, so the result counts 0 cleared waves.
            resumed.Game.ComeToLose(false, false);
            Assert.Equal((ResultBattle.LOSE, 0), (Assert.Single(resumed.Ends).Result, resumed.Ends[0].WaveClear));
        }

        battle.Game.RequestHoiSinh();
        battle.Lose();
        // After the second defeat the player is back at choosing towers, but the revive remains
        // spent.
        using (var resumed = ChapterBattle.Resume(record, battle.Saved)) Assert.Equal((0, GAMESTATE.CHOOSETOWER), (resumed.Game.soLanHoiSinh, resumed.Game.gameState));

        static string Summon(ChapterBattle battle)
        {
            // Summons until it is refused for whatever reason, which makes the hand as long as the
            // rules allow.
            while (battle.Battle._listInventory.Summon() == BattleRefusal.None) { }
            return string.Join(' ', battle.Battle._listInventory.listInventory.Select(static t => t._towereInfor.codeName));
        }
    }

    /// <summary>Saves of older games lack what was added later.</summary>
    [Fact]
    public void A_battle_of_an_older_game_goes_on()
    {
        using var battle = new ChapterBattle();
        var record = Json.Write(battle.Record);
        battle.Begin().Win();
        var old = Json.Read<Dictionary<string, System.Text.Json.JsonElement>>(battle.Saved)!;
        // The assertion makes sure that the save really had this key. If it were renamed, the test
        // would otherwise pass without removing anything.
        Assert.True(old.Remove("dice"));
        using var resumed = ChapterBattle.Resume(record, Json.Write(old));
        Assert.Equal((2, GAMESTATE.CHOOSETOWER), (resumed.Waves.stageNum, resumed.Game.gameState));
        // A missing entry must not leave the state at 0, the default of its type.
        Assert.NotEqual(0ul, resumed.Battle._listInventory.Dice.State);
    }

    [Fact]
    public void A_battle_goes_on_when_its_chapter_has_left_the_game()
    {
        using var battle = new ChapterBattle();
        battle.Record.chapter = 12;
        battle.Begin().Win();
        using var resumed = ChapterBattle.Resume(Json.Write(battle.Record), battle.Saved);
        Assert.Equal((2, GAMESTATE.CHOOSETOWER, 0), (resumed.Waves.stageNum, resumed.Game.gameState, resumed.World.Log.Errors));
        resumed.Win();
    }

    /// <summary>Fills the hand and the queue of items, and places towers that carry items, are locked, or stand on cursed or boosted cells.</summary>
    static void Furnish(ChapterBattle battle)
    {
        var (hub, hand) = (battle.Battle, battle.Battle._listInventory);
        battle.Gold.PlusGold(100, false);
        // The list fixes the three cells before the first tower is placed, since placing one
        // changes which cells can take a tower.
        foreach (var cell in battle.Board.blocks.Where(static c => c.CanPut()).Take(3).ToList())
            Assert.Equal((BattleRefusal.None, BattleRefusal.None), (hand.Summon(), HandDrops.Drop(hand.Slots.All.First(static s => s.Tower is not null), cell)));
        for (var level = 1; level <= 4; level++) hub._listItem.AddItem(new ItemType(ITEMTYPE.item_atkspd, level, [new AdditionalSkillType((AdditionalSkill)level, level)]));
        var towers = battle.Board._listTowerController;
        // Needs a tower without items, so that the item dropped next surely finds a place. The
        // same tower then gets the boosted cell and the lock, which puts several saved properties
        // on one tower.
        var bare = towers._lisTowerController.Find(static t => t._itemController.items.Count == 0)!;
        Assert.Equal(BattleRefusal.None, HandDrops.Drop(hand.Slots.All.Last(static s => s.Item is not null), bare.blockController!));
        hub._listItem.AddItem(new ItemType(ITEMTYPE.item_summon, 1));
        towers.BlockHardMode(TypeStats.ReduceATK, 1, 10);
        battle.Board.GetBuffTalent([new BuffBlock(bare.blockController!.postion.ToRecord(), TypeStats.RANGE, 30)], true);
        bare.FrozenByTurn(3);
        // Once a summon is refused, for example for lack of gold, an item takes the slot instead.
        // So the loop ends however much gold is left.
        while (hand.HasRoom)
            if (hand.Summon() != BattleRefusal.None) hub._listItem.AddItem(new ItemType(ITEMTYPE.item_up_star, 2));
        // The hand is full by now, so this item has to wait in the queue, which must be saved too.
        hub._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 3, [new AdditionalSkillType(AdditionalSkill.Stun, 2)]));
        hub.ReviveWith(2);
    }
}
